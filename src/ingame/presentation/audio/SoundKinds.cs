/*
 * Numbers the sounds and the music that code and data refer to. SfxSheet.Find looks up a clip by
 * its ESFX value, and a clip whose Kind was left unset counts as None, because that is zero.
 */
namespace Teka;

/// <summary>The sounds of the game's sound sheet.</summary>
enum ESFX
{
    None = 0,
    TurnChange = 1,
    BattleWin = 2,
    CutIn = 3,
    CardPlay = 4,
    CardExile = 5,
    CardFocus = 6,
    PotionToggle = 7,
    TalismanSpin = 8,
    Block = 9,
    PlayerDamage = 10,
    BluntDamage = 11,
    PierceDamage = 12,
    SlashDamage = 13,
    MagicDamage = 14,
    CriticalDamage = 15,
    EnemyKill = 16,
    EliteKill = 17,
    BossKill = 18,
    DungeonCellSelect = 19,
    TapMisc = 20,
    TapAccept = 21,
    TapCancel = 22,
    OpenWindow = 23,
    CloseWindow = 24,
}

/// <summary>The music of a run.</summary>
enum EBGM
{
    None = 0,
    Battle_Normal = 1,
    Battle_Elite = 2,
    Battle_Boss = 3,
    Floor = 4,
    Battle_Win = 5,
    Battle_Lose = 6,
}
