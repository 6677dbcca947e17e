using System.Numerics;

namespace Host;

/// <summary>The Escape key presses this object, but only where a pointer could: of all that closes or leads back, that is the front-most.</summary>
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
