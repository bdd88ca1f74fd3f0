// Artefacts as the server tells them, and their cards in the bag.
#pragma once

#include "engine/text.h"
#include "items/inventory.h"

struct Artefact {
    struct Bonus {
        int type = 0, value = 0;
    };
    std::string id;
    int set = 0, type = 0, rarity = 0, wearer = 0, class_bonus = 0, upgrade = 0, root_level = 0;
    std::array<Bonus, 5> bonuses{};
    float value = 0;  // percent, before upgrades
};
bool has_sound_numbers(const Artefact& artefact);  // none is below 0
Ref<Item> add_artefact(const Artefact& artefact);
// One that the player has just got. None when it can't be read.
std::optional<Artefact> read_new_artefact(const Fields& fields);
void remove_artefacts(const std::vector<Ref<Item>>& artefacts);  // out of the bag, for good
int level_of_finds();  // that artefacts have which the player finds or buys now
// Cards that only tell of it: a new one, and one that is there.
Ref<Item> show_artefact_in(Ref<Node> list, const Artefact& artefact);
void describe(Item& card, const Artefact& artefact);
void show_as_reward(const Artefact& artefact, int reward_slot);

struct SpecialArtefact {
    std::string id;
    int type = 0, level = 0, wearer = 0;
};
Ref<Item> add_special_artefact(const SpecialArtefact& artefact);
void describe(Item& card, const SpecialArtefact& artefact);
void show_as_reward(const SpecialArtefact& artefact, int reward_slot);
std::optional<SpecialArtefact> read_new_special_artefact(const Fields& fields);  // as read_new_artefact

// What an artefact gives after so many upgrades.
inline constexpr int highest_upgrade = 20;
float upgraded_value(float basic, int upgrade);
