// What has been reported, for whoever shows it.
#pragma once

#include <deque>
#include <string>

const std::deque<std::string>& latest_reports();  // the oldest first
