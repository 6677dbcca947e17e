using System.Globalization;
using System.Reflection;

namespace LumiKDX.DataConversion;

/// <summary>The header of a property's column, where that is not the property's name.</summary>
[AttributeUsage(AttributeTargets.Property)]
sealed class HeaderAttribute(string text) : Attribute
{
    public string Text => text;
}

/// <summary>A stored property of a row class, seen as a column. A text becomes a value in this one way, whether it stood in a workbook, in YAML or in CSV.</summary>
public sealed record Column(PropertyInfo Property)
{
    /// <summary>"cardid" for <c>Cardid</c>.</summary>
    public string Header { get; } = Property.GetCustomAttribute<HeaderAttribute>()?.Text ?? char.ToLowerInvariant(Property.Name[0]) + Property.Name[1..];

    /// <summary>In the order of their keys.</summary>
    public static Column[] Of(Type record) => [.. KeyedProperty.Of(record).Select(stored => new Column(stored.Property))];

    /// <summary>Null where the text is no value of that type.</summary>
    public static object? Parse(Type type, string text) => type switch
    {
        _ when type == typeof(string) => text.TrimEnd('\n'),
        _ when type == typeof(int) => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int whole) ? whole : null,
        _ when type == typeof(float) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : null,
        _ when type == typeof(bool) => UtilText.IsBool(text) ? UtilText.StringToBool(text.Trim('"', ' ')) : null,
        _ when type == typeof(char) => text.Length == 1 ? text[0] : null,
        _ => type.IsEnum && Enum.TryParse(type, text, out object? member) ? member : null,
    };

    /// <summary>Answers what is wrong, if anything is.</summary>
    public string? Set(object record, string text)
    {
        Type type = Property.PropertyType;
        if (Parse(type, text) is not { } value)
            return $"{Header}: '{text}' is no {(type == typeof(int) ? "whole number" : type == typeof(float) ? "number" : type == typeof(bool) ? "yes or no" : type.Name)}";
        Property.SetValue(record, value);
        return null;
    }
}
