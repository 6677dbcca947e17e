/*
 * Gives the converters sample types that cover scalars, enums, nullable texts, nested lists,
 * arrays, dictionaries and classes within classes. The enum and the record structs stand in a
 * namespace of their own, which the classes import. Classes with "CustomClassProperties" in their
 * names, and CsvDBSampleClass, wrap the simpler ones to add one more level of nesting.
 */
using LumiKDX.TestSamples.TestEnums;

// One of every shape that can be stored.

namespace LumiKDX.TestSamples.TestEnums
{
    enum EMyEnum { None, TestA, TestB, TestC, TestD, TestF, TestG }

    /// <summary>
    /// Without the "property:" target the key would sit on the constructor's parameter and not on
    /// the property made from it.
    /// </summary>
    record struct MyStruct([property: Key(0)] float myFloat, [property: Key(1)] string? myString);

    record struct MultiFormattableStruct([property: Key(0)] float myFloat, [property: Key(1)] string? myString);
}

namespace LumiKDX.TestSamples
{
    class BinaryFormattableClass
    {
        [Key(0)] public int MyInt { get; set; }
        [Key(1)] public string? MyString { get; set; }
        [Key(2)] public List<int>? MyIntList { get; set; }
        [Key(3)] public List<List<int>>? MyNestedList { get; set; }
        [Key(4)] public EMyEnum MyEnum { get; set; }
        [Key(5)] public Dictionary<int, List<EMyEnum>>? MyComplexDictionary { get; set; }
    }

    class BinaryFormattableClassWithCustomClassProperties
    {
        [Key(0)] public List<BinaryFormattableClass>? BinaryClassSampleList { get; set; }
    }

    class MultiformattableClass
    {
        [Key(0)] public int MyInt { get; set; }
        [Key(1)] public string? MyString { get; set; }
        [Key(2)] public List<int>? myIntList { get; set; }
        [Key(3)] public List<List<int>>? MyNestedList { get; set; }
        [Key(4)] public string[]? MyStringArray { get; set; }
        [Key(5)] public EMyEnum MyEnum { get; set; }
        [Key(6)] public Dictionary<string, List<EMyEnum>>? MyCompexDictionary { get; set; }
    }

    class MultiformattableWithCustomClassProperties()
    {
        /// <summary>
        /// The chained call first sets the empty list, then the other object's list takes its
        /// place. Both objects hold the same list afterwards, so an item added through one shows in
        /// the other.
        /// </summary>
        public MultiformattableWithCustomClassProperties(MultiformattableWithCustomClassProperties other) : this() => MultiFormattableClassList = other.MultiFormattableClassList;

        [Key(1)] public List<MultiformattableClass> MultiFormattableClassList { get; set; } = [];
    }

    class CsvCompatibleSampleClass
    {
        [Key(0)] public string? MyString { get; set; }
        [Key(1)] public int MyInt { get; set; }
        [Key(2)] public EMyEnum MyEnum { get; set; }
    }

    class CsvDBSampleClass
    {
        [Key(0)] public CsvCompatibleSampleClass[] CompatibleSampleClassArray { get; set; } = [];
    }
}
