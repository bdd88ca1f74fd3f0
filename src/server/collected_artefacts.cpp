// Artefacts that players give up for the collection.
#include "collection/collection.h"
#include "server/operations.h"

namespace practice {

static std::string collect_artefact(Account& account, const Fields& fields) {
    constexpr int highest_rarity = 4;
    const auto artefact = std::ranges::find(account.artefacts, fields.number("IdArtifact"), &Artefact::id);
    if (artefact == account.artefacts.end() || artefact->wearer || artefact->rarity > highest_rarity ||
        artefact->upgrade > Collection::highest_collected_upgrade)
        throw not_possible;
    const std::array place{artefact->rarity, artefact->upgrade, artefact->set, artefact->type};
    if (std::ranges::count(account.artefact_collection, place)) throw not_possible;
    account.artefact_collection.push_back(place);
    account.artefacts.erase(artefact);
    return "1";
}

static const SessionOperations collection_operations = {{"stat_set.php", "m_addCollection", collect_artefact}};

}  // namespace practice
