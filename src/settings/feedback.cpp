/*
 * Lets the player pick one to five stars and pays a reward for going on to the game's page.
 * Picking a star colours the row and opens the start button. Starting asks the server first; only
 * after its consent are the goods credited, the flag for showing the reward set, the page opened
 * and the panel closed. The number of stars isn't sent along.
 */
#include "settings/feedback.h"

#include "engine/platform.h"
#include "items/goods.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "program/addresses.h"

OPERATIONS(Feedback, SelectStarFeedback, StartFeedback)

void Feedback::SelectStarFeedback(int value) {
    // The new choice is stored in any case; a second tap on the same star ends here.
    if (std::exchange(selected_star, value) == value) return;
    // With a value of 3 the stars 1 to 3 become active, 4 and 5 inactive.
    for (int star = 1;
         auto& image : {star_feedback_1, star_feedback_2, star_feedback_3, star_feedback_4, star_feedback_5})
        image->colour = star++ <= value ? active_star : inactive_star;
    Button_StartFeedback->button_on = true;
    enable(Button_StartFeedback, true);
}

// Any rating is welcome: it is given on the game's page. The reward shows itself when the player comes back from there.
Task<> Feedback::StartFeedback() {
    constexpr int gold = 1, crystals = 2;
    if (alreadyshowedFeedback) co_return;
    // Held until the task ends, which includes the short wait at its end.
    const Blocked blocked;
    const Reply reply = co_await post(ServerUrls::StatSetUrl, session_form("m_FeedbackReward"));
    if (reply) {
        credit(*good_of_code(gold), 10000);
        credit(*good_of_code(crystals), 300);
        _rewardAfterFeedback = true;
        platform.open_page(addresses.Google);
        Button_Close_Feedback->close_at_once();
    }
    co_await seconds(0.3);
}
