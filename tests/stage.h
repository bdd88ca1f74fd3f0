// A main scene without a layout, for tests: each component that is added gets a node for every node that its scene
// would fill in, and five for each list. The network answers what the test queues.
//
//     Stage stage;
//     stage.add<EnergyControl>();
//     stage.network.queue("50—12.5—0");
//     ...
//     stage.run(0.5f);
//     EXPECT_EQ(EnergyControl::EC->Text_Energy_root->text, "50/120");
#pragma once

#include "engine/engine.h"
#include "items/inventory.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/error_list.h"
#include "net/load_data.h"
#include "net/send_data.h"
#include "scripted_network.h"

struct Stage {
    Scene& scene = add_scene("Stage");
    Node* root = scene.add_root("Stage");
    ScriptedNetwork& network = new_device();

    Stage() {
        CurrentScene = main_scene;
        add<Game_Control>();
        add<Inventory>();
        add<ErrorList>();
        add<SendData>();
        add_idle_loader();
        auto& menu = *Game_Control::GC;
        for (auto* prefab : {&menu.Inventory_Prefab_Consumables, &menu.Inventory_Prefab_LostSoul,
                             &menu.Inventory_Prefab_Heroes, &menu.Inventory_Prefab_Art})
            *prefab = add_bag_card();
    }

    template <class T>
    T* add() {
        Node* node = root->add_child();
        node->hide();
        T* component = node->add<T>();
        fill(*component, *root);
        node->show();
        return component;
    }

    template <class T>
    std::vector<Ref<T>> several(int count) {
        std::vector<Ref<T>> made;
        for (int i = 0; i < count; ++i) made.push_back(add<T>());
        return made;
    }

    void run(float seconds) {
        for (float time = 0; time < seconds; time += 0.05f) advance(0.05f);
    }

    // Starts one start-up load by itself and tells whether its answer was read. The load always has to tell that it has
    // ended.
    bool reads(const std::function<Task<>(LoadData&)>& load) {
        LoadData& loader = *LoadData::LD;
        loader.ready_check_load.fill(false);
        loader.complete_load.fill(false);
        loader.start(load(loader));
        run(0.5f);
        if (std::ranges::count(loader.ready_check_load, true) != 1) throw std::logic_error("the load hasn't ended");
        return std::ranges::count(loader.complete_load, true) == 1;
    }

    // Can be copied: all its nodes lie in it.
    Node* add_bag_card() {
        Node* card = root->add_child("Card");
        card->add<Control_Panel>();
        fill(*card->add<Item>(), *card->add_child());
        return card;
    }

    static void fill(Component& component, Node& parent) {
        for (auto& [name, member] : component.type().members) {
            if (!member.kind->refer) continue;
            for (int i = 0; i < (member.kind->many ? 5 : 1); ++i) {
                Node* filling = parent.add_child(name);
                if (!member.kind->refer(member.place(component), *filling)) filling->destroy();  // wants a component
            }
        }
    }

private:
    // As soon as it wakes, it begins to load everything.
    void add_idle_loader() {
        LoadData& loader = *add<LoadData>();
        loader.stop_tasks();
        loader.all_load = true;  // the main screen isn't there to be set up
        network.sent.clear();
    }
};
