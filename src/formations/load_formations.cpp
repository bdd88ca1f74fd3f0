// Puts the heroes where the player left them: a formation is a list of hero identifiers by place, 0 for nobody.
#include "dungeon/dungeon_control.h"
#include "engine/numbers.h"
#include "engine/text.h"
#include "formations/formations.h"
#include "net/load_data.h"
#include "net/server_urls.h"

// Empties every slot, then fills by place: the list 12, 0, 7 puts hero 12 in the first slot and
// hero 7 in the third, and leaves the second empty. Slots beyond a short list stay empty, and
// numbers beyond the last slot are ignored.
void fill_formation(const Formation& formation, std::span<const int> identifiers) {
    const Game_Control& menu = *Game_Control::GC;
    const auto& heroes = menu.All_Player_Units;
    const auto& slots = menu.*formation.slots;
    for (auto& slot : slots) {
        // Hero and slot point at each other. The hero's side has to be cleared first, because hold
        // forgets who he was.
        if (slot->slotUnit) (*slot->slotUnit).*formation.slot_of_hero = {};
        slot->hold({});
    }
    for (std::size_t i = 0; i < std::min(identifiers.size(), slots.size()); ++i) {
        const int id = identifiers[i];
        const auto hero = std::ranges::find_if(heroes, [id](auto& hero) { return hero->Unit_ID == id; });
        // An identifier that none of the player's heroes has leaves a gap, so those after it keep
        // their places.
        if (id == 0 || hero == heroes.end()) continue;
        slots[i]->hold(*hero);
        (**hero).*formation.slot_of_hero = slots[i];
    }
    update_start_button(formation);
}

static void load_formation(const char* mode, std::string_view places) {
    std::vector<int> identifiers;
    // What can't be read as a number becomes 0, nobody, and still takes up its place.
    for (std::string_view place : split(places, mark::dash)) identifiers.push_back(read_int(place).value_or(0));
    // The result isn't tested, so mode must be one of the names in the table.
    fill_formation(*find_formation(mode), identifiers);
}

void LoadData::GetCampaingFormation(const std::string& answer) {
    // Without the section in the answer the list names nobody, and the formation is emptied.
    load_formation("Campaing", section(answer, mark::segment, mark::close_up).value_or(""));
}

void LoadData::GetArenaFormation(const std::string& answer) {
    load_formation("ArenaDefense", section(answer, mark::close_up, mark::boxed_dot).value_or(""));
}

void LoadData::GetArenaAttackFormation(const std::string& answer) {
    load_formation("ArenaAttack", after_first(answer, mark::boxed_dot).value_or(""));
}

void LoadData::GetFormation_Labyrinth(const std::string& answer) { load_formation("Labyrinth", answer); }

void LoadData::GetFormation_Boss(const std::string& answer) { load_formation("BossGlobal", answer); }

void DungeonControl::DungeonFormation(const std::string& dataLoad) {
    load_formation("Dungeon", section(dataLoad, "&", mark::double_bar).value_or(""));
}

Task<> LoadData::LoadEliteFormation() {
    return start_up_load(27, ServerUrls::StatGetUrl, session_form("m_formation_elite"), [](const std::string& answer) {
        // Unlike the loads above, an answer without the mark leaves the elite formation as it is.
        if (auto identifiers = after_first(answer, mark::close_up)) load_formation("CampaingElite", *identifiers);
        return true;
    });
}

Task<> LoadData::LoadLabyrinthFormation() {
    return start_up_load(30, ServerUrls::StatGetUrl, session_form("formation_labyrinth"),
                         [this](const std::string& answer) {
                             GetFormation_Labyrinth(answer);
                             return true;
                         });
}

// The start goes on without it, and the boss's screen asks again. Whom the player has chosen meanwhile stays.
Task<> LoadData::LoadBossFormation() {
    constexpr int number = 15;
    if (complete_load[number]) co_return;
    co_await start_up_load(number, ServerUrls::StatGetUrl, session_form("formation_boss"), [this](auto& answer) {
        // Tested when the answer arrives and not when it is asked for, so that heroes placed while
        // the request was under way count. Squad 0 stands for all the slots, as this formation has
        // a single squad.
        if (!has_hero(slots_of(*find_formation("BossGlobal"), 0))) GetFormation_Boss(answer);
        return true;
    });
}
