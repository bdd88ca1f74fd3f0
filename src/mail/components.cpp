// What scene files may put on a node.
#include "mail/mail.h"
#include "mail/open_letter.h"

COMPONENTS(Mail, OpenLetter)
