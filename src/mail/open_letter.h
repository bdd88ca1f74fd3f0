// Where the mail panel shows the letter that is read.
#pragma once

#include "engine/engine.h"

class Item;
class Mail;

class OpenLetter : public Component {
public:
    static inline Ref<OpenLetter> OL;

    void show(const Mail& letter);
    void close();

    SCENE_NODES(Text_Mail_Top, Text_Mail_Message, Button_TakeGift, Button_DeleteMessage)
    SCENE_NODES(Content_Mail_Gift, Icon_Already_Received)
    SCENE_MEMBERS(std::vector<Ref<Item>>, mail_gift)
    SCENE_NODES(Choose_letter,  // stands there while none is open
                Next_letter)    // lies over it until the next one is here

protected:
    void wake() override { OL = this; }
};
