// Dresses the main screen, once everything that the player owns has been read.
#include "chat/chat.h"
#include "collection/collection.h"
#include "dungeon/dungeon_control.h"
#include "engine/platform.h"
#include "formations/formations.h"
#include "heroes/hero_stat_calculator.h"
#include "heroes/leader.h"
#include "heroes/mastery_control.h"
#include "items/merge.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "start/bundle_holder.h"
#include "story/tutorial.h"
#include "summon/summon_unit.h"

namespace {

// The pictures are counted from 1 and the list from 0: piece 0 of the campaign map gets
// "Map_part_1".
void number_pictures(const Nodes& pieces, const std::string& name) {
    for (std::size_t i = 0; i < pieces.size(); ++i) pieces[i]->picture = bundle_picture(name + std::to_string(i + 1));
}

void show_bundle_pictures() {
    auto& game = *Game_Control::GC;
    auto& tutorial = *Tutorial::TUT;
    number_pictures(game.Map_Part_Campaign, "Map_part_");
    number_pictures(game.Map_Part_Campaign_Elite, "Map_part_night_");
    const std::pair<Ref<Node>, const char*> pictures[] = {
        {at(game.ramka_skill, 0), "passive_1"},
        {tutorial.Panel_BossGlobal, "adventure_1"},
        {tutorial.Panel_Tower, "adventure_2"},
        {tutorial.Panel_Undeground_image, "adventure_3"},
        {tutorial.Panel_Labyrinth, "adventure_4"},
        {tutorial.Panel_Trials, "adventure_5"},
        {Chat::CH->Background_ChatImage, "chat_background"},
    };
    for (auto& [node, name] : pictures) node->picture = bundle_picture(name);
    // Gem_sprite and Black_Gem of one gem share a picture, so gem 0 shows "gem_big_1" in both.
    auto& gems = Collection::CO->Gems;
    for (std::size_t i = 0; i < gems.size(); ++i)
        gems[i]->Gem_sprite->picture = gems[i]->Black_Gem->picture = bundle_picture("gem_big_" + std::to_string(i + 1));
}

// The slots were filled with a type and a grade before the player's leaders were known.
void link_leaders() {
    auto& game = *Game_Control::GC;
    for (auto& formation : formations)
        for (auto& squad : formation.squads)
            for (auto& leader : game.All_Player_Leader) {
                // A squad names its slot as a pointer to a member of Game_Control, which is
                // resolved on the game object here. An empty slot is skipped. The search doesn't
                // stop at a match, so of several leaders with the same type and grade the last one
                // stays linked.
                const Ref<Slot_Leader> slot = game.*squad.leader;
                if (slot && slot->type == leader->Type && slot->grade == leader->Grade)
                    slot->SlotSelectedLeader = leader;
            }
}

}  // namespace

// Expects the player's heroes, leaders and formations to be in place. Leaders are linked to their
// slots before the heroes' values are calculated, and the formations' power follows after values,
// mastery and both rounds of artefacts. A new step that changes a hero's values belongs before
// PowerFormation.
void LoadData::set_up_main_screen() {
    auto& game = *Game_Control::GC;
    game.Canvas_Leader->canvas_on = false;
    Tutorial::TUT->CheckOpenButtons();
    Summon_Unit::SU->ChangeTotalSummonValue();
    game.CheckConnectLeaderHeroFormationLoad();
    show_bundle_pictures();
    link_leaders();
    // Covers every hero the player owns, not just those in a formation.
    for (auto& hero : game.All_Player_Units) HeroStatCalculator::calculate_own(hero);
    Mastery_Control::MC->CheckStatMastery();
    // Means that the player's data has been read, not that the loading screen is gone: the
    // artefacts below and the battle scene are still to come.
    all_load = true;
    UnitGetArtefact();
    Merge::MRG->UnitGetArtefactSpecial();
    game.PowerFormation();
    Collection::CO->CheckRedButtonUnits();
    // Read before the call below, so that the equipment display is switched with the stored choice
    // already in place.
    Game_Control::_show_lvl_equip = platform.settings.get("show_lvl_equip", false);
    game.SwitchEquipInfo(true);
    DungeonControl::DC->Grid_Dungeon->hide();
    // Started and not awaited. This method returns while the battle scene is still loading, so
    // what needs the finished screen belongs in that task.
    start(FinishStartupLoad());
}
