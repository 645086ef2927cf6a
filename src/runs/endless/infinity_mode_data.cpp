#include "runs/endless/infinity_mode_data.h"
#include "services/user_profile.h"

ASSET(InfinityModeData);
SAVED(InfinityModeData, "infinityMode");

void InfinityModeData::SendData(int score) {
    point = score * (score < point / 100 ? 50 : 100);
    UserProfile::Instance()->myProfile.userData.score = point;
}
