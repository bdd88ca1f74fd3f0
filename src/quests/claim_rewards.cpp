// The rewards of finished quests.
#include "engine/numbers.h"
#include "engine/text.h"
#include "items/goods.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "quests/quest.h"
#include "quests/quest_numbers.h"
#include "story/story.h"

OPERATIONS(Quest, BlockButtonWaitResponse)
OPERATIONS(SendData, M_getRewardQuestDaily, M_getRewardQuestWeekly, M_getRewardQuestAchievement)

void Quest::BlockButtonWaitResponse(Ref<Node> button) {
    if (!Control_Panel::ignores_presses()) SelectedButtonBlock = button;
}

// An eye of any colour: the answer begins with the one that it has become. Heroes are told there, too.
void Quest::VisualGetReward(const std::string& dataloadUnit) {
    constexpr int last_reward = 37;
    const std::string told(before_last(dataloadUnit, mark::double_line).value_or(dataloadUnit));
    const int eye = read_int(split(told, mark::dash)[0]).value_or(0);
    GivenGoods goods;
    bool brings_heroes = false;
    for (std::size_t i = 0; i < type_reward.size(); ++i) {
        int code = type_reward[i];
        brings_heroes |= code == given_hero || stars_of_reward(code) > 0;
        if ((code > any_eye && code <= last_eye) || code > last_reward) continue;
        if (code == any_eye) code = eye >= any_eye && eye <= last_eye ? eye : 0;
        if (const Good* good = good_of_code(code)) goods.push_back({good, amount_reward[i]});
    }
    give(goods, brings_heroes ? told : "");
}

// The tutorial sends the player to the first achievement again and again.
static const std::map<int, int> after_first_achievement{{6, 7},   {10, 12}, {11, 12}, {16, 18}, {17, 18}, {23, 25},
                                                        {24, 25}, {28, 30}, {29, 30}, {32, 34}, {33, 34}};

static void put_away(Quest& quest) {
    quest.node()->hide();
    quest._already_getreward = true;
    Game_Control::GC->QuestCheckAchievementSort();
}

// The next goal comes with the whole list. Until then the last one can't be claimed again.
static Task<> go_on(Ref<Quest> achievement, int number) {
    enable(achievement->Button_RewardQuest, false);
    achievement->_already_getreward = true;
    if (number == achievement::campaign_levels + 1) Story::move_on(after_first_achievement);
    co_await LoadData::LD->GetAchievenemntQuest();
}

// The number is the place in the list, from 1.
static Task<> claim(const char* method, const std::vector<Ref<Quest>>& quests, int number) {
    const Ref<Quest> quest = at(quests, number - 1);
    if (!quest || Control_Panel::ignores_presses()) co_return;
    const Blocked blocked;
    const Pressed pressed(Quest::SelectedButtonBlock);
    Quest::SelectedButtonBlock->colour = Game_Control::GC->Inactive_button;
    const Form form = session_form(method, {{"TypeQuest", number}});
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    if (reply) quest->VisualGetReward(reply.text);
    if (&quests == &Game_Control::GC->All_quest_Achievement) {
        // One that is refused was given before, and the answer got lost.
        if (reply.arrived) co_await go_on(quest, number);
    } else if (reply) {
        put_away(*quest);
    }
    co_await seconds(0.2);
}

void SendData::M_getRewardQuestDaily(int TypeQuest) {
    start(claim("m_getRewardQuestDaily", Game_Control::GC->All_quest_Daily, TypeQuest));
}
void SendData::M_getRewardQuestWeekly(int TypeQuest) {
    start(claim("m_getRewardQuestWeekly", Game_Control::GC->All_quest_Weekly, TypeQuest));
}
void SendData::M_getRewardQuestAchievement(int TypeQuest) {
    start(claim("m_getRewardQuestAchievement", Game_Control::GC->All_quest_Achievement, TypeQuest));
}
