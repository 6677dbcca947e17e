namespace Teka.Targets;

/// <summary>What a target can select: cards, potions, talismans and characters.</summary>
interface ITargetable : IEntity, IEventMessenger, IMatchable
{
    EZone GetPreviousZone();
    EZone GetCurrentZone();
    void SetCurrentZone(EZone zone);
    /// <summary>Where effects aimed at it are played.</summary>
    SceneObject? GetVfxCenterTransform();
    SceneObject? GetArtTransform();
    SceneObject? GetPopupCenter();
    void PreviewSelectable();
    void PreviewSelected();
    void UnpreviewSelect();
    void PreviewSelfTarget();
    void PreviewAoeTarget();
    void PreviewUnselectable();
    void PreviewRandomTarget();
    void UnpreviewRandomTarget();
    void ClearPreview();
}
