/*
 * Translates a message in its row and back again, with a scripted network in place of the
 * translator. The row sends the text without its addressee, joins the pieces of the answer and
 * keeps the original for a second tap. Failures must leave the row as it was, and an answer that
 * comes after the row has got another message must be dropped.
 */
#include "chat_scene.h"
#include "program/addresses.h"
#include "settings/language.h"

namespace {

struct Translation : ChatScene {
    Ref<Chat_text_info> row;

    Translation() {
        addresses.translator = "http://translator";
        Language::TargetLangTranslate = "de";
        // Addressed to Bob, so that the tests can tell the name in front, which isn't translated,
        // from the text.
        poll("12" + message("Hi. Who? Me & you", 5, "3—2—0—1—0—Bob—0——0"));
        row = chat.array_Chat_global.back();
    }
    // The address is global and would otherwise give later tests a translator.
    ~Translation() { addresses.translator.clear(); }

    void translate(ScriptedNetwork::Reply answer) {
        network.queue(std::move(answer));
        row->Translate();
        run(0.2f);
    }
    std::string text() const { return row->Text_writer_message->text; }
};

const std::string original = "<#00DCFF>Bob<#fff>, Hi. Who? Me & you";
// The translated pieces come first in each inner array and are joined to "Hallo. Wer?". The third
// has null there and adds nothing.
const std::string answer = R"([[["Hallo. ","Hi.",null],["Wer?","Who?"],[null,null,"ver"]],null,"en"])";

TEST_F(Translation, ASecondTapShowsWhatWasWritten) {
    EXPECT_TRUE(row->icon_translate->shown());
    EXPECT_EQ(text(), original);
    translate(answer);
    // The spaces after the full stop and the question mark are dropped; those in "Me & you" become
    // plus signs. The question mark and the ampersand are escaped, as a bare ampersand would end
    // the parameter.
    EXPECT_EQ(network.sent.back().url,
              "http://translator/translate_a/single?client=gtx&sl=auto&tl=de&dt=t&q=Hi.Who%3FMe+%26+you");
    EXPECT_EQ(text(), "<#00DCFF>Bob<#fff>, Hallo. Wer?");
    // Neither an answer nor time is needed: the original was kept in the row.
    row->Translate();
    EXPECT_EQ(text(), original);
}

TEST_F(Translation, ItsButtonStandsBesideTheOneThatAnswers) {
    const Node &translate = *row->icon_translate, &answer = *row->icon_answer;
    const float between = answer.world_position().x - translate.world_position().x;
    // Half of both widths together keeps the buttons from overlapping: widths of 40 and 60 need a
    // distance of 50.
    EXPECT_GE(between, (answer.size().x + translate.size().x) / 2);
}

TEST_F(Translation, AfterAFailureItCanBeTriedAgain) {
    // No answer, no JSON, JSON without pieces, and a piece without text all count as failures.
    for (const ScriptedNetwork::Reply& useless :
         {ScriptedNetwork::Reply(), ScriptedNetwork::Reply("<html>"), ScriptedNetwork::Reply("[[]]"),
          ScriptedNetwork::Reply("[[[null]]]")}) {
        translate(useless);
        EXPECT_EQ(text(), original);
        EXPECT_EQ(error(), localized("text_error_translation_fail"));
    }
    translate(answer);
    EXPECT_EQ(text(), "<#00DCFF>Bob<#fff>, Hallo. Wer?");
}

TEST_F(Translation, WhatComesForAnotherMessageIsDropped) {
    network.held = true;
    network.queue(answer);
    row->Translate();
    const std::string other = message("Something else");
    const Fields fields = split(other, mark::dash);
    // A message starts with a dash, so the first field of the split is empty and is skipped.
    ASSERT_TRUE(row->fill({fields.begin() + 1, fields.end()}));
    network.held = false;
    run(0.2f);
    EXPECT_EQ(text(), "Something else");
    translate(answer);
    EXPECT_EQ(text(), " Hallo. Wer?");
}

TEST_F(Translation, WithoutATranslatorThereIsNoButton) {
    // The address is cleared before the poll, as the new row has to come without the button.
    addresses.translator.clear();
    poll("13" + message("Hi"));
    EXPECT_FALSE(chat.array_Chat_global.back()->icon_translate->shown());
}

}  // namespace
