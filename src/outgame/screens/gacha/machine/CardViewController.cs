/*
 * Deals the prizes of a draw as face-down tickets and turns them over. CardViewController makes
 * one GachaCardView per prize in Prepare, and Reveal staggers their flips and waits until each
 * reports HasFinished. A ticket gets there by its own Flip or by ForceFinish, and both end in
 * Finish, so the final look is the same. Prepare has to run before either, since it supplies the
 * prize and the screen that plays the sounds.
 */
using Stage = Outgame.UI.Screens.GachaInfo.GradeUpTiming;

namespace Outgame.UI.Screens;

/// <summary>The tickets lie face down, and are turned one after the other.</summary>
sealed class CardViewController : Component
{
    const float FirstWait = 0.8f;

    [Authored(Required = true)] Template originalCard = null!;
    [Authored(Required = true)] SceneObject contents = null!, singleContents = null!;

    /// <summary>
    /// Prepare only adds to this list, so it is meant to be called once for each controller.
    /// </summary>
    readonly List<GachaCardView> cardViews = [];

    public void Prepare(GachaInfo info, IScreenGachaMain gachaMain)
    {
        foreach (GachaCardInfo card in info.CardInfoList)
        {
            // A lone ticket has a parent of its own, apart from the one that holds several.
            cardViews.Add(originalCard.Make<GachaCardView>(info.IsSingle ? singleContents : contents)!);
            cardViews[^1].Prepare(card, gachaMain);
        }
    }

    public IEnumerator<Wait> Reveal()
    {
        Object.Switch(true);
        yield return FirstWait;
        foreach (var (index, view) in cardViews.Index())
            view.StartAnimation(index);
        // Looks at the flags rather than the routines, so tickets ended by ForceFinish count as
        // well. With no tickets the wait is over at once.
        yield return Wait.For(Wait.Until(() => cardViews.TrueForAll(view => view.HasFinished)));
    }

    public void ForceFinish() => cardViews.ForEach(view => view.ForceFinish());
}

/// <summary>One prize as a ticket. One that was held back until now spins on, changes its paper half-way, and only then shows what it is.</summary>
sealed class GachaCardView : Component
{
    /// <summary>
    /// An ordinary turn runs from -180 to 0 degrees; one that grades up runs on to rotateNum full
    /// turns, 720 by default.
    /// </summary>
    const float RotateAngle = 360, RotateHalfAngle = 180, NormalAnimationTime = 0.5f, BaseDelayTime = 0.2f, Lead = 0.1f;

    [Authored(Required = true)] TurningCard paper = null!;
    [Authored(Required = true)] Image frontPaper = null!, backPaper = null!, itemImage = null!;
    [Authored(Required = true)] Label itemName = null!;
    [Authored(Required = true)] RarityMark rarity = null!;
    [Authored(Required = true)] SceneObject prize = null!, isNewImage = null!, aura = null!, reflectedLight = null!;
    [Authored(Required = true)] AttachGachaCard attachCard = null!;
    [Authored] int rotateNum = 2;
    [Authored] float gradeUpAnimationTime = 3;

    /// <summary>From R to SSR.</summary>
    [Authored] List<Particles> particles = [];

    GachaCardInfo card = null!;
    IScreenGachaMain gachaMain = null!;
    Routine? flip;
    /// <summary>
    /// Null until the delay in Flip has passed, just as flip is null until StartAnimation;
    /// ForceFinish may come before either.
    /// </summary>
    Tween? turning;

    public bool HasFinished { get; private set; }

    bool IsGradeUpTarget => card.Timing == Stage.Card;

    /// <summary>
    /// The true picture, name and rarity are set at once. If the ticket is held back, Show keeps
    /// them hidden by switching the prize off.
    /// </summary>
    public void Prepare(GachaCardInfo drawn, IScreenGachaMain screen)
    {
        (card, gachaMain) = (drawn, screen);
        (itemImage.Sprite, itemName.Text) = (card.Item.GetIcon(), card.Item.GetName());
        rarity.Show((Protocol.DataRarity)card.Rarity);
        attachCard.Prepare(card.AttachedCard);
        paper.Angle = -RotateHalfAngle;
        // Only a ticket timed for the Card stage still passes for one rarity less here; the
        // earlier stages are already behind it.
        Show(card.RarityAfter(Stage.Cylinder));
    }

    /// <summary>
    /// The delays come to -0.1, 0.1, 0.3 seconds and so on.
    /// </summary>
    public void StartAnimation(int index) => flip = StartRoutine(Flip(BaseDelayTime * index - Lead));

    public void ForceFinish()
    {
        if (HasFinished)
            return;
        flip?.Stop();
        // The tween must die before the angle is set, or its next step would turn the paper away
        // again.
        turning?.Kill();
        paper.Angle = 0;
        Show(card.Rarity);
        attachCard.ForceFinish();
        Finish();
    }

    IEnumerator<Wait> Flip(float delay)
    {
        yield return delay;
        gachaMain.PlaySE(IsGradeUpTarget ? "se_324_gradeup_card" : "se_351_card_turn");
        float endAngle = IsGradeUpTarget ? rotateNum * RotateAngle : 0;
        yield return turning = Tweens.Value(-RotateHalfAngle, endAngle, IsGradeUpTarget ? gradeUpAnimationTime : NormalAnimationTime, angle =>
        {
            paper.Angle = angle;
            // For a held-back ticket with two turns this happens at 360 of 720 degrees. Show
            // switches the prize on, so the change is made once; an ordinary ticket has its prize
            // on from the start and never enters.
            if (!prize.IsOn && angle >= endAngle / 2)
                Show(card.Rarity);
        }, Object).Eased(Ease.OutCubic);
        gachaMain.PlaySE("se_352_card_put");
        // R gets no fanfare.
        if (card.Rarity > GachaInfo.R)
            PlayFanfare(card.Rarity == GachaInfo.SSR ? "se_109_itemg_ssr" : "se_108_itemge_sr");
        attachCard.StartAnimation(gachaMain);
        Finish();
    }

    /// <summary>It begins anew for each ticket: several at once would be noise.</summary>
    void PlayFanfare(string clipName)
    {
        gachaMain.StopSE(clipName);
        gachaMain.PlaySE(clipName);
    }

    /// <summary>Nothing can be read on it while it passes for less than it is.</summary>
    void Show(int shown)
    {
        (frontPaper.Sprite, backPaper.Sprite) = (GachaResourceContainer.GetCardFrontSprite(shown), GachaResourceContainer.GetCardBackSprite(shown));
        // The prize is visible only on paper of its true rarity.
        prize.Switch(shown == card.Rarity);
        aura.Switch(shown == GachaInfo.SSR);
    }

    /// <summary>
    /// Shared end of both paths. Setting HasFinished lets Reveal end and turns a later ForceFinish
    /// into nothing.
    /// </summary>
    void Finish()
    {
        HasFinished = true;
        isNewImage.Switch(card.IsNew);
        reflectedLight.Switch(IsGradeUpTarget);
        // R is 2 and SSR is 4, so the index runs from 0 to 2 and the list needs three entries in
        // that order.
        particles[card.Rarity - GachaInfo.R].Play();
    }
}

/// <summary>The card that a piece of equipment carries, stamped on the corner of its ticket.</summary>
sealed class AttachGachaCard : Component
{
    [Authored(Required = true), States("Idle", "In", "Loop")] Animator effect = null!;
    [Authored(Required = true)] ItemFace carried = null!;
    [Authored] List<Image> ripple = [];

    /// <summary>
    /// False for a prize without a card; both ways of playing the stamp then do nothing.
    /// </summary>
    bool isActive;

    public void Prepare(Card.Item? card)
    {
        isActive = card != null;
        if (card == null)
            return;
        carried.Show(card);
        ripple.ForEach(ring => ring.Sprite = GachaResourceContainer.GetRippleSprite((int)card.CardType));
    }

    public void StartAnimation(IScreenGachaMain gachaMain)
    {
        if (!isActive)
            return;
        gachaMain.PlaySE("se_114_gacha_stamp");
        effect.Play("In");
    }

    public void ForceFinish()
    {
        // Goes straight to the resting loop, without the stamping motion or its sound.
        if (isActive)
            effect.Play("Loop");
    }
}
