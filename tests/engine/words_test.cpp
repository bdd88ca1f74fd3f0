/*
 * Checks that a label writes its words once while it is switched on, and that an unknown language
 * still yields words.
 */
#include "engine/words.h"

#include <gtest/gtest.h>

#include "engine/engine.h"
#include "engine/label.h"

TEST(WordsTest, ALabelSetsItselfOnceUnlessItIsSwitchedOff) {
    Node* node = add_scene().add_root();
    node->hide();
    auto* label = node->add<Label>();
    label->key = "text_error_006";
    label->switch_off();
    node->text = "written";
    node->show();
    set_language("English");
    EXPECT_EQ(node->text, "written");
    label->switch_on();
    EXPECT_EQ(node->text, localized("text_error_006"));
    // The label has written by now, so hiding and showing the node again must not overwrite a text
    // set later.
    node->text = "written";
    node->hide();
    node->show();
    EXPECT_EQ(node->text, "written");
}

TEST(WordsTest, AnUnknownLanguageShowsEnglish) {
    for (const char* unknown : {"", "..", "Nonsense"}) {
        set_language(unknown);
        EXPECT_NE(localized("text_error_006"), "text_error_006") << unknown;
    }
}
