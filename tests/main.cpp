// Runs each test in a copy of this process, as many side by side as there are cores: the game's static members start
// afresh, and what crashes or hangs fails alone.
//
//     tests [WORD]...              those whose names match one of the words, which are regular expressions
//     tests --slowest [WORD]...    also tells which of them took most of the processor's time
//     tests --gtest_filter=NAME    GoogleTest itself, all in this process: for a debugger
#include <gtest/gtest.h>
#include <sys/resource.h>
#include <sys/wait.h>

#include <cstring>
#include <iostream>
#include <random>
#include <ranges>
#include <regex>
#include <thread>

#include "engine/random.h"
#include "fork_copy.h"
#include "heroes/hero_records.h"
#include "heroes/leader_values.h"

namespace {

constexpr int most_seconds = 300;  // for one test

std::vector<std::string> find_tests(const std::regex& wanted) {
    std::vector<std::string> found;
    const auto& all = *testing::UnitTest::GetInstance();
    for (int i = 0; i < all.total_test_suite_count(); ++i) {
        const testing::TestSuite& suite = *all.GetTestSuite(i);
        for (int k = 0; k < suite.total_test_count(); ++k) {
            const std::string name = std::string(suite.name()) + "." + suite.GetTestInfo(k)->name();
            if (std::regex_search(name, wanted)) found.push_back(name);
        }
    }
    const std::regex long_ones("WayBack|SpoiltAnswers");  // nobody waits for them at the end
    std::ranges::stable_partition(found, [&](auto& name) { return std::regex_search(name, long_ones); });
    return found;
}

struct Run {
    std::string test;
    std::FILE* output;
};

// Nothing ever changes them, and most tests need them.
void read_common_tables() {
    try {
        hero_records();
        leader_values();                // and the English words
    } catch (const std::exception&) {}  // a mistake in them is told by the tests that meet it
}

[[noreturn]] void run_here(const Run& run) {
    dup2(fileno(run.output), STDOUT_FILENO);
    dup2(fileno(run.output), STDERR_FILENO);
    alarm(most_seconds);
    seed_random(std::random_device()());
    GTEST_FLAG_SET(filter, run.test);
    std::exit(RUN_ALL_TESTS());
}

void tell_failure(const Run& run, int status) {
    std::cout << "\nFAILED " << run.test;
    if (WIFSIGNALED(status))
        std::cout << ": " << (WTERMSIG(status) == SIGALRM ? "it took too long" : strsignal(WTERMSIG(status)));
    std::cout << "\n";
    std::rewind(run.output);
    for (int letter; (letter = std::fgetc(run.output)) != EOF;) std::cout << char(letter);
    std::cout << std::flush;
}

using Times = std::multimap<double, std::string, std::greater<>>;

// With all processes that it started itself.
double seconds(const rusage& used) {
    const auto in_seconds = [](const timeval& time) { return double(time.tv_sec) + double(time.tv_usec) / 1e6; };
    return in_seconds(used.ru_utime) + in_seconds(used.ru_stime);
}

void tell_slowest(const Times& times) {
    double all = 0;
    for (auto& [time, _] : times) all += time;
    std::printf("\n%6.1f s of the processor's time\n", all);
    for (auto& [time, test] : times | std::views::take(40)) std::printf("%6.1f %s\n", time, test.c_str());
}

}  // namespace

int main(int count, char** words) {
    const bool slowest = count > 1 && words[1] == std::string_view("--slowest");
    if (slowest) ++words, --count;
    const bool by_hand = count > 1 && std::string_view(words[1]).starts_with("--");
    GTEST_FLAG_SET(brief, !by_hand);
    testing::InitGoogleTest(&count, words);
    if (by_hand) return RUN_ALL_TESTS();

    std::string wanted;
    for (int i = 1; i < count; ++i) wanted += (i > 1 ? "|" : "") + std::string(words[i]);
    const std::vector<std::string> tests = find_tests(std::regex(wanted));
    read_common_tables();
    std::map<pid_t, Run> running;
    std::vector<std::string> failed;
    Times times;
    for (auto next = tests.begin(); next != tests.end() || !running.empty();) {
        if (next != tests.end() && running.size() < std::thread::hardware_concurrency()) {
            const Run run{*next++, std::tmpfile()};
            const pid_t copy = fork_copy();
            if (copy == 0) run_here(run);
            running[copy] = run;
            continue;
        }
        int status = 0;
        rusage used{};
        const Run run = running.extract(wait4(-1, &status, 0, &used)).mapped();
        times.emplace(seconds(used), run.test);
        if (status != 0) failed.push_back(run.test), tell_failure(run, status);
        std::fclose(run.output);
        if (isatty(STDOUT_FILENO))
            std::cout << "\r" << next - tests.begin() - running.size() << " of " << tests.size() << std::flush;
    }
    if (slowest) tell_slowest(times);
    std::cout << "\ntests: " << tests.size() - failed.size() << " passed, " << failed.size() << " failed\n";
    for (auto& test : failed) std::cout << "    " << test << "\n";
    return tests.empty() || !failed.empty();
}
