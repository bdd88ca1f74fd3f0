// A menu whose hero panel can open, and heroes in the roster:
//
//     PanelStage stage;
//     Unit& mage = stage.hero({.type = 12, .grade = 1, .level = 5});
//     mage.OpenPanelUnit();
#pragma once

#include "collection/collection.h"
#include "heroes/evolution/evolution_links.h"
#include "heroes/hero_records.h"
#include "heroes/hero_stat_calculator.h"
#include "items/artefact_slot.h"
#include "items/merge.h"
#include "loading.h"
#include "menu/control_panel.h"
#include "settings/music.h"
#include "story/story.h"

// Adds to Loading the components and links that the hero panel needs. Create the stage first, then
// heroes with hero(), since they are copied from the menu's prefab.
struct PanelStage : Loading {
    PanelStage() {
        add<Collection>();
        add<Merge>();
        add<Music>();
        add<Story>();
        // Both rows get six slots whose ArtefactType runs from 1 to 6, one above the index.
        for (auto* slots : {&Inventory::Inv->UnitArtifacts, &Inventory::Inv->UnitArtifactsSpecial}) {
            *slots = several<ArtefactSlot>(6);
            for (int i = 0; i < 6; ++i) (*slots)[i]->ArtefactType = i + 1;
        }
        Mastery_Control::MC->All_Slots_Mastery = several<Slot_Mastery>(6);
        menu.Evolution_place = root->add_child();  // can be copied: all its nodes lie in it
        fill(*menu.Evolution_place->add<EvolutionLinks>(), *menu.Evolution_place->add_child());
        menu.Evolution_Unit_5 = add<EvolutionLinks>();
        menu.EvolutionTarget = add<EvolutionLinks>();
        menu.Icon_Unit_Evol_info = several<EvolutionLinks>(4);
        for (int i = 0; i < 4; ++i) menu.Icon_Unit_Evol_info[i]->NumberSlot = i + 1;
        menu.Panel_Artefacts_Info->add<Control_Panel>()->Target = menu.Panel_Artefacts_Info;
        menu.color_red = {1, 0, 0};
        // This is a static field, so it is set afresh for each stage instead of keeping what an
        // earlier test left.
        Game_Control::selected_position_setup_army = "Heroes";
    }

    // For the window in which a hero changes his form.
    void add_form_cards() {
        for (auto* card : {&menu.Unit_EvolChange_0, &menu.Unit_EvolChange_up, &menu.Unit_EvolChange_center,
                           &menu.Unit_EvolChange_down})
            *card = add<EvolutionLinks>();
    }

    struct Hero {
        int type = 12, grade = 1, level = 5, exp = 0;
    };
    // Makes a hero who is listed in the roster and also becomes the selected one. With several
    // heroes the last one made is selected, so a test that needs another must set SelectedUnit
    // itself.
    Unit& hero(const Hero& wanted) {
        Unit& hero = *Ref<Unit>(copy(menu.Unit_Prefab, menu.Content_Army)->get<Unit>());
        // The ID follows the size of the roster: the first hero gets 1234, the second 1235.
        hero.Unit_ID = 1234 + static_cast<int>(menu.All_Player_Units.size());
        hero.Type = wanted.type, hero.Grade = wanted.grade, hero.Level = wanted.level, hero.Exp = wanted.exp;
        // Stars and the level cap follow from the grade, so a test cannot set them apart from it
        // by mistake.
        hero.Star = star_count(wanted.grade), hero.MaxLevel = level_cap(wanted.grade);
        hero.Class_int = 1;
        hero.HP_Basic = 1000, hero.Damage_Basic = 100, hero.Defense_Basic = 50, hero.Speed_Basic = 100;
        hero.ArtSet_Bonus = 1;
        hero.Full_link = hero_record(wanted.type).forms;
        hero.Block_double->hide();
        Unit::SelectedUnit = &hero;
        // Comes after the basic values, from which the hero's own stats are worked out.
        HeroStatCalculator::calculate_own(&hero);
        menu.All_Player_Units.push_back(&hero);
        menu.List_Units_ForFastSwitch.push_back(&hero);
        return hero;
    }
};
