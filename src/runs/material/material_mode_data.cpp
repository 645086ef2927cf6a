/*
 * Checks the tables of the material mode, so that the code that runs it can index them without
 * tests of its own. Weekdays index weekDatas and reward, wave numbers index a day's data, and the
 * panel reads the first entry of rewardPerWave.
 */
#include "runs/material/material_mode_data.h"

ASSET(MaterialModeData);
SAVED(MaterialModeData, "materialMode");

void MaterialModeData::Check() const {
    if (weekDatas.size() != 7)
        throw BadData("weekDatas needs seven days");
    if (materialModeInfos.empty() || obstacles.empty())
        throw BadData("materialModeInfos and obstacles each need a row");
    for (const MaterialModeInfo& info : materialModeInfos)
        CheckTier(info);
    // An empty reward means that GetInfo uses the tiers instead, so this row is checked only when
    // it is in use.
    if (!currentMaterialInfo.reward.empty())
        CheckTier(currentMaterialInfo);
    for (const MaterialWaveObstacle& kind : obstacles)
        if (int(kind.spawnArea.size()) < kind.count.endValue)
            throw BadData("spawnArea needs as many areas as count can have zones");
}

void MaterialModeData::CheckTier(const MaterialModeInfo& info) const {
    if (info.reward.size() != 7)
        throw BadData("reward needs one row for each of the seven days");
    for (const MaterialModeRewardInfo& day : info.reward)
        if (day.rewardPerWave.empty())
            throw BadData("each day needs a rewardPerWave");
    // With maxWave at 4, a day with three waves is rejected, because the fourth wave would read
    // past its end.
    for (const MaterialModeWeekData& day : weekDatas)
        if (int(day.data.size()) < info.maxWave)
            throw BadData("each day of weekDatas needs at least maxWave waves");
}
