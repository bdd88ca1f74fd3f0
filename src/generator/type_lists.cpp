/*
 * Builds the lists from which the player picks a type, and shows one class of them at a time. Each
 * button gets its type when it is made and, when tapped, first chooses that type and then draws
 * the one shared mark to itself. The lists have to be made before a filled slot is opened, because
 * mark_type() looks for the button there.
 */
#include "engine/scene_files.h"
#include "engine/words.h"
#include "generator/control_heroes.h"
#include "generator/select_type_unit.h"
#include "heroes/hero_records.h"

OPERATIONS(Control_Heroes, ShowClass)

void SelectTypeUnit::SelectThisUnit() {
    Node& mark = *Control_Heroes::CH->SelectedType;
    mark.set_parent(node());
    mark.position = {-8, 0};
}

void Control_Heroes::list_types() {
    // Type 0 means nobody and gets no button, so type 7 is found at index 6. Types without an
    // entry in AllUnits_Evol leave a null in the list, which ShowClass() passes over.
    AllUnitsType.resize(AllUnits_Evol.size() - 1);
    AllLeaderType.resize(AllUnitsType.size());
    for (int type = 1; type < int(AllUnits_Evol.size()); ++type) {
        if (!AllUnits_Evol[type]) continue;
        AllUnitsType[type - 1] = add_type(List_UnitsType, type, &Control_Heroes::SelectTypeUnit);
        if (is_hero(type)) AllLeaderType[type - 1] = add_type(List_LeaderType, type, &Control_Heroes::SelectTypeLeader);
    }
    ShowClass(1);
}

Ref<SelectTypeUnit> Control_Heroes::add_type(const Ref<Node>& list, int type, void (Control_Heroes::*choose)(int)) {
    Node* button = add_piece("Generator_type", list);
    const std::string number = std::to_string(type);
    button->name = "Type_" + number;
    button->find("Text")->text = localized((is_hero(type) ? "class_name_evol_" : "name_Neutral_") + number);
    auto* entry = button->get<::SelectTypeUnit>();
    entry->Class_int = hero_record(type).hero_class.number;
    button->on_tap.emplace_back([=, this] {
        (this->*choose)(type);
        entry->SelectThisUnit();
    });
    return entry;
}

void Control_Heroes::ShowClass(int Class_int) {
    for (auto* types : {&AllUnitsType, &AllLeaderType})
        for (auto& entry : *types)
            if (entry) entry->node()->show(entry->Class_int == Class_int);
    // Class_tabs holds the tabs of the classes one set after another. The remainder gives a tab
    // its class: with n classes, tabs 0 and n both stand for class 1.
    for (std::size_t i = 0; i < Class_tabs.size(); ++i)
        Class_tabs[i]->outline = int(i % std::size(hero_classes)) == Class_int - 1;
    for (auto& list : {List_UnitsType, List_LeaderType}) list->parent()->scroll->position = {0, 1};
}

// The type has to be one that has a button, for the entry is used unchecked. Its class is opened
// first, so that the marked button is among those shown.
void Control_Heroes::mark_type(const std::vector<Ref<::SelectTypeUnit>>& types, int type) {
    const auto entry = at(types, type - 1);
    ShowClass(entry->Class_int);
    entry->SelectThisUnit();
}
