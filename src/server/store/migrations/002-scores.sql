-- "period" is the day of a daily ranking, or the round of an event's. Of equal scores the earlier one is ahead.
CREATE TABLE scores (
    ranking INTEGER NOT NULL,
    period INTEGER NOT NULL,
    uid TEXT NOT NULL,
    score INTEGER NOT NULL,
    scored_at INTEGER NOT NULL,
    PRIMARY KEY (ranking, period, uid)
) WITHOUT ROWID;
CREATE INDEX scores_by_place ON scores (ranking, period, score DESC, scored_at);
