/*
 * Shows whose round begins and its number. Round.ShowTitle waits for ShowRound, which returns when
 * the animation has ended, and hides the banner after a short pause.
 */
namespace Teka.GameCycle;

/// <summary>The banner at the start of a round.</summary>
class RoundTitle : EntityView
{
    [Authored] public Image? PlayerRoundTitle { get; set; }
    [Authored] public Image? EnemyRoundTitle { get; set; }
    [Authored] public SceneObject? VfxCenter { get; set; }
    [Authored] public Label? Title { get; set; }
    [Authored] public Label? RoundNumber { get; set; }

    public Sound? RoundSound => SFX.GetClip("se_200_turn_chng");

    public IEnumerator<Wait> ShowRound(Round round)
    {
        bool isPlayer = round is PlayerRound;
        Write(Title, isPlayer ? "Player Turn " : "Enemy Turn ");
        // Indexes count from 0, so the round with index 0 reads 1.
        Write(RoundNumber, (round.GetIndex() + 1).ToString());
        Show(GameView.CanvasTransform, default);
        // over the numbers and scraps of the last blow
        EnableSorting(ESortingLayer.ActionVFX, 200);
        SFX.Play(ESFX.TurnChange);
        // The caller hides the banner afterwards, so returning earlier would cut the animation
        // short.
        yield return Wait.For(BaseEntity.WaitForAnimation(GetAnimator(), isPlayer ? "PlayerTurn" : "EnemyTurn"));
    }

    public override SceneObject? GetVFXTransform() => VfxCenter.Exists() ? VfxCenter : base.GetVFXTransform();

    static void Write(Label? label, string text)
    {
        // Switched on first, as the label may have been left off.
        label.Turn(true);
        label.Write(text);
    }
}
