using System.Collections;
using System.Reflection;
using System.Text.Json;

namespace Server;

/// <summary>Finds what a call has touched by comparing the stored record with the new one, so that no function can forget to say it.</summary>
static class Changes
{
    static readonly FieldInfo[] members = typeof(User.Info).GetFields(BindingFlags.Instance | BindingFlags.Public);

    public static void Fill(User.Info reply, User.Info info, byte[]? before, byte[] after)
    {
        Dictionary<string, ReadOnlyMemory<byte>> old = before == null ? [] : MembersOfInfo(before), current = MembersOfInfo(after);
        bool HasChanged(string name) => !old.GetValueOrDefault(name).Span.SequenceEqual(current[name].Span);

        // The client adds these to its box, so it is told only of those that it has not seen.
        if (reply.present_list == null && HasChanged(nameof(info.present_list)))
            reply.present_list = Arrived(info.present_list!, old.GetValueOrDefault(nameof(info.present_list)));

        foreach (FieldInfo member in members)
        {
            object? value = member.GetValue(info);
            if (member.GetValue(reply) == null && (value is not (IDictionary or User.EventData) || HasChanged(member.Name)))
                member.SetValue(reply, value);
        }
    }

    static OrderedDictionary<string, User.Present> Arrived(OrderedDictionary<string, User.Present> box, ReadOnlyMemory<byte> oldBox)
    {
        Dictionary<string, ReadOnlyMemory<byte>> known = Members(oldBox);
        return new(box.Where(present => !known.ContainsKey(present.Key)));
    }

    static Dictionary<string, ReadOnlyMemory<byte>> MembersOfInfo(byte[] record) => Members(Members(record)[nameof(Player.Info)]);

    static Dictionary<string, ReadOnlyMemory<byte>> Members(ReadOnlyMemory<byte> json)
    {
        Dictionary<string, ReadOnlyMemory<byte>> found = [];
        var reader = new Utf8JsonReader(json.Span);
        if (json.IsEmpty || !reader.Read())
            return found;
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            string name = reader.GetString()!;
            int start = (int)reader.BytesConsumed;
            reader.Skip();
            found[name] = json[start..(int)reader.BytesConsumed];
        }
        return found;
    }
}
