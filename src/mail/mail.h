// A letter: its row in the mail panel, what it says and its gifts.
#pragma once

#include "engine/engine.h"

class Mail : public Component {
public:
    static inline Ref<Mail> SelectedMail;        // the letter being read
    static inline int SelectedTargetMailID = 0;  // the player whose profile was opened last

    void CheckTime();
    void show_marks();  // read or not, and its gift

    void M_OpenMail();                                      // what it says is loaded once
    bool GetMailInfo(const std::string& dataLoad);          // false: it can't be read, and nothing has changed
    void VisualGetReward(const std::string& dataloadUnit);  // its gifts were taken; the answer tells their heroes
    void DeleteMail();

    int time_send = 0;  // seconds since 1970 in UTC; names the letter to the server
    bool is_read = false;
    bool is_received = false;  // the gifts were taken
    bool is_loaded = false;    // message and gifts are here
    bool is_noReward = false;

    std::string top, message;  // as the server sent them: a text or the key of one

    // By gift slot
    std::array<int, 4> type_reward{}, amount_reward{};           // reward code, 0 for none, and count
    std::array<int, 4> type_unit_reward{}, grade_unit_reward{};  // of a hero; the code itself for a random one
    std::array<bool, 4> is_gold_unit{};

    SCENE_NODES(Text_mail_theme, Text_mail_date, Icon_mail, read_status_image, gift_status_image)

private:
    Task<> ReadMailRequest();
    void ShowSelectedMail();
};
