// Quests of the day and the week, and achievements: how far the player is, and what each gives.
#include "engine/words.h"
#include "items/goods.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "quests/quest.h"
#include "quests/quest_numbers.h"
#include "settings/composed_texts.h"
#include "summon/summon_unit.h"

namespace {

constexpr LoadData::Manner without_wait{.waits_after_failure = false};

void show_target(Quest& quest, int progress, int target) {
    // name_tasks puts this value into the task's text, so the names are composed after a list has
    // been read.
    quest.NeedValue = target;
    quest.show_progress(progress);
}

void name_tasks(const std::vector<Ref<Quest>>& quests, const std::string& key) {
    // An empty place still uses up its number, so the quests after it keep the text keys that
    // belong to their places.
    for (int number = 0; auto& quest : quests) {
        if (quest) quest->Text_questNeed->text = localized(key + std::to_string(number), quest->NeedValue);
        ++number;
    }
}

void name_all_tasks() {
    const Game_Control& menu = *Game_Control::GC;
    name_tasks(menu.All_quest_Daily, "quest_dw");  // one task for the day and more of it for the week
    name_tasks(menu.All_quest_Weekly, "quest_dw");
    name_tasks(menu.All_quest_Achievement, "quest_");
}
ENGINE_AT_START(composed_texts().push_back(name_all_tasks);)

void take_quests(std::string_view answer, const std::vector<Ref<Quest>>& quests) {
    // The number goes up for each record, also for one that is skipped, so an unreadable record
    // costs only its own quest, which keeps what it had. The fields are progress, target, code,
    // count and taken: 3, 5, 2, 100, 0 is a quest at 3 of 5 that gives 100 of code 2 and can't be
    // claimed yet.
    int number = -1;
    for (const Fields& fields : records(split(answer, mark::dash), 5)) {
        const auto quest = at(quests, ++number);
        int progress = 0, target = 0, code = 0, count = 0;
        if (!quest || !take_fields(fields, {{0, progress}, {1, target}, {2, code}, {3, count}})) continue;

        show_target(*quest, progress, target);
        // Empty and "0" both mean not taken; whatever else stands there means taken.
        const bool taken = !fields[4].empty() && fields[4] != "0";
        quest->_already_getreward = taken;
        quest->node()->show(!taken);
        enable(quest->Button_RewardQuest, !taken && progress >= target);
        // Without a code the slot and the stored reward stay as they were.
        if (!code) continue;
        LoadData::FillQuestRewardSlot(at(quest->slots_gift, 0), code, fields[3]);
        // VisualGetReward gives out these stored values after a claim, while the slot above shows
        // the count as the server wrote it.
        quest->type_reward[0] = code;
        quest->amount_reward[0] = count;
    }
}

// Ten fields: progress, target, then four pairs of code and count. The codes stand at 2, 4, 6 and
// 8, each count right after its code.
void take_achievement(Quest& quest, int number, const Fields& fields) {
    int progress = 0, target = 0;
    std::array<int, 4> codes{};
    if (!take_fields(fields, {{0, progress}})) return;
    // Undoes what go_on set after a claim, as the goal that comes with this list hasn't been
    // claimed.
    quest._already_getreward = false;
    // No target means there is no goal to show. The progress is still kept, and the old reward
    // codes are cleared.
    if (fields[1].empty()) {
        quest.CurrentValue = progress;
        quest.type_reward.fill(0);
        quest.node()->hide();
        return;
    }
    // All the codes are read before the first is stored, so a bad one can't leave a mixture of old
    // and new rewards.
    if (!take_fields(fields, {{1, target}, {2, codes[0]}, {4, codes[1]}, {6, codes[2]}, {8, codes[3]}})) return;

    show_target(quest, progress, target);
    quest.node()->show();
    if (number == achievement::summons) {  // only counts: its reward is given elsewhere
        Summon_Unit::TotalSummon = progress;
        quest.Button_RewardQuest->hide();
    } else {
        enable(quest.Button_RewardQuest, progress >= target);
    }
    for (int i = 0; i < 4; ++i) {
        const std::string_view count = fields[3 + 2 * i];
        const auto slot = at(quest.slots_gift, i);
        // The count of a given_hero isn't taken as a number: its amount is 0, and the slot gets
        // the field as text. An unreadable count of another code also becomes 0.
        const bool counts = codes[i] && codes[i] != given_hero;
        quest.type_reward[i] = codes[i];
        quest.amount_reward[i] = counts ? read_int(count).value_or(0) : 0;
        if (codes[i]) {
            LoadData::FillQuestRewardSlot(slot, codes[i], count);
        } else if (slot) {
            slot->node()->hide();
        }
    }
}

}  // namespace

void LoadData::GetAchievementDailyWeakly(const std::string& dataLoad) {
    // The day's quests stand before the mark and the week's after it. An answer without the mark
    // leaves an empty text for both.
    take_quests(before_last(dataLoad, mark::segment).value_or(""), Game_Control::GC->All_quest_Daily);
    take_quests(after_first(dataLoad, mark::segment).value_or(""), Game_Control::GC->All_quest_Weekly);
    name_all_tasks();
    Game_Control::GC->QuestCheckAchievementSort();
}

void LoadData::GetAchievement(const std::string& dataLoad) {
    const auto& achievements = Game_Control::GC->All_quest_Achievement;
    int number = -1;
    for (const Fields& fields : records(split(dataLoad, mark::dash), 10))
        if (const auto achievement = at(achievements, ++number)) take_achievement(*achievement, number, fields);
    name_all_tasks();
    Game_Control::GC->QuestCheckAchievementSort();
}

Task<> LoadData::GetAchievenemntDailyWeaklyLoad() {
    return start_up_load(
        19, ServerUrls::StatGetUrl, session_form("m_getAchievementDailyWeekly"),
        [this](const std::string& answer) { return GetAchievementDailyWeakly(answer), true; }, without_wait);
}

Task<> LoadData::GetAchievenemntQuestLoad() {
    return start_up_load(
        5, ServerUrls::StatGetUrl, session_form("m_getAchievementQuest").add("Version", "0.4"),
        [this](const std::string& answer) { return GetAchievement(answer), true; }, without_wait);
}

Task<> LoadData::GetAchievenemntQuest() {
    const Blocked blocked;
    Reply reply = co_await post(ServerUrls::StatGetUrl, session_form("m_getAchievementQuest"));
    constexpr int achievements = 2;  // unless another tab was opened meanwhile
    // Done before the reply is checked, so a failed request still brings the old list into view.
    // After a claim its button then stays disabled, as go_on left it.
    if (Game_Control::SelectedQuestType == achievements) Game_Control::GC->Scroll_AchievementQuest->show();
    if (!reply) co_return;
    GetAchievement(reply.text);
}

void LoadData::M_GetAchievenemntQuest() { start(GetAchievenemntQuest()); }

OPERATIONS(LoadData, M_GetAchievenemntQuest)
