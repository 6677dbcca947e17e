/*
 * Plays the outcome of skipped runs as a short scene over a list of loot rows. Setting the
 * properties fills the rows, with the sum last, and locks buttons and input. When the show
 * animation has ended, Play walks the rows while WatchPointer runs beside it and raises isHurried
 * on a press, which Play reads before each row. AllFinished then unlocks the dialog and opens the
 * rank and level screens. CheckProperties stops the show, unlocks again and refreshes the purses
 * and the screens behind.
 */
namespace Outgame.UI.Core;

/// <summary>The heroine strikes the sandbag once for each skip, and a row of loot falls out each time. A press hurries the rest.</summary>
sealed class ScreenDungeonSkip : DialogController<PScreenDungeonSkip>
{
    const string BlockKey = "skip_dungeon";
    const float WindUp = 0.14f, Rest = 0.2f, ScrollTime = 0.04f;

    [Authored(Required = true)] WidgetItemBoxSkipTicketDungeon resultPool = null!;
    [Authored(Required = true)] Button closeButton = null!, okButton = null!;
    [Authored(Required = true)] Puppet heroine = null!, target = null!;
    [Authored(Required = true)] Particles cheers = null!;
    [Authored(Required = true), Format(2)] Label counter = null!;
    [Authored(Required = true)] Sound skipLoopStart = null!, skipEnd = null!;

    /// <summary>One for each heroine.</summary>
    [Authored(Required = true)] List<SkipAttack> attacks = [];

    Routine? show;
    bool isHurried;

    /// <summary>
    /// A heroine without an entry of her own strikes like the first one, so the list must hold at
    /// least one.
    /// </summary>
    SkipAttack Attack => attacks.Find(attack => attack.Character == Properties.Character) ?? attacks[0];

    public override void OnDismiss()
    {
        // Lock sets this button, so its state also tells whether the show is over; until then a
        // dismissal does nothing.
        if (okButton.Interactable)
            Close();
    }

    protected override void OnPropertiesSet()
    {
        heroine.Figure = NetworkDataStorage.Table<Character>().GetItem(Properties.Character)?.Figure;
        heroine.Pose = target.Pose = "idle";
        counter.Fill(0, Properties.TimesCleared);
        // The sum goes in as the last row, because Play takes the cells in order and must reach it
        // after all the runs.
        resultPool.Fill([.. Properties.LootInfo, Properties.GetResultInfo()]);
        Lock(true);
    }

    protected override void OnShowAnimationEnd()
    {
        isHurried = false;
        // The routine must be stored before WatchPointer starts, since that loop ends at once
        // while show is null.
        show = StartRoutine(Play());
        StartRoutine(WatchPointer());
    }

    protected override void CheckProperties()
    {
        // The show may be stopped halfway, before AllFinished; without the unlock here the input
        // block under BlockKey would then remain.
        show?.Stop();
        Lock(false);
        Purses.Refresh();
        UI.UpdateScreen(ScreenEnumerations.ScreenDungeonFooterStart, ScreenEnumerations.ScreenDungeonPrepare);
    }

    protected override void OnHideAnimationEnd() => resultPool.RemoveAll();

    void Lock(bool isLocked)
    {
        closeButton.UnlockButton(!isLocked);
        okButton.UnlockButton(!isLocked);
        if (isLocked)
            InputManager.Instance.AddBlockingEvent(InputManager.BlockerType.Etc, BlockKey);
        else
            InputManager.Instance.RemoveBlockingEvents(BlockKey);
    }

    /// <summary>Input is blocked, so no button could hear the press.</summary>
    IEnumerator<Wait> WatchPointer()
    {
        while (show is { HasEnded: false })
        {
            yield return default;
            // Once a press is seen the flag stays up until the next show, so one press hurries all
            // the runs that are left.
            isHurried |= Pointer.HasGoneDown;
        }
    }

    IEnumerator<Wait> Play()
    {
        foreach (PWidgetItemBoxDungeonSkipDungeon row in resultPool.Cells)
        {
            // Day counts from zero, and the sum's Day is the number of runs. With 3 runs the rows
            // give 1, 2, 3, and the sum's 3 + 1 is held at 3.
            counter.Fill(Math.Min(row.Item!.Day + 1, Properties.TimesCleared), Properties.TimesCleared);
            // A press takes effect from the next row on. The sum is excepted, so it is still
            // scrolled to and revealed in full.
            if (isHurried && !row.Item.IsResult)
            {
                row.ShowAtOnce();
                continue;
            }
            ScrollTo(row);
            if (!row.Item.IsResult)
                yield return Wait.For(Strike());
            yield return Wait.For(row.Reveal());
            heroine.Take("idle", Rest);
            target.Take("idle", Rest);
            yield return Rest;
        }
        AllFinished();
    }

    IEnumerator<Wait> Strike()
    {
        AudioManager.Instance.PlaySE(skipLoopStart);
        heroine.Take("attack", WindUp);
        heroine.Lunge();
        yield return WindUp;
        Attack.Object.GetBelow<Particles>()?.Play();
        AudioManager.Instance.PlaySE(Attack.Sound);
        target.Take("hurt", 0.08f);
        target.Recoil();
    }

    void ScrollTo(PWidgetItemBoxDungeonSkipDungeon row)
    {
        ScrollView scroll = resultPool.ScrollView!;
        float from = scroll.NormalizedPosition.Y;
        // The pool jumps to the row only so that its end position can be read; the tween then runs
        // there from the old position.
        resultPool.Reveal(row);
        Tweens.Value(from, scroll.NormalizedPosition.Y, ScrollTime, place => scroll.NormalizedPosition = new(0, place), Object);
    }

    void AllFinished()
    {
        heroine.Take("win");
        cheers.Play();
        AudioManager.Instance.PlaySE(skipEnd);
        Lock(false);
        ShowLevelUp();
    }

    void ShowLevelUp()
    {
        PScreenDungeonSkip gain = Properties;
        // With both gains the level screen waits for the rank screen to close, so that they don't
        // open together. With only a new level it opens directly, and with neither nothing opens.
        Action? level = gain.NeedLevelUp ? () => UI.Show(new PScreenLevelUp { levelBefore = gain.OldLevel, levelAfter = gain.NewLevel, CharacterType = gain.Character }) : null;
        if (gain.NeedRankUp)
            UI.Show(new PScreenRankUp { rankBefore = gain.OldRank, rankAfter = gain.NewRank, bpBefore = gain.OldBP, bpAfter = gain.NewBP, OnClose = level });
        else
            level?.Invoke();
    }
}

/// <summary>How one heroine strikes. Its particles lie in it.</summary>
sealed class SkipAttack : Component
{
    [Authored(Required = true)] public Character.Type Character { get; set; }
    [Authored(Required = true)] public Sound? Sound { get; set; }
}
