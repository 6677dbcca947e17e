using System.Numerics;

namespace Host;

/// <summary>
/// The joints of a puppet. Each hangs on a spring that pulls it to where the pose wants it, so movements swing over their goal and settle,
/// and what hangs on a limb comes after it.
/// </summary>
sealed class PuppetBody
{
    const float Step = 1 / 120f;

    /// <summary>After a leap like this nobody has seen the way.</summary>
    const float LongestMove = 0.6f;

    readonly Figure figure;
    readonly Build[] build;
    readonly JointTurn[] from, goal, breath, now;
    readonly float[] speeds, pushes;
    readonly Vector2[] drifts;
    readonly Matrix3x2[] places;
    readonly float breathPace, swayPace;
    Ease ease = Ease.InOutSine;
    float way = 1, duration;
    double time;
    float life = 1;

    public PuppetBody(Figure figure)
    {
        this.figure = figure;
        int count = figure.Joints.Count;
        build = new Build[count];
        for (int i = 0; i < count; i++)
            build[i] = Build.Of(figure, i, build);
        (from, goal, breath, now) = (new JointTurn[count], new JointTurn[count], new JointTurn[count], new JointTurn[count]);
        (speeds, pushes, drifts, places) = (new float[count], new float[count], new Vector2[count], new Matrix3x2[count]);
        breathPace = MathF.Tau / Chance.Looks.Range(3.1f, 3.9f);
        swayPace = MathF.Tau / Chance.Looks.Range(4.8f, 6.2f);
        time = Chance.Looks.Range(0f, 6f);
        LearnToBreathe();
    }

    /// <summary>Where every joint stands, for drawing.</summary>
    public ReadOnlySpan<Matrix3x2> Places => places;

    /// <summary>Whether it breathes and sways. What has fallen lies still.</summary>
    public bool IsAlive { get; set; } = true;

    /// <summary>The floor under it: from foot to foot.</summary>
    public (float Middle, float Width) Stand { get; private set; }

    public void Take(Pose pose, float seconds, Ease ease)
    {
        now.CopyTo(from, 0);
        for (int i = 0; i < goal.Length; i++)
        {
            JointTurn turn = pose.Turns[i];
            // An elbow bends one way only; shoulders and hands turn freely and take the shorter way.
            goal[i] = build[i].IsFree ? turn with { Angle = now[i].Angle + MathF.IEEERemainder(turn.Angle - now[i].Angle, 360) } : turn;
        }
        (way, duration, this.ease) = (0, seconds, ease);
        if (seconds > 0)
            return;
        way = 1;
        Settle();
    }

    /// <summary>Strikes a joint, so that it swings and comes back.</summary>
    /// <param name="speed">Degrees a second.</param>
    public void Kick(int joint, float speed)
    {
        if (joint >= 0)
            speeds[joint] += speed;
    }

    public void Move(float seconds)
    {
        time += seconds;
        life = Math.Clamp(life + (IsAlive ? 2 : -4) * seconds, 0, 1);
        if (seconds > LongestMove)
        {
            way = 1;
            Settle();
            return;
        }
        int steps = Math.Max(1, (int)MathF.Round(seconds / Step));
        for (int i = 0; i < steps && seconds > 0; i++)
        {
            way = duration > 0 ? Math.Min(1, way + seconds / steps / duration) : 1;
            Swing(seconds / steps);
        }
        Arrange();
    }

    void Settle()
    {
        for (int i = 0; i < now.Length; i++)
            (now[i], speeds[i], drifts[i]) = (Wanted(i, 1), 0, default);
        Arrange();
    }

    void Arrange()
    {
        figure.Arrange(now, places);
        float left = float.MaxValue, right = float.MinValue;
        for (int i = 0; i < places.Length; i++)
        {
            if (!build[i].Stands)
                continue;
            float at = Vector2.Transform(figure.Joints[i].Pivot, places[i]).X;
            (left, right) = (Math.Min(left, at), Math.Max(right, at));
        }
        // What has no feet lies on the floor with all of its width.
        Stand = left > right ? (figure.Corner.X + figure.Size.X / 2, figure.Size.X * 0.9f) : ((left + right) / 2, right - left + figure.Size.Y * 0.3f);
    }

    void Swing(float seconds)
    {
        float reached = ease.At(way);
        for (int i = 0; i < now.Length; i++)
        {
            ref readonly Build joint = ref build[i];
            JointTurn wanted = Wanted(i, reached);
            float parentPush = figure.Joints[i].Parent is >= 0 and var parent ? pushes[parent] : 0;
            float push = joint.Pull * joint.Pull * (wanted.Angle - now[i].Angle) - 2 * joint.Damping * joint.Pull * speeds[i] - joint.Inertia * parentPush;
            pushes[i] = push + parentPush;
            speeds[i] += push * seconds;
            drifts[i] += (joint.Pull * joint.Pull * (wanted.Shift - now[i].Shift) - 2 * joint.Damping * joint.Pull * drifts[i]) * seconds;
            now[i] = new(now[i].Angle + speeds[i] * seconds, now[i].Shift + drifts[i] * seconds);
        }
    }

    JointTurn Wanted(int i, float reached)
    {
        JointTurn wanted = JointTurn.Lerp(from[i], goal[i], reached);
        float breathing = life * (0.5f - 0.5f * MathF.Cos((float)(time * breathPace) - build[i].Lag));
        float sway = life * build[i].Sway * MathF.Sin((float)(time * swayPace) - build[i].Lag * 2);
        return new(wanted.Angle + breath[i].Angle * breathing + sway, wanted.Shift + breath[i].Shift * breathing);
    }

    /// <summary>By its own pose, or a little in the torso and against it in what hangs there.</summary>
    void LearnToBreathe()
    {
        if (figure.Pose("breath") is { } full)
        {
            for (int i = 0; i < breath.Length; i++)
                breath[i] = new(full.Turns[i].Angle - figure.Poses[0].Turns[i].Angle, full.Turns[i].Shift - figure.Poses[0].Turns[i].Shift);
            return;
        }
        int torso = figure.Joint("torso");
        for (int i = 0; i < breath.Length; i++)
        {
            if (i == torso)
                breath[i] = new(1.4f, default);
            else if (figure.Joints[i].Parent == torso && torso >= 0)
                breath[i] = new(figure.Joints[i].Name == "head" ? -1.1f : -1.8f, default);
        }
    }

    /// <summary>How a joint behaves, which follows from its name and its place.</summary>
    /// <param name="Pull">How quickly it goes where it should.</param>
    /// <param name="Damping">Below 1 it swings over its goal.</param>
    /// <param name="Inertia">How far it stays behind when its parent turns.</param>
    /// <param name="Sway">Degrees to and fro while it is at rest.</param>
    /// <param name="Lag">How late it breathes.</param>
    /// <param name="Stands">Whether it is part of a leg.</param>
    /// <param name="IsFree">Whether it can turn all the way round.</param>
    readonly record struct Build(float Pull, float Damping, float Inertia, float Sway, float Lag, int Depth, bool Stands = false, bool IsFree = false)
    {
        /// <summary>Who stands on them must not slip.</summary>
        static readonly string[] legs = ["figure", "leg", "thigh", "shin", "foot"];

        static readonly string[] limbs = ["torso", "body", "head", "arm", "forearm", "hand"];

        public static Build Of(Figure figure, int index, Build[] before)
        {
            Joint joint = figure.Joints[index];
            int depth = joint.Parent < 0 ? 0 : before[joint.Parent].Depth + 1;
            if (Is(joint.Name, legs))
                return new(32, 1, 0, depth == 0 ? 0.35f : 0, 0, depth, Stands: depth > 0);
            if (Is(joint.Name, limbs))
                return new(30 - 2 * depth, 0.6f, 0.12f, 0, 0.25f * depth, depth, IsFree: joint.Name.StartsWith("arm", StringComparison.Ordinal) || joint.Name.StartsWith("hand", StringComparison.Ordinal));
            return new(16, 0.38f, 0.45f, 1.1f, 0.5f + 0.7f * index, depth);
        }

        static bool Is(string name, string[] kinds) => Array.Exists(kinds, kind => name.StartsWith(kind, StringComparison.Ordinal));
    }
}
