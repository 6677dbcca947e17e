namespace Server;

enum EventKind { Gacha = 1, Marathon, League }

/// <summary>Its id is that of its block of dungeons. It keeps it from round to round; what tells the rounds apart is <see cref="TimedRow.OpenAt"/>.</summary>
sealed record EventRow(int ID, EventKind EventType, string Name) : TimedRow;
