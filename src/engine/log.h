// Problems that the game goes on after.
#pragma once

#include <deque>
#include <string>

void report(const std::string& what);
const std::deque<std::string>& latest_reports();  // the oldest first
