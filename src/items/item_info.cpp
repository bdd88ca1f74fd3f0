// The information panel of the bag: what a tap on a card tells of it, and what can be done with it.
#include "items/item_info.h"

#include "battle/battle_control.h"
#include "collection/collection.h"
#include "engine/words.h"
#include "heroes/evolution/evolution_links.h"
#include "heroes/unit_breath_randomizer.h"
#include "items/artefact_info.h"
#include "items/artefact_look.h"
#include "labyrinth/tile_map_grid.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/send_data.h"
#include "shop/iap_control.h"
#include "shop/store.h"

std::string item_name(const Item& card) {
    if (card.is_art) return artefact_name(card);
    if (card.is_hero) return localized("name_" + card.NameUnit);
    return localized("item_" + card.Id);
}

std::string item_description(const Item& card) {
    const IAP_Control& privileges = *IAP_Control::IAPC;
    if (card.is_art) return localized("artInfoInventory");
    if (card.is_hero) return localized("info_inv_hero");
    return localized("info_item_" + card.Id,
                     is_mine_item(card) ? privileges.mineItemsValue : privileges.bottleEnergyValue);
}

namespace {

// As on the card. It may stand for any hero of so many stars, without a class or a level, and a lost soul for heroes of
// one class only.
void show_portrait(const Item& hero, const Game_Control& menu) {
    const Ref<Item> portrait = menu.UnitInfo->get<Item>();
    if (!portrait) return;
    const bool known = hero.is_hero && hero.Id != "rand_unit";
    for (const auto part : {&Item::ImageUnit, &Item::BackEllipse, &Item::GradeEllipse, &Item::RamkaEllipse,
                            &Item::Class_icon, &Item::Star_icon}) {
        (*portrait.*part)->picture = (hero.*part)->picture;
        (*portrait.*part)->colour = (hero.*part)->colour;
    }
    if (hero.is_lostSoul) portrait->ImageUnit->picture = hero.Sprite_Item->picture;
    portrait->Gold_ramka->show(hero.is_goldUnit);
    let_breathe(portrait->ImageUnit, hero.is_goldUnit);
    portrait->Class_icon->parent()->show(known || (hero.is_lostSoul && hero.art_class_bonus != 0));
    portrait->Star_icon->show(hero.is_hero && hero.Star_icon->shown());
    portrait->Text_Count->text = known ? "1" : "";  // his level
}

void show_info(const Item& card, const Game_Control& menu) {
    const bool framed = card.is_hero || card.is_lostSoul;
    menu.Artefact_Info->show(card.is_art);
    menu.UnitInfo->show(framed);
    menu.Icon_Item_info->show(!card.is_art && !framed);
    menu.Text_Info_Item->show(!card.is_art);
    if (card.is_art) return show_bag_artefact(card);

    if (framed) show_portrait(card, menu);
    menu.Icon_Item_info->picture = card.Sprite_Item->picture;
    menu.Text_Name_Item->text = item_name(card);
    menu.Text_Info_Item->text = item_description(card);
}

// Offers can be bought, and what lies in the bag can be used. Anywhere else, as among rewards, a card only tells what
// it is.
void show_uses(const Item& card, const Game_Control& menu) {
    for (auto& use : {menu.Button_StorePurchase, menu.Button_Summon_Inv_Hero, menu.Button_MineUse,
                      menu.Button_Synthesis, menu.Button_ContractUse_x1, menu.Button_ContractUse_x10, menu.Button_Merge,
                      menu.Button_Inv_upgradeArt, menu.Button_Inv_disassembleArt, menu.Button_SelectBlacksmith,
                      Collection::CO->Ramka_Chance_Contract_inventory_collection_root})
        use->hide();
    if (card.is_store) return Store::ST->show_purchase();
    if (card.is_lab_info || menu.Panel_reward->shown()) return;
    menu.Button_SelectBlacksmith->show(menu.Panel_Blacksmith->shown());
    if (!menu.Panel_Bag->shown()) return;
    menu.Button_Summon_Inv_Hero->show(card.is_hero);
    if (card.is_art) show_artefact_uses(card);
    if (card.is_consumable) show_consumable_uses(card);
}

// A second tap takes it back.
void tap_soul(Item& soul) {
    const bool placed = EvolutionLinks::SelectedSlotFusion->usedSoul == &soul;
    placed ? soul.RemoveItemFromEvolutionSlot() : soul.AddItemInEvolutionSlot();
}

// What the panel tells besides its text comes into view with it.
const char* opening_clip(const Item& card) {
    constexpr int first_bonus = 4;
    if (card.is_special_art) return "open_panel_inv_special";
    if (Collection::CO->Ramka_Chance_Contract_inventory_collection_root->shown()) return "open_panel_change_contract";
    const bool has_more = card.is_art && (Collection::has_place_for(card) || card.art_upgrade >= first_bonus);
    return has_more ? "open_panel_inv_collection" : "open_panel";
}

// While the player looks for something to wear or to fuse, the tap chooses the card.
bool tap_card(Control_Panel& button) {
    Game_Control& menu = *Game_Control::GC;
    const Ref<Item> card = button.node()->get<Item>();
    if (!card) return false;
    if (Game_Control::selected_position_setup_army == "Fusion") {
        if (card->is_lostSoul) tap_soul(*card);
        return false;
    }
    menu.Sound_Click->sound->play();
    if (CurrentScene == battle_scene) {
        Battle_Control::BC->tell_of(*card);
        return true;
    }
    if (CurrentScene == labyrinth_scene) {
        TileMapGrid::TMG->tell_of(*card);
        return true;
    }
    const Ref<Node> list = card->node()->parent();
    if (list == menu.Content_ArtefactsSelect || list == menu.Content_ArtefactsSelectSpecial) {
        Item::SelectedArtefact = card;
        SendData::SD->start(SendData::SD->EquipArtifact());
        return false;
    }
    // Whichever button the panel shows acts on it.
    menu.SelectedArtDisassemble = menu.SelectedMineResource = Item::SelectedHero = card;
    if (card->is_store) Store::SelectedSlot = card;
    show_info(*card, menu);
    show_uses(*card, menu);
    button.opening_clip = opening_clip(*card);
    return true;
}
ENGINE_AT_START(panel_preparations()["Panel_Info_Bag"] = tap_card;)

}  // namespace
