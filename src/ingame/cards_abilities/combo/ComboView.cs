/*
 * Shows a combo count as two digit sprites in one of three styles, chosen by its size. Flash puts
 * the view on screen with only the canvas of that style, sets the digits and starts Play, which
 * later hands the view back to GameView through Trash. The sprites lie in a static cache that all
 * views share; it fills on first use or by PreloadAtlases, and UnloadAtlases empties it.
 */
namespace Teka.ComboSystem;

/// <summary>Flashes the count in the middle of the screen, in a grander way the longer the combo is. Every card has a flash of its own.</summary>
class ComboView : EntityView
{
    /// <summary>
    /// One slot for each style: 0 normal, 1 ultra, 2 mega. Null means not loaded yet.
    /// </summary>
    static readonly IReadOnlyList<Sprite>?[] atlases = new IReadOnlyList<Sprite>?[3];

    [Authored] protected Canvas? NormalCombo { get; set; }
    [Authored] protected Canvas? UltraCombo { get; set; }
    [Authored] protected Canvas? MegaCombo { get; set; }
    [Authored(Name = "normalText_Tens")] protected Image? NormalTens { get; set; }
    [Authored(Name = "normalText_Ones")] protected Image? NormalOnes { get; set; }
    [Authored(Name = "ultraText_Tens")] protected Image? UltraTens { get; set; }
    [Authored(Name = "ultraText_Ones")] protected Image? UltraOnes { get; set; }
    [Authored(Name = "megaText_Tens")] protected Image? MegaTens { get; set; }
    [Authored(Name = "megaText_Ones")] protected Image? MegaOnes { get; set; }

    public static void PreloadAtlases()
    {
        for (int style = 0; style < atlases.Length; style++)
            GetAtlas(style);
    }

    public static void UnloadAtlases() => Array.Clear(atlases);

    /// <summary>
    /// 4 is still normal, 5 to 9 are ultra, and 10 or more is mega.
    /// </summary>
    public void Show(int count, SceneObject? root)
    {
        switch (count)
        {
            case < Combo.UltraCombo: ShowNormal(count, root); break;
            case < Combo.MegaCombo: ShowUltra(count, root); break;
            default: ShowMega(count, root); break;
        }
    }

    public void ShowNormal(int count, SceneObject? root) => Flash(0, count, root, NormalCombo, NormalTens, NormalOnes);
    public void ShowUltra(int count, SceneObject? root) => Flash(1, count, root, UltraCombo, UltraTens, UltraOnes);
    public void ShowMega(int count, SceneObject? root) => Flash(2, count, root, MegaCombo, MegaTens, MegaOnes);

    public void Trash()
    {
        // Play calls this after a wait, and the view may be gone by then.
        if (!this.Exists())
            return;
        Hide();
        GameView.Return<ComboView>(this);
    }

    /// <summary>
    /// Style 0 loads Tex_Text_Combo1#0 to #9. OfType drops sprites that are null, so an index
    /// equals its digit only if all ten were found.
    /// </summary>
    static IReadOnlyList<Sprite> GetAtlas(int style) => atlases[style] ??= [.. Enumerable.Range(0, 10)
        .Select(digit => ABResourceLoadFactory.Load<Sprite>("art", $"Tex_Text_Combo{style + 1}#{digit}")).OfType<Sprite>()];

    static void SetDigit(Image? image, IReadOnlyList<Sprite> digits, int digit)
    {
        // Without sprites the old picture stays. The clamp keeps the index in the list: a count of
        // 100 has 10 tens, which shows the last sprite.
        if (digits.Count > 0)
            image.Picture(digits[Math.Clamp(digit, 0, Math.Min(9, digits.Count - 1))]);
    }

    void Flash(int style, int count, SceneObject? root, Canvas? canvas, Image? tens, Image? ones)
    {
        Show(root, default);
        EnableSorting(ESortingLayer.CutIn, 100);
        foreach (Canvas? other in (ReadOnlySpan<Canvas?>)[NormalCombo, UltraCombo, MegaCombo])
            other.Turn(other == canvas);
        // 23 becomes 2 and 3; a count below ten gets a leading 0.
        SetDigit(tens, GetAtlas(style), count / 10);
        SetDigit(ones, GetAtlas(style), count % 10);
        GameTick.RunCoroutine(Play(canvas?.Get<Animator>()));
    }

    /// <summary>
    /// The animation runs in a routine of its own, so the fixed wait alone decides when the view
    /// goes. If the frame rate is critical, there is neither animation nor wait, and the view is
    /// returned at once.
    /// </summary>
    IEnumerator<Wait> Play(Animator? animator)
    {
        if (!GameTick.IsCriticalFps())
        {
            GameTick.RunCoroutine(BaseEntity.WaitForAnimation(animator, "Show"));
            yield return GameTick.wait2Seconds;
        }
        Trash();
    }
}
