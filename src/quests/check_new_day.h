// Asks the server whether a new day has begun, and starts it.
#pragma once

#include "engine/engine.h"

class CheckNewDay : public Component {
public:
    static inline Ref<CheckNewDay> CND;
    static inline int TodayDay = 0;  // the server's day of the week, 1 to 7

    Task<> Check();

protected:
    void wake() override { CND = this; }
};
