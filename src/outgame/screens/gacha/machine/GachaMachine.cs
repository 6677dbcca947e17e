using Stage = Outgame.UI.Screens.GachaInfo.GradeUpTiming;
using Stop = Outgame.UI.Screens.GachaInfo.FreezeTiming;

namespace Outgame.UI.Screens;

/// <summary>One draw's show: stones go into the owl, it winds up, the glasses fill, and the tickets come out and are turned.</summary>
sealed class GachaMachine : Component
{
    const string Music = "bgm_home_002b";
    const int PerRow = 5;

    static readonly Vector2 belly = new(0, -125), beak = new(0, 90), spacing = new(300, -390);

    [Authored(Required = true)] Puppet owl = null!;
    [Authored(Required = true)] Veil dark = null!, flash = null!;
    [Authored(Required = true)] SceneObject table = null!;
    [Authored(Required = true)] Template ticket = null!;
    [Authored(Required = true)] Particles confetti = null!;

    /// <summary>From R to SSR.</summary>
    [Authored] List<Image> liquids = [];

    readonly List<GachaTicketView> tickets = [];
    GachaInfo plan = null!;
    bool isHurried;

    /// <summary>The rest of the show passes at once, and ends as it would have.</summary>
    public void Skip() => isHurried = true;

    public IEnumerator<Wait> Perform(GachaInfo info)
    {
        plan = info;
        liquids.ForEach(liquid => liquid.Object.Scale = new(1, 0.08f));
        tickets.AddRange(plan.CardInfoList.Select(card => ticket.Make<GachaTicketView>(table)!.Holding(card)));
        yield return Beat(0.3f);
        yield return Wait.For(Feed());
        yield return Wait.For(WindUp());
        yield return Wait.For(Deal());
    }

    IEnumerator<Wait> Feed()
    {
        foreach (var (index, view) in tickets.Index())
        {
            float place = index - (tickets.Count - 1) / 2f;
            view.Object.AnchoredPosition = new(place * 110, 620);
            Tweens.Move(view.Object, new(place * 110, 430 - place * place * 7), 0.35f).Eased(Ease.OutBack);
            Sound("se_227_coin");
            yield return Beat(0.06f);
        }
        yield return Beat(0.5f);
        yield return Wait.For(Freeze(Stop.Display));
        yield return GradeUp(Stage.Stone);
        foreach (GachaTicketView view in tickets)
        {
            Tweens.Move(view.Object, belly, 0.3f).Eased(Ease.InQuad);
            Tweens.Scale(view.Object, 0, 0.3f).Eased(Ease.InQuint);
            yield return Beat(0.04f);
        }
        Sound("stones");
        yield return Beat(0.3f);
    }

    IEnumerator<Wait> WindUp()
    {
        yield return Wait.For(Freeze(Stop.Body));
        Sound("wind-up");
        Fill(Stage.Stone);
        for (int flap = 0; flap < 6; flap++)
        {
            owl.Take(flap % 2 == 0 ? "up" : "low", 0.15f);
            yield return Beat(0.24f - flap * 0.02f);
        }
        yield return Wait.For(Freeze(Stop.Mixer));
        Fill(Stage.Cylinder);
        yield return GradeUp(Stage.Cylinder);
        bool isGrand = plan.GetHighestRarity(Stage.Cylinder) == GachaInfo.SSR;
        owl.Take(isGrand ? "cheer" : "up");
        if (isGrand)
            Cheer();
        yield return Beat(isGrand ? 1 : 0.25f);
    }

    IEnumerator<Wait> Deal()
    {
        AudioManager.Instance.PlayBGM(Music);
        Tweens.Kill(dark.Object);
        Tweens.Fade(dark, 0.72f, 0.5f);
        foreach (var (index, view) in tickets.Index())
        {
            Vector2 place = new Vector2(index % PerRow - (Math.Min(tickets.Count, PerRow) - 1) / 2f, index / PerRow - (tickets.Count - 1) / PerRow / 2f) * spacing;
            view.Fly(beak, place + new Vector2(0, 30), plan.IsSingle ? 1.7f : 1);
            Sound("card-draw");
            yield return Beat(0.08f);
        }
        yield return Beat(0.5f);
        foreach (GachaTicketView view in tickets)
        {
            if (view.Card.Timing == Stage.Card)
            {
                view.Show(Stage.Card, sparkles: true);
                Sound("card-upgrade");
                yield return Beat(0.6f);
            }
            bool isBest = view.Card.Rarity == GachaInfo.SSR;
            view.Turn(isBest && !isHurried ? 0.9f : 0.3f);
            Sound(isBest ? "spin" : "flip");
            yield return Beat(isBest ? 0.8f : 0.2f);
            if (isBest)
                Cheer();
            else if (view.Card.Rarity > GachaInfo.R)
                Sound("se_108_itemge_sr");
            yield return Beat(isBest ? 0.6f : 0);
        }
        yield return 0.35f;
    }

    /// <summary>The spring runs down and the lights go out; then it wakes with a start.</summary>
    IEnumerator<Wait> Freeze(Stop moment)
    {
        if (plan.Timing != moment || isHurried)
            yield break;
        AudioManager.Instance.StopBGM();
        Sound("hush");
        owl.Take("asleep", 0.6f);
        Tweens.Fade(dark, 0.85f, 0.8f);
        for (int beat = 0; beat < 2; beat++)
        {
            yield return Beat(0.9f);
            Sound("heartbeat");
        }
        yield return Beat(0.7f);
        Tweens.Fade(dark, 0, 0.1f);
        owl.Take("cheer", 0.1f);
        Cheer();
        yield return Beat(0.9f);
    }

    Wait GradeUp(Stage stage)
    {
        tickets.ForEach(view => view.Show(stage, sparkles: view.Card.Timing == stage));
        if (!plan.IsGradeUpTimingContained(stage))
            return Beat(0);
        Sound("card-upgrade");
        Flash(0.4f);
        return Beat(0.7f);
    }

    /// <summary>Each glass stands as high as there are prizes of its rarity.</summary>
    void Fill(Stage stage)
    {
        foreach (var (index, liquid) in liquids.Index())
        {
            int count = plan.CardInfoList.Count(card => card.RarityAfter(stage) == GachaInfo.R + index);
            Tweens.Kill(liquid.Object);
            Tweens.Scale(liquid.Object, new Vector2(1, count == 0 ? 0.08f : 0.4f + 0.6f * count / tickets.Count), 0.7f).Eased(Ease.OutCubic);
        }
    }

    void Cheer()
    {
        Flash(0.8f);
        confetti.Play();
        Sound("se_109_itemg_ssr");
    }

    void Flash(float strength)
    {
        Tweens.Kill(flash.Object);
        Tweens.Fade(flash, 0, 0.5f).From(strength);
    }

    void Sound(string name)
    {
        if (!isHurried)
            AudioManager.Instance.PlaySE(name);
    }

    Wait Beat(float seconds)
    {
        Tween pause = Tweens.Pause(seconds, Object);
        return Wait.For(Wait.Until(() => isHurried || !pause.IsPlaying));
    }
}

/// <summary>One prize in the show: first a stone, then a ticket.</summary>
sealed class GachaTicketView : Component
{
    [Authored(Required = true)] Image stone = null!, backPaper = null!, frontPaper = null!, icon = null!;
    [Authored(Required = true)] TurningCard paper = null!;
    [Authored(Required = true)] Label itemName = null!;
    [Authored(Required = true)] RarityMark rarity = null!;
    [Authored(Required = true)] SceneObject fresh = null!, rays = null!;
    [Authored(Required = true)] Particles stars = null!;

    /// <summary>From R to SSR.</summary>
    [Authored] List<Sprite> stones = [], backs = [], fronts = [];

    public GachaCardInfo Card { get; private set; } = null!;

    public GachaTicketView Holding(GachaCardInfo card)
    {
        Card = card;
        (frontPaper.Sprite, icon.Sprite, itemName.Text) = (fronts.ElementAtOrDefault(card.Rarity - GachaInfo.R), card.Item.GetIcon(), card.Item.GetName());
        rarity.Show((Protocol.DataRarity)card.Rarity);
        fresh.Switch(card.IsNew);
        Show(Stage.None, sparkles: false);
        return this;
    }

    public void Show(Stage stage, bool sparkles)
    {
        int look = Card.RarityAfter(stage) - GachaInfo.R;
        (stone.Sprite, backPaper.Sprite) = (stones.ElementAtOrDefault(look), backs.ElementAtOrDefault(look));
        if (sparkles)
            stars.Play();
    }

    public void Fly(Vector2 from, Vector2 to, float size)
    {
        Tweens.Kill(Object);
        stone.Object.Switch(false);
        paper.Object.Switch(true);
        (Object.AnchoredPosition, Object.Scale, Object.Turn) = (from, new(0.2f), to.X < 0 ? 50 : -50);
        Tweens.Move(Object, to, 0.4f).Eased(Ease.OutCubic);
        Tweens.Scale(Object, size, 0.4f).Eased(Ease.OutBack);
        Tweens.Turn(Object, 0, 0.4f).Eased(Ease.OutBack);
    }

    public void Turn(float seconds)
    {
        rays.Switch(Card.Rarity == GachaInfo.SSR);
        paper.TurnTo(Card.Rarity == GachaInfo.SSR ? 1080 : 360, seconds).Then(() => Show(Stage.Card, sparkles: Card.Rarity > GachaInfo.R));
    }
}
