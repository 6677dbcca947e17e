/*
 * Leads the player through the three result leaves and then hands over to the next page; a second
 * panel shows the heroine's reaction to the outcome. A leaf that has finished sets IsNext and
 * updates the window, which frees the button. ResultClick then swaps the leaf or, after the last,
 * calls ResultsFinished, which may play a story before it clears all layouts.
 */
using TekaNetwork;
using TekaTalkPart;

namespace Outgame.UI.Core;

sealed class PScreenBattleResultWindow : ResultProperties
{
    public enum Results { Points, Character, Items }

    public Results ResultsType;

    /// <summary>The leaf that is shown has been played to its end.</summary>
    public bool IsNext;
}

/// <summary>The stage of the results, and the button that leafs through them.</summary>
sealed class ScreenBattleResultWindow : PanelController<PScreenBattleResultWindow>
{
    /// <summary>
    /// The order must match the Results enum, whose value serves as the index here.
    /// </summary>
    static readonly ScreenEnumerations[] leaves =
        [ScreenEnumerations.ScreenBattleResultScore, ScreenEnumerations.ScreenBattleResultProgress, ScreenEnumerations.ScreenBattleResultProgressItems];

    [Authored(Required = true)] Button Next = null!;
    [Authored(Required = true)] PageDots dots = null!;

    public void ResultClick()
    {
        // Locked before anything else, so that a second press can't skip a leaf; the next leaf
        // frees the button when it has played.
        Next.Interactable = Properties.IsNext = false;
        int shown = (int)Properties.ResultsType;
        if (shown == leaves.Length - 1)
        {
            ResultsFinished();
            return;
        }
        UI.Close(leaves[shown]);
        UI.Show(leaves[(int)++Properties.ResultsType]);
        dots.Show(shown + 1, leaves.Length);
    }

    protected override void OnCreate() => Next.Clicked.Add(ResultClick);

    protected override void OnPropertiesSet()
    {
        // Only a new showing goes back to the first leaf. An update from a leaf must keep the
        // current page and the IsNext it has just set.
        if (!IsBeingShown)
            (Properties.ResultsType, Properties.IsNext) = (PScreenBattleResultWindow.Results.Points, false);
        Next.Interactable = Properties.IsNext;
        dots.Show((int)Properties.ResultsType, leaves.Length);
    }

    /// <summary>The boot waits for this, and opens the page that the header has named.</summary>
    static void ResultsFinished()
    {
        Teka.InGame.ClearResult();
        UI.Close(ScreenEnumerations.ScreenBattleResultProgressItems);
        StartupSequence.ShowLoading(Tips.ShowPlace.MainMenu);
        if (!StartupSequence.NeedStory())
        {
            GoOn();
            return;
        }
        // The loading screen covers the change on both sides: it is closed once the story has
        // loaded and shown again when the story ends. The chapter is emptied before going on.
        UI.ShowStory(TalkPartBoot.Instance.CurrentChapter, loaded: static () => UI.ForceClose(ScreenEnumerations.ScreenLoading), onFinished: static () =>
        {
            TalkPartBoot.Instance.CurrentChapter = "";
            StartupSequence.ShowLoading(Tips.ShowPlace.MainMenu);
            GoOn();
        });

        static void GoOn()
        {
            UI.CloseAllLayouts();
            UI.WipeLayoutStack();
            // Comes last because the boot waits for it; set earlier, the clearing above could hit
            // the page that opens next.
            StartupSequence.NeedResults = false;
        }
    }
}

sealed class PScreenBattleResultTypeText : ResultProperties;

/// <summary>The heroine before her audience, under the word for how it went.</summary>
sealed class ScreenBattleResultTypeText : PanelController<PScreenBattleResultTypeText>
{
    const float BowTime = 0.4f, BowLasts = 0.6f;

    [Authored(Required = true)] Puppet heroine = null!;
    [Authored(Required = true)] Particles confetti = null!;

    /// <summary>By outcome: won, retreated, lost.</summary>
    [Authored(Required = true)] SceneObject won = null!, retreated = null!, lost = null!;
    [Authored] List<string> poses = [], Clip = [];

    /// <summary>
    /// Serves as index for the signs, poses and clips alike, so all three must follow the order of
    /// the result's values, and both lists need an entry for each outcome.
    /// </summary>
    int Outcome => (int)Properties.Report.Result;

    protected override void OnPropertiesSet()
    {
        // An update during the show must not put her back into the idle pose.
        if (IsBeingShown)
            return;
        foreach ((int outcome, SceneObject sign) in ((SceneObject[])[won, retreated, lost]).Index())
            sign.Switch(outcome == Outcome);
        heroine.Figure = Properties.Report.Party.Hero.Figure;
        heroine.Take("idle", 0);
    }

    protected override void OnShowAnimationEnd()
    {
        AudioManager.Instance.PlaySE(Clip[Outcome]);
        StartRoutine(TakeTheCall());
    }

    /// <summary>A winner bows to her audience before she cheers.</summary>
    IEnumerator<Wait> TakeTheCall()
    {
        if (won.IsOn)
        {
            confetti.Play();
            heroine.Take("bow", BowTime);
            // Waits 0.4 + 0.6, one second in all, before the cheer; the other outcomes take their
            // pose at once.
            yield return BowTime + BowLasts;
        }
        heroine.Take(poses[Outcome], 0.5f);
    }
}
