/*
 * Asks whether the story is to be skipped, and animates that question. Show sets the player's
 * Status to Dialog, which holds the script; Skip and Hide both go through Answer, which sets it to
 * Skip or back to Default. On creation the dialog hands its animations to the manager above it
 * under DialogID, and the manager later plays those of the kind that is wanted.
 */
namespace TekaTalkPart;

/// <summary>A question over a scene of the story, which stands still meanwhile.</summary>
class TalkPartDialog : Component
{
    [Authored] int DialogID;

    /// <summary>Carries the animations with which it comes and goes.</summary>
    [Authored(Required = true)] SceneObject target = null!;

    [Authored(Required = true)] SceneObject shade = null!;
    [Authored(Required = true)] Button yes = null!, no = null!;

    TalkPartDialogManager _dialogManager = null!;
    StoryPlayer player = null!;

    public void Show()
    {
        if (player.Status != TalkStatus.Default)
            return;
        Object.Switch(true);
        Tweens.Fade(shade, 0.6f, 0.2f).From(0);
        _dialogManager.PopInPlay(DialogID);
        player.Sound("se_103_popup_op");
        player.Status = TalkStatus.Dialog;
    }

    public void Hide() => Answer(TalkStatus.Default, "se_102_b_push_n");

    public void Skip() => Answer(TalkStatus.Skip, "se_101_b_push_y");

    protected override void OnCreate()
    {
        (player, _dialogManager) = (Object.GetAbove<StoryPlayer>()!, Object.GetAbove<TalkPartDialogManager>()!);
        _dialogManager.SetSequence(DialogID, [.. target.GetAll<TalkPartAnime>()]);
        yes.Clicked.Add(Skip);
        no.Clicked.Add(Hide);
    }

    /// <summary>
    /// Goes by the status, so that a question opened before this runs is not hidden again.
    /// </summary>
    protected override void OnStart() => Object.Switch(player.Status == TalkStatus.Dialog);

    void Answer(TalkStatus status, string sound)
    {
        // The first answer counts: a click on no while the dialog leaves after yes finds Skip and
        // changes nothing.
        if (player.Status != TalkStatus.Dialog)
            return;
        Tweens.Fade(shade, 0, 0.15f);
        // The object goes along to be switched off when the way out has been played, not at once.
        _dialogManager.PopOutPlay(DialogID, Object);
        player.Sound(sound);
        player.Status = status;
    }
}

class TalkPartDialogManager : Component
{
    readonly Dictionary<int, TalkPartAnime[]> _tweenSequencesDict = [];

    /// <summary>
    /// Add throws for an id that is taken, so dialogs under one manager need different ones; Play
    /// throws for an id never set.
    /// </summary>
    public void SetSequence(int id, TalkPartAnime[] animations) => _tweenSequencesDict.Add(id, animations);

    public void PopInPlay(int id) => Play(id, TalkPartAnime.AnimeType.PopIn, null);

    public void PopOutPlay(int id, SceneObject hidden) => Play(id, TalkPartAnime.AnimeType.PopOut, hidden);

    void Play(int id, TalkPartAnime.AnimeType kind, SceneObject? hidden)
    {
        foreach (TalkPartAnime animation in _tweenSequencesDict[id])
        {
            // Those of the other kind are stopped as well, since coming and going would pull the
            // same object two ways.
            animation.Stop();
            if (animation.TweenType == kind)
                animation.Play(hidden);
        }
    }
}

/// <summary>Moves and fades the object above it, which can so have one for coming and one for going.</summary>
class TalkPartAnime : Component
{
    public enum AnimeType { PopIn = 0, PopOut = 1 }

    [Authored] Vector2 PopTo;
    [Authored] float FadeTo, PopDuration, FadeDuration;

    Tween? _sequence;

    [Authored] public AnimeType TweenType { get; set; }

    /// <param name="hidden">Switched off at the end.</param>
    public void Play(SceneObject? hidden) => _sequence = Tweens.Together(
        Tweens.Move(Object.Parent!, PopTo, PopDuration).Eased(TweenType == AnimeType.PopIn ? Ease.OutBack : Ease.InQuad),
        Tweens.Fade(Object.Parent!, FadeTo, FadeDuration)).Then(() => hidden?.Switch(false));

    public void Stop() => _sequence?.Kill();
}
