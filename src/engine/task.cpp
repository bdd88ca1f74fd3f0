/*
 * Moves coroutines on from wait to wait. A started task runs until a Wait suspends it; queued
 * waits are ordered by due time and number, and Wait::end resumes them through Run::resume, which
 * also clears up a task that is over. Run::current tells a new wait whose it is.
 */
#include "engine/task.h"

#include "engine/clock.h"
#include "engine/inner.h"

struct RunningTask::Run : std::enable_shared_from_this<Run> {
    explicit Run(Task<> started) : task(std::move(started)) {}

    std::optional<Task<>> task;
    int stretches = 0;  // that are running now, one inside the other
    bool stopped = false;

    void resume(std::coroutine_handle<> handle) {
        // The stretch may drop the last other owner of this run, which is still needed afterwards.
        auto keep = shared_from_this();
        Run* outer = std::exchange(current, this);
        ++stretches;
        handle.resume();
        --stretches;
        current = outer;
        end_if_over();
    }
    void stop() {
        stopped = true;
        end_if_over();
    }
    void end_if_over() {
        // A coroutine must not be destroyed while it runs. With stretches above 0 the outermost
        // resume() comes back here when it is done.
        if (!task || stretches > 0 || !(stopped || task->handle().done())) return;
        auto keep = shared_from_this();
        if (task->handle().done())
            if (auto failure = task->handle().promise().failure) report_failure(failure, "a task");
        // Out of the way first: the guards inside may stop or start tasks themselves.
        Task<> over = std::move(*task);
        // A moved-from optional still counts as filled. Emptied here, it lets a stop() from a
        // guard return at once while `over` is being destroyed.
        task.reset();
    }

    static Run* current;
};

RunningTask::Run* RunningTask::Run::current = nullptr;

bool RunningTask::running() const { return run_ && run_->task && !run_->stopped; }

void RunningTask::stop() {
    if (run_) run_->stop();
}

RunningTask Component::start(Task<> task) {
    if (!node_ || !node_->active()) return {};
    std::erase_if(runs_, [](auto& run) { return !run->task; });
    auto run = std::make_shared<RunningTask::Run>(std::move(task));
    // Listed before its first stretch, so that stop_tasks() reaches it even from there.
    runs_.push_back(run);
    run->resume(run->task->handle());
    return RunningTask(run);
}

void Component::stop_tasks() {
    // Guards that run here may start tasks and so change runs_; the loop walks a list of its own.
    for (auto& run : std::exchange(runs_, {})) run->stop();
}

// The waits of one kind, by the time that they are due and the order in which they came.
// They outlive everything: what ends with the program still leaves them.
using Queue = std::map<std::pair<double, std::uint64_t>, Wait*>;
static auto& queues = *new std::array<Queue, 4>;
static std::uint64_t waits = 0;

void Wait::queue(double due) {
    place_ = {due, ++waits};
    queues[kind_].emplace(place_, this);
    queued_ = true;
}

void Wait::await_suspend(std::coroutine_handle<> handle) {
    handle_ = handle;
    run_ = RunningTask::Run::current;
    // Waits for a frame are all due at 0, so their numbers alone order them. One for a call is
    // queued only by wake().
    if (kind_ != for_call) queue(kind_ == for_time ? game_clock.now + std::max(0.0, seconds_) : 0);
}

void Wait::wake() {
    if (handle_ && !queued_) queue(0);
}

Wait::~Wait() {
    if (queued_) queues[kind_].erase(place_);
}

std::uint64_t Wait::begun() { return waits; }

double Wait::soonest() {
    const auto& queue = queues[for_time];
    if (queue.empty()) return std::numeric_limits<double>::infinity();
    return std::max(0.0, queue.begin()->first.first - game_clock.now);
}

void Wait::end(Kind kind, std::uint64_t last) {
    auto& queue = queues[kind];
    const double now = kind == for_time ? game_clock.now : 0;
    while (!queue.empty()) {
        auto [due, number] = queue.begin()->first;
        // A wait begun by a task resumed here has a number above `last`: a loop over next_frame()
        // gets one turn, not endless ones.
        if (due > now || number > last) return;
        Wait& wait = *queue.begin()->second;
        queue.erase(queue.begin());
        wait.queued_ = false;
        wait.run_->resume(wait.handle_);
    }
}

struct DelayedCall {
    Ref<Component> owner;
    const void* operation;
    std::function<void()> call;
};
static auto& calls = *new std::map<std::pair<double, std::uint64_t>, DelayedCall>;

void Component::call_later(const void* key, double seconds, std::function<void()> call) {
    calls.emplace(std::pair(game_clock.now + std::max(0.0, seconds), ++waits), DelayedCall{this, key, std::move(call)});
}

void Component::cancel_calls(const void* key) {
    std::erase_if(calls, [&](auto& entry) { return entry.second.owner == this && entry.second.operation == key; });
}

void run_delayed_calls() {
    const std::uint64_t last = waits;
    while (!calls.empty()) {
        auto [due, number] = calls.begin()->first;
        if (due > game_clock.now || number > last) return;
        // Taken out before it runs, since the call may itself add or cancel calls.
        DelayedCall delayed = std::move(calls.begin()->second);
        calls.erase(calls.begin());
        if (delayed.owner) guarded("a delayed call", delayed.call);
    }
}
