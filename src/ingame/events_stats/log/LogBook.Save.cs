/*
 * Turns the histories of a log book into a LogSaveData and back, and prints them as text.
 * ToLogData writes types and enum members as names and cards and pickups as IDs; the constructor
 * looks these up again and skips what it cannot find. A renamed event class or history therefore
 * no longer matches older records unless the lookup knows the old name. Loading fills the
 * histories directly, without raising events or going through the recording methods.
 */
using System.Text;

namespace Teka;

partial class LogBook
{
    /// <summary>
    /// The keys must be made the same way as in ToLogData, with ToString on the type, or saved
    /// pickups find no kind and are dropped.
    /// </summary>
    static readonly Dictionary<string, Type> pickupKinds = new[] { typeof(Card), typeof(Relic), typeof(Potion) }.ToDictionary(kind => kind.ToString());

    /// <summary>As it was saved. What the game no longer knows is left out.</summary>
    public LogBook(LogSaveData? record)
    {
        if (record == null)
            return;
        foreach (var (name, count) in record.EventLog)
        {
            if (LogBookMatch.GetEventType(name) is { } eventType)
                EventHistory[eventType] = new(count);
        }
        foreach (var (name, ids) in record.PickupLog)
        {
            // The list for a kind is replaced, not extended, and IDs that yield no PickupModel
            // fall out at OfType.
            if (ids is { Count: > 0 } && pickupKinds.TryGetValue(name, out Type? kind))
                PickupHistory[kind] = [.. ids.Select(id => DatabaseManager.Find(kind, id)).OfType<PickupModel>()];
        }
        foreach (var (name, ids) in record.CardLog)
        {
            // Only a history for which CardHistory already holds a list is filled. Each ID becomes
            // a new Card made from its model, so nothing else about the card that was logged comes
            // back.
            if (ids != null && CardHistory.TryGetValue(UtilEnum.QuickParse<ECardHistory>(name), out List<Card>? cards))
                cards.AddRange(ids.Select(DatabaseManager.Find<CardModel>).OfType<CardModel>().Select(model => new Card(model)));
        }
        foreach (var (name, amount) in record.DamageLog)
        {
            if (UtilEnum.TryParse(name, out EDamageHistory history) && history != EDamageHistory.None)
                DamageHistory[history] = new(amount);
        }
        // Null entries, and enemies that cannot be rebuilt as an AiCharacter, are dropped, so
        // KillHistory never receives a null here.
        KillHistory.AddRange(record.KillLog.Select(enemy => enemy == null ? null : new EnemySave(enemy).GetEnemy(false)).OfType<AiCharacter>());
    }

    /// <summary>Everything but the potions.</summary>
    public LogSaveData ToLogData()
    {
        // The list of played potions is what stays out; potions among the pickups are saved with
        // them below.
        var record = new LogSaveData
        {
            EventLog = EventHistory.ToDictionary(entry => entry.Key.ToString(), entry => entry.Value.CurrentValue),
            CardLog = CardHistory.ToDictionary(entry => UtilEnum.NameOf(entry.Key), entry => entry.Value.ConvertAll(card => card.GetID())),
            DamageLog = DamageHistory.ToDictionary(entry => UtilEnum.NameOf(entry.Key), entry => entry.Value.CurrentValue),
            KillLog = [.. KillHistory.Select(enemy => new EnemySave(enemy).GetSaveData()).OfType<EnemySaveData>()],
        };
        foreach (var (kind, models) in PickupHistory)
        {
            // A kind left without IDs gets no entry at all, in line with the loader, which ignores
            // empty lists.
            List<string> ids = [.. models.Select(model => model.ID).Where(id => id != "")];
            if (ids.Count > 0)
                record.PickupLog.Add(kind.ToString(), ids);
        }
        return record;
    }

    /// <summary>For people to read.</summary>
    public string GetLogPrint()
    {
        // Kills and played potions are not printed. Pickups appear by model name, whereas the
        // record stores their IDs.
        var print = new StringBuilder("\n[===== Event Log ===]\n");
        foreach (var (kind, count) in EventHistory)
            print.Append($"[{kind}] => {count.CurrentValue}\n");
        print.Append("\n[===== Card Log ===]\n");
        foreach (var (history, cards) in CardHistory)
        {
            print.Append($"[{UtilEnum.NameOf(history)}]\n");
            cards.ForEach(card => print.Append(card.GetID()).Append('\n'));
            print.Append('\n');
        }
        print.Append("\n[===== Damage Log ===]\n");
        foreach (var (history, amount) in DamageHistory)
            print.Append($"[{UtilEnum.NameOf(history)}] => {amount.CurrentValue}\n");
        print.Append("\n[===== Pickup Log ===]\n");
        foreach (var (kind, models) in PickupHistory)
        {
            print.Append($"@{kind.Name}\n");
            models.ForEach(model => print.Append($"\t{model.Name}\n"));
        }
        return print.ToString();
    }
}
