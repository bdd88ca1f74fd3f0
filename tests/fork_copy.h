// fork() for tests: a copy never outlives the process that it is a copy of, whatever ends that one.
#pragma once

#include <sys/prctl.h>
#include <unistd.h>

#include <csignal>

inline pid_t fork_copy() {
    const pid_t copy = fork();
    if (copy == 0) prctl(PR_SET_PDEATHSIG, SIGKILL);
    return copy;
}
