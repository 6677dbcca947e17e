namespace Outgame.UI.Widget;

/// <summary>Lets an animation tell code that does not sit on its object: <c>&lt;Call method="PlayEvent" with="opened"/&gt;</c>.</summary>
class AnimationEventReceiver : Component
{
    public Dictionary<string, Action> Events { get; } = [];

    public void PlayEvent(string name) => Events.GetValueOrDefault(name)?.Invoke();
}
