/*
 * Plays the heroine's side of an attack as coroutines; the damage itself is not dealt here. Attack
 * sends melee damage to MeleeSequence and plays a single pose for everything else. StrikeAgain
 * adds a shorter leap for a further blow of the same attack.
 */
namespace Teka.Characters;

partial class PlayerCharacter
{
    public override IEnumerator<Wait> Attack(Damage damage, List<ICharacter> targets, bool isMelee)
    {
        if (damage.IsMelee())
            yield return Wait.For(MeleeSequence(damage, targets));
        else
            yield return Wait.For(Animate(damage.DamageType == EDamageType.Magic ? ECharacterPose.Attack_Magic : ECharacterPose.Skill));
    }

    /// <summary>Ostrel pierces from where she stands.</summary>
    public bool IsRanged(ECharacterPose pose) => HeroType == EHero.Ostrel && pose == ECharacterPose.Attack_Pierce;

    /// <summary>Another blow of the same attack: she turns round on her way back. Nobody waits for it.</summary>
    public IEnumerator<Wait> StrikeAgain(Damage damage, List<ICharacter> targets)
    {
        ECharacterPose pose = damage.ToPose();
        // Goes for the first target still alive; with none left, or for a blow struck from afar,
        // she does not move.
        if (!damage.IsMelee() || IsRanged(pose) || targets.Find(target => !target.IsDead()) is not { } next)
            yield break;
        AttachedView?.SetPose(pose);
        AttachedView?.LeapTo(next.GetTargetCenter());
        yield return AttachedView?.AttackDelay ?? 0;
        AttachedView?.LeapBack();
        AttachedView?.SetPose(ECharacterPose.Idle);
    }

    /// <summary>Leaps to each target in turn and back.</summary>
    IEnumerator<Wait> MeleeSequence(Damage damage, List<ICharacter> targets)
    {
        // Hidden before the paths part, so both the ranged and the leaping one must show the HUD
        // again before they end.
        AttachedView?.HideHUD();
        ECharacterPose pose = damage.ToPose();
        if (IsRanged(pose))
        {
            yield return Wait.For(Animate(pose, returnIdle: false));
            // Started without waiting, so the attack counts as over once the blow is done and the
            // return to idle runs on beside what follows.
            GameTick.RunCoroutine(Animate(ECharacterPose.Idle, returnIdle: false));
            AttachedView?.ShowHUD();
            yield break;
        }
        yield return Wait.For(Animate(ECharacterPose.Attack_Begin, returnIdle: false));
        yield return Wait.For(Animate(pose, returnIdle: false));
        // Runs over a copy, because the list may change during the waits and a changed list would
        // break the loop.
        foreach (ICharacter target in targets.ToList())
        {
            // Checked at each turn, since a target may have died while she was at an earlier one.
            if (target == null || target.IsDead())
                continue;
            AttachedView?.LeapTo(target.GetTargetCenter());
            yield return AttachedView?.AttackDelay ?? 0;
        }
        AttachedView?.LeapBack();
        yield return Wait.For(Animate(ECharacterPose.Attack_End));
        AttachedView?.ShowHUD();
    }
}
