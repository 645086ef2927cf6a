/*
 * Gives the values in the save short keys, so that the code that reads a record and the code that
 * writes it use the same text. It holds nothing but constants: a record's Keep passes them to
 * JSONReader or JSONWriter together with its variables.
 */
#pragma once

// The short names of the values in the save. They must never change.
struct JSONKey {
    // Changing a text loses the saved value without an error: JSONNode finds no entry under the
    // new key, so the variable keeps what it held. Keys are compared exactly, so "P" and "p" would
    // be two values. Texts used in the same record must differ, because JSONNode::Set would write
    // the second value over the first. Each name needs its own asterisk, or it wouldn't be a
    // pointer.
    static constexpr const char *id = "i", *amount = "a", *point = "P", *normalAbility = "na",
                                *combineAbility = "ca", *quitTime = "qt", *startCount = "sc",
                                *firstTime = "ft", *firstLose = "fl", *unlockZone = "uz", *currentZone = "cz",
                                *firstUnlock = "fu", *highestWave = "hw", *afkTime = "at",
                                *challengeIndex = "cli", *challengeState = "cls", *challengeProgress = "clp",
                                *currentDay = "cd", *triggerDay = "td", *introduce = "it", *chest = "ch",
                                *equipment = "eq", *gameplay = "gp", *infinity = "inf", *key = "k",
                                *trigger = "tg", *isEpic = "ep", *currentShip = "csp", *data = "d",
                                *level = "l", *unlocked = "u", *opened = "o", *saw = "s", *progress = "pg",
                                *rank = "r", *secondStats = "ss", *isEquiped = "ie", *type = "tp",
                                *isChecked = "ic", *weaponLevel = "wl", *shieldLevel = "sl",
                                *coreLevel = "cl", *engineLevel = "el", *droneLeftLevel = "dll",
                                *droneRightLevel = "drl", *specialNumber = "sn", *readyTime = "rt",
                                *turn = "t", *day = "dy", *year = "yr", *normalChest = "nc",
                                *eliteChest = "ec", *dailyFree = "df", *chipPack = "cp", *rerollPack = "rrp",
                                *packs = "pa", *checkinDay = "cid", *checkinYear = "ciy", *completed = "c",
                                *failed = "f", *missionState = "ms", *missionProgress = "mp", *name = "n",
                                *email = "e", *score = "so", *myProfile = "mpf", *currentSpin = "cs",
                                *purchased = "pu", *freeClaimed = "fc", *purchaseClaimed = "pc",
                                *resourcePack = "rp", *smartOfferPack = "sop", *timeAppear = "ta",
                                *timeStart = "ts", *active = "ac", *bought = "b", *rewards = "rw",
                                *gem = "gem", *gemTaken = "gd", *offerTaken = "vd", *ads = "ads",
                                *exp = "exp", *uncutEnd = "ue";
};
