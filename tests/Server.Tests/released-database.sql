-- Makes the server's database as a released version of the game (commit 0db66dfc) has left it on players' machines, with two friends and a present.
CREATE TABLE settings (name TEXT PRIMARY KEY, value TEXT NOT NULL) WITHOUT ROWID;
CREATE TABLE events (at INTEGER NOT NULL, kind TEXT NOT NULL, fields TEXT NOT NULL);
CREATE INDEX events_at ON events (at);
CREATE TABLE players (
    number INTEGER PRIMARY KEY AUTOINCREMENT, id TEXT NOT NULL UNIQUE,
    name TEXT NOT NULL, folded TEXT NOT NULL, platform TEXT NOT NULL DEFAULT '', avatar INTEGER NOT NULL DEFAULT 0,
    stars INTEGER NOT NULL DEFAULT 0, levels INTEGER NOT NULL DEFAULT 0, gold INTEGER NOT NULL DEFAULT 0,
    country TEXT NOT NULL DEFAULT '', state TEXT NOT NULL DEFAULT '', city TEXT NOT NULL DEFAULT '',
    shows_country INTEGER NOT NULL DEFAULT 1, blocks_adverts INTEGER NOT NULL DEFAULT 0, takes_pushes INTEGER NOT NULL DEFAULT 0);
CREATE TABLE keys (
    hash TEXT PRIMARY KEY, player TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE, device TEXT NOT NULL DEFAULT '') WITHOUT ROWID;
CREATE INDEX keys_player ON keys (player);
CREATE TABLE friends (
    a TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    b TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE, PRIMARY KEY (a, b)) WITHOUT ROWID;
CREATE INDEX friends_b ON friends (b);
CREATE TABLE requests (
    id TEXT PRIMARY KEY, sender TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    receiver TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE, status TEXT NOT NULL) WITHOUT ROWID;
CREATE INDEX requests_sender ON requests (sender);
CREATE INDEX requests_receiver ON requests (receiver);
CREATE TABLE challenges (
    number INTEGER PRIMARY KEY AUTOINCREMENT, id TEXT NOT NULL UNIQUE,
    sender TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE, receiver TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    level INTEGER NOT NULL, target TEXT NOT NULL, seconds INTEGER NOT NULL, status TEXT NOT NULL);
CREATE INDEX challenges_sender ON challenges (sender);
CREATE INDEX challenges_receiver ON challenges (receiver);
CREATE TABLE owed (
    player TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE, what TEXT NOT NULL,
    count INTEGER NOT NULL, told INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (player, what)) WITHOUT ROWID;
CREATE TABLE ratings (
    player TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE, block INTEGER NOT NULL, stars TEXT NOT NULL,
    PRIMARY KEY (player, block)) WITHOUT ROWID;
CREATE TABLE scores (
    board TEXT NOT NULL, player TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    score REAL NOT NULL, data TEXT NOT NULL, at INTEGER NOT NULL, PRIMARY KEY (board, player)) WITHOUT ROWID;
CREATE INDEX scores_player ON scores (player);
CREATE TABLE saves (
    player TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE, name TEXT NOT NULL, bytes BLOB NOT NULL,
    PRIMARY KEY (player, name));
CREATE TABLE documents (
    number INTEGER PRIMARY KEY AUTOINCREMENT, path TEXT NOT NULL, id TEXT NOT NULL,
    sender TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE, fields TEXT NOT NULL, gone INTEGER, UNIQUE (path, id));
CREATE INDEX documents_sender ON documents (sender);
CREATE INDEX documents_gone ON documents (gone) WHERE gone IS NOT NULL;
CREATE TABLE pushes (
    id INTEGER PRIMARY KEY AUTOINCREMENT, receiver TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    sender TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE, type TEXT NOT NULL, at INTEGER NOT NULL);
CREATE INDEX pushes_receiver ON pushes (receiver);
CREATE INDEX pushes_sender ON pushes (sender);
CREATE TABLE invited (device TEXT PRIMARY KEY, coins INTEGER NOT NULL, told INTEGER NOT NULL DEFAULT 0) WITHOUT ROWID;
CREATE TABLE credited (installation TEXT PRIMARY KEY) WITHOUT ROWID;
CREATE TABLE unlocked (player TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE, name TEXT NOT NULL, PRIMARY KEY (player, name)) WITHOUT ROWID;
CREATE INDEX documents_waiting ON documents (path, sender) WHERE gone IS NULL;
CREATE TABLE fetched (
    document INTEGER NOT NULL REFERENCES documents (number) ON DELETE CASCADE,
    key TEXT NOT NULL REFERENCES keys (hash) ON DELETE CASCADE, PRIMARY KEY (document, key)) WITHOUT ROWID;
CREATE INDEX fetched_key ON fetched (key);
INSERT INTO players (id, name, folded, stars) VALUES ('BEA22222', 'Bea', 'bea', 12), ('BISK3333', 'Bisk', 'bisk', 7);
INSERT INTO friends (a, b) VALUES ('BEA22222', 'BISK3333');
INSERT INTO documents (path, id, sender, fields) VALUES ('QuorPlayers/BEA22222/Sharing', 'abcdefghijabcdefghij', 'BISK3333', '{"value":7,"type":"Gold Coin"}');
PRAGMA user_version = 10;
