/*
 * Acts out a small card fight between the heroine and her foes. OnStart makes the cards and starts
 * the opening; after that, pointer events from PaperCard and Actor and clicks on the buttons ask
 * for scenes through Begin. One such scene runs at a time, guarded by isBusy, and a request made
 * meanwhile is dropped. Cards wander between drawn, hand and discarded; the code only sets their
 * Home, and they fly there by themselves. Scenes call one another directly with Wait.For, because
 * Begin would refuse them while the outer scene runs.
 */
using System.Numerics;

namespace Teka.Theatre;

/// <summary>
/// A fight that is only acted: everything moves and sounds as in the real one, and nothing is at stake.
/// </summary>
public class Rehearsal : Component
{
    /// <summary>A card that is dropped higher than this is played.</summary>
    const float PlayedAbove = -180;

    const int HandSize = 5, MostEnergy = 3;
    /// <summary>
    /// The f matters: 230 / 720 in whole numbers would be 0. The scales come to about 0.32 and
    /// 0.42.
    /// </summary>
    const float CardScale = 230f / 720, LiftedScale = CardScale * 1.3f;

    [Authored(Required = true)] Actor heroine = null!;
    [Authored(Required = true)] List<Actor> foes = [];
    [Authored(Required = true)] SceneObject table = null!, stage = null!;
    [Authored(Required = true)] Curtain curtain = null!;
    [Authored(Required = true)] Button endTurn = null!, drawPile = null!, discardPile = null!;
    [Authored(Required = true)] SoundSource voice = null!, music = null!;
    [Authored] Label? energyText, drawCount, discardCount, life, cards;
    [Authored(Required = true)] Template card = null!, hit = null!;
    [Authored] List<CardSketch> deck = [];

    /// <summary>
    /// Cards are reused and change lists. A played card is briefly in none of them, between Act and
    /// Discard, and during Shuffle a card is in both drawn and discarded.
    /// </summary>
    readonly List<PaperCard> hand = [], drawn = [], discarded = [];
    PaperCard? lifted;
    int energy = MostEnergy;
    bool isBusy;

    /// <summary>Whether the curtain is open and the hand lies there.</summary>
    public bool Stands => curtain.IsOpen && hand.Count == HandSize && hand.TrueForAll(static card => card.IsHome);

    /// <summary>
    /// The deck needs at least HandSize sketches, because the opening draws that many without
    /// looking whether the pile is empty. The cards must exist before Raise starts, and the first
    /// hand follows the order of the deck.
    /// </summary>
    protected override void OnStart()
    {
        foreach (CardSketch sketch in deck)
        {
            PaperCard made = card.Make<PaperCard>(table)!;
            made.Show(sketch);
            made.Table = this;
            made.Object.Switch(false);
            drawn.Add(made);
        }
        heroine.Stage = this;
        foes.ForEach(foe => foe.Stage = this);
        endTurn.Clicked.Add(() => Begin(NextTurn()));
        drawPile.Clicked.Add(() => Begin(Deal(1)));
        discardPile.Clicked.Add(() => Begin(Shuffle()));
        music.Play();
        ShowNumbers();
        StartRoutine(Raise());
        // Started outside Begin because it never ends: as a scene it would keep isBusy set for
        // good.
        StartRoutine(Wander());
    }

    // What a pointer does with the cards

    public void Lift(PaperCard card)
    {
        // A card on its way to a pile can still meet the pointer, so being in the hand is checked
        // first.
        if (isBusy || !hand.Contains(card) || hand.Exists(static other => other.IsHeld))
            return;
        lifted = card;
        Play("card-lift", 0.5f);
        Fan();
    }

    public void Lower(PaperCard card)
    {
        // A held card may slip from under the pointer; it stays lifted until LetGo.
        if (lifted != card || card.IsHeld)
            return;
        lifted = null;
        Fan();
    }

    /// <summary>Answers whether the card can be taken out of the hand.</summary>
    public bool Take(PaperCard card)
    {
        // PaperCard stores the answer as IsHeld, so a refused card does not follow the pointer.
        if (isBusy || !hand.Contains(card))
            return false;
        lifted = card;
        Fan();
        return true;
    }

    /// <summary>Dropped over the stage it is played; anywhere else it goes back.</summary>
    public void LetGo(PaperCard card)
    {
        lifted = null;
        // The hand lies near -401, so a drop at -300 goes back and one at 0 is played. The busy
        // check is needed since Begin would ignore the play and leave the card without a new
        // place.
        if (Pointer.Position.Y < PlayedAbove || isBusy)
        {
            Fan();
        }
        else if (card.Sketch.Cost > energy)
        {
            Play("se_102_b_push_n");
            Shake(6);
            Fan();
        }
        else
        {
            Begin(Act(card, Nearest(Pointer.Position)));
        }
    }

    /// <summary>Somebody was pointed at: the heroine strikes it, or shows what she can.</summary>
    public void Challenge(Actor actor) => Begin(actor == heroine ? Pose() : Strike(heroine, actor, 5));

    // What happens one after another

    void Begin(IEnumerator<Wait> scene)
    {
        // A scene that is refused has done nothing yet, since an iterator runs only when advanced;
        // so no energy is spent and no card moves.
        if (!isBusy)
            StartRoutine(Alone(scene));
    }

    IEnumerator<Wait> Alone(IEnumerator<Wait> scene)
    {
        isBusy = true;
        endTurn.Interactable = false;
        yield return Wait.For(scene);
        isBusy = false;
        endTurn.Interactable = true;
        // A card entered during the scene was refused by Lift, and the pointer will not enter it
        // again while resting there, so it is lifted now.
        if (hand.Find(static card => card.IsMeant) is { } meant)
            Lift(meant);
    }

    /// <summary>The first hand lies there already when the curtain opens.</summary>
    IEnumerator<Wait> Raise()
    {
        Play("curtain");
        for (int i = 0; i < HandSize; i++)
            Draw();
        // Waits until all cards are drawn, because each draw spreads the fan anew and moves the
        // earlier homes.
        foreach (PaperCard card in hand)
            card.Put(card.Home, faceUp: true);
        yield return Wait.For(curtain.Open());
    }

    /// <summary>The uppermost card of the pile comes into the hand.</summary>
    void Draw()
    {
        PaperCard next = drawn[0];
        drawn.RemoveAt(0);
        hand.Add(next);
        next.Object.Switch(true);
        // Put comes first: it sets Home to the pile and turns the card face down. The next lines
        // then turn it over and Fan gives it its place in the hand.
        next.Put(Pile(drawPile));
        next.ShowsFront = true;
        Fan();
        ShowNumbers();
    }

    IEnumerator<Wait> Deal(int count)
    {
        for (; count > 0 && hand.Count < 10; count--)
        {
            // Looked at twice because Shuffle brings nothing when no card was discarded. With 2
            // cards in the pile and 8 discarded, Deal(5) draws 2, shuffles and draws 3 more.
            if (drawn.Count == 0)
                yield return Wait.For(Shuffle());
            if (drawn.Count == 0)
                yield break;
            Draw();
            Play("card-draw", 0.6f);
            yield return 0.04f;
        }
    }

    IEnumerator<Wait> Discard(PaperCard card)
    {
        hand.Remove(card);
        discarded.Add(card);
        card.Glow(false);
        card.ShowsFront = false;
        card.Home = Pile(discardPile);
        Play("card-discard", 0.5f);
        Fan();
        yield return 0.05f;
        // Not waited for, so the next card can leave after 0.05 seconds while this one is still
        // flying.
        StartRoutine(PutAway(card));
    }

    IEnumerator<Wait> PutAway(PaperCard card)
    {
        yield return 0.4f;
        // The card may have been drawn again during the wait, and then it must stay visible.
        if (!hand.Contains(card))
            card.Object.Switch(false);
        ShowNumbers();
    }

    /// <summary>The discarded cards fly back face down.</summary>
    IEnumerator<Wait> Shuffle()
    {
        if (discarded.Count == 0)
            yield break;
        Play("page");
        foreach (PaperCard card in discarded)
        {
            card.Object.Switch(true);
            card.Put(Pile(discardPile));
            // Put left the turn at 0, so the card spins round once on its way.
            card.Home = Pile(drawPile) with { Turn = 360 };
            drawn.Add(card);
            StartRoutine(PutAway(card));
            yield return 0.03f;
        }
        // Only after the loop, since changing the list while it is walked through would throw.
        // Cards still in the pile are mixed in as well.
        discarded.Clear();
        Chance.Looks.Shuffle(drawn);
        yield return 0.45f;
    }

    IEnumerator<Wait> Act(PaperCard card, Actor foe)
    {
        CardSketch sketch = card.Sketch;
        energy -= sketch.Cost;
        ShowNumbers();
        Play($"card-{sketch.Kind}".ToLowerInvariant());
        // Taken out before Fan so that the others close the gap; the second Remove in Discard then
        // finds nothing. The cost was already checked in LetGo.
        hand.Remove(card);
        Fan();
        card.Object.MoveToFront();
        Vector2 goal = sketch.Damage > 0 ? Middle(foe) : Middle(heroine);
        card.Home = new(goal, sketch.Damage > 0 ? -200 : 0, sketch.Damage > 0 ? 0.12f : 0.3f);
        yield return 0.2f;
        yield return Wait.For(Discard(card));
        if (sketch.Damage > 0)
            yield return Wait.For(Strike(heroine, foe, sketch.Damage));
        if (sketch.Block > 0)
            yield return Wait.For(Guard(heroine, sketch.Block));
        if (sketch.Damage + sketch.Block == 0)
            yield return Wait.For(Pose());
        yield return Wait.For(Deal(sketch.Draws));
    }

    IEnumerator<Wait> NextTurn()
    {
        Play("se_200_turn_chng");
        lifted = null;
        // Ends because Discard removes the card before its first wait.
        while (hand.Count > 0)
            yield return Wait.For(Discard(hand[^1]));
        foreach (Actor foe in foes)
        {
            if (foe.Life == 0)
                continue;
            // Halves are cut to whole numbers: a foe of strength 7 strikes for 7 and guards for 3.
            // Plan comes after, so the foe does what its tag showed.
            yield return Wait.For(foe.Guards ? Guard(foe, foe.Strength / 2) : Strike(foe, heroine, foe.Strength));
            foe.Plan();
            yield return 0.15f;
        }
        energy = MostEnergy;
        ShowNumbers();
        yield return Wait.For(Deal(HandSize));
    }

    IEnumerator<Wait> Strike(Actor who, Actor whom, int damage)
    {
        who.Object.MoveToFront();
        // Runs beside this scene, so the blow lands 0.16 seconds into the pose.
        who.StartRoutine(who.Pose("attack", 0.4f));
        who.Puppet.Lunge(who == heroine ? 150 : 110);
        yield return 0.16f;
        // Damage 6 against block 4 lets 2 through: the light cut sounds and the stage shakes by
        // 9.6, but the paper shows the full 6.
        int through = whom.TakeHit(damage);
        ShowNumbers();
        Play(through == 0 ? "block-hit" : damage > 9 ? "cut-heavy" : "cut-light");
        Shake(through == 0 ? 4 : 6 + damage * 0.6f);
        Throw(whom, damage, through > 0 ? "hit" : "block");
        yield return 0.4f;
    }

    IEnumerator<Wait> Guard(Actor who, int amount)
    {
        Play("block-gain");
        who.AddBlock(amount);
        Throw(who, amount, "block");
        yield return Wait.For(who.Pose("guard", 0.45f));
    }

    IEnumerator<Wait> Pose()
    {
        Play("buff");
        yield return Wait.For(heroine.Pose(Chance.Looks.Pick(["cast", "win", "guard"])!, 0.7f));
    }

    /// <summary>Who is left alone for long does something by itself.</summary>
    IEnumerator<Wait> Wander()
    {
        while (true)
        {
            yield return Chance.Looks.Range(7f, 12f);
            if (!isBusy && lifted == null)
                Begin(Chance.Looks.Value < 0.5f ? Strike(heroine, Chance.Looks.Pick(foes)!, 4) : Pose());
        }
    }

    // How it looks

    /// <summary>Spreads the hand like a fan; the lifted card stands before the others.</summary>
    void Fan()
    {
        // Keeps the fan from growing beyond five cards' width. With 10 cards narrow is 4/9, so
        // side still runs from -2 to 2, and the first card lies at (-448, -411), turned by 6.4.
        // The inner Max avoids dividing by zero for a single card.
        float narrow = Math.Min(1, (HandSize - 1f) / Math.Max(1, hand.Count - 1));
        for (int i = 0; i < hand.Count; i++)
        {
            float side = (i - (hand.Count - 1) / 2f) * narrow;
            PaperCard card = hand[i];
            bool isLifted = card == lifted;
            Vector2 place = new(side * (242 - Math.Abs(side) * 9), -401 - side * side * 2.5f);
            card.Home = isLifted ? new(place with { Y = -338 }, 0, LiftedScale) : new(place, -side * 3.2f, CardScale);
            card.Glow(isLifted);
            // Each card goes before the one to its left; the lifted one must come last, after the
            // loop.
            card.Object.MoveToFront();
        }
        lifted?.Object.MoveToFront();
    }

    void ShowNumbers()
    {
        energyText?.Text = $"{energy}/{MostEnergy}";
        drawCount?.Text = $"{drawn.Count}";
        discardCount?.Text = $"{discarded.Count}";
        cards?.Text = $"{deck.Count}";
        life?.Text = $"{heroine.Life}<size=20><color=#c9bfd8>/{heroine.MostLife}</color></size>";
    }

    void Throw(Actor at, int number, string paper)
    {
        SceneObject made = hit.Make(stage);
        made.Position = Middle(at) + new Vector2(Chance.Looks.Range(-30f, 30f), 30);
        made.Find("value")?.Get<Label>()?.Text = $"{number}";
        made.Find("paper")?.Get<Image>()?.Sprite = Assets.Load<Sprite>("pieces", $"torn#{paper}");
        made.StartRoutine(Vanish(made));

        static IEnumerator<Wait> Vanish(SceneObject made)
        {
            yield return 1.2f;
            made.Destroy();
        }
    }

    void Shake(float strength)
    {
        Vector2 way = new(strength, strength * 0.4f);
        // The swing fades with left and is 0 at the end, so the stage comes to rest at the zero
        // position, whatever it had before.
        Tweens.Value(1, 0, 0.32f, left => stage.AnchoredPosition = way * left * MathF.Sin(left * 24), stage);
    }

    void Play(string sound, float volume = 1) => voice.PlayOnce(Assets.Load<Sound>("sfx", sound), volume);

    /// <summary>
    /// Needs at least one foe; for an empty list MinBy gives null.
    /// </summary>
    Actor Nearest(Vector2 to) => foes.MinBy(foe => Vector2.DistanceSquared(Middle(foe), to))!;

    static Vector2 Middle(Actor actor) => actor.Object.Position + new Vector2(0, actor.Object.Size.Y * 0.45f);

    static CardPlace Pile(Button pile) => new(pile.Object.Position, 0, 0.095f);
}
