-- "seal" is the salted hash of the password; "taken_by" the caller who has used the id.
CREATE TABLE takeovers (id TEXT PRIMARY KEY, uid TEXT NOT NULL UNIQUE, seal BLOB NOT NULL, lapses_at INTEGER NOT NULL, taken_by TEXT) WITHOUT ROWID;
