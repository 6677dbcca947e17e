using Host;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;
using NetworkDataStorage = Outgame.UI.Data.NetworkDataStorage;

namespace Builder.HomeTables;

/// <summary>Holds the rows that are served against the classes that read them, which pass over in silence what they don't understand.</summary>
static class Columns
{
    /// <summary>Any row may name the rule by which the server writes its dates.</summary>
    const string Calendar = "Calendar";

    static readonly DefaultContractResolver contracts = new();

    /// <summary>The class of a row, by the name of its table.</summary>
    public static IReadOnlyDictionary<string, Type> Served { get; } =
        NetworkDataStorage.netAccessAPI.ToDictionary(table => table.Value, table => NetworkDataStorage.RowTypeOf(table.Key));

    public static void Fit(string table, HomeBook book)
    {
        var columns = ((JsonObjectContract)contracts.ResolveContract(Served[table])).Properties.Where(column => column.Writable && !column.Ignored).ToDictionary(column => column.PropertyName!);
        foreach (HomeRow row in book[table])
        {
            foreach (JProperty cell in row.Cells.Properties().Where(cell => cell.Name != Calendar))
            {
                if (!columns.TryGetValue(cell.Name, out JsonProperty? column))
                    book.Faults.Add(row.Fault($"there is no such column{Spelling.Guess(cell.Name, columns.Keys)}", cell.Name));
                else if (column.Converter == null && !TryFit(cell, Nullable.GetUnderlyingType(column.PropertyType!) ?? column.PropertyType!))
                    book.Faults.Add(row.Fault($"'{cell.Value}' is no {(Nullable.GetUnderlyingType(column.PropertyType!) ?? column.PropertyType!).Name}", cell.Name));
            }
        }
    }

    /// <summary>Numbers in a column of texts become texts, and the names of an enumeration its numbers.</summary>
    static bool TryFit(JProperty cell, Type type)
    {
        if (cell.Value.Type == JTokenType.Null)
            return true;
        if (cell.Value.Type == JTokenType.Float && Type.GetTypeCode(type) is >= TypeCode.SByte and <= TypeCode.UInt64)
            return false;
        try
        {
            object value = cell.Value.ToObject(type)!;
            if (type.IsEnum || type == typeof(string))
                cell.Value = type.IsEnum ? Convert.ToInt64(value) : (string)value;
            return true;
        }
        catch (Exception fault) when (fault is JsonException or FormatException or ArgumentException or OverflowException)
        {
            return false;
        }
    }
}
