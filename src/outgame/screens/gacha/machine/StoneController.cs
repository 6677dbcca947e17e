/*
 * Makes a stone for each prize, lets them fall one after another, and lifts those whose rarity
 * rises at the Stone stage. Prepare fills the list that Drop, GradeUp and StopTrail walk, so it
 * has to run before them. StoneController times the group, while each DropStone handles its own
 * sprites, fall and tails. A stone falls in the look of its rarity before any upgrade and takes on
 * the final one in GradeUp.
 */
using Stage = Outgame.UI.Screens.GachaInfo.GradeUpTiming;

namespace Outgame.UI.Screens;

/// <summary>The stones in the bowl, one for each prize.</summary>
sealed class StoneController : Component
{
    const float DropInterval = 0.05f;

    [Authored(Required = true)] Template dropStone = null!;

    /// <summary>Where the stones of a draw of several come to lie, and where a single one does.</summary>
    [Authored(Required = true)] SceneObject places = null!, singlePlace = null!;

    readonly List<DropStone> stones = [];

    public void Prepare(GachaInfo info)
    {
        // Zip ends with the shorter side, so a prize without a place gets no stone.
        foreach (var (card, place) in info.CardInfoList.Zip(info.IsSingle ? [singlePlace] : places.Children))
        {
            stones.Add(dropStone.Make<DropStone>(place)!);
            stones[^1].Prepare(card);
        }
    }

    public void Drop()
    {
        // The first stone falls at once and the tenth after 9 × 0.05 = 0.45 s.
        foreach (var (index, stone) in stones.Index())
            stone.Drop(index * DropInterval);
    }

    public IEnumerator<Wait> GradeUp(IMachine machine)
    {
        List<DropStone> rising = stones.FindAll(stone => stone.IsGradeUp);
        rising.ForEach(stone => stone.StartGradeUpAnimation());
        // As long as the fade started above, so the flash and the new tails come when the higher
        // stone is fully in.
        yield return DropStone.AnimationTime;
        machine.PlayFlashWhiteCurtain();
        rising.ForEach(stone => stone.FinishGradeUp());
    }

    public void StopTrail() => stones.ForEach(stone => stone.StopParticle());

    public void CleanUp() => Object.Switch(false);
}

/// <summary>A prize as a stone, with a trail in the colour of what it passes for.</summary>
sealed class DropStone : Component
{
    public const float AnimationTime = 0.3f;

    const float FallTime = 0.7f, FallHeight = 1000;

    [Authored(Required = true)] Image stone = null!, highRarityImage = null!, lightImage = null!;
    [Authored(Required = true), States("Idle", "Flash_Stone")] Animator light = null!;
    [Authored(Required = true), States("Float1", "Float2")] Animator floating = null!;

    /// <summary>From R to SSR. Each is on while the stone passes for its rarity.</summary>
    [Authored] List<Particles> tails = [];

    GachaCardInfo card = null!;

    public bool IsGradeUp => card.Timing == Stage.Stone;

    public void Prepare(GachaCardInfo prize)
    {
        card = prize;
        stone.Sprite = GachaResourceContainer.GetStoneSprite(card.RarityAfter(Stage.None));
        // Only a rising stone needs the second sprite, which StartGradeUpAnimation fades in over
        // the first.
        if (IsGradeUp)
            (highRarityImage.Sprite, lightImage.Sprite) = (GachaResourceContainer.GetStoneSprite(card.Rarity), GachaResourceContainer.GetLightSprite(card.Rarity));
        Object.Switch(false);
    }

    public void Drop(float delay)
    {
        // Counted from the stone's place, to which the tween brings it back. Dividing by the scale
        // keeps the drop equal for all places: at scale 0.5 the local height is 2000. A place at X
        // 100 starts its stone 140 to the side, so it falls inward.
        Object.AnchoredPosition = new(Object.Parent!.AnchoredPosition.X * 1.4f, FallHeight / Object.Parent.Scale.Y);
        // Prepare left the stone off. It is on from here, even while its delay still holds it at
        // the top.
        Object.Switch(true);
        floating.Play(Chance.Looks.Range(0, 2) == 0 ? "Float1" : "Float2");
        ShowTail(card.RarityAfter(Stage.None));
        Tweens.Move(Object, default, FallTime).After(delay).Eased(Ease.OutBounce);
    }

    public void StartGradeUpAnimation() => Tweens.Fade(highRarityImage, 1, AnimationTime).Eased(Ease.Linear);

    public void FinishGradeUp()
    {
        light.Play("Flash_Stone");
        ShowTail(card.Rarity);
    }

    public void StopParticle() => tails.ForEach(tail => tail.Stop());

    void ShowTail(int rarity)
    {
        // R gives index 0, the first tail. A rarity beyond the list turns them all off.
        foreach (var (index, tail) in tails.Index())
            tail.Object.Switch(index == rarity - GachaInfo.R);
    }
}
