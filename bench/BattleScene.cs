using System.Numerics;
using SkiaSharp;
using Teka.Cards;
using Teka.DatabaseSystem;

namespace Bench;

/// <summary>A full battle screen: five figures, ten cards, two hundred particles and more than forty texts.</summary>
sealed class BattleScene
{
    const int Cards = 10, Scraps = 200;

    static readonly string[] figures = ["avrel", "ink-slime", "armour", "crow", "thief"], names = ["スラッシュ", "ガード", "マッチ一本", "ダブルスラッシュ", "写本"];

    BattleScene(SceneObject root) => Root = root;

    public SceneObject Root { get; }

    /// <summary>Stands after a second of game time.</summary>
    public static BattleScene Make()
    {
        var root = new SceneObject("battle") { Size = Screen.Size };
        root.Add<Canvas>();
        SceneObject place = Add("places", "rotten-shelves", root, default);
        for (int i = 0; i < figures.Length; i++)
        {
            SceneObject unit = Add("battle", "unit", place.Find("content")!, new(-640 + 320 * i, -160));
            unit.GetBelow<Puppet>()!.Figure = Assets.Load<Figure>("figures", figures[i]);
            unit.GetBelow<Puppet>()!.FacesLeft = i > 0;
        }
        var scraps = new SceneObject("scraps", place);
        Particles flying = scraps.Add<Particles>();
        (flying.Burst, flying.Life, flying.Shape, flying.Area, flying.Speed) = (Scraps, 1000, EmitterShape.Rectangle, new(1800, 900), 0);
        flying.Play();
        Image front = new SceneObject("front", root) { Size = Screen.Size }.Add<Image>();
        front.Sprite = Assets.Load<Sprite>("stage", "front");
        Add("stage", "bar", root, default);
        Add("battle", "energy", root, new(-734, -360));
        Add("battle", "end-turn", root, new(716, -344));
        for (int i = 0; i < Cards; i++)
        {
            var card = new Card(DatabaseManager.Find<CardModel>(names[i % names.Length]));
            card.ShowView(root);
            SceneObject paper = card.GetRawView()!.Object;
            (paper.AnchoredPosition, paper.Turn, paper.Scale) = (new(-500 + 110 * i, -400), 4 - i, new(230f / 720));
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
