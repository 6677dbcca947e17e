/*
 * Plays the bowl's part of a draw as steps that a caller starts one by one. Prepare comes first,
 * since it stores the plan, the machine and the screen that the later steps read. PlayStoneIn
 * drops the stones, PlayClose lifts those due an upgrade before the lid comes down, and PlayOpen
 * sets off the burst and ends in the white curtain. RarityEffect keeps the particles and sounds of
 * that burst, picked in advance by rarity. PlayIdle and CleanUp reset the same parts and differ
 * only in the state the bowl is left in.
 */
using Stage = Outgame.UI.Screens.GachaInfo.GradeUpTiming;

namespace Outgame.UI.Screens;

/// <summary>The glass bowl before the owl: a stone falls in for each prize, the lid comes down, the glasses fill, and a ticket rises out of it.</summary>
sealed class Mixer : Component
{
    const float CloseDelay = 0.8f, GradeUpDelay = 0.4f, GradeUpTime = 1.5f, TrailTime = 0.2f, WhiteOutDelay = 0.4f;

    [Authored(Required = true), States("Idle", "In", "Single_Stone_In", "Multiple_Stone_In", "Single_Close", "Multiple_Close", "Open", "Loop")]
    Animator parts = null!;

    [Authored(Required = true), States("Idle", "In")] Animator card = null!;
    [Authored(Required = true)] Image cardImage = null!;
    [Authored(Required = true)] Cylinders cylinders = null!;
    [Authored(Required = true)] RarityEffect rarityEffect = null!;
    [Authored(Required = true)] StoneController stoneController = null!;

    GachaInfo info = null!;
    IMachine machine = null!;
    IScreenGachaMain gachaMain = null!;

    public void Prepare(GachaInfo plan, IMachine owner, IScreenGachaMain screen)
    {
        (info, machine, gachaMain) = (plan, owner, screen);
        // One rarity, taken as of the Cylinder stage, picks both the card's back and the burst, so
        // the two agree.
        int rarity = info.GetHighestRarity(Stage.Cylinder);
        cardImage.Sprite = GachaResourceContainer.GetCardBackSprite(rarity);
        rarityEffect.Prepare(rarity, gachaMain);
        stoneController.Prepare(info);
        // PlayClose and PlayOpen make this same test before they move the cylinders; the three
        // have to stay in step.
        if (!info.IsSingle)
            cylinders.Prepare(info.CardInfoList);
    }

    public void PlayIn() => parts.Play("In");

    /// <summary>
    /// The wait covers the bowl's own animation only. The stones fall by their own tweens, which
    /// nothing here waits for.
    /// </summary>
    public Wait PlayStoneIn()
    {
        gachaMain.PlaySE(info.IsSingle ? "se_307_gem_incoming1" : "se_308_gem_incoming10");
        stoneController.Drop();
        return parts.PlayThrough(info.IsSingle ? "Single_Stone_In" : "Multiple_Stone_In");
    }

    /// <summary>From the stones at rest to the full glasses.</summary>
    public IEnumerator<Wait> PlayClose()
    {
        if (info.IsGradeUpTimingContained(Stage.Stone))
        {
            yield return GradeUpDelay;
            gachaMain.PlaySE("se_321_gradeup_stone");
            yield return Wait.For(stoneController.GradeUp(machine));
            // GradeUp has already used up 0.3 s of the 1.5 s, so 1.2 s are left before the lid
            // moves.
            yield return GradeUpTime - DropStone.AnimationTime;
        }
        else
            yield return CloseDelay;
        yield return Wait.For(PlayNormalClose());
        if (!info.IsSingle)
            yield return Wait.For(cylinders.PlayIn(machine, gachaMain));
    }

    public IEnumerator<Wait> PlayNormalClose()
    {
        // Not yielded, so it runs beside the lid: the trails stop 0.2 s after the lid starts, not
        // after it has landed.
        Tweens.Pause(TrailTime, Object).Then(stoneController.StopTrail);
        gachaMain.PlaySE("se_309_silinder_down");
        yield return parts.PlayThrough(info.IsSingle ? "Single_Close" : "Multiple_Close");
        machine.CameraAnimation("Shake");
    }

    /// <summary>Ends when all is white.</summary>
    public IEnumerator<Wait> PlayOpen()
    {
        card.Play("In");
        rarityEffect.StartAnimation();
        gachaMain.PlaySE("se_312_silinder_uplift");
        yield return parts.PlayThrough("Open");
        if (!info.IsSingle)
            cylinders.PlayOut();
        // The cylinders' way out is not waited for; the curtain starts 0.4 s after the bowl has
        // opened.
        yield return WhiteOutDelay;
        yield return machine.PlayInWhiteCurtain();
    }

    /// <summary>Off the stage.</summary>
    public void PlayIdle() => Empty("Idle");

    /// <summary>On the stage, with nothing in it.</summary>
    public void CleanUp() => Empty("Loop");

    void Empty(string state)
    {
        parts.Play(state);
        card.Play("Idle");
        cylinders.CleanUp();
        rarityEffect.CleanUp();
        stoneController.CleanUp();
    }
}

/// <summary>What bursts out of the bowl. It tells the best rarity before any ticket can be read.</summary>
sealed class RarityEffect : Component
{
    const string Steam = "se_313_steam_blast";

    [Authored(Required = true), States("Idle", "In")] Animator flashEffect = null!;
    [Authored(Required = true)] Particles always = null!, rEffect = null!, srEffect = null!, ssrEffect = null!;
    [Authored] List<Image> flashImages = [];

    Particles[] effects = [];
    string[] clipNames = [];
    IScreenGachaMain gachaMain = null!;

    public void Prepare(int highestRarity, IScreenGachaMain screen)
    {
        gachaMain = screen;
        // SSR adds its particles to those of SR, while rEffect plays only below SR. Any rarity
        // that is neither SSR nor SR takes the last arm, with no sound.
        effects = highestRarity switch { GachaInfo.SSR => [always, srEffect, ssrEffect], GachaInfo.SR => [always, srEffect], _ => [always, rEffect] };
        clipNames = highestRarity switch { GachaInfo.SSR => [Steam, "se_315_silinder_spark"], GachaInfo.SR => [Steam], _ => [] };
        // The flash sprites are numbered from 1 and the list from 0, so the first image asks for
        // number 1.
        foreach (var (index, image) in flashImages.Index())
            image.Sprite = GachaResourceContainer.GetDeviceFlash(highestRarity, index + 1);
    }

    public void StartAnimation()
    {
        flashEffect.Play("In");
        Array.ForEach(effects, effect => effect.Play());
        Array.ForEach(clipNames, name => gachaMain.PlaySE(name));
    }

    public void CleanUp()
    {
        flashEffect.Play("Idle");
        Array.ForEach(effects, effect => effect.CleanUp());
        // Only the steam is cut off by name, and whatever the rarity, even where it was not
        // played.
        gachaMain.StopSE(Steam);
    }
}
