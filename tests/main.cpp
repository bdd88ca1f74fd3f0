// Runs each test in a copy of this process, as many side by side as there are cores: the game's static members start
// afresh, and what crashes or hangs fails alone.
//
//     tests [WORD]...              those whose names match one of the words, which are regular expressions
//     tests --gtest_filter=NAME    GoogleTest itself, all in this process: for a debugger
#include <gtest/gtest.h>
#include <sys/wait.h>

#include <cstring>
#include <iostream>
#include <random>
#include <regex>
#include <thread>

#include "engine/random.h"
#include "fork_copy.h"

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

}  // namespace

int main(int count, char** words) {
    const bool by_hand = count > 1 && std::string_view(words[1]).starts_with("--");
    GTEST_FLAG_SET(brief, !by_hand);
    testing::InitGoogleTest(&count, words);
    if (by_hand) return RUN_ALL_TESTS();

    std::string wanted;
    for (int i = 1; i < count; ++i) wanted += (i > 1 ? "|" : "") + std::string(words[i]);
    const std::vector<std::string> tests = find_tests(std::regex(wanted));
    std::map<pid_t, Run> running;
    std::vector<std::string> failed;
    for (auto next = tests.begin(); next != tests.end() || !running.empty();) {
        if (next != tests.end() && running.size() < std::thread::hardware_concurrency()) {
            const Run run{*next++, std::tmpfile()};
            const pid_t copy = fork_copy();
            if (copy == 0) run_here(run);
            running[copy] = run;
            continue;
        }
        int status = 0;
        const Run run = running.extract(wait(&status)).mapped();
        if (status != 0) failed.push_back(run.test), tell_failure(run, status);
        std::fclose(run.output);
        if (isatty(STDOUT_FILENO))
            std::cout << "\r" << next - tests.begin() - running.size() << " of " << tests.size() << std::flush;
    }
    std::cout << "\ntests: " << tests.size() - failed.size() << " passed, " << failed.size() << " failed\n";
    for (auto& test : failed) std::cout << "    " << test << "\n";
    return tests.empty() || !failed.empty();
}
