/*
 * Converts a run's score into points, capped at the int limit, and copies them to the profile.
 */
#include "runs/endless/infinity_mode_data.h"
#include "services/user_profile.h"

ASSET(InfinityModeData);
SAVED(InfinityModeData, "infinityMode");

void InfinityModeData::SendData(int score) {
    // After 5000 points, a score of 49 earns 2450 and one of 50 earns 5000.
    const int64_t earned = int64_t(score) * (score < point / 100 ? 50 : 100);
    point = int(std::min<int64_t>(earned, std::numeric_limits<int>::max()));
    UserProfile::Instance()->myProfile.userData.score = point;
}
