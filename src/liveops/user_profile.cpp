/*
 * Registers UserProfile as an asset and as data saved under "profile".
 */
#include "liveops/user_profile.h"

ASSET(UserProfile);
SAVED(UserProfile, "profile");
