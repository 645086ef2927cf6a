#include "runs/material/material_mode_data.h"

ASSET(MaterialModeData);
SAVED(MaterialModeData, "materialMode");

void MaterialModeData::Check() const {
    if (weekDatas.size() != 7)
        throw BadData("a week has seven days");
    for (const MaterialModeInfo& info : materialModeInfos) {
        if (info.reward.size() != 7)
            throw BadData("a week has seven rewards");
        for (const MaterialModeWeekData& day : weekDatas)
            if (int(day.data.size()) < info.maxWave)
                throw BadData("a day has fewer waves than a run");
    }
    for (const MaterialWaveObstacle& kind : obstacles)
        if (int(kind.spawnArea.size()) < kind.count.endValue)
            throw BadData("each zone needs a place: spawnArea has fewer than count");
}
