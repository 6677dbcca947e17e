/*
 * Checks the record classes and two helpers they are used with. The column tests go through
 * KeyedProperty.Of, which pairs a property with its key, and so work on any sheet type without
 * naming its members. The remaining tests check how texts become flags and numbers, and how a
 * generic method is called by reflection. The tests share no state and can run in any order.
 */
using System.Collections;
using System.Reflection;
using LumiKDX.DataConversion;
using LumiKDX.Serializer;
using LumiKDX.Utilities;

namespace Tests.DataLibrary;

public class RecordTests
{
    /// <summary>The places at which files hold the columns; the odd ones are meant.</summary>
    [Theory]
    [InlineData(typeof(CardData), 69, "Cardid 0, Playrequirement 13, Action1 14, Action2 25, Actionduration5 68")]
    [InlineData(typeof(RelicData), 66, "Unlcoklevel 10, Action1 11, Actionduration5 65")]
    [InlineData(typeof(PotionData), 54, "Action1 10, Actionduration4 53")]
    [InlineData(typeof(WeaponData), 51, "Weaponname 1, Description 2, Rarity 6, Action1 7, Actionduration4 50")]
    [InlineData(typeof(EnchantData), 49, "Artwork 4, Action1 5, Actionduration4 48")]
    [InlineData(typeof(StatusData), 29, "Actionsfx1 9, Intensity 10, Actionlevel1 11, Action2 18")]
    [InlineData(typeof(PowerData), 26, "Actionvfx2 15, Actiondescription2 17, Action2 18, Actionlevel2 19")]
    [InlineData(typeof(SkillsData), 50, "Type 5, Action1 6")]
    [InlineData(typeof(EnemyData), 40, "Skill1 8, Priority8 39")]
    [InlineData(typeof(DungeonRulesData), 48, "Description 3, Action1 4")]
    [InlineData(typeof(FloorData), 52, "Lines 6, Bossgroup1 16, Normalspawn11 51")]
    [InlineData(typeof(HappeningOptionData), 43, "Actiontimes1 9, Actiontarget1 10, Triggercondition2 19")]
    [InlineData(typeof(BosspoolData), 21, "Ratio1 2, Ratio10 20")]
    public void Columns_keep_their_places(Type sheet, int count, string places)
    {
        IReadOnlyList<KeyedProperty> columns = KeyedProperty.Of(sheet);
        // The keys must be exactly 0 to count - 1 in rising order, so a gap, a duplicate or a
        // column too many fails here, even if it is not among the named places.
        Assert.Equal(Enumerable.Range(0, count), columns.Select(column => column.Key));
        Assert.All(places.Split(", "), place => Assert.Contains(place, columns.Select(column => $"{column.Property.Name} {column.Key}")));
    }

    [Fact]
    public void A_list_holds_every_column_of_its_family_by_number()
    {
        // Takes in new sheets of the namespace without a change here, as long as they have at
        // least three keyed columns and a parameterless constructor.
        foreach (Type sheet in typeof(CardData).Assembly.GetTypes().Where(type => type.Namespace == typeof(CardData).Namespace && !type.IsAbstract && KeyedProperty.Of(type).Count > 2))
        {
            object row = Activator.CreateInstance(sheet)!;
            int number = 0;
            // The columns get 1, 2, 3 and so on, converted to their own type. As the values
            // differ, a list that takes a wrong column or a wrong order is noticed.
            foreach ((_, PropertyInfo column) in KeyedProperty.Of(sheet))
                column.SetValue(row, Convert.ChangeType(++number, column.PropertyType));
            foreach (PropertyInfo list in sheet.GetProperties().Where(property => property.Name.EndsWith("List")))
            {
                // GetShopRarityList gathers shoprarity1, shoprarity2 …
                string family = list.Name[3..^4].ToLowerInvariant();
                // What follows the family name must be a number: for "action", Action2 counts but
                // Actionlevel1 does not, since "level1" is no number. Sorting by that number puts
                // 10 after 9, where sorting by text would put it after 1.
                var expected = KeyedProperty.Of(sheet).Select(column => column.Property)
                    .Where(column => column.Name.ToLowerInvariant().StartsWith(family) && int.TryParse(column.Name[family.Length..], out _))
                    .OrderBy(column => int.Parse(column.Name[family.Length..])).Select(column => Convert.ToString(column.GetValue(row)));
                // This list has an empty entry ahead of its numbered ones, so condition 1 stands
                // at index 1.
                if (sheet == typeof(HappeningOptionData) && family == "triggercondition")
                    expected = expected.Prepend("");
                Assert.Equal(expected, ((IEnumerable)list.GetValue(row)!).Cast<object>().Select(Convert.ToString));
                // Reading the property twice must give the same instance, not an equal copy.
                Assert.Same(list.GetValue(row), list.GetValue(row));
            }
        }
    }

    [Fact]
    public void Texts_stand_for_flags_and_numbers()
    {
        // Case does not matter but a leading space does: "YES" is true and " yes" is false.
        // Setting a flag writes "yes" or "no" back into the text.
        var dungeon = new DungeonData { Endless = "YES", Random = " yes" };
        Assert.Equal((true, false), (dungeon.IsEndless, dungeon.IsRandom));
        dungeon.IsRandom = true;
        dungeon.IsEndless = false;
        Assert.Equal(("no", "yes"), (dungeon.Endless, dungeon.Random));
        Assert.Equal([true, true, false, false, false], new[] { "y", "True", "1", "", null }.Select(UtilText.StringToBool));
        // Ratios that are unset, empty or no number become 0 and keep their place, so the list has
        // ten entries and Ratio10 stays last.
        Assert.Equal([5, 0.5f, 0, 0, 0, 0, 0, 0, 0, 2.5f], new BosspoolData { Ratio1 = 5, Ratio2 = 0.5f, Ratio4 = "", Ratio5 = "x", Ratio10 = "2.5" }.GetRatioList);
    }

    [Fact]
    public void A_generic_class_is_called_for_a_type_known_only_at_run_time()
    {
        Assert.Equal("String 3", UtilReflection.CallGenericDynamically(typeof(Teller<>), nameof(Teller<>.Tell), typeof(string), 3));
        // Three calls that cannot be made must give null instead of an exception: an unknown
        // method, a type that breaks the class constraint, and an argument of the wrong type.
        Assert.Null(UtilReflection.CallGenericDynamically(typeof(Teller<>), "Listen", typeof(string)));
        Assert.Null(UtilReflection.CallGenericDynamically(typeof(Teller<>), nameof(Teller<>.Tell), typeof(int), 3));
        Assert.Null(UtilReflection.CallGenericDynamically(typeof(Teller<>), nameof(Teller<>.Tell), typeof(string), "three"));
    }

    static class Teller<T> where T : class
    {
        public static string Tell(int number) => $"{typeof(T).Name} {number}";
    }
}
