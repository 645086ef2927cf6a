"""Finds changes of the tables that take something from players, because their saves wouldn't find the same rows as before."""
import collections
import json
import subprocess

import writer


def by_place(rows):
    return dict(enumerate(rows))


#  For each table: what must stay at each place, number or id, because saves refer to it. `read` returns an asset by its name
IN_SAVES = {
    "SHIPS": lambda read: by_place(read("ships/ShipData")["datas"]),
    "GEAR_STATS": lambda read: {read(stat["statData"])["id"]: stat["statData"] for stat in read("gear/GearData")["rankStatData"]},
    "GEAR and DRONES": lambda read: dict.fromkeys(read("items/gear")["items"]),
    "ABILITIES": lambda read: by_place(read("abilities/AbilityCollectorData")["normalAbilityDatas"]),
    "CHALLENGES": lambda read: {challenge["challengeID"]: challenge["eventRegisters"]
                                for rank in read("liveops/ChallengeData")["datas"] for challenge in rank["datas"]},
    "ZONE_REWARDS": lambda read: by_place(reward["zone"] for reward in read("economy/LevelProgressData")["rewards"])}


def players_asset(name):
    """Returns the asset of the last commit. So the model warns each time until the change is committed, and is silent when it is undone.
    Without git, returns the file that the model is about to change, so the model warns only once."""
    path = writer.ASSETS / f"data/{name}.json"
    try:
        committed = subprocess.run(("git", "show", f"HEAD:./{path.name}"), cwd=path.parent, capture_output=True, encoding="utf-8-sig")
        return json.loads(writer.without_comments(committed.stdout))
    except (OSError, ValueError):                                              # no git, or nothing that it can show
        return writer.read(path) if path.exists() else collections.defaultdict(tuple)    # a new file has had no rows


def lost_rows():
    assets = writer.assets()
    for table, rows in IN_SAVES.items():
        if not rows(players_asset).items() <= rows(assets.get).items():
            yield (f"{table}: saves wouldn't find the same rows as before, so players would lose or swap what they have. "
                   "The comment above the table says which changes are safe")
