namespace Host;

/// <summary>What of a puppet's choices is shown: by its pose, what it was told to look like, its blinking and its speaking.</summary>
sealed class PuppetFace(Figure figure)
{
    const string Eyes = "eyes", Mouth = "mouth";

    /// <summary>Eyes that can blink.</summary>
    static readonly string[] open = ["open", "worried", "strained"];

    readonly List<(string Kind, string Which)> told = [];
    ulong rest, blinking, speaking;
    float untilBlink = Chance.Looks.Range(0.5f, 4f), untilSyllable;
    bool isBlinking, isMouthOpen;

    public ulong Shown => isBlinking ? Merge(blinking, isMouthOpen ? speaking : rest) : isMouthOpen ? speaking : rest;

    public bool Speaks { get; set; }

    public Pose? Pose { get; set { field = value; Renew(); } }

    /// <summary>Keeps one choice whatever the pose says; without one it is the pose's again.</summary>
    public void Wear(string kind, string? which)
    {
        told.RemoveAll(one => one.Kind == kind);
        if (which != null)
            told.Add((kind, which));
        Renew();
    }

    public void Move(float seconds)
    {
        untilBlink -= seconds;
        if (untilBlink <= 0)
        {
            isBlinking = !isBlinking;
            // Now and then twice in a row.
            untilBlink = isBlinking ? 0.11f : Chance.Looks.Value < 0.2f ? 0.14f : Chance.Looks.Range(1.8f, 5.5f);
        }
        untilSyllable -= seconds;
        if (untilSyllable > 0)
            return;
        isMouthOpen = Speaks && !isMouthOpen;
        untilSyllable = Speaks ? Chance.Looks.Range(0.07f, 0.17f) : 0;
    }

    void Renew()
    {
        rest = Pose?.Shown ?? 0;
        foreach (var (kind, which) in told)
            rest = figure.Choose(rest, kind, which);
        bool canBlink = Array.Exists(open, eyes => figure.Choose(rest, Eyes, eyes) == rest);
        blinking = canBlink ? figure.Choose(rest, Eyes, "closed") : rest;
        speaking = figure.Choose(rest, Mouth, "shout");
    }

    /// <summary>The eyes of one and the mouth of the other.</summary>
    ulong Merge(ulong eyes, ulong mouth) => (eyes & ~(rest ^ speaking)) | (mouth & (rest ^ speaking));
}
