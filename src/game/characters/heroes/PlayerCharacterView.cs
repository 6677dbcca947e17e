namespace Teka.Characters;

class PlayerCharacterView : CharacterView
{
    public SceneObject? Permanents => null;
    public ECharacterPose ActivePose => ECharacterPose.None;
    public IReadOnlyDictionary<ECharacterPose, SceneObject?> Poses => new Dictionary<ECharacterPose, SceneObject?>();

    public void SetPose(ECharacterPose pose) { }

    /// <summary>Shows the HP that would be left after the damage.</summary>
    public void SetHp(VitalStat? hp, int damage, bool isRandomDamage) { }

    public void SetCurrentHp(VitalStat? hp) { }

    public void ResetCanvas() { }
}

/// <summary>The figure of one pose; moves in when it is switched on.</summary>
class HeroPose : EntityView;
