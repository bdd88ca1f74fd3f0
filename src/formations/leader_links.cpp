// A leader is linked to the first hero of his own type who fights under him; both are marked.
#include "formations/formations.h"

static void link(const Squad& squad, std::span<const Ref<Slot>> slots) {
    const Ref<Slot_Leader> leader = (*Game_Control::GC).*squad.leader;
    if (!leader) return;
    bool linked = false;
    for (auto& slot : slots) {
        const bool first = !linked && slot->slotUnit && slot->slotUnit->Type == leader->type;
        slot->Leader_Connect->show(first);
        linked |= first;
    }
    leader->Leader_Connect->show(linked);
}

static void link_leaders(const Formation& formation) {
    for (std::size_t i = 0; i < formation.squads.size(); ++i) link(formation.squads[i], slots_of(formation, i));
}

void Game_Control::CheckConnectLeaderHeroFormation() {
    if (const Formation* formation = current_formation()) link_leaders(*formation);
}

void Game_Control::CheckConnectLeaderHeroFormationLoad() {
    for (auto& formation : formations) link_leaders(formation);
}
