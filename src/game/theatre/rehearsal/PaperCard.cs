using System.Numerics;
using System.Text.RegularExpressions;

namespace Teka.Theatre;

/// <summary>Where a card lies, in the units of the screen.</summary>
public readonly record struct CardPlace(Vector2 At, float Turn, float Scale);

/// <summary>
/// A card that one can take into the hand. It behaves like a stiff ticket on springs: it comes after the hand that holds it, leans with the wind,
/// swings a little over its goal and settles.
/// </summary>
public partial class PaperCard : Component, IMove, IPointerEnter, IPointerExit, IDragBegin, IDragMove, IDragEnd
{
    const float Step = 1 / 120f, Pull = 19, HeldPull = 30, Damping = 0.78f;

    static readonly (string Frame, string Word, string Colour)[] kinds = [("offence", "オフェンス", "offence"), ("technique", "テクニック", "technique"), ("assist", "アシスト", "assist")];

    [Authored] SceneObject? usabilityFrame, canvasGroup, back;
    [Authored] Image? artwork, kindFrame, nameFrame, rarityIcon, costIcon;
    [Authored] Label? nameText, description, typeText, costValue;
    Vector2 at, speed;
    float turn, turnSpeed, scale, scaleSpeed, front;

    public Rehearsal? Table { get; set; }
    public CardSketch Sketch { get; private set; } = new();

    /// <summary>Where it wants to lie. It goes there by itself.</summary>
    public CardPlace Home { get; set; }

    /// <summary>Which side is up. Changing it turns the card over.</summary>
    public bool ShowsFront { get; set; }

    /// <summary>Whether the pointer rests on it.</summary>
    public bool IsMeant { get; private set; }

    public bool IsHeld { get; private set; }

    /// <summary>Whether it has come to rest where it belongs.</summary>
    public bool IsHome => Vector2.DistanceSquared(at, Home.At) < 4 && speed.LengthSquared() < 400 && front is 0 or 1;

    public void Show(CardSketch sketch)
    {
        Sketch = sketch;
        var (frame, word, colour) = kinds[(int)sketch.Kind];
        artwork?.Sprite = sketch.Picture;
        kindFrame?.Sprite = Assets.Load<Sprite>("cards", $"frame-{frame}");
        nameFrame?.Sprite = Assets.Load<Sprite>("cards", $"name#{frame}");
        costIcon?.Sprite = Assets.Load<Sprite>("cards", $"cost#{frame}");
        rarityIcon?.Sprite = sketch.Rarity ?? rarityIcon.Sprite;
        nameText?.Text = sketch.Name;
        typeText?.Text = word;
        costValue?.Text = $"{sketch.Cost}";
        description?.Text = Numbers().Replace(sketch.Rules, $"<color={colour}><size=68>$1</size></color>");
    }

    /// <summary>Puts it somewhere at once.</summary>
    public void Put(CardPlace place, bool faceUp = false)
    {
        Home = place;
        (at, turn, scale, front) = (place.At, place.Turn, place.Scale, faceUp ? 1 : 0);
        (speed, turnSpeed, scaleSpeed, ShowsFront) = (default, 0, 0, faceUp);
        Lie();
    }

    public void Glow(bool on) => usabilityFrame?.Switch(on);

    public void Move(float seconds)
    {
        Vector2 goal = IsHeld ? Pointer.Position : Home.At;
        float pull = IsHeld ? HeldPull : Pull, lean = IsHeld ? Math.Clamp(-speed.X * 0.012f, -16, 16) : Home.Turn;
        for (float left = Math.Min(seconds, 0.25f); left > 0; left -= Step)
        {
            float step = Math.Min(left, Step), friction = 2 * Damping * pull;
            speed += ((goal - at) * pull * pull - speed * friction) * step;
            at += speed * step;
            turnSpeed += ((lean - turn) * pull * pull - turnSpeed * friction) * step;
            turn += turnSpeed * step;
            scaleSpeed += ((Home.Scale - scale) * pull * pull - scaleSpeed * friction) * step;
            scale += scaleSpeed * step;
        }
        front = Math.Clamp(front + (ShowsFront ? 4.5f : -4.5f) * seconds, 0, 1);
        Lie();
    }

    public void OnPointerEnter(PointerEvent pointer)
    {
        IsMeant = true;
        Table?.Lift(this);
    }

    public void OnPointerExit(PointerEvent pointer)
    {
        IsMeant = false;
        Table?.Lower(this);
    }

    public void OnDragBegin(PointerEvent pointer) => IsHeld = Table?.Take(this) == true;

    public void OnDragMove(PointerEvent pointer) { }

    public void OnDragEnd(PointerEvent pointer)
    {
        if (!IsHeld)
            return;
        IsHeld = false;
        Table?.LetGo(this);
    }

    /// <summary>Shows the side that is up, narrower while it turns over.</summary>
    void Lie()
    {
        float width = MathF.Abs(MathF.Cos(front * MathF.PI));
        (Object.AnchoredPosition, Object.Turn, Object.Scale) = (at, turn, new(Math.Max(0.01f, scale * width), scale * (1 + 0.06f * (1 - width))));
        canvasGroup?.Switch(front > 0.5f);
        back?.Switch(front <= 0.5f);
    }

    [GeneratedRegex(@"\*([0-9]+)\*")]
    private static partial Regex Numbers();
}
