/*
 * Slides and fades a heroine's figure in and out as a small state machine. PlayIn and
 * StartChangeAnimation only set the state; the owner must call UpdateView each frame to move it
 * on, from Out through In to Idle.
 */
namespace Outgame.UI.Screens;

/// <summary>A heroine who steps in from the right, and leaves to the left for the next one. Its owner tells it the time.</summary>
sealed class WidgetSwitchCharacter : Component
{
    public enum AnimState { In, Idle, Out }

    const float MoveTime = 0.25f, Way = 100;

    [Authored(Required = true)] Puppet puppet = null!;

    Character.Item? _nextCharacter;
    AnimState _current = AnimState.Idle;
    float _counter;

    public Puppet Puppet => puppet;

    public void PlayIn(Character.Item? character)
    {
        puppet.Figure = character == null ? null : Assets.Load<Figure>("figures", character.DataType.ToString().ToLowerInvariant());
        _current = AnimState.In;
        Place();
    }

    public void StartChangeAnimation(Character.Item nextCharacter) => (_nextCharacter, _current) = (nextCharacter, AnimState.Out);

    public AnimState UpdateView(float deltaTime)
    {
        if (_current == AnimState.Idle)
            return _current;
        // Placed before the time is checked, so the end position is reached before the state
        // changes.
        Place();
        if (_counter <= MoveTime)
        {
            _counter += deltaTime;
            return _current;
        }
        _counter = 0;
        // The figure is swapped only here, when the old one has faded out.
        if (_current == AnimState.Out)
            PlayIn(_nextCharacter);
        else
            _current = AnimState.Idle;
        return _current;
    }

    void Place()
    {
        // Halfway, at 0.125 seconds, the weight is 0.5: a comer stands at X 50, a leaver at -50,
        // both half visible.
        float weight = Math.Min(1, _counter / MoveTime);
        bool comes = _current == AnimState.In;
        puppet.Object.AnchoredPosition = puppet.Object.AnchoredPosition with { X = comes ? Way * (1 - weight) : -Way * weight };
        Object.Force<CanvasGroup>().Alpha = comes ? weight : 1 - weight;
    }
}
