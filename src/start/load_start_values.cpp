// The player's state in one answer: himself, his heroes, the campaign, items and three formations.
#include "battle/battle_control.h"
#include "engine/text.h"
#include "heroes/roster.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "shop/iap_control.h"

// When the start values fail in one pass and arrive in the next, the formations have come before the heroes and found
// nobody, and the invitations' rewards before the campaign's progress. Their requests follow in this pass, so they are
// simply sent again.
static void ask_again_for_what_came_too_early(LoadData& load) {
    constexpr int boss = 15, elite = 27, labyrinth = 30, dungeon = 36, invitations = 33;
    for (int request : {boss, elite, labyrinth, dungeon, invitations})
        load.complete_load[request] = load.ready_check_load[request] = false;
}

static bool load_start_values(const std::string& answer) {
    LoadData& load = *LoadData::LD;
    const auto holds = [&](std::string_view mark) { return answer.find(mark) != std::string::npos; };
    if (!load.ParseStartValues(answer)) return false;
    if (!holds(mark::double_line)) {
        show_roster_size();
    } else if (!load.ParseStartValuesSecond(answer)) {
        return false;
    }
    ask_again_for_what_came_too_early(load);
    if (holds(mark::tee)) load.ParseStartValuesThird(answer);
    constexpr int vip_level_with_triple_speed = 3;
    if (IAP_Control::IAPC->CurrentVipLevel >= vip_level_with_triple_speed) Battle_Control::can3xSpeed = true;
    if (holds(mark::double_bar)) load.GetInventory(answer, false);
    if (holds(mark::segment)) load.GetCampaingFormation(answer);
    if (holds(mark::close_up)) load.GetArenaFormation(answer);
    if (holds(mark::boxed_dot)) load.GetArenaAttackFormation(answer);
    Game_Control::GC->CheckChestKey();
    return true;
}

Task<> LoadData::LoadStartValues() {
    return start_up_load(1, ServerUrls::StatGetUrl, session_form("m_get_start_value_0437"), load_start_values,
                         {.players_words = true});
}
