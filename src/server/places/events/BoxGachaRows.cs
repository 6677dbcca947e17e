namespace Server;

sealed record EventGachaRow(int ID, int GachaID);

/// <param name="ResetEndStart">From this box on there is no reset; 0 for no such end.</param>
sealed record BoxGachaTableRow(
    int ID, string? Type, long DayStart, long DayEnd, int BoxTableID, int ResetEndStart, string Purchase1CurrencyID, int Purchase1Price, int Purchase1Emission,
    string Purchase2CurrencyID, int Purchase2Price_1, int Purchase2Price_2, int Purchase2Price_3, int Purchase2Emission_1, int Purchase2Emission_2,
        int Purchase2Emission_3)
{
    public int Points => int.Parse(Purchase1CurrencyID);

    public int SecondPoints => int.Parse(Purchase2CurrencyID);

    public (int Draws, int Price)[] Steps =>
        [(Purchase2Emission_1, Purchase2Price_1), (Purchase2Emission_2, Purchase2Price_2), (Purchase2Emission_3, Purchase2Price_3)];

    public bool IsOpen(long now) => now >= DayStart && now < DayEnd;
}

/// <param name="BoxCountEnd">0 for the last range, which never ends.</param>
sealed record BoxGachaBoxTableRow(int BoxID, int PrizeListID, int BoxCountStart, int BoxCountEnd);

/// <param name="RemainMax">How often it lies in a full box.</param>
sealed record BoxGachaPrizeTableRow(int PrizeListID, int ItemID, int EmissionNum, int RemainMax, int IsPickUp);

/// <summary>The box that a player draws from. What was taken is kept, not what is left, so that it follows the tables when they change.</summary>
sealed class OpenBox
{
    public int Number { get; set; } = 1;

    public Dictionary<int, int> Taken { get; init; } = [];

    public int Left(BoxGachaPrizeTableRow prize) => Math.Max(0, prize.RemainMax - Taken.GetValueOrDefault(prize.ItemID));

    public void TurnToNext()
    {
        Number++;
        Taken.Clear();
    }
}

partial class Player
{
    /// <summary>By the box gacha's id.</summary>
    public Dictionary<int, OpenBox> Boxes { get; init; } = [];
}
