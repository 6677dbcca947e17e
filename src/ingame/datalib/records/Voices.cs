using LumiKDX.Serializer;

namespace LumiKDX.DataConversion;

/// <summary>A line that a heroine speaks when something happens.</summary>
[XlsxAble("Tools")]
public class VoiceData
{
    [Key(0)] public string? Voiceid { get; set; }
    [Key(1)] public string? Voicename { get; set; }
    [Key(2)] public string? Hero { get; set; } // a heroine, or Any
    [Key(3)] public string? Voiceclip { get; set; }
    [Key(4)] public float Volume { get; set; } // 0 is full volume
    [Key(5)] public string? Trigger { get; set; }
    [Key(6)] public string? Condition { get; set; }
    [Key(7)] public int Priority { get; set; }
}

public class VoiceData_xlsx : JsonXlsxAbleList<VoiceData>;
