-- How many players have a score from "floor" up to the next band's, so that a place is a short sum and not a long count.
CREATE TABLE score_bands (
    ranking INTEGER NOT NULL,
    period INTEGER NOT NULL,
    floor INTEGER NOT NULL,
    players INTEGER NOT NULL,
    PRIMARY KEY (ranking, period, floor)
) WITHOUT ROWID;

-- What a ranking shows of a player, so that a page of it need not read whole records.
CREATE TABLE faces (uid TEXT PRIMARY KEY, support_id TEXT NOT NULL, profile TEXT NOT NULL) WITHOUT ROWID;
