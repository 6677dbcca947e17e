namespace Host;

/// <summary>A tween as it is written in a template: <c>id="OnShow" scale="1.1" duration="0.2" ease="OutBack"</c>.</summary>
public sealed class TweenSettings : Change
{
    [Authored] public string Id { get; set; } = "";

    /// <summary>Seconds of one round.</summary>
    [Authored] public float Duration { get; set; } = 0.3f;

    [Authored] public float Delay { get; set; }

    [Authored] public Ease Ease { get; set; } = Ease.OutQuad;

    /// <summary>How often it plays; 0 is without end.</summary>
    [Authored] public int Rounds { get; set; } = 1;

    /// <summary>Every other round runs backwards.</summary>
    [Authored] public bool ToAndFro { get; set; }

    /// <summary>Runs from the written values to those that it finds.</summary>
    [Authored] public bool Reversed { get; set; }

    /// <summary>The written values are added to those that it finds.</summary>
    [Authored] public bool Relative { get; set; }

    /// <summary>Makes a tween for each written value; they wait to be started.</summary>
    internal List<Tween> Make(SceneObject owner)
    {
        var made = new List<Tween>();
        SceneObject? target = TargetOf(owner);
        foreach (var (aspect, value) in Values())
        {
            if (target == null || aspect.OwnerOn(target) is not { } changed)
            {
                Log.Warning($"a tween of {owner.Name} finds no {Target} {Member}");
                continue;
            }
            Tween tween = Tweens.Start(changed, aspect, value, Duration).After(Delay).Eased(Ease).Repeat(Rounds > 0 ? Rounds : int.MaxValue, ToAndFro);
            if (Relative)
                tween.Relative();
            if (Reversed)
                tween.Reversed();
            tween.Pause();
            made.Add(tween);
        }
        return made;
    }
}
