// Work that waits: coroutines that the frame function moves on.
//
//   Task<> Panel::Open() {
//       Blocked blocked;                 // a guard: runs however the task ends
//       co_await seconds(0.2f);
//       if (co_await ask()) show();
//   }
//
// An operation returns an unstarted task. Awaiting it runs it inside the awaiting task; Component::start runs it
// at once, up to its first wait, and ends it with its component.
//
// gcc 12 makes `if (co_await ask())` crash in a task that has no variable of its own: keep the answer in one. A struct
// or lambda that holds a text needs one, too: `co_await ask({text})` frees it twice.
#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <utility>

template <class T = void>
class Task;

namespace tasks {

struct PromiseBase {
    std::coroutine_handle<> waiter;
    std::exception_ptr failure;

    std::suspend_always initial_suspend() noexcept { return {}; }
    auto final_suspend() noexcept {
        struct GoOnWithWaiter {
            bool await_ready() noexcept { return false; }
            std::coroutine_handle<> await_suspend(std::coroutine_handle<>) noexcept {
                return waiter ? waiter : std::noop_coroutine();
            }
            void await_resume() noexcept {}
            std::coroutine_handle<> waiter;
        };
        return GoOnWithWaiter{waiter};
    }
    void unhandled_exception() { failure = std::current_exception(); }
};

template <class T>
struct Promise : PromiseBase {
    std::optional<T> value;
    Task<T> get_return_object();
    void return_value(T v) { value = std::move(v); }
    T result() { return std::move(*value); }
};

template <>
struct Promise<void> : PromiseBase {
    Task<void> get_return_object();
    void return_void() {}
    void result() {}
};

}  // namespace tasks

template <class T>
class [[nodiscard]] Task {
public:
    using promise_type = tasks::Promise<T>;
    using Handle = std::coroutine_handle<promise_type>;

    explicit Task(Handle handle) : handle_(handle) {}
    Task(Task&& other) noexcept : handle_(std::exchange(other.handle_, nullptr)) {}
    Task& operator=(Task&&) = delete;
    ~Task() {
        if (handle_) handle_.destroy();
    }

    // The first stretch runs at once; a task that never waits doesn't make its waiter wait either.
    bool await_ready() {
        handle_.resume();
        return handle_.done();
    }
    void await_suspend(std::coroutine_handle<> waiter) { handle_.promise().waiter = waiter; }
    T await_resume() {
        if (handle_.promise().failure) std::rethrow_exception(handle_.promise().failure);
        return handle_.promise().result();
    }

    Handle handle() const { return handle_; }

private:
    Handle handle_;
};

template <class T>
Task<T> tasks::Promise<T>::get_return_object() {
    return Task<T>(std::coroutine_handle<Promise>::from_promise(*this));
}
inline Task<void> tasks::Promise<void>::get_return_object() {
    return Task<void>(std::coroutine_handle<Promise>::from_promise(*this));
}

class Component;

// A started task. Stopping is safe from inside it: the stretch that is running finishes first.
class RunningTask {
public:
    RunningTask() = default;
    bool running() const;
    void stop();

    struct Run;
    explicit RunningTask(std::shared_ptr<Run> run) : run_(std::move(run)) {}

private:
    std::shared_ptr<Run> run_;
};

// What a task waits for. Stays in the waiting coroutine and leaves its queue when that is destroyed.
class Wait {
public:
    enum Kind { for_frame, for_frame_end, for_time, for_call };

    explicit Wait(Kind kind, double seconds = 0) : kind_(kind), seconds_(seconds) {}
    Wait(const Wait&) = delete;
    ~Wait();

    bool await_ready() const { return false; }
    void await_suspend(std::coroutine_handle<> handle);
    void await_resume() const {}

    void wake();  // of a wait for a call

    static std::uint64_t begun();  // how many so far
    static double soonest();       // seconds of scaled time until a wait for time ends; infinite when there is none
    // Resumes all whose time has come, but none that began later than that.
    static void end(Kind kind, std::uint64_t last = begun());

private:
    void queue(double due);

    Kind kind_;
    double seconds_;
    std::coroutine_handle<> handle_;
    RunningTask::Run* run_ = nullptr;
    std::pair<double, std::uint64_t> place_;
    bool queued_ = false;
};

inline Wait next_frame() { return Wait(Wait::for_frame); }
inline Wait end_of_frame() { return Wait(Wait::for_frame_end); }
// Of scaled time: at time scale 0 it never ends. 0 is the next frame.
inline Wait seconds(double count) { return Wait(Wait::for_time, count); }

// Waits for a call-back: `begin` gets the function that brings the result, to be called in a later frame.
//   auto answer = co_await called_back<Answer>([&](auto done) { return http.post(url, form, 0, done); });
// What `begin` returns is kept until then, so that a stopped task drops its transfer.
template <class T, class Begin>
Task<T> called_back(Begin begin) {
    struct Arrival {
        std::optional<T> value;
        Wait* wait = nullptr;
    };
    auto arrival = std::make_shared<Arrival>();
    auto held = begin([arrival](T value) {
        if (arrival->value) return;
        arrival->value = std::move(value);
        if (arrival->wait) arrival->wait->wake();
    });
    if (!arrival->value) {
        struct Forget {
            Arrival& arrival;
            ~Forget() { arrival.wait = nullptr; }
        } forget{*arrival};
        Wait wait(Wait::for_call);
        arrival->wait = &wait;
        co_await wait;
    }
    co_return std::move(*arrival->value);
}
