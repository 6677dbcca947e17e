using Teka.Theatre;

namespace Teka;

/// <summary>The part of an effect that shakes the stage.</summary>
class Tremor : Component, IMove
{
    float left;
    bool isOver;

    /// <summary>How far the stage moves at most, in units of the screen.</summary>
    [Authored] public float Strength { get; set; } = 12;
    /// <summary>Seconds from the beginning of the effect to the blow.</summary>
    [Authored] public float Delay { get; set; }

    protected override void OnEnable() => (left, isOver) = (Delay, false);

    /// <summary>Not before the first frame: an effect is switched on before it lies in its place.</summary>
    public void Move(float seconds)
    {
        if (isOver)
            return;
        left -= seconds;
        if (left > 0)
            return;
        isOver = true;
        Object.GetAbove<EncounterView>()?.Object.GetBelow<Backdrop>()?.Shake(Strength);
    }
}
