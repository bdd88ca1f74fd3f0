/*
 * Fills the window in which an artefact is upgraded and keeps the level the player aims at. When
 * the panel is prepared, the artefact is found in the bag or on the selected hero, the next level
 * is aimed at, and CheckCostUpgradeArtefact draws look, targets, chance, price and gain from the
 * item's fields. SelectArtUpgradeCount stores the chosen level in typeArtefactUpgrade, which the
 * upgrade loop compares with the level reached. The drawing neither spends gold nor changes the
 * artefact, so it can be repeated after each attempt.
 */
#include "items/artefact_upgrade.h"

#include "engine/numbers.h"
#include "engine/words.h"
#include "guild/guild_skill_tree.h"
#include "heroes/experience_table.h"
#include "heroes/unit.h"
#include "items/artefact_look.h"
#include "items/artefact_slot.h"
#include "items/artefacts.h"
#include "items/hero_equipment.h"
#include "items/worn_artefacts.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "story/story.h"

OPERATIONS(Game_Control, SelectArtUpgradeCount)

namespace {

void enable_target(Ref<Node> button, bool reachable) {
    const Game_Control& menu = *Game_Control::GC;
    button->colour = reachable ? menu.selectUnit_color_normal : menu.selectUnit_color_gray;
    button->interactable = reachable;
}

// One try, and all the way, can be chosen at any level but the last; none while upgrades go on.
void show_targets(const Game_Control& menu, int upgrade) {
    const bool idle = !menu.BlockUpgradeItem->shown();
    // Index i stands for level i + 1: at upgrade 3 the entries 0 to 2 turn grey and the one for +4
    // stays open.
    for (int i = 0; i < std::ssize(menu.Text_auto_art); ++i) enable_target(menu.Text_auto_art[i], idle && i >= upgrade);
    for (const auto& target : {menu.Text_auto_art_1, menu.Text_auto_art_plus20})
        enable_target(target, idle && upgrade < highest_upgrade);
}

ArtefactView view_of_upgraded() {
    const Game_Control& menu = *Game_Control::GC;
    return {.picture = menu.Icon_Artefact_UpgradeWindow,
            .glow = menu.Rarity_Effect_UpgradeWindow,
            .mythic_effect = menu.Mythic_Effect_UpgradeWindow,
            .set = menu.Artefact_set_sprite_UpgradeWindow,
            .class_icon = menu.Artefact_class_UpgradeWindow,
            .level_back = menu.Text_RootLevel_equip_UpgradeWindow->parent(),
            .level = menu.Text_RootLevel_equip_UpgradeWindow,
            .upgrade = menu.Text_UpgradeWindow};
}

void show_complete(const Game_Control& menu) {
    // The marker is moved out of sight, not hidden; SelectArtUpgradeCount brings it back by
    // setting its position to zero.
    menu.Selected_artUpgradeCountLight->position = {0, 5000};
    for (const auto& button : {menu.Button_Artefact_StartUpgrade, menu.Button_Artefact_Upgrade}) enable(button, false);
    menu.Text_chanceArt_upgrade->text.clear();
    menu.Text_costArt_upgrade->text.clear();
}

void show_chance_and_price(const Game_Control& menu, int upgrade) {
    const ExperienceTable& tables = *ExperienceTable::ET;
    const int chance = at(tables.ChanceUpgradeArtefact, upgrade);
    // A chance of 100 gets no help, which would carry it past 100. Otherwise a skill value of 50
    // turns 40 into 40.6.
    const float help = chance == 100 ? 0 : static_cast<float>(own_guild_skill(own_skill::upgrade_chance)) * 0.012f;
    menu.Text_chanceArt_upgrade->text = localized("upgradeArtChance", static_cast<float>(chance) + help);

    // Each point of the skill takes a thousandth off: a value of 50 leaves a share of 0.95, and
    // the price is rounded down.
    const float share = 1 - 0.001f * static_cast<float>(own_guild_skill(own_skill::upgrade_price));
    const int price = to_int(down(share * static_cast<float>(at(tables.CostUpgradeArtefact, upgrade))));
    menu.Text_costArt_upgrade->text = localized("upgradeArtCost", price);
    enable(menu.Button_Artefact_StartUpgrade, menu.mark_price(menu.Text_GoldUpgradeWindow, price, Game_Control::Gold));
}

void show_next_bonus(const Game_Control& menu, const Item& artefact) {
    // Upgrade 7 gives 7 / 4 + 1 = 2, so the second bonus is announced for level 8. With rarity 1,
    // which allows one bonus, the other text is shown instead.
    const int next = artefact.art_upgrade / 4 + 1;
    const bool comes = next <= most_bonuses(artefact.art_rarity);
    menu.Text_Info_BonusArt_UpgradeNeedlvl->show(comes);
    menu.Text_Info_BonusArt_UpgradeNeedlvl->text = localized("info_bonusArt_upgradeNeedlvl", 4 * next);
    menu.Text_CantGetMoreBonusesArt->show(!comes);
}

void show_gain(const Game_Control& menu, const Item& artefact) {
    // Both values start from the basic one, so they match what the item gets on success: a basic
    // 10 at upgrade 3 shows 10.99 before and 11.32 after.
    menu.Text_stat_art_before->text = stat_text(upgraded_value(artefact.basic_art_value, artefact.art_upgrade));
    menu.Text_stat_art_after->text = stat_text(upgraded_value(artefact.basic_art_value, artefact.art_upgrade + 1));
    // This has to come before the icons are placed, because the visibility set here for the second
    // icon decides their positions.
    show_stat_icons(artefact.art_type, menu.stat_art_icon_before, menu.stat_art_icon_before2);
    show_stat_icons(artefact.art_type, menu.stat_art_icon_afer, menu.stat_art_icon_after2);
    // Two icons need more room.
    const bool two = menu.stat_art_icon_before2->shown();
    menu.stat_art_icon_before->position = {two ? -255.f : -200.f, 109};
    menu.stat_art_icon_afer->position = {two ? 145.f : 200.f, 109};
}

}  // namespace

// Gives an empty Ref when nothing is chosen or worn there. CheckCostUpgradeArtefact uses the
// result without a test, so an artefact has to be chosen before it is called.
Ref<Item> artefact_to_upgrade(bool from_inv) {
    if (from_inv) return Game_Control::GC->SelectedArtDisassemble;
    return at((*Unit::SelectedUnit).*open_equipment().worn, ArtefactSlot::SelectedArtSlot->ArtefactType - 1);
}

void aim_at_next_level(const Item& artefact) {
    Game_Control& menu = *Game_Control::GC;
    // The entry at index art_upgrade is the next level, as in show_targets.
    menu.SelectArtUpgradeCount(at(menu.Text_auto_art, artefact.art_upgrade));
}

ENGINE_AT_START(panel_preparations()["Panel_Artefacts_Upgrade"] = [](Control_Panel&) {
    Game_Control& menu = *Game_Control::GC;
    // Whether the bag's information panel is open tells where the artefact comes from.
    const bool from_inv = menu.Panel_Info_Bag->shown();
    menu.Text_Info_UpgradeWindow->text.clear();
    aim_at_next_level(*artefact_to_upgrade(from_inv));
    menu.CheckCostUpgradeArtefact(from_inv);
    return true;
};)

void Game_Control::CheckCostUpgradeArtefact(bool from_inv) {
    const Item& artefact = *artefact_to_upgrade(from_inv);
    const int upgrade = artefact.art_upgrade;
    show_artefact(artefact, view_of_upgraded());
    show_next_bonus(*this, artefact);
    show_targets(*this, upgrade);
    // The last level has no next one, so the cost and chance tables must not be read for it, nor a
    // gain shown for level 21.
    if (upgrade >= highest_upgrade) return show_complete(*this);
    show_chance_and_price(*this, upgrade);
    show_gain(*this, artefact);
}

// The buttons of the levels stand in frames of their own, and the marker lies in the frame of the chosen one.
void Game_Control::SelectArtUpgradeCount(Ref<Node> place) {
    if (!place) return;  // the artefact has its highest level
    const Ref<Node> frame = place->parent();
    Selected_artUpgradeCountLight->set_parent(frame);
    Selected_artUpgradeCountLight->set_sibling_index(0);
    // Zero is meant within the new frame, so it is set after the marker has moved there.
    Selected_artUpgradeCountLight->position = {};
    // Drops the first character, the sign: "+7" becomes 7. An empty or unreadable text gives 1.
    typeArtefactUpgrade = read_int(std::string_view(place->text).substr(!place->text.empty())).value_or(1);

    const Ref<Node> content = frame->parent();
    // Laid out first, since the sizes and positions read below depend on it.
    content->lay_out();
    const float view = ScrollUpgradeItem->size().x, room = content->size().x - view;
    // The frame's x counts from the middle of the content, so half the width is added to count
    // from its left edge. With content 2000 and view 500 wide, a frame at 0 has its middle at 1000
    // and scrolls to (1000 - 250) / 1500 = 0.5. Frames near the ends are clamped, and content that
    // fits the view isn't scrolled.
    const float middle = frame->position.x + content->size().x / 2;
    if (room > 0) ScrollUpgradeItem->scroll->position.x = std::clamp((middle - view / 2) / room, 0.f, 1.f);
}

// Shared by both windows that lie with the information panel; each stays up 0.2 seconds after that
// panel starts to close.
static Task<> hide_soon(Ref<Node> window) {
    co_await seconds(0.2);
    window->hide();
}
// They tell of the artefact in the window that closes. The tutorial sends a player who has left it there again.
ENGINE_AT_START(panel_endings()["Panel_Artefacts_Info"] = [] {
    Game_Control& menu = *Game_Control::GC;
    if (menu.Panel_Artefacts_Upgrade->shown()) menu.start(menu.Disable_Panel_Artefacts_Upgrade());
    if (menu.Panel_Merge_manual->shown()) menu.start(menu.Disable_Panel_Merge_manual());
    if (Story::TutorialStep == upgrade_lesson) Story::ST->Tutorial_Show_Click_Artefact_armor->show();
};)

Task<> Game_Control::Disable_Panel_Artefacts_Upgrade() { return hide_soon(Panel_Artefacts_Upgrade); }
Task<> Game_Control::Disable_Panel_Merge_manual() { return hide_soon(Panel_Merge_manual); }
