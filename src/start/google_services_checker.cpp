/*
 * One look at the installed packages, made on waking, decides whether the console node stays
 * visible.
 */
#include "start/google_services_checker.h"

#include "engine/platform.h"

void GoogleServicesChecker::wake() {
    if (!platform.packages.contains("com.google.android.gms")) Log_console->hide();
}
