// What the window that merges tells: the artefact and its copy, and its bonuses now and at the next level.
#include "engine/numbers.h"
#include "items/artefact_look.h"
#include "items/artefact_upgrade.h"
#include "items/inventory.h"
#include "items/merge.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"

OPERATIONS(Merge_change_image, ChangeImage)

namespace {

// Only the bag is searched, so an artefact that a hero wears is never used up as a copy. The
// artefact itself may lie there too and is told apart by identity, not by its values. At the
// highest level there is nothing to merge into, so no copy is looked for.
Ref<Item> find_copy(const Item& artefact) {
    if (artefact.art_rarity >= Merge::highest_level) return {};
    for (const auto& card : Inventory::Inv->All_Inventory_SpecialArt)
        if (card != &artefact && card->art_type == artefact.art_type && card->art_rarity == artefact.art_rarity)
            return card;
    return {};
}

void show_place(int place, Ref<Item> artefact) {
    const Merge& window = *Merge::MRG;
    const ArtefactView view = {.picture = at(window.Icon_Artefact_UpgradeMerge, place),
                               .glow = at(window.Rarity_Effect_UpgradeMerge, place),
                               .mythic_effect = at(window.Mythic_Effect_UpgradeMerge, place),
                               .level = at(window.Text_RootLevel_equip_UpgradeMerge, place)};
    // An empty place hides the whole frame around the picture, and must return before the artefact
    // is read.
    view.picture->parent()->show(bool(artefact));
    if (!artefact) return;
    show_artefact(*artefact, view);
    // What the next level will have can be seen here already.
    constexpr int last_before_mythic = 35;
    view.mythic_effect->show(artefact->art_rarity >= last_before_mythic);
}

void show_level(int type, int level, const Nodes& lines, const Nodes& icons) {
    // Beside an artefact of level 40 the next level is 41, which open_bonuses would count as 40; 0
    // hides all its lines instead.
    const int open = level > Merge::highest_level ? 0 : Merge::open_bonuses(level);
    for (int i = 0; i < std::ssize(lines); ++i) {
        lines[i]->show(i < open);
        // A closed bonus has no value to tell: below its opening level, bonus_value would go on
        // along the line to less than the first value.
        if (i >= open) continue;
        lines[i]->text = formatted("{0}%", Merge::bonus_value(type, i + 1, level));
        at(icons, i)->picture = Merge::bonus_icon(type, i + 1);
    }
}

ENGINE_AT_START(panel_preparations()["Panel_Merge_manual"] = [](Control_Panel&) {
    // The selection has to be set first, as PrepareMergeItem reads the artefact without asking
    // whether there is one.
    Merge::SelectedSpecial_Inventory = artefact_to_upgrade(Game_Control::GC->Panel_Info_Bag->shown());
    Merge::MRG->PrepareMergeItem();
    return true;
};)

ENGINE_AT_START(panel_endings()["Panel_Merge_manual"] = [] {
    const Game_Control& menu = *Game_Control::GC;
    if (Merge::exit_after_merge && menu.Panel_Info_Bag->shown()) menu.Button_CloseInfoBag->close();
};)

}  // namespace

// The copy has to be looked for before the button is set, as the button depends on it.
void Merge::PrepareMergeItem() {
    CheckImageAfterMerge();
    enable(Button_Artefact_StartMerge, bool(SelectedSpecial_Copy));
}

void Merge::CheckImageAfterMerge() {
    const Item& artefact = *SelectedSpecial_Inventory;
    // For special artefacts art_rarity holds the level.
    const int type = artefact.art_type, level = artefact.art_rarity;
    SelectedSpecial_Copy = find_copy(artefact);
    show_place(0, SelectedSpecial_Inventory);
    show_place(1, SelectedSpecial_Copy);
    show_level(type, level, Text_Bonus_Upgrade_before, Upgrade_lock_bonus_before);
    show_level(type, level + 1, Text_Bonus_Upgrade_after, Upgrade_lock_bonus_after);
    Text_Merge_Max->show(level >= highest_level);
    // At level 40 only the text for the maximum shows; below it, this one shows if no copy is
    // found, and neither if there is one.
    Text_NeedCopyMerge->show(level < highest_level && !SelectedSpecial_Copy);
}

// Shows the new artefact while the clip still runs. The start button is left alone until
// StartMergeRequest ends with PrepareMergeItem.
void Merge_change_image::ChangeImage() { Merge::MRG->CheckImageAfterMerge(); }
