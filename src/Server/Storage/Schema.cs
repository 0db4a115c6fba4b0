using System.Globalization;
using System.Runtime.CompilerServices;

namespace Server.Storage;

/// <summary>Creates and updates the database's tables, by steps that each database runs once. Never change a released step: add a new one at the end.</summary>
internal static class Schema
{
    private static readonly string[] _steps =
    [
        "CREATE TABLE settings (name TEXT PRIMARY KEY, value TEXT NOT NULL) WITHOUT ROWID",

        // Filled by TrackingPages. It never leaves the machine.
        """
        CREATE TABLE events (at INTEGER NOT NULL, kind TEXT NOT NULL, fields TEXT NOT NULL);
        CREATE INDEX events_at ON events (at)
        """,

        // Players are numbered in the order in which they joined. Whoever is deleted takes their rows in other tables along.
        """
        CREATE TABLE players (
            number INTEGER PRIMARY KEY AUTOINCREMENT, id TEXT NOT NULL UNIQUE,
            name TEXT NOT NULL, folded TEXT NOT NULL, platform TEXT NOT NULL DEFAULT '', avatar INTEGER NOT NULL DEFAULT 0,
            stars INTEGER NOT NULL DEFAULT 0, levels INTEGER NOT NULL DEFAULT 0, gold INTEGER NOT NULL DEFAULT 0,
            country TEXT NOT NULL DEFAULT '', state TEXT NOT NULL DEFAULT '', city TEXT NOT NULL DEFAULT '',
            shows_country INTEGER NOT NULL DEFAULT 1, blocks_adverts INTEGER NOT NULL DEFAULT 0);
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
            PRIMARY KEY (player, block)) WITHOUT ROWID
        """,

        """
        CREATE TABLE scores (
            board TEXT NOT NULL, player TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE,
            score REAL NOT NULL, data TEXT NOT NULL, at INTEGER NOT NULL, PRIMARY KEY (board, player)) WITHOUT ROWID;
        CREATE INDEX scores_player ON scores (player);
        CREATE TABLE saves (
            player TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE, name TEXT NOT NULL, bytes BLOB NOT NULL,
            PRIMARY KEY (player, name))
        """,

        // A deleted document keeps its row for a while, with the time of its deletion in "gone", so that its id isn't used again.
        """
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
        ALTER TABLE players ADD COLUMN takes_pushes INTEGER NOT NULL DEFAULT 0
        """,

        // Coins for players whose invitation was accepted, and the installations that have accepted one.
        """
        CREATE TABLE invited (device TEXT PRIMARY KEY, coins INTEGER NOT NULL, told INTEGER NOT NULL DEFAULT 0) WITHOUT ROWID;
        CREATE TABLE credited (installation TEXT PRIMARY KEY) WITHOUT ROWID
        """,

        """
        CREATE TABLE unlocked (player TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE, name TEXT NOT NULL, PRIMARY KEY (player, name)) WITHOUT ROWID
        """,

        // Without this index, counting a list's documents would take longer with each deleted one.
        "CREATE INDEX documents_waiting ON documents (path, sender) WHERE gone IS NULL",

        // Earlier versions also stored this for players who hadn't allowed it.
        "DELETE FROM events; UPDATE players SET blocks_adverts = 0",

        // Which computers, by their keys, are done with a chat message that is kept for another computer of the same player.
        """
        CREATE TABLE fetched (
            document INTEGER NOT NULL REFERENCES documents (number) ON DELETE CASCADE,
            key TEXT NOT NULL REFERENCES keys (hash) ON DELETE CASCADE, PRIMARY KEY (document, key)) WITHOUT ROWID;
        CREATE INDEX fetched_key ON fetched (key)
        """,

        // Which of a player's computers has paid out what: presents and challenges, by the computer's key, and counted wins, by an id that the game chooses.
        """
        ALTER TABLE documents ADD COLUMN claimed_by TEXT;
        CREATE TABLE claims (
            player TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE, id TEXT NOT NULL, count INTEGER NOT NULL, at INTEGER NOT NULL,
            PRIMARY KEY (player, id)) WITHOUT ROWID
        """,

        // Earlier versions kept requests for gifts when a friendship ended, though nobody could grant them any more.
        """
        UPDATE documents SET fields = '', gone = unixepoch() WHERE path LIKE 'QuorPlayers/%/Requests' AND gone IS NULL
        AND NOT EXISTS (SELECT 1 FROM friends WHERE a = sender AND path = 'QuorPlayers/' || b || '/Requests')
        """,

        // How many challenges a player has won and lost against players whose accounts are deleted.
        """
        ALTER TABLE players ADD COLUMN past_won INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE players ADD COLUMN past_lost INTEGER NOT NULL DEFAULT 0
        """,
    ];

    public static void Update(Sql sql)
    {
        long done = sql.Number($"PRAGMA user_version") ?? 0;
        foreach (string step in _steps.Skip((int)done))
            Run(sql, step);
        if (done < _steps.Length)
            Run(sql, "PRAGMA user_version = " + _steps.Length.ToString(CultureInfo.InvariantCulture));
    }

    private static void Run(Sql sql, string statement) => sql.Run(FormattableStringFactory.Create(statement));
}
