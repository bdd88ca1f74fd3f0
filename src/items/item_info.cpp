// The information panel of the bag: what a tap on a card tells of it, and what can be done with it.
#include "engine/words.h"
#include "heroes/hero_look.h"
#include "items/artefact_texts.h"
#include "load/send_data.h"
#include "shop/iap_control.h"
#include "state/game_control.h"
#include "ui/control_panel.h"

namespace {

bool is_mine_item(const Item& card) { return card.Id == "MineG" || card.Id == "MineE"; }

std::string name_of(const Item& card) {
    if (card.is_hero) return localized("name_" + card.NameUnit);
    if (card.is_special_art) return localized("special_type_" + std::to_string(card.art_type));
    if (card.is_art) return artefact_name(card) + " " + upgrade_text(card);
    return localized("item_" + card.Id);
}

std::string description_of(const Item& card) {
    const IAP_Control& privileges = *IAP_Control::IAPC;
    if (card.is_hero) return localized("info_inv_hero");
    if (card.is_special_art) return localized("special_level", card.art_rarity);
    if (card.is_art) return "";  // its stats tell enough
    return localized("info_item_" + card.Id,
                     is_mine_item(card) ? privileges.mineItemsValue : privileges.bottleEnergyValue);
}

void show_look(const Item& card, const Game_Control& menu) {
    menu.Icon_Item_info->show(!card.is_hero);
    menu.Icon_Item_info->picture = card.Sprite_Item->picture;
    menu.UnitInfo->show(card.is_hero);
    const auto* portrait = menu.UnitInfo->get<Item>();
    if (card.is_hero && portrait) dress(card_of(*portrait), card.art_type, card.art_set, card.is_goldUnit);
}

void show_info(const Item& card, const Game_Control& menu) {
    show_look(card, menu);
    menu.Text_Name_Item->text = name_of(card);
    menu.Text_Info_Item->text = description_of(card);
    const bool artefact = card.is_art && !card.is_special_art;
    show_stat_icons(artefact ? card.art_type : 0, menu.stat_art_icon_info_1, menu.stat_art_icon_info_2);
    menu.Text_stat_art_info_1->text = artefact ? stat_text(card.current_art_value) : "";

    menu.Button_Inv_upgradeArt->show(artefact);
    menu.Button_Summon_Inv_Hero->show(card.is_hero);
    menu.Button_MineUse->show(is_mine_item(card));
}

// While the player looks for something to wear or to fuse, the tap chooses the card.
bool tap_card(Control_Panel& button) {
    Game_Control& menu = *Game_Control::GC;
    const Ref<Item> card = button.node()->get<Item>();
    if (!card) return true;
    if (card->node()->parent() == menu.Content_ArtefactsSelect) {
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
