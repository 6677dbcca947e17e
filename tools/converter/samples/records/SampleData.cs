/*
 * Declares the sample rows and the containers that hold them. A sheet's column may belong to the
 * row class or to a class it inherits from, so a new property in a base becomes a column of all
 * its descendants. Containers.In finds a container by the mark on its row class and by its own
 * name.
 */
using System.Numerics;
using LumiKDX.DataConversion;

// Row classes written by hand, which share columns by inheritance. Each level has a block of keys of its own.

namespace LumiKDX.DataConversion
{
    class JsonXlsxData
    {
        [Key(0)] public string? Name { get; set; }
    }
}

namespace Hxt
{
    class HxtXlsxData : JsonXlsxData
    {
        [Key(1)] public string? Reading { get; set; }
    }
}

namespace Hxt.SampleDataTypes
{
    class InGameObjectData : HxtXlsxData
    {
        Vector3 sizeAsVector;

        [Key(10)] public string? Category { get; set; }
        [Key(11)] public string? Size { get; set; }
        [Key(12)] public int Life { get; set; }
        /// <summary>
        /// The column is found as "ride"; the property's own name is no header for it.
        /// </summary>
        [Key(13), Header("ride")] public bool IsRideable { get; set; }
        [Key(14), Header("need_tool_to_break")] public bool IsToolToBreak { get; set; }

        public Vector3 GetSizeAsVector3
        {
            // Parses Size when first needed and keeps the result. A zero vector counts as not yet
            // parsed, so it is parsed again at each read.
            get => sizeAsVector != default ? sizeAsVector : sizeAsVector = UtilText.StringToVector3(Size);
            set => Size = UtilText.VectorToString(value.X, value.Y, value.Z);
        }
    }

    [XlsxAble("Samples")]
    class DesignObjectData : InGameObjectData
    {
        [Key(20)] public string? Texture { get; set; }
    }

    [XlsxAble("Samples")]
    class SampleBlockData : InGameObjectData
    {
        [Key(30)] public string? Top_Texture { get; set; }
        [Key(31)] public string? Side_Texture { get; set; }
        [Key(32)] public string? Bottom_Texture { get; set; }
    }

    [XlsxAble("Samples")]
    class CharacterAnimationData : HxtXlsxData
    {
        /// <summary>
        /// Keys 10 to 12 also occur in InGameObjectData, but neither class inherits from the other,
        /// so they don't clash.
        /// </summary>
        [Key(10)] public float Playtime { get; set; }
        [Key(11)] public string? Desc { get; set; }
        [Key(12)] public string? Prio { get; set; }
    }

    /// <summary>
    /// Containers.In passes over this one, since its name is not that of its row class plus the
    /// suffix; the next one matches.
    /// </summary>
    class BlockData_xlsx : JsonXlsxAbleList<SampleBlockData>;
    class SampleBlockData_xlsx : JsonXlsxAbleList<SampleBlockData>;
    class DesignObjectData_xlsx : JsonXlsxAbleList<DesignObjectData>;
    class CharacterAnimationData_xlsx : JsonXlsxAbleList<CharacterAnimationData>;
}
