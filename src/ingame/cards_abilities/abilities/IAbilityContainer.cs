namespace Teka.Abilities;

/// <summary>Who owns abilities: a character.</summary>
interface IAbilityUser : IHasStatCollection, IActionUser;

/// <summary>Something that has abilities: a card, an item, a status, a skill, a rule.</summary>
interface IAbilityContainer : IEntity, IHasArtwork, IMatchable
{
    IAbilityUser? GetUser();
    List<BaseAbility> GetAbilities();
    List<Keyword> GetKeywords();
    /// <summary>One of the abilities counts down in sight.</summary>
    bool IsTimer();
    bool IsHiddenView();
    void DisableAbilities();
    /// <summary>Switches all abilities off but those that can switch it on again.</summary>
    void DisableAllExceptEnable();
    void EnableAbilities();
    void TriggerAbilities(ETriggerCategory category);
    bool GetIsEnabled();
    void SetEnable(bool enable);
    /// <summary>Shows the numbers as they are for the heroine.</summary>
    void PreviewStats();
    void UnPreviewStats(bool isSafe = false);
    void ResetCountdown();
}

/// <summary>Shows a popup when one of its abilities acts.</summary>
interface IPassiveAbilityContainer : IAbilityContainer
{
    IEnumerator<Wait> TriggerPopup();
}
