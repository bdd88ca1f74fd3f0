// What the labyrinth's windows tell when they open.
#include "engine/numbers.h"
#include "engine/words.h"
#include "items/inventory.h"
#include "labyrinth/labyrinth.h"
#include "labyrinth/levels.h"
#include "labyrinth/tile_map_grid.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"
#include "net/error_list.h"
#include "start/bundle_holder.h"

namespace {

bool offer_way_out(Control_Panel&) {
    TileMapGrid& run = *TileMapGrid::TMG;
    // With 8 enemies at the start and 3 left, the text tells of 5 out of 8.
    const bool all_beaten = run.enemy_count_left < 1;
    run.Text_Exit_info_full->show(all_beaten);
    run.Text_Exit_info_not_full->show(!all_beaten);
    run.Text_Exit_info_not_full->text =
        localized("Text_info_lab_exit_not_full", run.enemy_count_start - run.enemy_count_left, run.enemy_count_start);
    // Lifted again by the ending that is registered for this window below.
    run.pause(true);
    return true;
}

// One thing that the player lacks is enough to close the button.
void show_prices(const Labyrinth& labyrinth, int level) {
    // Prices are listed by the level that the zone leaves: the first entry is the price of going
    // from level 1 to 2.
    const Game_Control& menu = *Game_Control::GC;
    const struct {
        // Refers to the labyrinth's own list without copying it, which is fine as the table lives
        // no longer than this call.
        const std::vector<int>& by_level;
        int owned;
        Ref<Node> price, have;
    } goods[] = {
        {labyrinth.Cost_Upgrade_Gold, Game_Control::Gold, labyrinth.Text_cost_zone_gold, labyrinth.Text_zone_have_gold},
        {labyrinth.Cost_Upgrade_Ingote, Inventory::Inv->Ingot, labyrinth.Text_cost_zone_ingot,
         labyrinth.Text_zone_have_ingot},
        {labyrinth.Cost_Upgrade_Exp, Inventory::Inv->Exp_heroes_bottle, labyrinth.Text_cost_zone_exp,
         labyrinth.Text_zone_have_exp}};
    // A level beyond the end of the price list can't be raised, whatever the player owns.
    bool affordable = level <= std::ssize(labyrinth.Cost_Upgrade_Gold);
    for (auto& [by_level, owned, price, have] : goods) {
        const int needed = at(by_level, level - 1);
        price->text = std::to_string(needed);
        have->text = "/ " + IntToText::CheckNumber(owned, true);
        // No short cut is taken when one good is lacking, so every price still gets its mark.
        affordable &= menu.mark_price(price, needed, owned);
    }
    enable(labyrinth.Button_UpgradeZone, affordable);
}

void show_pictures(const Labyrinth& labyrinth, const Zone_Labyrinth& zone) {
    // Zone 2 at level 3 asks for the picture layer_2_3.
    const auto at_level = [&](int level) {
        return bundle_picture("layer_" + std::to_string(zone.number_zone) + "_" + std::to_string(level));
    };
    // Until the zone's pictures are ready, the one of level 1 stands in for the present level, and
    // a text takes the place of the next level's picture.
    labyrinth.Image_Preview_zone_1->picture = at_level(zone.texture_ready ? zone.level_zone : 1);
    if (zone.texture_ready) labyrinth.Image_Preview_zone_2->picture = at_level(zone.level_zone + 1);
    labyrinth.Image_Preview_zone_2->show(zone.texture_ready);
    labyrinth.Text_preview->show(!zone.texture_ready);
}

void show_gains(const Labyrinth& labyrinth, const Zone_Labyrinth& zone) {
    // Both are in percent, and gained is what one more level adds. With percent_best_synth at 0.01
    // the window tells +0.51% before and +0.512% after.
    constexpr float basic_chance = 0.5f, gained = 0.002f;
    const float chance = labyrinth.percent_best_synth + basic_chance;
    labyrinth.text_best_synt_chance_before->text =
        localized("info_chance_best_synth_1", formatted("+{0:0.00#}%", chance));
    labyrinth.text_best_synt_chance_after->text =
        localized("info_chance_best_synth_2", formatted("+{0:0.00#}%", chance + gained));

    constexpr int first_rune = 38;  // in icon_items, by the zone's weather
    const std::array incomes = {labyrinth.income_rune_earth, labyrinth.income_rune_ice, labyrinth.income_rune_fire};
    // Weathers count from 1, so weather 3 takes the third income and the icon 40.
    const int rune = zone.weather - 1;
    // For any other weather the chances above are already told, and the icons and incomes of runes
    // are left as they were.
    if (rune < 0 || rune >= std::ssize(incomes)) return;
    for (auto& icon : {labyrinth.icon_rune_upgrade_zone_1, labyrinth.icon_rune_upgrade_zone_2})
        icon->picture = Game_Control::GC->icon_items[first_rune + rune];
    labyrinth.text_rune_income_1->text = runes_a_day(incomes[rune]);
    // One more level brings one more rune a day.
    labyrinth.text_rune_income_2->text = runes_a_day(incomes[rune] + 1);
}

// The zone is found from the button pressed, among the nodes above it. Without one it returns
// false before anything is changed.
bool offer_upgrade(Control_Panel& button) {
    const Labyrinth& labyrinth = *Labyrinth::Lab;
    const Ref<Zone_Labyrinth> zone = button.node()->get_in_parents<Zone_Labyrinth>();
    if (!zone) return false;
    // Remembered for whatever follows in the window, which no longer has the zone's button to go
    // by.
    Labyrinth::SelectedZone = zone;
    show_prices(labyrinth, zone->level_zone);
    show_pictures(labyrinth, *zone);
    labyrinth.Text_preview_zone_1->text = localized("Level_preview_Lab", zone->level_zone);
    labyrinth.Text_preview_zone_2->text = localized("Level_preview_Lab_2", zone->level_zone + 1);
    show_gains(labyrinth, *zone);
    return true;
}

bool choose_location(Control_Panel& button) {
    Labyrinth& labyrinth = *Labyrinth::Lab;
    // Unlike a zone, the location sits on the very node of the button.
    const Ref<Map_Labyrinth> location = button.node()->get<Map_Labyrinth>();
    // Only missing changes of the map are told to the player as an error; a button without a
    // location is just refused.
    if (!labyrinth._lab_changes_map) ErrorList::CheckError("Error: 20005");
    if (!labyrinth._lab_changes_map || !location) return false;
    labyrinth.PreviewLevel(*location);
    return true;
}

bool offer_move(Control_Panel&) {
    const Labyrinth& labyrinth = *Labyrinth::Lab;
    const int price = price_of_a_move(labyrinth.changedMap);
    labyrinth.Text_LabChangeMapCost->text = std::to_string(price);
    // One call both marks the price and answers whether the crystals suffice, and the button
    // follows that answer.
    enable(labyrinth.Button_ChangeLocationLab,
           Game_Control::GC->mark_price(labyrinth.Text_LabChangeMapCost, price, Game_Control::Crystals));
    return true;
}

bool stand_before_enemies(Control_Panel&) {
    TileMapGrid::TMG->pause(true);
    return true;
}

// Ties each window's name to what is done before it opens or when it closes. A window that pauses
// the maze needs an ending here too, or the hero and the traps would stay still after it. The
// endings look up TMG only when they run, since at the start there is no maze yet.
ENGINE_AT_START({
    panel_preparations()["Panel_Select_EnemyLab"] = stand_before_enemies;
    panel_preparations()["Panel_ExitLab"] = offer_way_out;
    for (const char* window : {"Panel_ExitLab", "Panel_Select_EnemyLab", "Panel_reward_lab"})
        panel_endings()[window] = [] { TileMapGrid::TMG->pause(false); };
    panel_preparations()["Panel_ZoneUpgrade"] = offer_upgrade;
    panel_preparations()["Panel_MapLabInfo"] = choose_location;
    panel_preparations()["Panel_RefreshLabMap"] = offer_move;
})

}  // namespace
