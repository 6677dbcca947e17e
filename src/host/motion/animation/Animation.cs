namespace Host;

/// <summary>
/// States and what leads from one to the other. Each state is a clip; the first one plays as soon as its animator is shown. As short as this:
/// <code>
/// &lt;Animation&gt;
///   &lt;Clip id="Idle"/&gt;
///   &lt;Clip id="Open" on="Open" next="Idle"&gt;
///     &lt;KeyFrame at="0" target="plate" scale="0.6" alpha="0"/&gt;
///     &lt;KeyFrame at="0.3" target="plate" scale="1" alpha="1" ease="OutBack"/&gt;
///     &lt;Call at="0.1" method="PlaySFX" with="open"/&gt;
///   &lt;/Clip&gt;
/// &lt;/Animation&gt;
/// </code>
/// </summary>
public sealed class Animation
{
    HashSet<string>? parameters;
    List<Transition>? ways;

    /// <summary>Another animation, whose states and transitions hold wherever this one has none of its own.</summary>
    [Authored] public Animation? Basis { get; set; }

    [Authored] public List<Clip> Clips { get; set; } = [];

    [Authored] public List<Transition> Transitions { get; set; } = [];

    /// <summary>Everything that triggers, flags and numbers are asked for.</summary>
    public IReadOnlyCollection<string> Parameters => parameters ??= CollectParameters();

    /// <summary>All transitions, those included that are written as a clip's trigger.</summary>
    internal List<Transition> Ways => ways ??=
    [
        .. Transitions,
        .. Clips.Where(clip => clip.On != "").Select(clip => new Transition { On = clip.On, To = clip.Id }),
        .. Basis?.Ways ?? [],
    ];

    internal Clip? Start => Basis?.Start is { } start ? Find(start.Id) : Clips.FirstOrDefault();

    internal bool Has(string parameter) => Parameters.Contains(parameter);

    internal Clip? Find(string id)
    {
        foreach (Clip clip in Clips)
        {
            if (clip.Id == id)
                return clip;
        }
        return Basis?.Find(id);
    }

    HashSet<string> CollectParameters()
    {
        var found = new HashSet<string>(Ways.SelectMany(way => way.If?.Names.Append(way.On) ?? [way.On]));
        found.Remove("");
        return found;
    }
}

/// <summary>One state: key frames, and calls at their times.</summary>
public sealed class Clip
{
    [Authored] public string Id { get; set; } = "";

    /// <summary>A trigger that starts this state, whatever plays.</summary>
    [Authored] public string On { get; set; } = "";

    /// <summary>The state that follows at the end. Without one this state stays, as its last key frames have left it.</summary>
    [Authored] public string Next { get; set; } = "";

    [Authored] public bool Loop { get; set; }

    /// <summary>Seconds; up to the last key frame or call where nothing is written.</summary>
    [Authored]
    public float Length
    {
        get => field > 0 ? field : field = Math.Max(Keys.Select(key => key.At).DefaultIfEmpty().Max(), Calls.Select(call => call.At).DefaultIfEmpty().Max());
        set;
    }

    [Authored] public List<KeyFrame> Keys { get; set; } = [];

    [Authored] public List<Call> Calls { get; set; } = [];

    internal Track[] Tracks => field ??= Track.Collect(Keys);
}

/// <summary>Values that are reached at a time of a clip. A value without a key frame at 0 starts from what it was.</summary>
public sealed class KeyFrame : Change
{
    [Authored] public float At { get; set; }

    /// <summary>How the values come here from the key frame before.</summary>
    [Authored] public Ease Ease { get; set; } = Ease.InOutSine;

    /// <summary>Switches the object on or off from here on.</summary>
    [Authored] public bool? Active { get; set; }

    /// <summary>The picture from here on.</summary>
    [Authored] public Sprite? Sprite { get; set; }
}

/// <summary>Leads to another state as soon as everything holds that is written.</summary>
public sealed class Transition
{
    /// <summary>The states that it leads away from; any where nothing is written.</summary>
    [Authored] public List<string> From { get; set; } = [];

    [Authored(Required = true)] public string To { get; set; } = "";

    /// <summary>A trigger, which is used up.</summary>
    [Authored] public string On { get; set; } = "";

    /// <summary>Flags and numbers: "isPressed", "not isPressed", "count = 3", "count &gt; 2", several parted by commas.</summary>
    [Authored] public AnimationCondition? If { get; set; }

    /// <summary>The share of the state that must have played. With nothing else to wait for it is the whole.</summary>
    [Authored] public float? After { get; set; }

    internal float EarliestProgress => After ?? (On == "" && If == null ? 1 : 0);
}
