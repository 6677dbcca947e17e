/*
 * Declares the row shapes of five sample tables, each paired with a list class derived from
 * JsonXlsxAbleList. The keyed properties mirror the columns: numbers are int or float, while flags
 * and vectors stay the text that a cell holds. Unkeyed properties beside them translate that text
 * through UtilText, so that callers can work with bool or Vector3 and the text remains the keyed
 * form. In each row class the keys run from 0 without a gap.
 */
using System.Numerics;

namespace LumiKDX.DataConversion;

// Row classes as the converter writes them, for the sample workbooks.

[XlsxAble("Samples")]
class Item
{
    [Key(0)] public string? Name { get; set; }
    [Key(1)] public string? Reading { get; set; }
    [Key(2)] public string? Type { get; set; }
    [Key(3)] public int Weight { get; set; }
    [Key(4)] public int Price { get; set; }
    [Key(5)] public string? Consumable { get; set; }
    [Key(6)] public string? Description { get; set; }

    /// <summary>
    /// Stores nothing itself: a read translates the Consumable text anew and a write replaces that
    /// text, so flag and text can't drift apart.
    /// </summary>
    public bool IsConsumable { get => UtilText.StringToBool(Consumable); set => Consumable = UtilText.BoolToString(value); }
}

/// <summary>
/// Closes the generic list over Item, which gives the container a type name of its own beside that
/// of its row.
/// </summary>
class Item_xlsx : JsonXlsxAbleList<Item>;

[XlsxAble("Samples")]
class SampleMonster
{
    [Key(0)] public string? Name { get; set; }
    [Key(1)] public string? Japanese { get; set; }
    [Key(2)] public string? Element { get; set; }
    [Key(3)] public string? Velocity { get; set; }
    [Key(4)] public int Attack { get; set; }
    [Key(5)] public string? Skill { get; set; }
    [Key(6)] public string? Drop { get; set; }
    [Key(7)] public string? Mode { get; set; }
    [Key(8)] public string? Boss { get; set; }
    [Key(9)] public string? Strong { get; set; }

    /// <summary>
    /// Keeps the parsed Velocity between reads. The default, which is the zero vector, stands for
    /// "not parsed yet".
    /// </summary>
    Vector3 velocity_as_vector;
    public Vector3 GetvelocityAsVector3
    {
        // The first read parses the text, and the assignment both stores the vector and answers
        // it.
        get => velocity_as_vector != default ? velocity_as_vector : velocity_as_vector = UtilText.StringToVector3(Velocity);
        set => Velocity = UtilText.VectorToString(value.X, value.Y, value.Z);
    }

    public bool IsBoss { get => UtilText.StringToBool(Boss); set => Boss = UtilText.BoolToString(value); }

    public bool IsStrong { get => UtilText.StringToBool(Strong); set => Strong = UtilText.BoolToString(value); }
}

class SampleMonster_xlsx : JsonXlsxAbleList<SampleMonster>;

[XlsxAble("Samples")]
class Block
{
    [Key(0)] public string? Name { get; set; }
    [Key(1)] public string? Reading { get; set; }
    [Key(2)] public string? Category { get; set; }
    [Key(3)] public string? Size { get; set; }
    [Key(4)] public int Life { get; set; }
    [Key(5)] public string? Top_texture { get; set; }
    [Key(6)] public string? Side_texture { get; set; }
    [Key(7)] public string? Bottom_texture { get; set; }
    [Key(8)] public string? Ride { get; set; }
    [Key(9)] public string? Need_tool_to_break { get; set; }

    Vector3 size_as_vector;
    public Vector3 GetsizeAsVector3
    {
        // A Size that parses to (1, 2, 1) is parsed once and then answered from the field. One
        // that parses to (0, 0, 0) equals the default, so it is parsed again at every read.
        get => size_as_vector != default ? size_as_vector : size_as_vector = UtilText.StringToVector3(Size);
        set => Size = UtilText.VectorToString(value.X, value.Y, value.Z);
    }

    public bool IsRide { get => UtilText.StringToBool(Ride); set => Ride = UtilText.BoolToString(value); }

    public bool IsNeed_tool_to_break { get => UtilText.StringToBool(Need_tool_to_break); set => Need_tool_to_break = UtilText.BoolToString(value); }
}

class Block_xlsx : JsonXlsxAbleList<Block>;

[XlsxAble("Samples")]
class DesignObject
{
    [Key(0)] public string? Name { get; set; }
    [Key(1)] public string? Reading { get; set; }
    [Key(2)] public string? Category { get; set; }
    [Key(3)] public string? Size { get; set; }
    [Key(4)] public int Life { get; set; }
    [Key(5)] public string? Texture { get; set; }
    [Key(6)] public string? Ride { get; set; }
    [Key(7)] public string? Need_tool_to_break { get; set; }

    Vector3 size_as_vector;
    public Vector3 GetsizeAsVector3
    {
        // Parsing waits until somebody asks, so a row that is only loaded and written back never
        // touches UtilText for its Size.
        get => size_as_vector != default ? size_as_vector : size_as_vector = UtilText.StringToVector3(Size);
        set => Size = UtilText.VectorToString(value.X, value.Y, value.Z);
    }

    public bool IsRide { get => UtilText.StringToBool(Ride); set => Ride = UtilText.BoolToString(value); }

    public bool IsNeed_tool_to_break { get => UtilText.StringToBool(Need_tool_to_break); set => Need_tool_to_break = UtilText.BoolToString(value); }
}

class DesignObject_xlsx : JsonXlsxAbleList<DesignObject>;

[XlsxAble("Samples")]
class Character_Animation
{
    [Key(0)] public string? Name { get; set; }
    [Key(1)] public string? Reading { get; set; }
    /// <summary>
    /// The only fractional column among these rows; the other numeric ones are int.
    /// </summary>
    [Key(2)] public float Playtime { get; set; }
    [Key(3)] public string? Desc { get; set; }
    [Key(4)] public string? Prio { get; set; }
}

class Character_Animation_xlsx : JsonXlsxAbleList<Character_Animation>;
