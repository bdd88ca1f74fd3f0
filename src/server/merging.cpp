// Two special artefacts that are alike make one of the next level.
#include "items/merge.h"
#include "server/operations.h"

namespace practice {

static std::string merge_artefacts(Account& account, const Fields& fields) {
    auto& artefacts = account.special_artefacts;
    const SpecialArtefact first = find_own(artefacts, fields.number("id_item_1")),
                          second = find_own(artefacts, fields.number("id_item_2"));
    const bool alike = first.id != second.id && first.type == second.type && first.level == second.level;
    // Only the first may be worn; its wearer gets what they become.
    const bool free = first.wearer == fields.number("replace_id") && second.wearer == 0;
    if (!alike || !free || first.level >= Merge::highest_level) throw not_possible;

    const int latest = std::ranges::max(artefacts, {}, &SpecialArtefact::id).id;
    std::erase_if(artefacts, [&](auto& artefact) { return artefact.id == first.id || artefact.id == second.id; });
    const SpecialArtefact merged{latest + 1, first.type, first.level + 1, first.wearer};
    artefacts.push_back(merged);
    return join(merged.id, merged.type, merged.level);
}

static const SessionOperations merging_operations = {{"stat_set.php", "m_StartMerge", merge_artefacts}};

}  // namespace practice
