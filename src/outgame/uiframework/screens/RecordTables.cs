namespace Outgame.UI.Core;

/// <summary>Hands a record the tables for which it has fields.</summary>
static class RecordTables
{
    public static T Fill<T>(T record) where T : ScreenProperties => record;
}
