/*
 * Turns a player into JSON bytes and back, and reads and writes them as one row per uid. A caller
 * keeps what Find returned and hands it to Write, whose revision check tells whether the row has
 * changed in between.
 */
using System.Text.Json;

namespace Server;

/// <summary>A player's row in the store.</summary>
sealed record StoredPlayer(long Revision, byte[] Record)
{
    public static StoredPlayer? Find(IQueries store, string uid) =>
        store.Query($"SELECT revision, record FROM players WHERE uid = {uid}", row => new StoredPlayer(row.GetInt64(0), row.GetFieldValue<byte[]>(1)))
            .FirstOrDefault();

    public static byte[] Pack(Player player) => JsonSerializer.SerializeToUtf8Bytes(player, WireJson.Plain);

    /// <summary>
    /// The JSON literal null ends as a JsonException too, which Store counts as damage.
    /// </summary>
    public Player Unpack() => JsonSerializer.Deserialize<Player>(Record, WireJson.Plain) ?? throw new JsonException("an empty record");

    public static void Write(Transaction store, string uid, string supportId, StoredPlayer? before, byte[] record)
    {
        if (before == null)
            store.Execute($"INSERT INTO players VALUES ({uid}, {supportId}, 1, {record})");
        else if (!record.AsSpan().SequenceEqual(before.Record))
        {
            // A second program on the same folder knows nothing of this one's turns.
            int changed = store.Execute($"UPDATE players SET revision = revision + 1, record = {record} WHERE uid = {uid} AND revision = {before.Revision}");
            // If revision 5 was read and the row is now at 6, no row matches and changed is 0.
            Refusal.Unless(changed == 1, "another call came between", ApiErrorCode.TryAgain);
        }
    }
}
