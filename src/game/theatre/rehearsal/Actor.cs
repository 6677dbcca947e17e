namespace Teka.Theatre;

/// <summary>A figure of the rehearsal with its plate and its tag.</summary>
public class Actor : Component, IPointerClick
{
    [Authored(Required = true)] Puppet puppet = null!;
    [Authored] Label? name, lifeText, blockText, value;
    [Authored] Slider? lifeBar;
    [Authored] SceneObject? blockSign, intent;
    [Authored] Image? icon, loss;

    [Authored] public string Title { get; set; } = "";
    [Authored] public int MostLife { get; set; } = 30;
    [Authored] public int Life { get; set; } = 30;
    [Authored] public int Block { get; set; }

    /// <summary>How hard it strikes; 0 for who has no tag.</summary>
    [Authored] public int Strength { get; set; }

    public Rehearsal? Stage { get; set; }
    public bool Guards { get; private set; } = true;
    public Puppet Puppet => puppet;

    protected override void OnCreate()
    {
        name?.Text = Title;
        loss?.Fill = lifeBar == null ? 0 : (float)Life / MostLife;
        Plan();
        Show();
    }

    public void OnPointerClick(PointerEvent pointer) => Stage?.Challenge(this);

    /// <summary>Decides what comes next: strikes and guards by turns.</summary>
    public void Plan()
    {
        Guards = !Guards;
        intent?.Switch(Strength > 0);
        icon?.Sprite = Assets.Load<Sprite>("icons", Guards ? "block#mark" : "attack#mark");
        value?.Text = $"{(Guards ? Strength / 2 : Strength)}";
    }

    public void AddBlock(int amount)
    {
        Block += amount;
        puppet.LightUp(new(0.55f, 0.77f, 1));
        Show();
    }

    /// <summary>Answers what was left of the blow behind the block.</summary>
    public int TakeHit(int damage)
    {
        int through = Math.Max(0, damage - Block);
        Block = Math.Max(0, Block - damage);
        Life = Math.Max(0, Life - through);
        puppet.Recoil(through > 0 ? 30 + 3 * through : 14);
        Show();
        StartRoutine(Life == 0 ? Fall() : through > 0 ? Flinch() : Pose("guard", 0.4f));
        return through;
    }

    /// <summary>Takes a pose for a while, if it has it.</summary>
    public IEnumerator<Wait> Pose(string pose, float seconds)
    {
        if (puppet.HasPose(pose))
            puppet.Take(pose, 0.14f);
        yield return seconds;
        if (Life > 0)
            puppet.Take("idle", 0.3f);
    }

    IEnumerator<Wait> Flinch()
    {
        yield return Wait.For(Pose("hurt", 0.35f));
    }

    /// <summary>Nobody stays down in a rehearsal.</summary>
    IEnumerator<Wait> Fall()
    {
        puppet.Take("down");
        yield return 2.2f;
        (Life, Block) = (MostLife, 0);
        puppet.Take("idle");
        Show();
    }

    void Show()
    {
        float share = (float)Life / MostLife;
        lifeBar?.Value = share;
        lifeText?.Text = $"{Life}/{MostLife}";
        blockText?.Text = $"{Block}";
        blockSign?.Switch(Block > 0);
        // What was lost shows for a moment before it goes.
        if (loss is { } late)
            Tweens.Value(late.Fill, share, 0.45f, fill => late.Fill = fill, Object).After(0.35f);
    }
}
