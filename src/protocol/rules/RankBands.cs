namespace Protocol.Rules;

/// <summary>A band of places that a ranking rewards. Its type says whether its two numbers are places or percentages.</summary>
public interface IRankBand
{
    int TypeID { get; }
    int? Place { get; }
    int? SubPlace { get; }
}

/// <summary>Which reward a place earns.</summary>
public static class RankBands
{
    public const int OnePlace = 1, Places = 6, Percentages = 7, PlaceToPercentage = 8;

    public static bool Fits(this IRankBand band, int place, int players)
    {
        int percent = (int)((place - 1) / (float)Math.Max(1, players) * 100);
        return band.TypeID switch
        {
            OnePlace => place == band.Place,
            Places => band.Place <= place && place <= band.SubPlace,
            Percentages => band.Place < percent && percent <= band.SubPlace,
            PlaceToPercentage => band.Place <= place && percent <= band.SubPlace,
            _ => percent <= band.Place,
        };
    }

    /// <summary>The first of all is also among the best tenth, but is paid once: by the first band that fits.</summary>
    public static T? Earned<T>(IEnumerable<T> bands, int place, int players) where T : class, IRankBand => bands.FirstOrDefault(band => band.Fits(place, players));
}
