namespace Teka.TutorialSystem;

/// <summary>The tutorial dungeons, how far their scripts have come, and what they switch off meanwhile.</summary>
static class TutorialDatabase
{
    /// <summary>Where texts hang, from the middle of the screen.</summary>
    public const float XPosition = 290, UpPosition = 200, LowPosition = -360;

    const string InputKey = "Tutorial";

    static readonly Dictionary<string, TutorialSequence> sequences = [];

    static TutorialDatabase() => RunScope.OnReset(() =>
    {
        Index = 0;
        CurrentStepID = null;
        IsPauseInGame = IsDisableKeyword = false;
        sequences.Clear();
    });

    public static IReadOnlyList<string> DungeonID { get; } = ["c0-e0-0", "c1-e1-1", "c1-e1-2", "c1-e1-3", "c1-e1-4", "c1-e2-1"];

    /// <summary>Those of the run's script, by their ids.</summary>
    public static IReadOnlyDictionary<string, TutorialSequence> Sequences => sequences;

    /// <summary>Which script runs.</summary>
    public static int Index { get; private set; }

    /// <summary>The step that began last. It links the sequences, and the loot goes by it.</summary>
    public static string? CurrentStepID { get; set; }

    /// <summary>A battle's start waits while this is set.</summary>
    public static bool IsPauseInGame { get; set; }

    public static bool IsDisableKeyword { get; set; }

    public static PlayerView? Hud => Player.Instance?.GetView() as PlayerView;

    /// <summary>The player has been made: decides whether her run is guided, and prepares it so.</summary>
    public static void SetData()
    {
        if (InGame.GameModel is not { } model)
            return;
        // The opening battle is asked for: without that its stage is a bare one, on which fights are tried out.
        int index = DungeonID.ToList().IndexOf(model.DungeonID);
        if (!model.IsForceTutorial && (index < 1 || !Home.Current.IsFirstVisit(model.DungeonID)))
            return;
        model.IsForceTutorial = true;
        GameState.Start(EGameState.Tutorial);
        GameSave.ClearAndDisable();
        Init(index);
    }

    public static void StartTutorial()
    {
        Home.Current.BlockInput(InputKey, true);
        SetEnableButtons(false);
    }

    public static void EndTutorial()
    {
        Home.Current.BlockInput(InputKey, false);
        IsDisableKeyword = false;
        SetEnableButtons(true);
    }

    public static bool CanShowKeywords() => !(IsDisableKeyword && GameState.IsOngoing(EGameState.Tutorial));

    /// <summary>The windows that tell all about a fighter.</summary>
    public static void SetEnableDetails(bool enable) => PlayerCharacter.IsDisableShowDetails = AiCharacter.IsDisableShowDetails = !enable;

    public static void SetEnableMission(bool enable) => Hud?.SetEnableMission(enable && InGame.GetMissionGoals().Count > 0);

    /// <summary>A script is used up as it is played, so every run gets a new one.</summary>
    static void Init(int index)
    {
        TutorialScript? script = index switch
        {
            0 => new TutorialStep_01(),
            1 => new TutorialStep_02(),
            2 => new TutorialStep_03(),
            3 => new TutorialStep_04(),
            4 => new TutorialStep_05(),
            5 => new TutorialStep_06(),
            _ => null,
        };
        if (script == null)
            return;
        Index = index;
        script.Prepare();
        sequences.Clear();
        foreach (var (id, sequence) in script.Sequences)
            sequences.Add(id, sequence);
    }

    static void SetEnableButtons(bool enable)
    {
        Hud?.SetEnableGiveup(enable);
        Hud?.SetEnableMap(enable);
        Hud?.SetEnableOption(enable);
        SetEnableMission(enable);
    }
}
