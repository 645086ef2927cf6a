/*
 * Holds the player's identity and three numbers of progress, and converts them to and from JSON.
 * The data is nested: UserProfile keeps a Profile, which keeps a Data, and the Keep of each level
 * pairs the JSON keys with the fields.
 */
#pragma once
// The player's profile. It has its own file beside the progress.
#include "app/game_data.h"
#include "foundation/singleton.h"

struct Profile {
    struct Data {
        int rank = 0, level = 0, score = 0;
        void Keep(auto& fields) { fields(JSONKey::rank, rank, JSONKey::level, level, JSONKey::score, score); }
    };
    std::string userId, userName, userEmail;
    Data userData;
    void Keep(auto& fields) {
        fields(JSONKey::id, userId, JSONKey::name, userName, JSONKey::email, userEmail, JSONKey::data,
               userData);
    }
};

class UserProfile : public SingletonAsset<UserProfile>, public IJSONData {
public:
    FIELDS(SingletonAsset<UserProfile>)
    Profile myProfile;

    // Replaces the whole Profile, so fields added later are reset too.
    void Reset() override { myProfile = {}; }
    void Keep(auto& fields) { fields(JSONKey::myProfile, myProfile); }
    void FromJSON(const JSONNode& node) override { node.ReadFields(*this); }
    JSONNode ToJSON() const override { return JSONNode::FieldsOf(*this); }
};
