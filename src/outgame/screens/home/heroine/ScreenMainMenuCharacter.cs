namespace Outgame.UI.Screens;

sealed class PScreenMainMenuCharacter : PanelProperties
{
    public CharacterPhrase CharacterPhrase = null!;
    public Character Character = null!;
    public Costume Costume = null!;
    public UserInfo UserInfo = null!;

    /// <summary>She may speak by herself: the player has arrived, and no dialog waits.</summary>
    public bool NeedToPlay;

    /// <summary>Her figure is to be set up anew when she is next shown.</summary>
    public bool InitializeCharacter;
}

/// <summary>The heroine on her trunk. She speaks when she is pressed, and now and then by herself.</summary>
sealed class ScreenMainMenuCharacter : PanelController<PScreenMainMenuCharacter>, IAnimate, IUpdate
{
    const string Idle = "Idle", Talk = "Talk";
    const float FirstBetweenTime = 3;

    /// <summary>Seconds that her mouth moves for each letter.</summary>
    const float LetterTime = 0.075f;

    [Authored(Required = true)] List<WidgetAnimation> Animations = [];
    [Authored(Required = true)] Puppet model = null!;
    [Authored(Required = true)] WidgetCharacterBaloon Baloon = null!;
    [Authored(Required = true)] Button tapArea = null!;

    /// <summary>Has the states Idle and Talk. A phrase's motion takes the place of the second.</summary>
    [Authored(Required = true)] Host.Animation DefaultAnimator = null!;

    [Authored] int PhraseShowTimeLength = 4, TimeBetweenPhrases = 14;

    bool _blockTimer, _isFistBetween = true;
    float _currentTime;
    Costume.Item? _currentCostume;
    Routine? speech, setUp;

    /// <summary>From the moment she is lifted out of sight until she has her new clothes on.</summary>
    public bool IsChanging { get; private set; }

    Animator Animator => model.Object.Force<Animator>();

    AudioTrigger VoiceClip => model.Object.Force<AudioTrigger>();

    static bool IsAtHome => UI.CurrentLayoutID == LayoutEnumerations.MainMenu;

    public void SaySomething() => Say(CharacterPhrase.Type.Tapped);

    public void PlayAnimation(CharacterAnimation animation, bool isInAnime)
    {
        foreach (WidgetAnimation entry in Animations.Where(entry => entry.Type == animation))
        {
            Hush(blocks: isInAnime);
            if (!isInAnime)
                entry.PlayOut();
            else if (animation != CharacterAnimation.Hide)
                entry.PlayIn();
            else if (!IsChanging)
                LiftAndChange(entry);
        }
    }

    public void Update()
    {
        if (_blockTimer || !Properties.NeedToPlay || !IsAtHome)
            return;
        _currentTime += Clock.FrameTime;
        if (_currentTime <= (_isFistBetween ? Math.Min(FirstBetweenTime, TimeBetweenPhrases) : TimeBetweenPhrases))
            return;
        _isFistBetween = false;
        Say(CharacterPhrase.Type.Timed);
    }

    protected override void OnCreate()
    {
        tapArea.Clicked.Add(SaySomething);
        UI.LayoutChanged.Add(OnLayoutChanged);
    }

    protected override void OnDestroy() => OutgameContext.Find<UIManager>()?.LayoutChanged.Remove(OnLayoutChanged);

    protected override void OnPropertiesSet()
    {
        Hush(blocks: false);
        _currentTime = 0;
        if (!IsChanging && (Properties.InitializeCharacter || _currentCostume != Properties.Costume.GetItem()))
            SetUpModel();
    }

    protected override void CheckProperties()
    {
        Hush(blocks: true);
        _isFistBetween = true;
        Properties.NeedToPlay = false;
    }

    /// <summary>Some pages keep her on her trunk, but she talks only at home.</summary>
    void OnLayoutChanged(SignalUpdateLayoutInfo _)
    {
        tapArea.Object.Switch(IsAtHome);
        if (!IsAtHome)
            Hush(_blockTimer && speech == null);
    }

    // Speaking

    void Say(CharacterPhrase.Type kind)
    {
        if (_blockTimer || !IsAtHome)
            return;
        _currentTime = 0;
        if (Properties.Character.GetChosenCharacter() is not { } heroine)
            return;
        int storyBlock = Properties.UserInfo.LastStoryID / 100;
        List<CharacterPhrase.Item> phrases = [.. Properties.CharacterPhrase.Rows.Where(row => row.CharacterID == heroine.ID && row.DataType == kind && Fits(row))];
        if (phrases.Count > 0)
            speech = StartRoutine(Speak(phrases[Chance.Looks.Range(0, phrases.Count)]));

        bool Fits(CharacterPhrase.Item row)
            => kind == CharacterPhrase.Type.Timed ? row.DungeonBlockID == storyBlock : row.CharacterLevel > 0 && row.CharacterLevel <= heroine.Level;
    }

    IEnumerator<Wait> Speak(CharacterPhrase.Item phrase)
    {
        _blockTimer = true;
        Clip? motion = phrase.Motion;
        VoiceClip.Clip = phrase.Voice;
        Animator.Animation = motion == null ? DefaultAnimator : new() { Basis = DefaultAnimator, Clips = [motion] };
        Animator.SetTrigger(Talk);
        Baloon.ShowBalloon(phrase);

        float length = motion?.Length ?? PhraseShowTimeLength, spoken = Math.Min(length, phrase.Text.Length * LetterTime);
        model.Speaks = true;
        yield return spoken;
        model.Speaks = false;
        yield return length - spoken;
        (speech, VoiceClip.Clip) = (null, null);
        Hush(blocks: false);
    }

    void Hush(bool blocks)
    {
        speech?.Stop();
        VoiceClip.Stop();
        (speech, VoiceClip.Clip, model.Speaks, _blockTimer) = (null, null, false, blocks);
        Baloon.HideBalloon();
        Animator.Animation ??= DefaultAnimator;
        Animator.Play(Idle);
    }

    // Changing

    /// <summary>One choice asks for this several times; she changes once, into whatever is chosen by then.</summary>
    void LiftAndChange(WidgetAnimation lift)
    {
        IsChanging = true;
        lift.PlayIn(() => SetUpModel(() =>
        {
            (IsChanging, _blockTimer) = (false, false);
            lift.PlayOut();
        }));
    }

    void SetUpModel(Action? then = null)
    {
        setUp?.Stop();
        // On the manager: the lists wait for its end, even if she is sent away meanwhile.
        setUp = UI.StartRoutine(Dress(then));
    }

    IEnumerator<Wait> Dress(Action? then)
    {
        model.Figure = null;
        Errand<Figure?> reading;
        do
        {
            Costume.Item? costume = _currentCostume = Properties.Costume.GetItem();
            reading = Errand.Start(() => costume?.Model);
            yield return reading.Done;
        }
        while (_currentCostume != Properties.Costume.GetItem());

        model.Figure = reading.Result;
        _currentCostume?.OffPartsName?.ForEach(part => model.Wear(part, "off"));
        Properties.InitializeCharacter &= model.Figure == null;
        Properties.Costume.CurrentChangeStatus = Costume.ChangeStatus.End;
        then?.Invoke();
    }
}
