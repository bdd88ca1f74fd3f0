// One start-up load by itself, on an answer that the test gives.
//     OneLoad load;
//     EXPECT_TRUE(load.reads(&LoadData::CheckMarket, "10—20—30"));
#pragma once

#include "stage.h"

struct OneLoad {
    Stage stage;
    Game_Control& menu = *Game_Control::GC;
    LoadData& data = *LoadData::LD;
    std::optional<std::string> answer;  // to whatever is sent
    Form sent;

    OneLoad() {
        stage.network.reply = [this](auto&, const Form& form) {
            sent = form;
            return answer;
        };
    }

    bool reads(const std::function<Task<>(LoadData&)>& load, std::optional<std::string> text) {
        answer = std::move(text);
        return stage.reads(load);
    }
};
