namespace Outgame.UI.Widget;

/// <summary>A number on drums: each digit is a strip of 0 to 9 behind a window, and rolls to its place.</summary>
sealed class RollingNumber : Component
{
    /// <summary>Units first. Each is a text of ten lines.</summary>
    [Authored] List<Label> drums = [];

    [Authored] float tweenSpeed = 0.35f;
    [Authored] Ease tweenEase = Ease.OutBack;

    public int Value { get; private set; }

    public Colour Colour { set => drums.ForEach(drum => drum.Colour = value); }

    /// <summary>What does not fit the drums is shown as all nines.</summary>
    public void Show(int value, bool rolls)
    {
        int rest = Value = Math.Clamp(value, 0, (int)Math.Pow(10, drums.Count) - 1);
        foreach (Label drum in drums)
        {
            Vector2 place = new(0, (rest % 10 - 4.5f) * drum.FontSize * drum.LineHeight);
            rest /= 10;
            Tweens.Kill(drum.Object);
            if (rolls)
                Tweens.Move(drum.Object, place, tweenSpeed).Eased(tweenEase);
            else
                drum.Object.AnchoredPosition = place;
        }
    }
}
