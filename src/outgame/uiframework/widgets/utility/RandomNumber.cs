namespace Outgame.UI.Widget;

/// <summary>Keeps the text beside it busy with figures that mean nothing, for the dials of machines.</summary>
class RandomNumber : Component, IUpdate
{
    /// <summary>Rows of ones and noughts, or a percentage from the columns' number to below the rows'.</summary>
    public enum AnimationType { PitterPetter = 0, Round = 1 }

    const int DefaultBaseFrameInterval = 10;

    [Authored] AnimationType type;
    [Authored] int columns, rows, frameInterval;

    int frameCounter;

    public void Update()
    {
        if (++frameCounter <= (frameInterval == 0 ? DefaultBaseFrameInterval : frameInterval))
            return;
        frameCounter = 0;
        Show();
    }

    protected override void OnCreate() => Show();

    void Show() => Get<Label>()?.Text = type == AnimationType.Round ? $"{Chance.Looks.Range(columns, rows)}%" : Repeat(rows, () => Repeat(columns, Bit) + "\n");

    static string Bit() => Chance.Looks.Range(0, 2) == 0 ? "0" : "1";

    static string Repeat(int times, Func<string> next) => string.Concat(Enumerable.Range(0, times).Select(_ => next()));
}
