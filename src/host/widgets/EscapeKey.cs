using System.Numerics;

namespace Host;

/// <summary>The Escape key presses this object, if a pointer could: for what closes or leads back. Of several the front-most is left, since it covers the others.</summary>
public sealed class EscapeKey : Component, IUpdate
{
    public void Update()
    {
        if (!Keyboard.HasGoneDown(Key.Escape) || TextInput.Active != null || Pointer.IsBlocked)
            return;
        Vector2 middle = Vector2.Transform(Object.Corner + Object.Size / 2, Object.ToWorld);
        if (Pointer.Find(middle)?.IsUnder(Object) != true)
            return;
        Keyboard.UseUp();
        Pointer.Tap(middle);
    }
}
