using Teka.Cards;

namespace Teka.Theatre;

/// <summary>One of the puppets on stage that wait for tonight's part.</summary>
class Candidate : Button
{
    static readonly Colour dim = new(0.5f, 0.52f, 0.72f);

    [Authored(Required = true)] Puppet puppet = null!;
    [Authored(Required = true)] Graphic halo = null!;

    [Authored] public EHero Hero { get; set; }
    [Authored] public string Epithet { get; set; } = "";
    /// <summary>What she says when she gets the part.</summary>
    [Authored] public string Words { get; set; } = "";
    /// <summary>Her ways to win.</summary>
    [Authored] public string Ways { get; set; } = "";

    /// <summary>Steps into the light, or back out of it.</summary>
    public void Stand(bool isChosen, float seconds = 0.35f)
    {
        Tweens.Scale(Object, isChosen ? 0.92f : 0.8f, seconds).Eased(Ease.OutBack);
        Tweens.Tint(puppet, isChosen ? Colour.White : dim, seconds);
        Tweens.Fade(halo, isChosen ? 0.55f : 0, seconds);
        if (!isChosen)
            puppet.Take("idle");
        else if (seconds > 0)
            StartRoutine(Pose("win", 0.9f));
    }

    public IEnumerator<Wait> Pose(string pose, float seconds)
    {
        puppet.Take(pose);
        yield return seconds;
        if (puppet.Pose == pose)
            puppet.Take("idle", 0.4f);
    }
}
