namespace Teka;

/// <summary>The music of a dungeon, by situation.</summary>
class BgmSheet : Sheet
{
    /// <summary>How much louder a track gets in a second while it fades in.</summary>
    [Authored] public float GlobalFadeSpeed { get; set; } = 0.45f;
    [Authored] public float GlobalVolume { get; set; } = 1;
    [Authored] public BgmCollection? TutorialBoss { get; set; }
    [Authored] public BgmCollection? BattleBGM { get; set; }
    [Authored] public BgmCollection? EliteBGM { get; set; }
    [Authored] public BgmCollection? BossBGM { get; set; }
    [Authored] public BgmCollection? FloorBGM { get; set; }
    [Authored] public BgmCollection? WinBGM { get; set; }
    [Authored] public BgmCollection? LoseBGM { get; set; }

    public BgmCollection? GetBgmCollection(EBGM kind) => kind switch
    {
        EBGM.Battle_Normal => BattleBGM,
        EBGM.Battle_Elite => EliteBGM,
        EBGM.Battle_Boss => GameState.IsOngoing(EGameState.Tutorial) ? TutorialBoss : BossBGM,
        EBGM.Floor => FloorBGM,
        EBGM.Battle_Win => WinBGM,
        EBGM.Battle_Lose => LoseBGM,
        _ => null,
    };
}

/// <summary>Tracks for one situation, one of which is picked by chance.</summary>
class BgmCollection
{
    [Authored] public List<Sound> Clips { get; set; } = [];
    [Authored] public float MaxVolume { get; set; } = 1;
    [Authored] public float FadeSpeed { get; set; } = 1;
}
