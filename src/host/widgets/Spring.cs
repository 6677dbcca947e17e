namespace Host;

/// <summary>A value that is drawn to another, swings a little beyond it and settles.</summary>
struct Spring
{
    const float Stiffness = 700, Friction = 30, Step = 1 / 120f;

    public float Value;
    float speed;

    public void Pull(float to, float seconds)
    {
        if (Value == to && speed == 0)
            return;
        for (float left = Math.Min(seconds, 0.5f); left > 0; left -= Step)
        {
            float step = Math.Min(left, Step);
            speed += ((to - Value) * Stiffness - speed * Friction) * step;
            Value += speed * step;
        }
        if (Math.Abs(to - Value) < 0.0005f && Math.Abs(speed) < 0.01f)
            (Value, speed) = (to, 0);
    }
}
