;; Stops Emacs from marking unsaved changes by links such as .#x.json, because they would make checks of ./test fail.
((nil . ((create-lockfiles . nil))))
