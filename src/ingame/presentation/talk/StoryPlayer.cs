/*
 * Performs a story's cues one after another between two fades of the house. JumpTo starts Play,
 * which reads files ahead on another thread, runs Perform beside itself and then clears up,
 * whether the script ran out, broke or was skipped. Perform waits for lines, pauses, titles and
 * changes of place, and hands the other cues to Direct, which returns at once. Status is shared
 * with the skip dialog: Dialog holds the script, Skip ends it. One player serves one story, since
 * neither Status nor HasEnded is set back.
 */
using Teka.Theatre;

namespace TekaTalkPart;

/// <summary>
/// Presses count and pauses run only under Default. Skip is final: Play sets it at a natural end
/// too, so that the skip dialog can no longer open.
/// </summary>
enum TalkStatus { Default = 0, Dialog = 2, Skip = 3 }

/// <summary>Plays a <see cref="Story"/> on a stage of its own, before whatever else is shown. It comes and goes behind its curtain.</summary>
class StoryPlayer : Component, IUpdate
{
    const float TitleTime = 2.4f, MusicFade = 0.7f;

    /// <summary>Music is recorded some 13 decibels louder than a voice, and has to keep beneath it.</summary>
    const float MusicShare = 0.25f, Spoken = 1.4f, Whispered = 0.7f;

    [Authored(Required = true)] StoryStage stage = null!;
    [Authored(Required = true)] MessageSheet sheet = null!;
    [Authored(Required = true)] Curtain curtain = null!;
    [Authored(Required = true)] CanvasGroup house = null!;
    [Authored(Required = true)] SceneObject placard = null!;
    [Authored(Required = true)] Label act = null!, title = null!;
    [Authored(Required = true)] Button onward = null!, skip = null!;
    [Authored(Required = true)] TalkPartDialog skipDialog = null!;
    [Authored(Required = true)] SoundSource music = null!, sounds = null!, voice = null!;

    /// <summary>
    /// Holds the player's own volume apart from music.Volume, which each change of piece fades and
    /// sets anew.
    /// </summary>
    readonly SoundGroup musicSetting = new();
    Story story = null!;
    Cast cast = null!;
    Tween? musicFade;
    /// <summary>
    /// Set by Press and cleared by each wait before it begins, so that an earlier press does not
    /// count for it.
    /// </summary>
    bool isPressed;

    /// <summary>The next line is whispered.</summary>
    bool isHushed;

    /// <summary>The curtain is wholly closed, and not on its way.</summary>
    bool isDrawn = true;

    public TalkStatus Status { get; set; }

    public bool HasEnded { get; private set; }

    /// <summary>Nothing of what lies behind the story can be seen.</summary>
    public bool HidesAll => house.Alpha >= 1;

    /// <summary>A line is written out, and stays until the player has read it.</summary>
    public bool AwaitsPress { get; private set; }

    /// <summary>What somebody presses next who does not care for the story.</summary>
    public SceneObject? WayOut => Status switch { TalkStatus.Default => skip.Object, TalkStatus.Dialog => skipDialog.Object.Find("yes"), _ => null };

    /// <summary>
    /// Without a cast it goes on with an empty one: entrances then do nothing, and spoken lines are
    /// written as stage directions.
    /// </summary>
    public void JumpTo(Story scenario)
    {
        (story, cast) = (scenario, ABResourceLoadFactory.Load<Cast>(Cast.Path) ?? new());
        StartRoutine(Play());
    }

    public void SetVolumes(float music, float sounds, float voices) => (musicSetting.Volume, this.sounds.Volume, voice.Volume) = (music, sounds, voices);

    public void Sound(string name) => sounds.PlayOnce(Assets.Load<Sound>("sfx", name));

    public void Update()
    {
        if (Keyboard.HasGoneDown(Key.Space) || Keyboard.HasGoneDown(Key.Enter))
            Press();
    }

    protected override void OnCreate()
    {
        music.Group = musicSetting;
        onward.Pressed.Add(Press);
        skip.Clicked.Add(skipDialog.Show);
        curtain.Hang();
    }

    void Press() => isPressed |= Status == TalkStatus.Default;

    IEnumerator<Wait> Play()
    {
        Errand<int> reading = Errand.Start(ReadAhead);
        yield return Tweens.Fade(house, 1, 0.25f);
        yield return reading.Done;
        stage.Object.Switch(true);
        Routine performing = StartRoutine(Perform());
        // A script that stumbles has ended too: nobody is left before a stage on which nothing goes on.
        while (!performing.HasEnded && Status != TalkStatus.Skip)
            yield return Wait.Watching;
        performing.Stop();
        // Reached when the script ran out behind an open question: answering it with yes puts the
        // dialog away.
        if (Status == TalkStatus.Dialog)
            skipDialog.Skip();
        (Status, AwaitsPress) = (TalkStatus.Skip, false);
        voice.Stop();
        ChangeMusic(null);
        Tweens.Fade(skip.Object, 0, 0.2f);
        yield return Wait.For(CloseCurtain());
        stage.Object.Switch(false);
        yield return Tweens.Fade(house, 0, 0.25f);
        HasEnded = true;
    }

    /// <summary>On another thread, so that no entrance stutters.</summary>
    int ReadAhead()
    {
        foreach (Cue cue in story.Cues)
        {
            if (cue.Kind == CueKind.Enter)
                cast.Find(cue[0])?.LoadFigure();
            else if (cue.Kind == CueKind.Place)
                ABResourceLoadFactory.Load<Template>(StoryStage.Places + cue[0])?.Prepare();
            else if (cue.Kind == CueKind.Prop)
                ABResourceLoadFactory.Load<Sprite>(cue[0]);
        }
        return story.Cues.Count;
    }

    IEnumerator<Wait> Perform()
    {
        foreach (Cue cue in story.Cues)
        {
            // Holds only between cues. One already under way guards itself: Press is void and
            // Pause stands still while the question is open.
            while (Status == TalkStatus.Dialog)
                yield return Wait.Watching;
            switch (cue.Kind)
            {
                case CueKind.Say or CueKind.Tell:
                    yield return Wait.For(OpenCurtain());
                    yield return Wait.For(Say(cue));
                    break;
                case CueKind.Wait:
                    sheet.Raise(false);
                    stage.Attend(null);
                    yield return Wait.For(OpenCurtain());
                    yield return Wait.For(Pause(cue.Number(0)));
                    break;
                case CueKind.Title:
                    yield return Wait.For(CloseCurtain());
                    // Story.Read turns ／ into a line break, and words are split at blanks only, so
                    // the break survives the joining: "title One／The Shop" gives the act "One" and
                    // the title "The Shop".
                    yield return Wait.For(Announce(string.Join(' ', cue.Words).Split('\n')));
                    break;
                // The curtain stays closed until the next line or wait, so entrances and light
                // written in between are set up unseen.
                case CueKind.Place:
                    yield return Wait.For(CloseCurtain());
                    stage.Set(cue[0] ?? "");
                    break;
                default:
                    Direct(cue);
                    break;
            }
        }
    }

    /// <summary>What the script does not wait for.</summary>
    void Direct(Cue cue)
    {
        Actor? actor = stage.Find(cue[0]);
        switch (cue.Kind)
        {
            case CueKind.Enter when cast.Find(cue[0]) is { } role:
                stage.Enter(role, cue.Number(1), cue[2], curtain.IsOpen);
                if (curtain.IsOpen)
                    Sound("ribbon");
                break;
            case CueKind.Light when Enum.TryParse(cue[0], ignoreCase: true, out StageLight light):
                stage.Light(light, !curtain.IsOpen ? 0 : light == StageLight.Dawn ? 3 : 1.2f);
                break;
            case CueKind.Music: ChangeMusic(cue[0] == Cue.Off ? null : ABResourceLoadFactory.Load<Sound>(cue[0])); break;
            case CueKind.Sound: Sound(cue[0] ?? ""); break;
            // Has to stand before the plain case, which would take "off" for the path of a
            // picture.
            case CueKind.Prop when cue[0] == Cue.Off: stage.PullPropUp(); break;
            case CueKind.Prop: stage.Hang(ABResourceLoadFactory.Load<Sprite>(cue[0])); break;
            case CueKind.Exit: stage.Exit(cue[0]); break;
            case CueKind.Move: actor?.MoveTo(cue.Number(1)); break;
            case CueKind.Pose: actor?.Take(cue[1] ?? Actor.FirstPose); break;
            case CueKind.Turn: actor?.Turn(); break;
            case CueKind.Hop: actor?.Hop(70, 2); break;
            case CueKind.Strike: actor?.Strike(); break;
            case CueKind.Hit: actor?.Recoil(); break;
            case CueKind.Mark: actor?.Mark(cue[1] ?? ""); break;
            // The actor decides, not the kind: wide without a name finds nobody and shows the
            // whole stage, and so does close for somebody who is not on it.
            case CueKind.Close or CueKind.Wide: stage.Approach(actor); break;
            // Holds for one line: Say uses it up, so of two lines after a hush only the first is
            // whispered.
            case CueKind.Hush: isHushed = true; break;
            case CueKind.Shake: stage.Shake(); break;
            case CueKind.Confetti: stage.ThrowConfetti(); break;
        }
    }

    /// <summary>
    /// A told cue has no words, so neither actor nor role is found and the sheet writes a stage
    /// direction. Somebody in the cast but not on stage still speaks under her name, without a
    /// puppet.
    /// </summary>
    IEnumerator<Wait> Say(Cue cue)
    {
        Actor? actor = stage.Find(cue[0]);
        stage.Attend(actor);
        if (cue[1] is { } pose)
            actor?.Take(pose);
        actor?.Hop(12);
        voice.Stop();
        // The name ends in the row of the script, blank rows and remarks counted, so a row put in
        // above changes the name that every later line looks for.
        voice.PlayOnce(Assets.Load<Sound>(Story.Bundle, story.VoiceOf(cue)), isHushed ? Whispered : Spoken);
        sheet.IsSmall = isHushed;
        (isPressed, isHushed) = (false, false);
        // The first press only completes the text; it is cleared afterwards, so that turning the
        // page takes a second one.
        yield return Wait.For(sheet.Write(cast.Find(cue[0]), cue.Text, actor, () => isPressed));
        (isPressed, AwaitsPress) = (false, true);
        while (!isPressed)
            yield return Wait.Watching;
        AwaitsPress = false;
        Sound("flip");
    }

    IEnumerator<Wait> Announce(string[] lines)
    {
        (act.Text, title.Text) = (lines.Length > 1 ? lines[0] : "", lines[^1]);
        Vector2 flies = placard.AnchoredPosition;
        Sound("page-turn");
        yield return Tweens.Move(placard, new(0, 40), 0.55f).Eased(Ease.OutBack);
        yield return Wait.For(Pause(TitleTime));
        yield return Tweens.Move(placard, flies, 0.35f).Eased(Ease.InBack);
    }

    /// <summary>A press cuts it short.</summary>
    IEnumerator<Wait> Pause(float seconds)
    {
        // Starts by forgetting earlier presses. With zero or less, as from a wait without a
        // readable number, it ends without a frame's delay.
        for (isPressed = false; seconds > 0 && !isPressed; seconds -= Status == TalkStatus.Default ? Clock.FrameTime : 0)
            yield return default;
    }

    IEnumerator<Wait> OpenCurtain()
    {
        if (curtain.IsOpen)
            yield break;
        Sound("curtain");
        // Set before the opening, and set back only after a whole closing, so that a skip in the
        // midst of either still has Play close the curtain.
        isDrawn = false;
        yield return Wait.For(curtain.Open(0.8f));
    }

    IEnumerator<Wait> CloseCurtain()
    {
        sheet.Raise(false);
        if (isDrawn)
            yield break;
        Sound("curtain");
        yield return Wait.For(curtain.Close(0.5f));
        isDrawn = true;
    }

    /// <summary>
    /// Fades from whatever volume there is, so a change during a fade does not jump; with nothing
    /// playing the fade takes no time. The new piece is put in only at the end, and null leaves the
    /// source without one.
    /// </summary>
    void ChangeMusic(Sound? piece)
    {
        musicFade?.Kill();
        musicFade = Tweens.Value(music.Volume, 0, music.IsPlaying ? MusicFade : 0, volume => music.Volume = volume, Object).Then(() =>
        {
            (music.Sound, music.Volume) = (piece, MusicShare);
            music.Play();
        });
    }
}
