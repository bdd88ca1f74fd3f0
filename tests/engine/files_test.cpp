/*
 * Checks with a second process that a folder's lock excludes others and is released even when its
 * holder is killed.
 */
#include "engine/files.h"

#include <gtest/gtest.h>
#include <sys/wait.h>

#include "engine/temporary_folder.h"
#include "fork_copy.h"

TEST(Files, AFolderBelongsToOneProcessUntilThatEndsInWhateverWay) {
    const TemporaryFolder folder;
    int news[2];
    ASSERT_EQ(pipe(news), 0);
    const pid_t first = fork_copy();
    if (first == 0) {
        const bool locked = lock_folder(folder.path);
        if (write(news[1], &locked, 1) == 1) pause();
    }
    bool locked = false;
    ASSERT_EQ(read(news[0], &locked, 1), 1);
    EXPECT_TRUE(locked);
    EXPECT_FALSE(lock_folder(folder.path));
    kill(first, SIGKILL);
    // Waits until the process is really gone; before that it might still hold the lock.
    waitpid(first, nullptr, 0);
    EXPECT_TRUE(lock_folder(folder.path));
}
