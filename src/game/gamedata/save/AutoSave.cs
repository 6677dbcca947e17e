namespace Teka.SaveSystem;

/// <summary>Saves the run at fixed moments while it is switched on.</summary>
static class AutoSave
{
    public static bool IsOn => false;
    public static void Start() { }
    public static void End() { }
}
