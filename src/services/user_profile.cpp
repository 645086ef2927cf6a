/*
 * Registers UserProfile as an asset that is saved under "profile".
 */
#include "services/user_profile.h"

ASSET(UserProfile);
SAVED(UserProfile, "profile");
