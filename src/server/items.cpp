// Artefacts, and the three collections.
#include "engine/numbers.h"
#include "server/operations.h"

namespace practice {

namespace {

std::string artefact_row(const Artefact& art) {
    const auto bonuses = padded(art.bonuses, 5);
    return join(art.id, art.set, art.type, art.rarity, art.wearer, art.class_bonus, art.upgrade,
                std::span(bonuses).first(4), formatted("{0}", art.value), art.root_level, bonuses[4]);
}

std::string artefacts(Account& account, const Fields&) { return "⌓" + join_rows(account.artefacts, artefact_row); }

std::string special_artefacts(Account& account, const Fields&) {
    return join_rows(account.special_artefacts,
                     [](const SpecialArtefact& art) { return join(art.id, art.type, art.level, art.wearer); });
}

std::string artefact_collection(Account& account, const Fields&) { return join(account.artefact_collection); }
std::string hero_collection(Account& account, const Fields&) { return join(account.hero_collection); }
std::string gem_collection(Account& account, const Fields&) { return join(account.gem_collection); }

}  // namespace

const Operations<Account> item_operations = {
    {"stat_get.php", "m_load_invArtNew2", artefacts},
    {"stat_get.php", "m_load_invArtSpecial", special_artefacts},
    {"stat_get.php", "m_loadArtCollection", artefact_collection},
    {"stat_get.php", "m_loadUnitCollection", hero_collection},
    {"stat_get.php", "m_loadGemCollection", gem_collection},
};

}  // namespace practice
