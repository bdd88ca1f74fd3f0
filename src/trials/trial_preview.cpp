// The window of a trial's stage: who waits there, what it gives, and the heroes that fought there last.
#include "engine/text.h"
#include "formations/formations.h"
#include "heroes/enemy_party.h"
#include "heroes/hero_records.h"
#include "menu/control_panel.h"
#include "menu/filling.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "trials/class_bars.h"
#include "trials/trial.h"

OPERATIONS(Trial, TrialBattlePreview)

int* Trial::tries(int trial) {
    const std::array left = {&TrialTry1, &TrialTry2, &TrialTry3, &TrialTry4, &TrialTry5, &TrialTry6, &TrialTry7};
    // Trials count from 1, so trial 1 gets the first address, and the initial SelectedTrial of -1
    // finds none. Callers hold the address of the count itself, not a copy.
    return at(left, trial - 1);
}

void Trial::TrialBattlePreview(const std::string& selectedLevel) {
    if (Control_Panel::ignores_presses()) return;
    SelectedTrialLevel = selectedLevel;
    Panel_TrialBattlePreview->show();
    Panel_TrialBattlePreview->play("open_panel");
    start(GetBattlePreview(selectedLevel));
}

// The level is taken by value because a coroutine keeps its own copy of such a parameter, while a
// reference could be left dangling once the caller's string is gone.
Task<> Trial::GetBattlePreview(std::string selectedLevel) {
    const Ref<Node> content = Game_Control::GC->Alpha_Panel_TrialPreview;
    Blocked blocked;
    content->hide();
    const Filling filling(content);
    const Reply reply = co_await post(
        ServerUrls::StatGetUrl,
        session_form("m_get_trial_info").add("SelectedLevel", selectedLevel).add("SelectedTrial", SelectedTrial));
    // When no reply arrives the window stays open with its content hidden; an error or an
    // unreadable answer closes it.
    if (!reply.arrived) co_return;
    if (reply.is_error() || !show_preview(reply.text)) {
        Panel_TrialBattlePreview->hide();
        co_return;
    }
    content->opacity = 0;
    content->show();
    content->play();
}

static void show_tries_left(const Trial& trials) {
    const int* left = Trial::tries(Trial::SelectedTrial);
    // A trial without a known count isn't held back: the button is enabled and the number stays as
    // it was.
    const bool any = !left || *left >= 1;
    enable(trials.Button_Select_Hero_Trial, any);
    trials.Text_Have_TrialTry->colour = any ? white : Game_Control::GC->color_red;
    if (left) trials.Text_Have_TrialTry->text = std::to_string(*left);
}

// Who fought there last, or in another trial, may not be admitted here.
static void leave_out_barred(std::array<int, 6>& heroes, std::array<int, 3>& leader) {
    for (auto& hero : Game_Control::GC->All_Player_Units)
        if (is_barred(hero->Class)) std::ranges::replace(heroes, hero->Unit_ID, 0);
    if (is_barred(hero_record(leader[0]).hero_class.name)) leader = {};
}

// In front of the enemies stand six heroes, the enemies' level, and the leader's type, grade and gold mark.
bool Trial::show_preview(const std::string& answer) {
    const Fields head = split(before_first(answer, "#").value_or(""), mark::dash);
    std::array<int, 6> heroes;
    std::array<int, 3> leader{};
    const bool led = !at(head, 7).empty() && head[7] != "0";
    // EnemyLevel has to be read before BuildTrialPreview, which hands it to show_enemy_party. The
    // leader's three fields are demanded only if field 7 holds a type; missing, empty or 0 means
    // that nobody leads.
    if (!take_fields(head, {{0, heroes}, {6, EnemyLevel}}) || (led && !take_fields(head, {{7, leader}}))) return false;
    if (!BuildTrialPreview(answer)) return false;
    ShowTrialRewards(answer);

    // Remembers everyone the answer named, barred or not; leave_out_barred then puts 0 into the
    // copy that fills the formation.
    TrialHeroIds = heroes;
    leave_out_barred(heroes, leader);
    const Formation& formation = *find_formation("Trial");
    fill_formation(formation, heroes);
    place_leader(formation.squads.front(), leader[0], leader[1], leader[2] == 1);
    show_tries_left(*this);
    return true;
}

bool Trial::BuildTrialPreview(const std::string& answer) {
    const auto enemies = section(answer, "#", "%");
    const auto power = enemies ? show_enemy_party(*enemies, Trial_enemy_slot, EnemyLevel) : std::nullopt;
    if (power) Game_Control::PowerTrialDefender = *power;
    return power.has_value();
}

void Trial::ShowTrialRewards(const std::string& answer) {
    constexpr int rewards[] = {1, 2, 3, 4, 5, 6, 7, 8, 9, 11, 17, 18};  // a code for each icon
    const Fields given = split(after_first(answer, "%").value_or(""), mark::dash);
    // Codes are compared as whole texts, so 11 lights the tenth icon and not the first. A code
    // outside the table shows nothing.
    for (std::size_t i = 0; i < std::size(rewards); ++i)
        at(Reward_array, i)->show(std::ranges::count(given, std::to_string(rewards[i])));
}
