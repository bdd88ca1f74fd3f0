/*
 * Opens, claims and deletes letters in the view, each step with a scripted answer. The fixture
 * loads two unread letters with gifts, so rows[0] is the newer ThemeMail_1 and rows[1] is "Old". A
 * letter is asked for when it is first opened and kept in its row afterwards; claiming and
 * deleting work on the letter in view. Because answers can come late or fail, the tests hold the
 * network or queue bad answers and check that the view, the row and the balances still belong
 * together.
 */
#include "mail/open_letter.h"

#include <gtest/gtest.h>

#include "engine/dates.h"
#include "engine/words.h"
#include "loading.h"
#include "mail/mail.h"

namespace {

struct OpenLetters : testing::Test {
    Loading scene;
    Game_Control& menu = scene.menu;
    OpenLetter& view = *scene.add<OpenLetter>();
    const std::vector<Ref<Mail>>& rows = menu.All_Mail_list;

    OpenLetters() {
        set_clock(1'700'000'000);
        Node* card = scene.root->add_child("Letter");
        Stage::fill(*card->add<Mail>(), *card);
        menu.Mail_Prefab = card;
        view.mail_gift = scene.several<Item>(4);
        menu.reward_slot = scene.several<Win_Battle_Reward>(52);
        // The flag is shared by all panels, and a press is ignored while it is set.
        Control_Panel::is_anim = false;
        scene.load(&LoadData::CheckPrivateMail, "1699990000—0—0—Old—1—1699999000—0—0—ThemeMail_1—1");
        // From here on, the indexes into sent count just what the test itself asks for.
        scene.network.sent.clear();
    }
    // The answer stays out while the network is held.
    void open(Mail& letter, const std::string& answer) {
        // The answer is queued first, so that it is ready when M_OpenMail sends its request.
        scene.network.queue(answer);
        letter.M_OpenMail();
        scene.run(0.3f);
    }
    // While a letter is awaited, Next_letter is shown and the letter's own objects have opacity 0,
    // so being shown is not enough.
    bool is_read_in_view() const {
        return menu.All_objects_Mail->shown() && menu.All_objects_Mail->opacity == 1 && !view.Next_letter->shown();
    }
    std::string error() const { return ErrorList::ErList->Text_error->text; }
};

TEST_F(OpenLetters, AreLoadedOnce) {
    open(*rows[0], "MessageMail_1—0—0—0—0—0—0—0—0");
    const Form& asked = scene.network.sent[0].form;
    EXPECT_EQ(asked["MethodType"] + " " + asked["id_time"], "m_readMail 1699999000");
    EXPECT_EQ(view.Text_Mail_Top->text, localized("ThemeMail_1"));
    EXPECT_EQ(view.Text_Mail_Message->text, localized("MessageMail_1"));
    EXPECT_FALSE(view.Content_Mail_Gift->shown() || view.Button_TakeGift->shown());
    EXPECT_TRUE(view.Button_DeleteMessage->takes_touches);
    // The other letter is still unread, so the point stays until that one has been opened too.
    EXPECT_TRUE(menu.Red_Point_Mail->shown());

    // With its nine parts this is a letter, although it begins like a failure. Its gift is 50 of
    // kind 1, so it can't be deleted yet.
    open(*rows[1], "Error: my cat sat on the keyboard—1—50—0—0—0—0—0—0");  // a player's words
    EXPECT_EQ(view.Text_Mail_Top->text, "Old");
    EXPECT_EQ(view.Text_Mail_Message->text, "Error: my cat sat on the keyboard");
    EXPECT_TRUE(view.Button_TakeGift->takes_touches && view.Content_Mail_Gift->shown());
    EXPECT_FALSE(view.Button_DeleteMessage->takes_touches) << "its gift waits";
    EXPECT_FALSE(menu.Red_Point_Mail->shown());

    // No answer is queued: the text has to come from the row, and the count of requests stays at
    // 2.
    rows[0]->M_OpenMail();
    EXPECT_EQ(view.Text_Mail_Top->text, localized("ThemeMail_1"));
    EXPECT_EQ(scene.network.sent.size(), 2u);
}

TEST_F(OpenLetters, TheLastOneIsBackWhenTheNextCannotBeRead) {
    open(*rows[0], "Hello—0—0—0—0—0—0—0—0");
    // Three ways to fail: a refusal, five parts instead of nine, and an amount that is no number.
    // After each, the letter read before is back and the row counts as not loaded, so it can be
    // tried again.
    for (const char* answer : {"Error: 009", "Hello—0—0—0—0", "Hello—1—many—0—0—0—0—0—0"}) {
        open(*rows[1], answer);
        EXPECT_TRUE(is_read_in_view()) << answer;
        EXPECT_FALSE(rows[1]->is_loaded);
        EXPECT_EQ(view.Text_Mail_Message->text, "Hello");
    }
    EXPECT_EQ(error(), localized("text_error_"));

    scene.network.held = true;
    // The 0.3 seconds in open() pass without an answer, so the view is left waiting.
    open(*rows[1], "Late—0—0—0—0—0—0—0—0");
    EXPECT_TRUE(view.Next_letter->shown());
    EXPECT_EQ(menu.All_objects_Mail->opacity, 0);
    rows[0]->M_OpenMail();  // this one is here
    EXPECT_EQ(menu.All_objects_Mail->opacity, 1);
    // Hiding the row that still waits must not disturb the letter that is now in view.
    rows[1]->node()->hide();  // with its panel
    EXPECT_TRUE(is_read_in_view());
}

TEST_F(OpenLetters, TheirGiftsAreCreditedByWhatTheyTold) {
    // After the text come four gifts, each as kind and content: 70 and 30 gold, a unit and 5
    // crystals. The unit is third, hence mail_gift[2].
    open(*rows[0], "Hello—1—70—1—30—10—12/3/1—2—5");
    Game_Control::Gold = Game_Control::Crystals = 0;
    EXPECT_EQ(view.mail_gift[2]->Id, "Unit");
    scene.network.queue("Error: 009");
    // A refused claim credits nothing and leaves the button ready for another try.
    SendData::SD->start(SendData::SD->M_GetMailReward());
    scene.run(0.3f);
    EXPECT_EQ(Game_Control::Gold, 0);
    EXPECT_TRUE(view.Button_TakeGift->takes_touches);

    // Another letter comes into view before the answer is here.
    scene.network.held = true;
    // The claim and the next letter are both out when the network is released. The gold must be 70
    // + 30 = 100 and the crystals 5, from the claimed letter, and not the 1000 crystals of the one
    // that is now in view.
    scene.network.queue("12—3—901—1");
    SendData::SD->start(SendData::SD->M_GetMailReward());
    scene.network.queue("Other—2—1000—0—0—0—0—0—0");
    rows[1]->M_OpenMail();
    scene.network.held = false;
    scene.run(0.3f);
    // The requests so far are the opening, the refused claim, this claim and the other opening, so
    // index 2 is the claim.
    EXPECT_EQ(scene.network.sent[2].form["id_time"], "1699999000");
    EXPECT_EQ(Game_Control::Gold, 100);
    EXPECT_EQ(Game_Control::Crystals, 5);
    // Both amounts of gold share one slot.
    EXPECT_EQ(menu.reward_slot[0]->Text_count_reward->text, "100");
    ASSERT_EQ(Inventory::Inv->All_Inventory_hero.size(), 1u);
    EXPECT_TRUE(rows[0]->is_received && !rows[1]->is_received);
    EXPECT_TRUE(view.Button_TakeGift->shown()) << "that of the other letter waits";
}

TEST_F(OpenLetters, TheBoxIsEmptyWithoutTheLast) {
    // After the first deletion the older letter moves up to rows[0], so the same lines open and
    // delete it. The empty box may appear just after the second.
    for (const char* id : {"1699999000", "1699990000"}) {
        open(*rows[0], "Hello—0—0—0—0—0—0—0—0");
        scene.network.queue("1");
        SendData::SD->start(SendData::SD->M_DeleteMail());
        scene.run(0.3f);
        EXPECT_EQ(scene.network.sent.back().form["id_time"], id);
        EXPECT_FALSE(menu.All_objects_Mail->shown());
        EXPECT_EQ(menu.Panel_Empty_Mail->shown(), rows.empty());
    }
    SendData::SD->start(SendData::SD->M_DeleteMail());
    // Two rounds of opening and deleting make 4 requests; the fifth call has no letter and sends
    // nothing.
    EXPECT_EQ(scene.network.sent.size(), 4u) << "no letter is open";
}

}  // namespace
