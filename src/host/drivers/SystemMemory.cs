using System.Runtime.InteropServices;

namespace Host;

/// <summary>How the system's allocator treats what the game lets go of.</summary>
static partial class SystemMemory
{
    const int MapFrom = -3, Bitmap = 1 << 18;

    /// <summary>
    /// Bitmaps get pages of their own, which go back to the system when they are freed. Left to itself, glibc soon takes them from its heap,
    /// where every little thing between them keeps their room.
    /// </summary>
    public static void ReturnBitmaps()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = mallopt(MapFrom, Bitmap);
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library has other habits.
        }
    }

    [LibraryImport("libc")]
    private static partial int mallopt(int setting, int value);
}
