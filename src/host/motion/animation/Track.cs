/*
 * Collect sorts a clip's key frames into tracks, one for each thing that changes on each target.
 * Playback asks a track for the object to change, reads its value when the clip begins, and then
 * calls Show with that value and a time. Values are blended between key frames, while switches and
 * sprites jump when theirs is reached. Tracks hold nothing about the playing itself; that lies
 * with Playback.
 */
using System.Numerics;

namespace Host;

/// <summary>How one value of one object goes through the key frames of a clip.</summary>
abstract class Track(string target)
{
    public string Target => target;

    /// <summary>The same for all tracks that change the same thing.</summary>
    public abstract object What { get; }

    /// <summary>What is changed on that object; null where it has nothing of the kind.</summary>
    public abstract object? OwnerOn(SceneObject thing);

    public abstract Vector4 Read(object of);

    public abstract void Restore(object on, Vector4 value);

    /// <param name="start">The value that was found when the clip began.</param>
    public abstract void Show(object on, Vector4 start, float time);

    public static Track[] Collect(IEnumerable<KeyFrame> keys)
    {
        // Reached relies on this order, which the groups below keep. OrderBy is stable, so of key
        // frames at the same time the one written later comes last and wins.
        var inOrder = keys.OrderBy(key => key.At).ToList();
        var values = from key in inOrder
                     from value in key.Values()
                     group (key, value.Value) by (key.Target, value.What) into track
                     select new ValueTrack(track.Key.Target, track.Key.What, [.. track]);
        var switches = from key in inOrder where key.Active != null group key by key.Target into track select new SwitchTrack(track.Key, [.. track]);
        var sprites = from key in inOrder where key.Sprite != null group key by key.Target into track select new SpriteTrack(track.Key, [.. track]);
        return [.. values, .. switches, .. sprites];
    }

    /// <summary>The last key frame that has been reached; -1 before the first one.</summary>
    protected static int Reached(KeyFrame[] keys, float time)
    {
        // With key frames at 0 and 0.3, a time of 0.3 gives index 1 and 0.2 gives 0.
        int index = keys.Length - 1;
        while (index >= 0 && keys[index].At > time)
            index--;
        return index;
    }
}

sealed class ValueTrack(string target, Aspect what, (KeyFrame Key, Vector4 Value)[] points) : Track(target)
{
    /// <summary>
    /// Runs parallel to points: the same index means the same key frame.
    /// </summary>
    readonly KeyFrame[] keys = [.. points.Select(point => point.Key)];

    public override object What => what;

    public override object? OwnerOn(SceneObject thing) => what.OwnerOn(thing);

    public override Vector4 Read(object of) => what.Read(of);

    public override void Restore(object on, Vector4 value) => what.Write(on, value);

    public override void Show(object on, Vector4 start, float time)
    {
        int reached = Reached(keys, time);
        // Past the last key frame its value simply stays, as there is no next one to blend
        // towards.
        Vector4 value = reached < 0 ? start : points[reached].Value;
        if (reached + 1 < keys.Length)
        {
            float from = reached < 0 ? 0 : keys[reached].At;
            KeyFrame next = keys[reached + 1];
            // The coming key frame's ease shapes the way to it. With the first one at 0.4, a time
            // of 0.1 is a quarter of the way from start, before easing. After a reached key frame
            // the divisor is above 0, since next.At > time >= from.
            value += (points[reached + 1].Value - value) * next.Ease.At((time - from) / (next.At - from));
        }
        what.Write(on, value);
    }
}

sealed class SwitchTrack(string target, KeyFrame[] keys) : Track(target)
{
    /// <summary>
    /// One key for all switch tracks, so Playback remembers an object's state once, however many
    /// clips switch it.
    /// </summary>
    public override object What => typeof(SwitchTrack);

    public override object? OwnerOn(SceneObject thing) => thing;

    public override Vector4 Read(object of) => Aspect.One(((SceneObject)of).IsOn ? 1 : 0);

    public override void Restore(object on, Vector4 value) => ((SceneObject)on).Switch(value.X > 0);

    public override void Show(object on, Vector4 start, float time)
    {
        // Before the first key frame nothing is written, and the object stays as it is.
        if (Reached(keys, time) is >= 0 and var reached)
            ((SceneObject)on).Switch(keys[reached].Active == true);
    }
}

sealed class SpriteTrack(string target, KeyFrame[] keys) : Track(target)
{
    public override object What => typeof(SpriteTrack);

    /// <summary>
    /// The target is the Image itself, which Show casts to.
    /// </summary>
    public override object? OwnerOn(SceneObject thing) => thing.Get<Image>();

    public override Vector4 Read(object of) => default;

    public override void Restore(object on, Vector4 value) { }

    public override void Show(object on, Vector4 start, float time)
    {
        if (Reached(keys, time) is >= 0 and var reached)
            ((Image)on).Sprite = keys[reached].Sprite;
    }
}
