namespace Outgame.UI.Core;

sealed class PScreenDungeonResourceConfirm : DialogProperties
{
    /// <summary>What the luggage costs.</summary>
    public int Stones;

    public Action? StartGame;
}

/// <summary>Asks once more before a run whose luggage is paid for in stones.</summary>
sealed class ScreenDungeonResourceConfirm : DialogController<PScreenDungeonResourceConfirm>
{
    [Authored(Required = true), Format(2)] Label message = null!;
    [Authored(Required = true)] PaymentPlates payment = null!;
    [Authored(Required = true)] Button startButton = null!;

    protected override void OnCreate() => startButton.Clicked.Add(() => CloseWith(Properties.StartGame));

    protected override void OnPropertiesSet() => message.Fill(payment.Show(PaymentPlates.InStones(Properties.Stones)), Properties.Stones);
}
