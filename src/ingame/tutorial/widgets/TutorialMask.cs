namespace Teka.TutorialSystem;

/// <summary>Something that needs more than its own pictures to be read in the dark.</summary>
interface ILiftable
{
    void OnLifted(bool isLifted);
}

/// <summary>Dims the stage, and holds what a step is about above the dark.</summary>
class TutorialMask : Component, ILateUpdate
{
    const int LiftedOrder = 100;
    const float Darkness = 180 / 255f, FadeSpeed = 4;

    static readonly string layer = SortingLayerManager.EnumToName(ESortingLayer.Tutorial);

    readonly List<Canvas> lifted = [];

    /// <summary>How each of them would be sorted without the lesson.</summary>
    readonly List<(string Layer, int Order, bool Overrides)> places = [];

    [Authored(Required = true)] Veil background = null!;

    bool isShown;

    public IReadOnlyList<Canvas> Lifted => lifted;

    public void Show() => isShown = true;

    public void Lift(Canvas canvas)
    {
        if (lifted.Contains(canvas))
            return;
        lifted.Add(canvas);
        places.Add(default);
        Raise(lifted.Count - 1);
        canvas.Object.GetBelow<ILiftable>()?.OnLifted(true);
    }

    public void Hide()
    {
        isShown = false;
        for (int i = 0; i < lifted.Count; i++)
        {
            Canvas canvas = lifted[i];
            canvas.Object.GetBelow<ILiftable>()?.OnLifted(false);
            if (canvas.Layer == layer)
                (canvas.Layer, canvas.Order, canvas.Overrides) = places[i];
        }
        lifted.Clear();
        places.Clear();
    }

    public void LateUpdate()
    {
        // The hand sorts its cards anew whenever it moves.
        for (int i = 0; i < lifted.Count; i++)
            if (lifted[i].Exists() && lifted[i].Layer != layer)
                Raise(i);
        float alpha = background.Tint.A + (isShown ? FadeSpeed : -FadeSpeed) * Clock.FrameTime;
        background.Tint = background.Tint.WithAlpha(Math.Clamp(alpha, 0, Darkness));
    }

    void Raise(int index)
    {
        Canvas canvas = lifted[index];
        places[index] = (canvas.Layer, canvas.Order, canvas.Overrides);
        (canvas.Layer, canvas.Order, canvas.Overrides) = (layer, LiftedOrder + index, true);
    }
}
