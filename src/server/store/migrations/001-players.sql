-- Keys that were made at the first start, the latest time that was seen, and the like.
CREATE TABLE facts (name TEXT PRIMARY KEY, value NOT NULL) WITHOUT ROWID;

-- "device" is the salted hash of a device id, here and below.
CREATE TABLE accounts (uid TEXT PRIMARY KEY, device TEXT NOT NULL, bound_at INTEGER NOT NULL) WITHOUT ROWID;
CREATE INDEX accounts_by_device ON accounts (device);

-- The devices that an account was taken over from.
CREATE TABLE former_devices (uid TEXT NOT NULL, device TEXT NOT NULL, PRIMARY KEY (uid, device)) WITHOUT ROWID;

CREATE TABLE players (uid TEXT NOT NULL UNIQUE, support_id TEXT NOT NULL UNIQUE, revision INTEGER NOT NULL, record BLOB NOT NULL);

CREATE TABLE tries (subject TEXT PRIMARY KEY, count INTEGER NOT NULL, lapses_at INTEGER NOT NULL) WITHOUT ROWID;
