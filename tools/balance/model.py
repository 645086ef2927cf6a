#!/usr/bin/env python3
"""The balance model. Without an option it writes the numbers of tables.py into assets/."""
import argparse
import pathlib
import sys
import traceback

sys.dont_write_bytecode = True


def explain(kind, error, trace):
    """Names the line of tables.py that Python can't read, without Python's long report."""
    calls = [(error.filename, error.lineno)] if isinstance(error, SyntaxError) else [call[:2] for call in traceback.extract_tb(trace)]
    if line := next((line for file, line in calls if file.endswith("tables.py")), None):
        sys.exit(f"tools/balance/tables.py:{line}: {getattr(error, 'msg', error)}")
    sys.__excepthook__(kind, error, trace)
    print("The model can't calculate with these tables. 'git diff tools/balance' shows what has changed in them.", file=sys.stderr)


sys.excepthook = explain

import mistakes                                                                # reads tables.py

if wrong := mistakes.mistakes():
    sys.exit("\n".join(["tools/balance/tables.py:", *wrong]))

import checks                                                                  # these calculate as soon as they are imported
import saves
import simulation
import writer


def write_assets():
    lost = list(saves.lost_rows())                                             # compares the assets, so it comes before they change
    changed = writer.changed_files()
    for path, old, asset in changed:
        comments = path.exists() and any(not found[1] for found in writer.COMMENT.finditer(writer.text_of(path)))
        path.parent.mkdir(parents=True, exist_ok=True)
        path.write_text(writer.written(asset) + "\n", "utf-8")
        print("wrote", writer.shown(path) + (", without its comments" if comments else ""))
        replaced = writer.replaced(old, asset)
        for line in replaced[:3]:
            print(f"    {line:.120}")
        if len(replaced) > 3:
            print(f"    and {len(replaced) - 3} more")
    if not changed:
        print("assets/ already has these numbers; only --check reads what you changed")
    for hint in (*writer.gaps(), *writer.leftovers(), *mistakes.old_numbers_in_texts(), *lost):
        print(hint)


def compare_assets():
    wrong = [f"{path}: other values than in tools/balance/tables.py" for path, *_ in writer.changed_files()]
    sys.exit("\n".join(wrong or [*writer.gaps(), *writer.leftovers()]) or None)


def check():
    report = checks.check_all(writer.assets())
    sys.exit("\n".join(f"{what}: {number}, {wanted}" for result, what, number, wanted in report.checks if result == "FAILED") or None)


def write_report():
    text = checks.check_all(writer.assets()).text()
    pathlib.Path(__file__).resolve().with_name("report.txt").write_text(text)
    print(text, end="")


def diary():
    checks.print_diary(simulation.live("casual", checks.DAYS, seed=0))


parser = argparse.ArgumentParser(description=__doc__)
for option, action, text in (("--same", compare_assets, "fails unless assets/ has the model's numbers"),
                             ("--check", check, "plays 37 lives, and fails where one of checks.py does not hold"),
                             ("--report", write_report, "prints all that they show, and keeps it in report.txt"),
                             ("--diary", diary, "tells one life, run by run")):
    parser.add_argument(option, dest="action", action="store_const", const=action, help=text)
(parser.parse_args().action or write_assets)()
