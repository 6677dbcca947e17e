namespace Outgame.UI.Core;

enum CharacterAnimation { MoveLeft = 0, Hide = 1 }

/// <summary>A screen with something on it that others may ask to move.</summary>
interface IAnimate
{
    void PlayAnimation(CharacterAnimation animation, bool isInAnime);
}

/// <summary>A motion that a screen change asks of a screen: before it closes anything, or after it has opened.</summary>
sealed record SignalPlayWidgetAnimation
{
    [Authored(Required = true)] public ScreenEnumerations screenID;
    [Authored] public CharacterAnimation animation;
    [Authored] public bool isInAnime;
}

/// <summary>Another entrance or exit that a screen change gives a screen.</summary>
sealed record SignalSetTransition
{
    [Authored(Required = true)] public ScreenEnumerations screenID;
    [Authored(Required = true)] public TransitionPreset transitionID;
    [Authored] public bool isIn;
}

/// <summary>A page of the player's trail.</summary>
sealed record SignalUpdateLayoutInfo(LayoutEnumerations layoutID, string layoutName);
