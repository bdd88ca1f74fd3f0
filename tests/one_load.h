// One start-up load by itself, on an answer that the test gives.
//     OneLoad load;
//     EXPECT_TRUE(load.reads(&LoadData::CheckMarket, "10—20—30"));
#pragma once

#include "stage.h"

struct OneLoad {
    Stage stage;
    Game_Control& menu = *Game_Control::GC;
    std::optional<std::string> answer;
    Form sent;
    LoadData& data = idle_loader();

    // Whether the answer was read. The load always has to tell that it has ended.
    bool reads(std::function<Task<>(LoadData&)> load, std::optional<std::string> text) {
        answer = std::move(text);
        data.ready_check_load.fill(false);
        data.complete_load.fill(false);
        data.start(load(data));
        stage.run(0.5f);
        EXPECT_EQ(std::ranges::count(data.ready_check_load, true), 1);
        return std::ranges::count(data.complete_load, true) == 1;
    }

private:
    // Has nothing left to load.
    LoadData& idle_loader() {
        stage.network.reply = [this](auto&, const Form& form) {
            sent = form;
            return answer;
        };
        Node* node = stage.root->add_child();
        node->hide();
        auto* load = node->add<LoadData>();
        load->LoadBar = stage.root->add_child();
        load->complete_load.fill(true);
        load->all_load = true;
        node->show();
        return *load;
    }
};
