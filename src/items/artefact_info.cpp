/*
 * Fills the two windows that tell of a single artefact: the one for a chosen place on the hero,
 * and the one for a card of the bag or an offer. Each window has a function that gathers its nodes
 * into an ArtefactView, and show_artefact draws into either. A tap on a place runs SelectType,
 * which remembers the place, shows what is worn there and then lists the replacements. Both
 * windows take the state of their upgrade and merge buttons from show_workshop.
 */
#include "items/artefact_info.h"

#include "collection/collection.h"
#include "engine/label.h"
#include "engine/words.h"
#include "heroes/unit.h"
#include "items/artefact_look.h"
#include "items/artefact_slot.h"
#include "items/artefacts.h"
#include "items/hero_equipment.h"
#include "items/merge.h"
#include "items/worn_artefacts.h"
#include "menu/game_control.h"
#include "story/story.h"

OPERATIONS(ArtefactSlot, SelectType)

static ArtefactView view_of_selected_place() {
    // The nodes of this one window are spread over two objects, the menu and the bag. Since the
    // view has a name, show_artefact also fills the stats and the bonus rows.
    const Game_Control& menu = *Game_Control::GC;
    const Inventory& bag = *Inventory::Inv;
    return {.picture = bag.Icon_Artefact_art_RootInfo,
            .glow = bag.Rarity_Effect,
            .mythic_effect = bag.Mythic_Effect_art_RootInfo,
            .set_back = bag.Artefact_set_back,
            .set = bag.Artefact_set_sprite,
            .class_icon = bag.Artefact_class_RootInfo,
            .class_match = bag.Effect_art_class_RootInfo,
            .level_back = bag.dark_text_back_RootInfo,
            .level = bag.Text_RootLevel_equip_Rootinfo,
            .upgrade = bag.Text_Upgrade_Artefact_RootInfo,
            .name = bag.Text_Name_Artefact_RootInfo,
            .stat_icon = menu.stat_art_icon_1,
            .second_stat_icon = menu.stat_art_icon_2,
            .stat = menu.Text_stat_art_1,
            .second_stat = menu.Text_stat_art_2,
            .bonus_backs = menu.Back_upgrade_lock_bonus,
            .bonus_icons = menu.Upgrade_lock_bonus,
            .bonuses = menu.Text_Bonus_Upgrade};
}

// Has no class_match and no second_stat: this window shows an artefact for no particular hero.
static ArtefactView view_of_bag_artefact() {
    const Game_Control& menu = *Game_Control::GC;
    return {.picture = menu.Icon_Artefact_info,
            .glow = menu.Rarity_Effect_info,
            .mythic_effect = menu.Mythic_Effect_info,
            .set_back = menu.Artefact_set_Info,
            .set = menu.Artefact_set_spriteInfo,
            .class_icon = menu.Artefact_class_Info,
            .level_back = menu.Text_RootLevel_equip_info->parent(),
            .level = menu.Text_RootLevel_equip_info,
            .upgrade = menu.Text_Art_Upgrade_info,
            .name = menu.Text_Name_Item,
            .stat_icon = menu.stat_art_icon_info_1,
            .second_stat_icon = menu.stat_art_icon_info_2,
            .stat = menu.Text_stat_art_info_1,
            .bonus_backs = menu.Back_upgrade_art_inv,
            .bonus_icons = menu.Upgrade_bonus_inv,
            .bonuses = menu.Text_Equip_collect_inv_root};
}

// At the limit the button stays visible but disabled, and reads "Max". A button without a labelled
// child is only enabled or disabled.
static void offer_work(Ref<Node> button, const char* work, bool possible) {
    enable(button, possible);
    const Node* text = button->find("Text");
    if (Label* label = text ? text->get<Label>() : nullptr) label->show_key(possible ? work : "Max");
}

// Normal artefacts are upgraded, special ones merged.
static void show_workshop(const Item& artefact, Ref<Node> upgrade, Ref<Node> merge) {
    upgrade->show(!artefact.is_special_art);
    offer_work(upgrade, "upgrade", artefact.art_upgrade < highest_upgrade);
    merge->show(artefact.is_special_art);
    // For a special artefact art_rarity is the level that merging raises, hence the comparison
    // with the highest level.
    offer_work(merge, "merge", artefact.art_rarity < Merge::highest_level);
}

// Which upgrades of an artefact like this one are in the collection: the book has no place for the highest rarities.
static void show_collected_upgrades(const Item& artefact) {
    const Collection& book = *Collection::CO;
    const bool collectable = !artefact.is_special_art && Collection::has_place_for(artefact);
    book.Ramka_equip_inventory_collection_root->show(collectable);
    if (!collectable) return;
    // The rows stand for the upgrades from 0 on, in order, so the counter must advance with each
    // text. A row that isn't collected shows just its number, such as "+3:".
    for (int upgrade = 0; auto& text : book.Text_Equip_collect_inv) {
        const bool collected = !book.lacks(artefact, upgrade);
        text->text = collected ? localized("collect_inv_equip_preview", upgrade) : formatted("+{0}:", upgrade);
        text->colour = collected ? book.Color_preview_inv_have : book.Color_preview_inv_not_have;
        ++upgrade;
    }
}

void show_bag_artefact(const Item& artefact) {
    const ArtefactView view = view_of_bag_artefact();
    show_artefact(artefact, view);
    show_collected_upgrades(artefact);
    if (!artefact.is_special_art) return;
    // Clears the rows of bonuses that are still closed, which show_artefact has just filled with
    // the level they need; so it has to come after that call. With two bonuses open, the rows from
    // index 2 on are emptied.
    for (int closed = Merge::open_bonuses(artefact.art_rarity); closed < std::ssize(view.bonuses); ++closed) {
        view.bonuses[closed]->text.clear();
        at(view.bonus_icons, closed)->hide();
    }
}

void show_artefact_uses(const Item& artefact) {
    const Game_Control& menu = *Game_Control::GC;
    show_workshop(artefact, menu.Button_Inv_upgradeArt, menu.Button_Merge);
    menu.Button_Inv_disassembleArt->show(!artefact.is_special_art);
    // Here a fully merged artefact loses the button, while the hero's window keeps it with "Max".
    // It must follow show_workshop, which shows the button for every special artefact.
    if (artefact.art_rarity >= Merge::highest_level) menu.Button_Merge->hide();
}

void ArtefactSlot::SelectType() {
    constexpr int armour = 3;
    // Set first, because ArtFromInvToSelect takes the type to list from it.
    SelectedArtSlot = this;
    Game_Control& menu = *Game_Control::GC;
    const Inventory& bag = *Inventory::Inv;
    const Unit& hero = *Unit::SelectedUnit;
    // Types count from 1, so type 3 reads entry 2. Which array is read, normal or special, depends
    // on the equipment that is open.
    const Ref<Item> worn = at(hero.*open_equipment().worn, ArtefactType - 1);
    bag.Icon_Empty_art_RootInfo->show(!worn);
    menu.Worn_artefact->show(bool(worn));
    if (worn) {
        // The hero's class goes along, so that a matching artefact shows its extra percentage and
        // its class effect.
        show_artefact(*worn, view_of_selected_place(), hero.Class_int);
        show_workshop(*worn, menu.Button_Artefact_Upgrade, Merge::MRG->Button_Artefact_Merge);
        if (ArtefactType == armour && Story::TutorialStep == upgrade_lesson)
            Story::ST->Tutorial_Show_Click_Artefact_armor->hide();
    } else {
        bag.Text_Name_Artefact_RootInfo->text = localized("art_empty");
    }
    // Runs for an empty place too, so that it can be filled.
    menu.ArtFromInvToSelect();
}
