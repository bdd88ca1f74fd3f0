#include "items/artefacts.h"

#include <unordered_set>

#include "engine/numbers.h"
#include "engine/text.h"
#include "items/bag_cards.h"
#include "items/collection.h"
#include "load/load_data.h"
#include "net/server_urls.h"
#include "state/game_control.h"

float upgraded_value(float basic, int upgrade) { return float(upgrade * 0.033 * basic + basic); }

void show_rarity(int rarity, Ref<Node> glow, Ref<Node> mythic_effect) {
    auto& menu = *Game_Control::GC;
    const bool mythic = rarity >= 6;
    glow->show(rarity > 1);
    glow->colour = menu.rarity_colour(rarity);
    glow->picture = mythic ? menu.Rarity_back_Mythic : menu.Rarity_back;
    mythic_effect->show(mythic);
}

int rarity_of_level(int level) {
    const int highest[] = {10, 20, 25, 30, 35};
    return 1 + int(std::ranges::lower_bound(highest, level) - std::begin(highest));
}

Ref<Item> add_artefact(const Artefact& artefact) {
    auto& menu = *Game_Control::GC;
    auto& bag = *Inventory::Inv;
    auto card = add_bag_card(menu.Inventory_Prefab_Art);
    card->Id = artefact.id;
    card->art_set = artefact.set;
    card->art_type = artefact.type;
    card->art_rarity = artefact.rarity;
    card->load_id_player = artefact.wearer;
    card->art_class_bonus = artefact.class_bonus;
    card->art_upgrade = artefact.upgrade;
    card->root_level = artefact.root_level;
    for (size_t i = 0; i < artefact.bonuses.size(); ++i) {
        (*card).*type_upgrade[i] = artefact.bonuses[i].type;
        (*card).*value_upgrade[i] = artefact.bonuses[i].value;
    }
    card->basic_art_value = artefact.value;
    card->current_art_value = upgraded_value(artefact.value, artefact.upgrade);

    if (Picture picture = bag.artefact_picture(artefact.type, artefact.set)) card->Sprite_Item->picture = picture;
    card->Artefact_set_sprite->picture = menu.icon_art_set[artefact.set - 1];
    card->Artefact_class->picture = menu.Class_Units_Image_small[artefact.class_bonus - 1];
    card->Artefact_class->show(artefact.class_bonus != 0);
    card->Text_Count->text = "+" + std::to_string(artefact.upgrade);
    card->Text_Count->show(artefact.upgrade != 0);
    card->Text_RootLevel_equip->text = std::to_string(artefact.root_level);
    card->dark_text_back->show(artefact.root_level != 0 && Game_Control::_show_lvl_equip);
    show_rarity(artefact.rarity, card->Rarity_Effect, card->Mythic_Effect);
    bag.All_Inventory_Art.push_back(card);
    return card;
}

Ref<Item> add_special_artefact(const SpecialArtefact& artefact) {
    auto& bag = *Inventory::Inv;
    auto card = add_bag_card(Game_Control::GC->Inventory_Prefab_Art);
    card->Id = artefact.id;
    card->is_special_art = true;
    card->art_type = artefact.type;
    card->art_rarity = artefact.level;
    card->load_id_player = artefact.wearer;

    if (Picture picture = bag.special_artefact_picture(artefact.type, artefact.level))
        card->Sprite_Item->picture = picture;
    card->Text_RootLevel_equip->text = std::to_string(artefact.level);
    if (Node* set_back = card->Artefact_set_sprite->parent()) set_back->hide();
    show_rarity(rarity_of_level(artefact.level), card->Rarity_Effect, card->Mythic_Effect);
    bag.All_Inventory_SpecialArt.push_back(card);
    return card;
}

namespace {

int number(std::string_view field) { return std::max(0, read_int(field).value_or(0)); }

Artefact read_artefact(const Fields& record) {
    Artefact artefact{.id = std::string(record[0]),
                      .set = number(record[1]),
                      .type = number(record[2]),
                      .rarity = number(record[3]),
                      .wearer = number(record[4]),
                      .class_bonus = number(record[5]),
                      .upgrade = number(record[6]),
                      .root_level = number(record[16]),
                      .value = read_float(record[15]).value_or(0)};
    const int bonus_fields[] = {7, 9, 11, 13, 17};
    // Each fourth upgrade opens a bonus; the server sends those to come as well.
    for (int i = 0; i < 5 && artefact.upgrade >= 4 * (i + 1); ++i)
        artefact.bonuses[i] = {number(record[bonus_fields[i]]), number(record[bonus_fields[i] + 1])};
    return artefact;
}

}  // namespace

// After a battle the same list comes again, with what was won.
void LoadData::GetInventoryArt(const std::string& dataLoad) {
    auto list = after_first(dataLoad, mark::segment);
    if (!list) return;
    std::unordered_set<std::string_view> known;
    for (auto* cards : {&Inventory::Inv->All_Inventory_Art, &Inventory::Inv->All_Inventory_ArtEquip})
        for (auto& card : *cards)
            if (card) known.insert(card->Id);
    for (const Fields& record : records(split(*list, mark::dash), 19))
        if (!record[0].empty() && known.insert(record[0]).second) add_artefact(read_artefact(record));
    if (Collection::CO) Collection::CO->CheckReadyToCollectArt();
}

void LoadData::GetInventoryArtSpecial(const std::string& dataLoad) {
    for (const Fields& record : records(split(dataLoad, mark::dash), 4))
        if (!record[0].empty())
            add_special_artefact({std::string(record[0]), number(record[1]), number(record[2]), number(record[3])});
}

Task<> LoadData::LoadArtefactInventory() {
    return start_up_load(4, ServerUrls::StatGetUrl, session_form("m_load_invArtNew2"),
                         [this](const std::string& answer) {
                             GetInventoryArt(answer);
                             return true;
                         });
}

Task<> LoadData::LoadSpecialArtefactInventory() {
    return start_up_load(31, ServerUrls::StatGetUrl, session_form("m_load_invArtSpecial"),
                         [this](const std::string& answer) {
                             GetInventoryArtSpecial(answer);
                             return true;
                         });
}
