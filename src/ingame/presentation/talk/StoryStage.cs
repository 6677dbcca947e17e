using Teka.Theatre;

namespace TekaTalkPart;

enum StageLight { Full, Dim, Night, Dark, Dawn }

/// <summary>What is seen of a scene: a place in some light, the puppets on its boards and a prop, from near or far.</summary>
class StoryStage : Component
{
    public const string Places = "places/";

    /// <summary>The eye leans a little towards whoever speaks.</summary>
    const float Leaning = 1.035f, Near = 1.42f;

    const float PropFlies = 900;

    /// <summary>What lies over the place, and what over the puppets too.</summary>
    static readonly Dictionary<StageLight, (Colour Behind, Colour Before)> lights = new()
    {
        [StageLight.Full] = (new(0.04f, 0.06f, 0.15f, 0.1f), new(0.04f, 0.06f, 0.15f, 0)),
        [StageLight.Dim] = (new(0.04f, 0.06f, 0.15f, 0.55f), new(0.04f, 0.06f, 0.15f, 0)),
        [StageLight.Night] = (new(0.03f, 0.05f, 0.18f, 0.72f), new(0.06f, 0.1f, 0.32f, 0.26f)),
        [StageLight.Dark] = (new(0.03f, 0.04f, 0.1f, 0.9f), new(0.03f, 0.04f, 0.1f, 0.86f)),
        [StageLight.Dawn] = (new(1, 0.83f, 0.6f, 0.42f), new(1, 0.9f, 0.7f, 0.06f)),
    };

    [Authored(Required = true)] SceneObject scenery = null!, boards = null!, pool = null!, hook = null!;
    [Authored(Required = true)] BackdropLayer floor = null!;
    [Authored(Required = true)] Veil behind = null!, before = null!;
    [Authored(Required = true)] CanvasGroup sunrise = null!;
    [Authored(Required = true)] Image prop = null!;
    [Authored(Required = true)] Particles confetti = null!;
    [Authored(Required = true)] Template actor = null!;

    readonly List<Actor> actors = [];
    Backdrop? backdrop;
    Tween? look, lighting;
    bool isNear, hasProp;

    public Actor? Find(string? name) => actors.Find(one => one.Role.Name == name);

    /// <summary>Another place, with nobody in it. Done behind the curtain.</summary>
    public void Set(string place)
    {
        backdrop?.Object.Destroy();
        actors.ForEach(one => one.Object.Destroy());
        actors.Clear();
        backdrop = ABResourceLoadFactory.Load<Template>(Places + place)?.Make<Backdrop>(scenery);
        backdrop?.Carry(floor);
        PullPropUp(0);
        Light(StageLight.Full, 0);
        Approach(null);
        look?.Complete();
    }

    public void Enter(Role role, float spot, string? pose, bool isSeen)
    {
        Exit(role.Name);
        Actor entering = actor.Make<Actor>(boards)!;
        entering.Enter(role, spot, pose, isSeen);
        actors.Add(entering);
    }

    public void Exit(string? name)
    {
        if (Find(name) is not { } leaving)
            return;
        actors.Remove(leaving);
        leaving.Exit();
    }

    public void Light(StageLight light, float seconds)
    {
        lighting?.Kill();
        lighting = Tweens.Together(Tweens.Tint(behind, lights[light].Behind, seconds), Tweens.Tint(before, lights[light].Before, seconds),
            Tweens.Fade(sunrise, light == StageLight.Dawn ? 1 : 0, seconds));
    }

    /// <summary>Light and eye go to whoever speaks; to nobody where it is a voice from elsewhere.</summary>
    public void Attend(Actor? speaker)
    {
        actors.ForEach(one => one.Light(speaker == null || one == speaker));
        Tweens.Kill(pool);
        Tweens.Fade(pool, speaker == null ? 0 : 1, 0.4f);
        if (speaker == null)
            return;
        Tweens.Move(pool, new(speaker.X, pool.AnchoredPosition.Y), 0.45f).Eased(Ease.InOutCubic);
        if (isNear)
            Approach(speaker);
        else
            Look(new(speaker.X / 24, 0), Leaning, 1.6f);
    }

    /// <summary>Close to one, and from there to each who speaks; without anybody, the whole stage again.</summary>
    public void Approach(Actor? one)
    {
        isNear = one != null;
        if (one == null)
            Look(default, Leaning, 0.9f);
        else
            Look(new(one.X, boards.AnchoredPosition.Y + one.Role.Height - 130), Near, 0.9f);
    }

    /// <summary>Lets a picture down in the middle of the stage. One that hangs there already turns round on its thread and has become the new one.</summary>
    public void Hang(Sprite? picture)
    {
        Tweens.Kill(prop.Object);
        if (hasProp)
        {
            Tweens.Scale(prop.Object, new Vector2(0, 1), 0.2f).Eased(Ease.InQuad).Then(() =>
            {
                prop.Sprite = picture;
                Tweens.Scale(prop.Object, 1, 0.35f).Eased(Ease.OutBack);
            });
            return;
        }
        (hasProp, prop.Sprite, prop.Object.Scale) = (true, picture, Vector2.One);
        Tweens.Kill(hook);
        Tweens.Move(hook, default, 0.7f).Eased(Ease.OutBack);
    }

    public void PullPropUp(float seconds = 0.45f)
    {
        hasProp = false;
        Tweens.Kill(hook);
        Tweens.Move(hook, new(0, PropFlies), seconds).Eased(Ease.InBack);
    }

    public void Shake() => backdrop?.Shake(26);

    public void ThrowConfetti() => confetti.Play();

    /// <summary>As far as that can be done without showing where the place ends.</summary>
    void Look(Vector2 at, float zoom, float seconds)
    {
        Vector2 room = Screen.Size / 2 * (zoom - 1);
        look?.Kill();
        look = Tweens.Together(Tweens.Scale(Object, zoom, seconds).Eased(Ease.InOutSine), Tweens.Move(Object, Vector2.Clamp(-at * zoom, -room, room), seconds).Eased(Ease.InOutSine));
    }
}
