// The list of trials, and what the selected one asks for: heroes of some classes, and progress in the campaign.
#include "campaign/campaing_level.h"
#include "engine/text.h"
#include "engine/words.h"
#include "menu/control_panel.h"
#include "menu/filling.h"
#include "menu/game_control.h"
#include "net/error_list.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "quests/check_new_day.h"
#include "settings/composed_texts.h"
#include "trials/class_bars.h"
#include "trials/trial.h"

OPERATIONS(LoadData, M_LoadData_TrialInfo)

namespace {

// Stages before first keep their look. show_trial passes 0 because all the levels are new; the
// other callers pass 1 and leave the first stage alone.
void open_reached_stages(int first) {
    const Trial& trials = *Trial::TR;
    const Game_Control& menu = *Game_Control::GC;
    for (int place = first; place < std::ssize(trials.Trial_Select); ++place) {
        const TrialComponent& stage = *trials.Trial_Select[place];
        const bool open = Campaing_Level::CL->total_lastLevel >= at(trials.NeedLevel, place);
        stage.Trial_select_back1->colour = open ? trials.color_enableCircle : Colour{0.5f, 0.5f, 0.5f};
        stage.Trial_select_back2->picture = open ? trials.circle_active : trials.circle_inactive;
        stage.Text_TrialNeedLvl->colour = open ? white : menu.color_red;
        enable(stage.Button_NextTrial, open);
    }
}

void tell_needed_levels() {
    const Trial& trials = *Trial::TR;
    for (int place = 0; int need : trials.NeedLevel)
        if (const auto stage = at(trials.Trial_Select, place++))
            stage->Text_TrialNeedLvl->text = localized("trial_need_lvl", need);
}
ENGINE_AT_START(composed_texts().push_back(tell_needed_levels);)

// By day of the week, "1" opens it.
void show_days(const TrialComponent& trial, const Fields& days) {
    constexpr std::string_view names[] = {"day_Mon", "day_Tue", "day_Wed", "day_Thu", "day_Fri", "day_Sat", "day_Sun"};
    std::string text;
    bool open = false;
    for (int day = 1; day <= 7; ++day) {
        if (days[day - 1] != "1") continue;
        text += (text.empty() ? "" : "/") + localized(names[day - 1]);
        // TodayDay is compared with days from 1 for Monday, while the marks count from 0. With
        // marks for Monday and Thursday the text names both, joined by a slash, and the trial is
        // open when TodayDay is 1 or 4.
        open |= day == CheckNewDay::TodayDay;
    }
    trial.Text_day_active->text = text;
    // LoadData_TrialInfo reads the visibility of this cover back to learn that the trial is
    // closed, so it carries state and isn't there for the look alone.
    trial.icon_back_day->show(!open);
    trial.TrialPanelInfo->show(open);
    trial.Text_Trial_try->show(open);
    trial.SprigeBadget->material = open ? "" : Game_Control::GC->Grayscale;
}

bool show_trials(const std::string& answer) {
    const Fields fields = split(answer, mark::dash);
    if (!take_fields(fields, {{0, Trial::TrialTry1},
                              {1, Trial::TrialTry2},
                              {2, Trial::TrialTry3},
                              {3, Trial::TrialTry4},
                              {4, Trial::TrialTry5},
                              {5, Trial::TrialTry6},
                              {6, Trial::TrialTry7}}))
        return false;
    const auto& trials = Trial::TR->TrialComp;
    for (std::size_t i = 0; i < trials.size(); ++i) trials[i]->Text_Trial_try->text = at(fields, i);
    auto trial = trials.begin();
    // Behind the seven tries come seven marks for each trial: field 7 is the first trial's Monday,
    // field 14 the second's. A record with an empty start is skipped and uses up no trial, because
    // the iterator moves on only when a record is shown.
    for (const Fields& days : records(fields, 7, 7))
        if (!days[0].empty() && trial != trials.end()) show_days(**trial++, days);
    return true;
}

bool show_trial(int number, const std::string& answer) {
    Trial& trials = *Trial::TR;
    int first_need = 0, step = 0;
    const Fields fields = split(answer, mark::dash);
    // Fields 0 to 5 are the class marks that show_barred_classes reads. These two are checked
    // before any node is touched, so an unreadable answer leaves the former trial on show.
    if (!take_fields(fields, {{6, first_need}, {7, step}})) return false;

    Trial::SelectedTrial = number;
    trials.Scroll_Trial_right->show();
    trials.Class_root->show();
    for (int place = 1; auto& trial : trials.TrialComp) trial->TrialCircleSelect->show(place++ == number);
    show_barred_classes(fields);
    trials.NeedLevel.clear();
    // Levels rise by a fixed step: a first need of 10 and a step of 5 give 10, 15, 20 and so on.
    // The sum is made in double, so that a large step can't overflow an int before to_int gets it.
    for (std::size_t i = 0; i < trials.Trial_Select.size(); ++i)
        trials.NeedLevel.push_back(to_int(first_need + double(step) * double(i)));
    tell_needed_levels();
    open_reached_stages(0);
    return true;
}

Task<> load_trials(Ask* ask) {
    Trial::TR->Scroll_Trial_left->opacity = 0;
    const Filling filling(Trial::TR->Scroll_Trial_left);
    const Reply reply = co_await ask(ServerUrls::StatGetUrl, session_form("m_loadTrialFirst"), {});
    if (!reply || !show_trials(reply.text)) co_return;
    open_reached_stages(1);
    Trial::TR->Scroll_Trial_left->play();
}

}  // namespace

Task<> LoadData::LoadData_Trial() {
    const Blocked blocked;
    co_await load_trials(post);
}
// Hands back the task of load_trials itself, without the Blocked that LoadData_Trial holds for as
// long as its request takes.
Task<> LoadData::LoadTrialsQuietly() { return load_trials(post_quietly); }

void LoadData::M_LoadData_TrialInfo(int number) {
    if (!Control_Panel::ignores_presses()) start(LoadData_TrialInfo(number));
}

Task<> LoadData::LoadData_TrialInfo(int number) {
    const Ref<TrialComponent> trial = at(Trial::TR->TrialComp, number - 1);
    if (!trial) co_return;
    const bool closed_today = trial->icon_back_day->shown();
    const bool is_open = Trial::SelectedTrial == number && Trial::TR->Scroll_Trial_right->shown();
    // Neither case asks the server. The stages are still compared afresh with the campaign, whose
    // progress may have grown since they were drawn, and only a closed trial gives a message.
    if (closed_today || is_open) {
        open_reached_stages(1);
        if (closed_today) ErrorList::CheckError("Error: trial_closed");
        co_return;
    }
    Blocked blocked;
    const Reply reply =
        co_await post(ServerUrls::StatGetUrl, session_form("m_loadTrialInfo").add("trialNumber", number));
    if (reply) show_trial(number, reply.text);
}

// The loading is only started here; the preparation returns at once and doesn't wait for the
// answer.
ENGINE_AT_START(panel_preparations()["Panel_Trial"] = [](Control_Panel&) {
    LoadData::LD->start(LoadData::LD->LoadData_Trial());
    return true;
};)
