// A main scene that has everything the player's values are shown on, and the loads that a test starts one by one:
//
//     Loading scene;
//     EXPECT_TRUE(scene.load(&LoadData::LoadPlayerLeaders, "12—4—1⌽"));
#pragma once

#include "campaign/campaing_level.h"
#include "campaign/map_levels.h"
#include "chat/chat.h"
#include "guild/expedition.h"
#include "guild/guild.h"
#include "heroes/evolution/evolution_info_tree.h"
#include "heroes/experience_table.h"
#include "heroes/leader.h"
#include "heroes/mastery_control.h"
#include "heroes/skin_control.h"
#include "heroes/unit_breath_randomizer.h"
#include "known_bundle.h"
#include "labyrinth/labyrinth.h"
#include "player/energy_control.h"
#include "player/select_avatar.h"
#include "settings/feedback.h"
#include "shop/iap_control.h"
#include "shop/rewarded_ads.h"
#include "shop/store.h"
#include "stage.h"
#include "story/tutorial.h"

// Fills a stage with the controls, slots and prefabs that the loads write to, so that one load can
// run without the rest of the start-up. A test passes a load and its answer to load, then looks at
// the menu or at the components, most of which are reached through their own static pointers. The
// whole scene is built in the constructor, before any load starts.
struct Loading : Stage {
    Game_Control& menu = *Game_Control::GC;
    LoadData* loads = LoadData::LD.get();

    Loading() {
        // Loaded before the components are added, so that they find the bundle from the start.
        load_known_bundle();
        add<Campaing_Level>()->AllCampaing_Levels = {add<Map_Levels>(), add<Map_Levels>()};
        add<ExperienceTable>();
        add<Mastery_Control>();
        add<EnergyControl>();
        add<RewardedAds>();
        add<IAP_Control>();
        add<Store>();
        add<Chat>()->switch_off();  // or it would ask for messages meanwhile
        add<Feedback>();
        add<Guild>();
        add<Labyrinth>();
        add<Skin_Control>();
        add<Tutorial>();
        // Each of these teams gets six new slots, which replace whatever the list held before.
        for (auto* slots : {&menu.Slots_Battle, &menu.Slots_Defense_Arena, &menu.Slots_Attack_Arena,
                            &menu.Slots_Labyrinth, &menu.Slots_BossGlobal})
            *slots = several<Slot>(6);
        menu.Slots_Battle_Elite = several<Slot>(18);
        for (auto* slot : {&menu.Slot_Leader_Map, &menu.Slot_Leader_Arena_Defense, &menu.Slot_Leader_Map_Elite_1,
                           &menu.Slot_Leader_Map_Elite_2, &menu.Slot_Leader_Map_Elite_3})
            *slot = add<Slot_Leader>();
        // The prefabs are whole nodes with a filled component, ready for loads that make new
        // heroes and leaders.
        menu.Unit_Prefab = card<Unit>();
        menu.Leader_Prefab = card<Leader>();
    }

    // Queues the answer first, as the load asks for it as soon as it runs, and returns whether the
    // answer could be read.
    bool load(const std::function<Task<>(LoadData&)>& start, const std::string& answer) {
        network.queue(answer);
        return reads(start);
    }

private:
    template <class T>
    Node* card() {
        // The node hangs on the root, which keeps it for as long as the stage lives. The node is
        // returned and not the component, as the prefabs are nodes.
        Node* node = root->add_child("Card");
        fill(*node->add<T>(), *node);
        return node;
    }
};
