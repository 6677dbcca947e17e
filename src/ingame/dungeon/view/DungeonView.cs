namespace Teka.DungeonMap;

class DungeonView : GameSectionView, ISingletonView
{
    [Authored] Label? dungeonTitle;
    [Authored] Button? focusButton;
    [Authored] Animator? titleAnimator;
    /// <summary>The key to the cells, and the sheet with the dungeon's rules.</summary>
    [Authored] SceneObject? notes, ruleSheet;
    /// <summary>On the sheet, which has room for two, and on its slip.</summary>
    [Authored] Label? rules, allRules;

    /// <summary>Where the floor's view is placed.</summary>
    [Authored] public SceneObject? Floor { get; private set; }
    [Authored] public float ShowTitleInDelayTime { get; private set; } = 2;
    [Authored] public float ShowTitleOutDelayTime { get; private set; } = 0.5f;

    protected override void OnCreate()
    {
        base.OnCreate();
        focusButton.AddOnPointerDown(() =>
        {
            SFX.Play(ESFX.TapMisc);
            Dungeon.ViewCurrent();
        });
    }

    protected override void OnShow()
    {
        // The map has a figure of her too.
        focusButton?.Object.GetBelow<MapFigure>()?.Show(Player.Hero?.HeroType ?? EHero.Avrel);
        string text = DungeonRules.Describe(Dungeon.Instance);
        rules.Write(DungeonRules.Describe(Dungeon.Instance, mostLines: 2));
        allRules.Write(text);
        ruleSheet.Turn(text != "");
    }

    /// <summary>What belongs to the map goes away with it.</summary>
    public void ShowTools(bool show)
    {
        focusButton.Turn(show);
        notes.Turn(show);
    }

    public void SetTitle(string text) => dungeonTitle.Write(RichText.ApplyCustomTags(text));

    public void ShowTitle() => Play("TitleIn");

    public void HideTitle() => Play("TitleOut");

    void Play(string state)
    {
        if (dungeonTitle.Exists() && titleAnimator is { IsActive: true })
            titleAnimator.Play(state);
    }
}
