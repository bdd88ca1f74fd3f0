// The information panel of the bag: what a tap on a card tells of it, and what can be done with it.
#include "engine/words.h"
#include "heroes/hero_look.h"
#include "items/artefact_info.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/send_data.h"
#include "shop/iap_control.h"

namespace {

bool is_mine_item(const Item& card) { return card.Id == "MineG" || card.Id == "MineE"; }

std::string name_of(const Item& card) {
    if (card.is_hero) return localized("name_" + card.NameUnit);
    return localized("item_" + card.Id);
}

std::string description_of(const Item& card) {
    const IAP_Control& privileges = *IAP_Control::IAPC;
    if (card.is_hero) return localized("info_inv_hero");
    return localized("info_item_" + card.Id,
                     is_mine_item(card) ? privileges.mineItemsValue : privileges.bottleEnergyValue);
}

void show_portrait(const Item& hero, const Game_Control& menu) {
    if (const auto* portrait = menu.UnitInfo->get<Item>())
        dress(card_of(*portrait), hero.art_type, hero.art_set, hero.is_goldUnit);
}

void show_info(const Item& card, const Game_Control& menu) {
    menu.Artefact_Info->show(card.is_art);
    menu.UnitInfo->show(card.is_hero);
    menu.Icon_Item_info->show(!card.is_art && !card.is_hero);
    menu.Text_Info_Item->show(!card.is_art);
    menu.Button_Summon_Inv_Hero->show(card.is_hero);
    menu.Button_MineUse->show(is_mine_item(card));
    if (card.is_art) return show_bag_artefact(card);

    if (card.is_hero) show_portrait(card, menu);
    menu.Icon_Item_info->picture = card.Sprite_Item->picture;
    menu.Text_Name_Item->text = name_of(card);
    menu.Text_Info_Item->text = description_of(card);
}

// While the player looks for something to wear or to fuse, the tap chooses the card.
bool tap_card(Control_Panel& button) {
    Game_Control& menu = *Game_Control::GC;
    const Ref<Item> card = button.node()->get<Item>();
    if (!card) return true;
    const Ref<Node> list = card->node()->parent();
    if (list == menu.Content_ArtefactsSelect || list == menu.Content_ArtefactsSelectSpecial) {
        Item::SelectedArtefact = card;
        SendData::SD->start(SendData::SD->EquipArtifact());
        return false;
    }
    if (Game_Control::selected_position_setup_army == "Fusion") {
        if (card->is_lostSoul) card->AddItemInEvolutionSlot();
        return false;
    }
    // Whichever button the panel shows acts on it.
    menu.SelectedArtDisassemble = menu.SelectedMineResource = Item::SelectedHero = card;
    show_info(*card, menu);
    return true;
}
[[maybe_unused]] const auto& preparation = panel_preparations()["Panel_Info_Bag"] = tap_card;

}  // namespace
