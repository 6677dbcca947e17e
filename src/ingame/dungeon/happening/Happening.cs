/*
 * Runs a random event from the roulette to its last page, with the current page in the static
 * CurrentModel and its answers in OptionsHistory. Start prepares the roulette, then AwaitSpin
 * frees the spin button, or goes straight to StartEpisode when HappeningList is empty.
 * StartEpisode shows the first of that list and NextEpisode a given page, both through TurnTo for
 * texts and picture and ShowOptions for the answers. Continue resumes a saved event at its stage,
 * and End clears page and options. Restrictions are static and outlive a single event until the
 * run is reset.
 */
namespace Teka.Encounters;

/// <summary>A random event: a roulette chooses it, its options lead on. This file has its pages, the other one the roulette.</summary>
partial class Happening : Encounter<Happening, HappeningModel, HappeningView>
{
    static Happening() => RunScope.OnReset(() =>
    {
        (Spinning, CurrentModel, Outcome) = (null, null, null);
        ClearRestrictions();
    });

    public Happening() : this(NewModel()) { }

    public Happening(IDungeonCell? cell) : this(NewModel(), null, cell) { }

    /// <summary>
    /// The save only selects this overload: the cell comes from the floor, and Continue reads the
    /// saved page.
    /// </summary>
    public Happening(HappeningSave? happeningSave) : this(Floor.CurrentCell) { }

    public Happening(HappeningModel? model) : this(model, null, null) { }

    public Happening(HappeningModel? model, HappeningView? view, IDungeonCell? cell) : base(model, view, cell) { }

    /// <summary>The page that is shown.</summary>
    public static HappeningModel? CurrentModel { get; private set; }
    /// <summary>Options that match any of them are not offered.</summary>
    public static List<HappeningOptionMatch> OptionsRestriction { get; } = [];

    /// <summary>What is offered now.</summary>
    public List<HappeningOption> OptionsHistory { get; } = [];
    public override BaseEncounterEvent? StartEvent => new HappeningEnterEvent(this);
    public override BaseEncounterEvent? EndEvent => new HappeningLeaveEvent(this);
    public override EGameState EncounterState => EGameState.InHappening;
    /// <summary>An answer takes the options away until it has had all its effects.</summary>
    public override bool IsAtRest => base.IsAtRest && (CurrentModel == null || OptionsHistory.Count > 0);

    public static void Enter(IDungeonCell? cell) => GameTick.RunCoroutine(new Happening(cell).ResolveStart());

    public static void RemoveOptions(HappeningOptionMatch optionMatch) => OptionsRestriction.Add(optionMatch);

    /// <summary>
    /// Null restrictions are skipped by the comparison with true, and an empty list allows
    /// everything. ShowOptions asks this while it builds the answers, so a later RemoveOptions
    /// leaves those already offered as they are.
    /// </summary>
    public static bool IsAllowed(HappeningOptionModel? happeningOption) => !OptionsRestriction.Exists(restriction => restriction?.IsMatch(happeningOption) == true);

    public static void ClearRestrictions() => OptionsRestriction.Clear();

    public IEnumerator<Wait> StartEpisode()
    {
        TurnTo(HappeningList.FirstOrDefault());
        ShowOptions(null);
        yield return default;
        AttachedView?.ShowEpisode();
    }

    /// <summary>All happens at once. Where there is no such page, the player can still leave.</summary>
    public IEnumerator<Wait> NextEpisode(HappeningModel? newEpisode)
    {
        if (newEpisode != null)
        {
            TurnTo(newEpisode);
            // ShowOptions only appends, so the old answers must go first. After a tap
            // HappeningOption.OnTap has already taken them, and no closing sound plays here.
            ClearOptions();
            ShowOptions(newEpisode);
        }
        else if (OptionsHistory.Count == 0)
        {
            Offer(HappeningOption.ExitOption);
        }
        yield break;
    }

    /// <param name="episode">What the roulette has stopped at when there is none.</param>
    public void ShowOptions(HappeningModel? episode)
    {
        episode ??= HappeningList.FirstOrDefault();
        List<HappeningOptionModel> offered = episode?.OptionList.FindAll(option => option != null && option.Requirement.IsMatchOrEmpty(option) && IsAllowed(option)) ?? [];
        foreach (HappeningOptionModel option in offered)
            Offer(new HappeningOption(option));
        // Counts what this call found, not OptionsHistory. Of three options with one restricted,
        // two are offered; with all three restricted, the exit stands alone.
        if (offered.Count == 0)
            Offer(HappeningOption.ExitOption);
    }

    public void ClearOptions() => PutAway(TakeOptions());

    /// <summary>Hands the options over, so that those of the next page can come before these have gone.</summary>
    public List<HappeningOption> TakeOptions()
    {
        // The copy must come before Clear, which would otherwise empty the returned list too.
        List<HappeningOption> taken = [.. OptionsHistory];
        OptionsHistory.Clear();
        return taken;
    }

    public static void PutAway(List<HappeningOption> options)
    {
        if (options.Count > 0)
            SFX.Play("se_104_popup_cl");
        options.ForEach(option => option.TrashView());
    }

    public override IEnumerator<Wait> Start()
    {
        CurrentModel = Outcome = null;
        PrepareRoulette();
        yield return Wait.For(base.Start());
        yield return Wait.For(AwaitSpin());
    }

    public override IEnumerator<Wait> Continue<U>(GameSave? gameSave, U? sectionSave) where U : class
    {
        if (sectionSave is not HappeningSave saved)
            yield break;
        yield return Wait.For(base.Continue(gameSave, gameSave?.EncounterSave));
        HappeningModel? page = saved.HappeningModel;
        // Tested before the page, because a save made during the spin may hold one: it goes to
        // StartRoulette and is not shown directly. With neither spin nor page the event waits for
        // a spin, as in Start.
        if (saved.IsSpinning)
        {
            PrepareRoulette();
            StartRoulette(page);
        }
        else if (page == null)
        {
            PrepareRoulette();
            yield return Wait.For(AwaitSpin());
        }
        else
        {
            yield return Wait.For(ShowAgain(page));
        }
    }

    public override IEnumerator<Wait> End()
    {
        // Without a page IsAtRest no longer looks at the options, which stay until base.End is
        // done.
        CurrentModel = Outcome = null;
        do
            yield return default;
        while (Window.IsAnyOpen());
        yield return Wait.For(base.End());
        ClearOptions();
    }

    static HappeningModel NewModel() => new("Happening", "Happening");

    /// <summary>
    /// Ends as soon as the button is enabled; the press itself comes through HappeningView, which
    /// calls StartRoulette.
    /// </summary>
    IEnumerator<Wait> AwaitSpin()
    {
        if (HappeningList.Count > 0)
            AttachedView?.EnableSpinButton();
        else
            yield return Wait.For(StartEpisode());
    }

    /// <summary>Turns to a page.</summary>
    void TurnTo(HappeningModel? page)
    {
        CurrentModel = page;
        AttachedView?.SetTitle(page?.Name ?? "");
        AttachedView?.SetStoryText(RichText.ApplyCustomTags(page?.StoryText));
        AttachedView?.SetSrotyArt(page?.StoryArt ?? page?.Icon);
    }

    void Offer(HappeningOption option)
    {
        option.ShowView(AttachedView?.OptionsLayout);
        OptionsHistory.Add(option);
    }
}
