// Where advertisements come from. No platform for them is connected: a card that covers the game for some seconds
// stands in for one.
#pragma once

#include <functional>
#include <memory>

enum class AdKind { for_a_reward, between_battles };
enum class AdEvent { shown, not_shown, rewarded, dismissed };

class Advertising {
public:
    virtual ~Advertising() = default;
    virtual void load(AdKind, std::function<void(bool loaded)> report) { report(true); }
    virtual void show(AdKind, std::function<void(AdEvent)> report);
};
extern std::unique_ptr<Advertising> advertising;
