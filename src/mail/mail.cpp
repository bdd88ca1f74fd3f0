#include "mail/mail.h"

#include "engine/dates.h"
#include "engine/words.h"
#include "menu/elapsed_time.h"

void Mail::CheckTime() { Text_mail_date->text = elapsed_time(utc_now() - time_send) + " " + localized("ago"); }
