/*
 * Begin finds what each track of a clip changes and reads its present value; Show then hands that
 * value and a time to the tracks, which write the result. Begin must run before Show, and again
 * for each new clip. The first value found for each thing is kept across clips until Restore.
 */
using System.Numerics;

namespace Host;

/// <summary>Shows a clip on one object and what lies below it. It remembers how everything was before the first clip touched it.</summary>
sealed class Playback(SceneObject owner)
{
    readonly Dictionary<(object, object), (Track, Vector4)> before = [];
    Track[] tracks = [];
    object?[] targets = [];
    Vector4[] starts = [];

    public void Begin(Clip clip)
    {
        tracks = clip.Tracks;
        // The arrays only grow and can be longer than tracks, so loops must stop at tracks.Length.
        if (targets.Length < tracks.Length)
            (targets, starts) = (new object?[tracks.Length], new Vector4[tracks.Length]);
        for (int i = 0; i < tracks.Length; i++)
        {
            Track track = tracks[i];
            object? target = (track.Target == "" ? owner : owner.Find(track.Target)) is { } thing ? track.OwnerOn(thing) : null;
            // Null is stored too, or a target of the clip before would stay in this slot.
            targets[i] = target;
            if (target == null)
            {
                Log.Warning($"the clip {clip.Id} finds nothing to move on {owner.Name}/{track.Target}");
                continue;
            }
            starts[i] = track.Read(target);
            // TryAdd keeps the oldest value: if one clip fades alpha from 1 to 0 and the next
            // begins at 0, 1 stays remembered.
            before.TryAdd((target, track.What), (track, starts[i]));
        }
    }

    public void Show(float time)
    {
        for (int i = 0; i < tracks.Length; i++)
        {
            if (targets[i] is { } target)
                tracks[i].Show(target, starts[i], time);
        }
    }

    /// <summary>Puts everything back that clips have changed.</summary>
    public void Restore()
    {
        foreach (var ((target, _), (track, value)) in before)
            track.Restore(target, value);
        before.Clear();
    }
}
