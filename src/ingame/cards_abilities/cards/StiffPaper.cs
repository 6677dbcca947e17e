namespace Teka.Cards;

/// <summary>
/// Lets a card lag behind its place like a stiff ticket on springs: it leans into its way, bends when it is pulled, swings a little over its goal
/// and settles. Whoever moves the place need not care how; where the card is for the rules is not touched.
/// </summary>
class StiffPaper : Component, IMove
{
    /// <summary>How large a card is that lies on a pile.</summary>
    public const float SizeOnPile = 0.1f;

    const float Step = 1 / 120f, LongestLeap = 0.25f, Pull = 19, Damping = 0.72f;

    /// <summary>Degrees and shares for each unit a second that the card is fast.</summary>
    const float LeanPerSpeed = 0.008f, MostLean = 14, BendPerSpeed = 0.00005f, MostBend = 0.12f;

    const float TurnsOverPerSecond = 4.5f, ShakeSpeed = 1300, ShakeTurn = 240;

    /// <summary>What shows while it lies face down, and what otherwise.</summary>
    [Authored] SceneObject? back, front;
    /// <summary>Units of the screen above its place, how much larger, and how far it stands upright although its place is turned. Clips set them.</summary>
    [Authored] float lift, growth, upright;

    Vector2 at, speed;
    float turn, turnSpeed, scale, scaleSpeed, faceUp = 1, waits;
    bool isAtHome, isPlaced;

    /// <summary>Changing it turns the card over.</summary>
    public bool IsFaceDown
    {
        get;
        set
        {
            field = value;
            isAtHome = false;
        }
    }

    /// <summary>Flies in face down from there, and turns over on its way.</summary>
    /// <param name="delay">Seconds for which it lies there still.</param>
    public void ComeFrom(SceneObject place, float delay)
    {
        (at, scale, turn, faceUp, waits) = (place.Position, SizeOnPile, 0, 0, delay);
        (speed, turnSpeed, scaleSpeed) = (default, 0, 0);
        (isPlaced, isAtHome) = (true, false);
        ShowSide();
    }

    /// <summary>A short jerk aside, and back.</summary>
    public void Shake()
    {
        speed.X += ShakeSpeed;
        turnSpeed -= ShakeTurn;
        isAtHome = false;
    }

    public void Move(float seconds)
    {
        if (Object.Parent is not { } place)
            return;
        Matrix3x2 world = place.ToWorld;
        float placeScale = MathF.Sqrt(world.M11 * world.M11 + world.M12 * world.M12), placeTurn = MathF.Atan2(world.M12, world.M11) * (180 / MathF.PI);
        Vector2 goal = world.Translation + new Vector2(0, lift);
        float goalTurn = placeTurn * (1 - upright), goalScale = placeScale * (1 + growth);
        if (!isPlaced)
        {
            (at, turn, scale, isPlaced) = (goal, goalTurn, goalScale, true);
            (speed, turnSpeed, scaleSpeed) = (default, 0, 0);
        }
        else if (isAtHome && at == goal && turn == goalTurn && scale == goalScale)
        {
            return;
        }
        float waited = Math.Min(waits, seconds);
        waits -= waited;
        seconds -= waited;
        for (float left = Math.Min(seconds, LongestLeap); left > 0; left -= Step)
        {
            float step = Math.Min(left, Step), lean = Math.Clamp(-speed.X * LeanPerSpeed, -MostLean, MostLean);
            speed += ((goal - at) * Pull * Pull - speed * (2 * Damping * Pull)) * step;
            at += speed * step;
            Swing(ref turn, ref turnSpeed, goalTurn + lean, step);
            Swing(ref scale, ref scaleSpeed, goalScale, step);
        }
        float side = IsFaceDown ? 0 : 1;
        if (faceUp != side)
        {
            faceUp = Math.Clamp(faceUp + (side - 0.5f) * 2 * TurnsOverPerSecond * seconds, 0, 1);
            ShowSide();
        }
        isAtHome = faceUp == side && speed.LengthSquared() < 9 && Vector2.DistanceSquared(at, goal) < 0.04f && Math.Abs(turnSpeed) < 0.5f && Math.Abs(turn - goalTurn) < 0.05f
            && Math.Abs(scale - goalScale) < 0.0005f;
        if (isAtHome)
            (at, turn, scale) = (goal, goalTurn, goalScale);
        Lie(placeTurn, placeScale);
    }

    protected override void OnDisable()
    {
        (isPlaced, IsFaceDown, faceUp, waits) = (false, false, 1, 0);
        (lift, growth, upright) = (0, 0, 0);
        ShowSide();
        if (!Object.IsDestroyed)
            (Object.LocalPosition, Object.Turn, Object.Scale) = (default, 0, Vector2.One);
    }

    static void Swing(ref float value, ref float speed, float goal, float step)
    {
        speed += ((goal - value) * Pull * Pull - speed * (2 * Damping * Pull)) * step;
        value += speed * step;
    }

    void Lie(float placeTurn, float placeScale)
    {
        if (placeScale == 0)
            return;
        float bend = Math.Min(speed.Length() * BendPerSpeed, MostBend), width = Math.Max(0.02f, MathF.Abs(MathF.Cos(faceUp * MathF.PI)));
        Object.Position = at;
        Object.Turn = turn - placeTurn;
        Object.Scale = new Vector2(width * (1 - bend), 1 + bend * 0.5f) * (scale / placeScale);
    }

    void ShowSide()
    {
        bool isFaceUp = faceUp > 0.5f;
        front.Turn(isFaceUp);
        back.Turn(!isFaceUp);
    }
}
