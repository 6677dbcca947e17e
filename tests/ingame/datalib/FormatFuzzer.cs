/*
 * Feeds damaged serializations to the reader and reports the first input that breaks a rule. Run
 * picks a subject, Damage spoils a copy of its sound bytes, and Survives tells whether the result
 * was read or refused; an exception leaving Survives ends the run as a fault. One Random made from
 * the seed drives both the choice of subject and the damage, so a seed repeats the same order of
 * inputs, while the number of them depends on the time allowed.
 */
using System.Diagnostics;
using LumiKDX.DataConversion;
using LumiKDX.Serializer;

namespace Tests.DataLibrary;

/// <summary>
/// Reads damaged and made-up bytes for a while. Each must give a value or an <see cref="InvalidDataException"/>,
/// in little time and memory, and a value must survive being written again.
/// </summary>
static class FormatFuzzer
{
    /// <summary>
    /// Bounds insertion alone. Damage begins from the sound bytes each time and makes at most four
    /// insertions of up to 59 bytes, so this matters for a subject whose sound bytes are already
    /// near the limit.
    /// </summary>
    const int LargestInput = 20_000;
    static readonly int[] telling = [-1, 0, 1, -2, 4, 8, 12, 100, int.MaxValue, int.MinValue, 64 * 1024 * 1024, 64 * 1024 * 1024 + 1];
    static readonly Subject[] subjects =
    [
        Subject.Of(new CardData_xlsx { Records = [new() { Cardid = "スラッシュ", Cost = "【1】", Price = 50, Action1 = "DealDamage", Actionduration5 = "TurnEnd" }, new()] }),
        Subject.Of(new BosspoolData_xlsx { Records = [new() { Bosspoolid = "竜", Ratio1 = 5, Ratio2 = 0.5f, Ratio4 = "x" }] }),
        Subject.Of(new Everything
        {
            Flag = true, Number = 0.1f, Kind = DayOfWeek.Friday, Perhaps = 3, Where = new() { Column = 1, Row = 2 }, PerhapsWhere = new() { Row = 4 },
            Texts = ["a", null, "灯り"], Grid = [[1, 2], [], null], Counts = new() { ["a"] = 1, ["b"] = 2 }, Parts = new() { ["x"] = [new() { Number = 2 }] },
            Inner = new() { Inner = new(), All = [new(), null] },
        }),
    ];

    public static Report Run(TimeSpan time, int seed)
    {
        // With the same seed a fault comes again at the same input, provided the run lasts long
        // enough to get there.
        var chance = new Random(seed);
        int read = 0, refused = 0;
        for (var watch = Stopwatch.StartNew(); watch.Elapsed < time;)
        {
            Subject subject = subjects[chance.Next(subjects.Length)];
            byte[] bytes = Damage(subject.Sound, chance);
            try
            {
                if (subject.Survives(bytes))
                    read++;
                else
                    refused++;
            }
            catch (Exception error)
            {
                // Carries the input as hex, so a fault can be replayed without repeating the run.
                // The failing input is in neither count.
                return new(read, refused, $"{error.Message}\n{subject.Name}: {Convert.ToHexString(bytes)}\n{error}");
            }
        }
        return new(read, refused, null);
    }

    static byte[] Damage(byte[] sound, Random chance)
    {
        var bytes = new List<byte>(sound);
        // One to four wounds, as the upper bound of Next is excluded. An emptied list ends the
        // loop, because the cases below need a byte at the chosen position.
        for (int times = chance.Next(1, 5); times > 0 && bytes.Count > 0; times--)
        {
            int at = chance.Next(bytes.Count), length = Math.Min(chance.Next(1, 60), bytes.Count - at);
            // Removing, repeating, flipping a bit and cutting off have one chance in seven each,
            // overwriting a number has three. A repeat refused for size falls through to the
            // default as well.
            switch (chance.Next(7))
            {
                case 0:
                    bytes.RemoveRange(at, length);
                    break;
                case 1 when bytes.Count < LargestInput:
                    // The start is drawn so that the copied stretch fits: with 100 bytes and a
                    // length of 40 it lies between 0 and 60.
                    bytes.InsertRange(at, bytes.GetRange(chance.Next(bytes.Count - length + 1), length));
                    break;
                case 2:
                    bytes[at] ^= (byte)(1 << chance.Next(8));
                    break;
                case 3:
                    bytes.RemoveRange(at, bytes.Count - at);
                    break;
                default:
                    // most of the format is numbers: sizes, keys, offsets and counts
                    int number = chance.Next(3) == 0 ? telling[chance.Next(telling.Length)] : chance.Next(bytes.Count + 1);
                    byte[] written = BitConverter.GetBytes(number);
                    // Near the end fewer than four bytes are written, so the length stays as it
                    // was: at two bytes before the end, two are replaced.
                    for (int i = 0; i < 4 && at + i < bytes.Count; i++)
                        bytes[at + i] = written[i];
                    break;
            }
        }
        return [.. bytes];
    }

    /// <summary>
    /// A null Fault means that the time ran out without a failure.
    /// </summary>
    public sealed record Report(int Read, int Refused, string? Fault);

    sealed record Subject(string Name, byte[] Sound, Func<byte[], bool> Survives)
    {
        /// <summary>
        /// Binds T into the delegate, which lets subjects of different types share one array. The
        /// sound bytes are written once, here.
        /// </summary>
        public static Subject Of<T>(T value) => new(typeof(T).Name, LumiSerializer.SerializeToByteArray(value), Try<T>);

        /// <summary>
        /// False means the first read refused the bytes with InvalidDataException. Other exceptions
        /// pass through to Run and count as faults.
        /// </summary>
        static bool Try<T>(byte[] bytes)
        {
            // Counts what this thread has allocated in total, so a garbage collection in between
            // cannot hide a large allocation.
            long before = GC.GetAllocatedBytesForCurrentThread(), started = Stopwatch.GetTimestamp();
            T? value;
            try
            {
                value = LumiSerializer.DeserializeFromByteArray<T>(bytes);
            }
            catch (InvalidDataException)
            {
                return false;
            }
            finally
            {
                // Being in finally, the limits hold for refused input too. With 500 bytes, 150,000
                // bytes of memory are allowed.
                long used = GC.GetAllocatedBytesForCurrentThread() - before;
                if (used > 100_000 + 100 * bytes.Length)
                    throw new InvalidOperationException($"{bytes.Length} bytes took {used} bytes of memory");
                if (Stopwatch.GetElapsedTime(started).TotalSeconds > 5)
                    throw new InvalidOperationException($"{bytes.Length} bytes took {Stopwatch.GetElapsedTime(started)}");
            }
            // Compares two writings, not the writing with the input, since damaged bytes may be
            // readable without being what the writer would produce. A refusal here lies outside
            // the try and is therefore a fault.
            byte[] again = LumiSerializer.SerializeToByteArray(value);
            if (!again.AsSpan().SequenceEqual(LumiSerializer.SerializeToByteArray(LumiSerializer.DeserializeFromByteArray<T>(again))))
                throw new InvalidOperationException("what was read does not survive being written");
            return true;
        }
    }

    /// <summary>A value of every kind, objects within themselves included.</summary>
    sealed class Everything
    {
        [Key(0)] public bool Flag { get; set; }
        [Key(1)] public float Number { get; set; }
        [Key(2)] public DayOfWeek Kind { get; set; }
        [Key(3)] public int? Perhaps { get; set; }
        [Key(4)] public Place Where { get; set; }
        [Key(5)] public Place? PerhapsWhere { get; set; }
        /// <summary>
        /// The keys jump from 5 to 10 and from 13 to 20, so there are unused numbers between used
        /// ones.
        /// </summary>
        [Key(10)] public List<string?>? Texts { get; set; }
        [Key(11)] public int[]?[]? Grid { get; set; }
        [Key(12)] public Dictionary<string, int>? Counts { get; set; }
        [Key(13)] public Dictionary<string, List<Everything>>? Parts { get; set; }
        [Key(20)] public Everything? Inner { get; set; }
        [Key(21)] public List<Everything?>? All { get; set; }
    }

    struct Place
    {
        [Key(0)] public int Column { get; set; }
        [Key(1)] public int Row { get; set; }
    }
}
