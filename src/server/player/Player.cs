using System.Collections;
using System.Reflection;
using System.Text.Json.Serialization;

namespace Server;

/// <summary>
/// All that is stored of a player. What only the server needs to remember is a property that a place adds in its own file, with a first value;
/// records that were stored before it existed get that value. A property's name is its name in the store: never rename one.
/// </summary>
sealed partial class Player : IJsonOnDeserialized
{
    public User.Info Info { get; init; } = new();

    public User.Gacha Gacha { get; init; } = new() { gacha_list = [], prize_list = [] };

    public string SupportId { get; init; } = "";

    [Ignore]
    public User.Profile.Simple Profile => Info.profile!.simple!;

    [Ignore]
    public User.Profile.Details Details => Info.profile!.details!;

    /// <summary>The reply to a registration or a login.</summary>
    public User Whole() => new() { info = Info, gacha = Gacha, support_id = SupportId };

    /// <summary>Somebody else, to be looked at. Changes to her are not stored.</summary>
    public static Player? WithSupportId(IQueries store, string supportId) =>
        store.Value<byte[]>($"SELECT record FROM players WHERE support_id = {supportId}") is { } record ? new StoredPlayer(0, record).Unpack() : null;

    public static Player New(string supportId, string name, long now)
    {
        var player = new Player
        {
            SupportId = supportId,
            Info = new User.Info
            {
                install_date = now,
                profile = new()
                {
                    simple = new() { name = name, user_level = 1 },
                    details = new() { free_dungeon = new(), exam = new(), mission = new(), item = new() },
                },
                bp = Stamina.UsualLimit,
                bp_max = Stamina.UsualLimit,
                bp_recovertime = now,
                user_exp = 0,
                login_status = new() { login_bonus_list = [] },
                event_data = new() { marathon = [], league = [] },
                review = new(),
            },
        };
        player.OnDeserialized();
        return player;
    }

    static readonly FieldInfo[] lists = [.. typeof(User.Info).GetFields().Where(member => member.FieldType.IsAssignableTo(typeof(IDictionary)))];

    /// <summary>No function has to ask whether a list is there, not even one that is younger than the record.</summary>
    public void OnDeserialized()
    {
        foreach (FieldInfo list in lists)
        {
            if (list.GetValue(Info) == null)
                list.SetValue(Info, Activator.CreateInstance(list.FieldType));
        }
    }
}

static class Maps
{
    /// <summary>The entry under a key, made if there was none.</summary>
    public static TValue Entry<TKey, TValue>(this IDictionary<TKey, TValue> map, TKey key) where TValue : new() =>
        map.TryGetValue(key, out TValue? entry) ? entry : map[key] = new TValue();
}
