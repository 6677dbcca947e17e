using Stage = Outgame.UI.Screens.GachaInfo.GradeUpTiming;

namespace Outgame.UI.Screens;

/// <summary>The glasses that roll in from the wings in a draw of several: the first five prizes on the left, the others on the right.</summary>
sealed class Cylinders : Component
{
    const int MaxCylindersPerSide = 5;

    [Authored(Required = true), States("Idle", "In", "Out")] Animator parts = null!;
    [Authored(Required = true)] Template cylinder = null!;
    [Authored(Required = true)] SceneObject leftRow = null!, rightRow = null!;

    readonly List<Cylinder> cylinders = [];

    public void Prepare(List<GachaCardInfo> cards)
    {
        for (int index = 0; index < 2 * MaxCylindersPerSide; index++)
        {
            Cylinder glass = cylinder.Make<Cylinder>(index < MaxCylindersPerSide ? leftRow : rightRow)!;
            if (index >= cards.Count)
                continue;
            glass.Prepare(cards[index]);
            cylinders.Add(glass);
        }
    }

    /// <summary>Ends when every glass is as full as it gets, in its last colour.</summary>
    public IEnumerator<Wait> PlayIn(IMachine machine, IScreenGachaMain gachaMain)
    {
        parts.Play("In");
        gachaMain.PlaySE("se_311_gage_increase");
        gachaMain.PlaySE("se_310_gage_incoming");
        cylinders.ForEach(glass => glass.Restart());
        yield return Cylinder.AnimationTime;

        List<Cylinder> rising = cylinders.FindAll(glass => glass.IsGradeUp);
        if (rising.Count == 0)
            yield break;
        gachaMain.PlaySE("se_323_gradeup_gage_flash");
        foreach (Routine boiling in rising.ConvertAll(glass => glass.StartRoutine(glass.Boil())))
            yield return Wait.For(boiling);
        yield return machine.FlashWhiteCurtain();
        gachaMain.PlaySE("se_322_gradeup_gage_increase");
        rising.ForEach(glass => glass.StartLiquidGradeUpAnimation());
        yield return Cylinder.GradeUpAnimationTime;
    }

    public void PlayOut() => parts.Play("Out");

    public void CleanUp() => parts.Play("Idle");
}

/// <summary>One prize as a glass. One that is about to grade up gives itself away: it fills higher than its colour allows.</summary>
sealed class Cylinder : Component
{
    public const float AnimationTime = 2, GradeUpAnimationTime = 0.35f;

    /// <summary>How full it gets, by rarity.</summary>
    static readonly float[] levels = [0, 0, 0.33f, 0.66f, 1];

    [Authored(Required = true)] Image liquidImage = null!, liquidGradeUpImage = null!, icon = null!, outline = null!, lightImage = null!, starImage = null!;
    [Authored(Required = true), States("Idle", "Flash_Liquid", "In")] Animator parts = null!;

    GachaCardInfo card = null!;

    public bool IsGradeUp => card.Timing == Stage.Cylinder;

    public void Prepare(GachaCardInfo prize)
    {
        card = prize;
        Show(card.RarityAfter(Stage.Stone));
        icon.Sprite = GachaResourceContainer.LoadIconSprite(card.Rarity, card.Item, isOutline: false) ?? card.Item.GetIcon();
        if (!IsGradeUp)
            return;
        liquidGradeUpImage.Sprite = GachaResourceContainer.GetGradeUpPerformanceLiquidSprite(card.Rarity);
        (lightImage.Sprite, starImage.Sprite) = (GachaResourceContainer.GetLightSprite(card.Rarity), GachaResourceContainer.GetStarSprite(card.Rarity));
    }

    /// <summary>The liquid is a strip that is pushed up behind the glass, so that it keeps its wave.</summary>
    public void Restart()
    {
        SceneObject liquid = liquidImage.Object;
        Tweens.Move(liquid, new(0, liquid.Size.Y * (levels[card.RarityAfter(Stage.Cylinder)] - 1)), AnimationTime).Eased(Ease.Linear);
    }

    public IEnumerator<Wait> Boil()
    {
        yield return parts.PlayThrough("Flash_Liquid");
    }

    public void StartLiquidGradeUpAnimation()
    {
        Show(card.Rarity);
        parts.Play("In");
    }

    void Show(int rarity)
        => (liquidImage.Sprite, outline.Sprite) = (GachaResourceContainer.GetLiquidSprite(rarity), GachaResourceContainer.LoadIconSprite(rarity, card.Item, isOutline: true));
}
