using System.Numerics;
using SkiaSharp;

namespace Bench;

/// <summary>A full battle screen: five figures, ten cards, two hundred particles and forty texts.</summary>
sealed class BattleScene
{
    const int Cards = 10, Scraps = 200;

    static readonly string[] figures = ["avrel", "ink-slime", "armour", "crow", "thief"], pictures = ["slash", "guard", "power", "broken-plate", "battle-lady"];

    static readonly (string Label, string Text)[] texts =
        [("nameText", "スラッシュ"), ("costValue", "1"), ("typeText", "オフェンス"), ("description", "敵1体に\n<color=offence><size=68>6</size></color>ダメージを与える")];

    BattleScene(SceneObject root) => Root = root;

    public SceneObject Root { get; }

    /// <summary>Stands after a second of game time.</summary>
    public static BattleScene Make()
    {
        var root = new SceneObject("battle") { Size = Screen.Size };
        root.Add<Canvas>();
        SceneObject place = Add("places", "rotten-shelves", root, default), stage = place.Find("content")!;
        for (int i = 0; i < figures.Length; i++)
        {
            Puppet figure = new SceneObject(figures[i], stage) { AnchoredPosition = new(-640 + 320 * i, 20), Size = new(360) }.Add<Puppet>();
            (figure.Figure, figure.FacesLeft) = (Assets.Load<Figure>("figures", figures[i]), i > 0);
        }
        Particles flying = new SceneObject("scraps", place).Add<Particles>();
        (flying.Burst, flying.Life, flying.Shape, flying.Area, flying.Speed) = (Scraps, 1000, EmitterShape.Rectangle, new(1800, 900), 0);
        flying.Play();
        Image front = new SceneObject("front", root) { Size = Screen.Size }.Add<Image>();
        front.Sprite = Assets.Load<Sprite>("stage", "front");
        Add("stage", "bar", root, default);
        Add("battle", "energy", root, new(-734, -360));
        Add("battle", "end-turn", root, new(716, -344));
        for (int i = 0; i < Cards; i++)
        {
            SceneObject card = Add("cards", "face", root, new(-500 + 110 * i, -400));
            (card.Turn, card.Scale) = (4 - i, new(230f / 720));
            card.Find("artwork")!.Get<Image>()!.Sprite = Assets.Load<Sprite>("cards", pictures[i % pictures.Length]);
            foreach (var (label, text) in texts)
                card.Find(label)!.Get<Label>()!.Text = text;
        }
        for (int i = 0; i < 60; i++)
            Frame.Step(1 / 60.0);
        return new(root);
    }

    /// <summary>Everything that is a bitmap, ready to be drawn in a bare loop: no tree, no texts, no effects.</summary>
    public Action<SKCanvas> Bare()
    {
        var steps = new List<Action<SKCanvas>>();
        Collect(Root, steps);
        Action<SKCanvas>[] all = [.. steps];
        return canvas =>
        {
            foreach (Action<SKCanvas> step in all)
                step(canvas);
        };
    }

    static void Collect(SceneObject at, List<Action<SKCanvas>> steps)
    {
        if (!at.IsActive)
            return;
        Matrix3x2 m = at.ToWorld;
        var place = new SKMatrix(m.M11, -m.M21, m.M31 + Screen.Size.X / 2, -m.M12, m.M22, Screen.Size.Y / 2 - m.M32, 0, 0, 1);
        Vector2 size = at.Size;
        SKRect bounds = SKRect.Create(-at.Pivot.X * size.X, (at.Pivot.Y - 1) * size.Y, size.X, size.Y);
        if (at.Graphic is Image { Sprite: { } picture })
        {
            Sprite sprite = picture.AtSize(size.X, size.Y);
            steps.Add(canvas =>
            {
                canvas.SetMatrix(place);
                sprite.Draw(canvas, bounds);
            });
        }
        else if (at.Graphic is Puppet { Figure: { } figure })
        {
            var joints = new Matrix3x2[figure.Joints.Count];
            figure.Arrange(figure.Poses[0].Turns, joints);
            ulong shown = figure.Poses[0].Shown;
            place = place.PreConcat(SKMatrix.CreateTranslation(bounds.MidX, bounds.Bottom));
            steps.Add(canvas =>
            {
                canvas.SetMatrix(place);
                figure.Draw(canvas, joints, shown);
            });
        }
        else if (at.Graphic is Particles particles)
        {
            int count = particles.Count;
            steps.Add(canvas =>
            {
                canvas.ResetMatrix();
                for (int i = 0; i < count; i++)
                    canvas.DrawImage(ParticleAtlas.Image, ParticleAtlas.Cell(ParticleLook.Scrap, i, i), SKRect.Create(i * 9, 200 + i * 37 % 500, 28, 28), new SKSamplingOptions(SKFilterMode.Linear));
            });
        }
        foreach (SceneObject child in at.Children)
            Collect(child, steps);
    }

    static SceneObject Add(string bundle, string asset, SceneObject parent, Vector2 position)
    {
        SceneObject made = Assets.Load<Template>(bundle, asset)!.Make(parent);
        if (position != default)
            made.AnchoredPosition = position;
        return made;
    }
}
