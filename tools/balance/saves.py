"""Finds changes of the tables that take something from players, because their saves wouldn't find the same rows as before."""
import json
import subprocess

import writer


def by_place(rows):
    return dict(enumerate(rows))


#  For each table: the asset with its rows, and what must stay at each place or id, because saves refer to it
IN_SAVES = {
    "SHIPS": ("ships/ShipData", lambda asset: by_place(asset["datas"])),
    "GEAR and DRONES": ("items/gear", lambda asset: dict.fromkeys(asset["items"])),
    "ABILITIES": ("abilities/AbilityCollectorData", lambda asset: by_place(asset["normalAbilityDatas"])),
    "CHALLENGES": ("liveops/ChallengeData", lambda asset: {challenge["challengeID"]: challenge["eventRegisters"]
                                                           for rank in asset["datas"] for challenge in rank["datas"]}),
    "ZONE_REWARDS": ("economy/LevelProgressData", lambda asset: by_place(reward["zone"] for reward in asset["rewards"]))}


def players_asset(path):
    """Returns the asset of the last commit. So the model warns each time until the change is committed, and is silent when it is undone.
    Without git, returns the file that the model is about to change."""
    try:
        committed = subprocess.run(("git", "show", f"HEAD:./{path.name}"), cwd=path.parent, capture_output=True, encoding="utf-8-sig")
        return json.loads(writer.without_comments(committed.stdout))
    except (OSError, ValueError):                                              # no git, or nothing that it can show
        return writer.read(path) if path.exists() else None


def lost_rows():
    assets = writer.assets()
    for table, (name, rows) in IN_SAVES.items():
        before = players_asset(writer.ASSETS / f"data/{name}.json")
        if before and not rows(before).items() <= rows(assets[name]).items():
            yield (f"{table}: saves wouldn't find the same rows as before, so players would lose or swap what they have. "
                   "The comment above the table says which changes are safe")
