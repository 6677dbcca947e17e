namespace Outgame.UI.Data;

/// <summary>The root of an effect in the bundle "particles". Its particles start when it is shown, and say how long it lasts.</summary>
class PoolableParticle : Component
{
    public enum ParticleType { DungeonPrepareBringItemChosenIn = 0, DungeonPrepareBringItemChosenOut = 1, DungeonPrepareBringItemIn = 2, LoginBonusGet = 3 }

    [Authored(Required = true)] public ParticleType Type { get; set; }

    public float Length => LengthOf(Object);

    public bool IsLooping => Object.GetAll<Particles>().Any(particles => particles.Loop);

    /// <summary>Takes it away when it has run its length.</summary>
    public Tween? Ending { get; set; }

    /// <summary>Seconds until the last particle of a branch is gone.</summary>
    public static float LengthOf(SceneObject branch) =>
        branch.GetAll<Particles>()
            .Select(particles => particles.Delay + (particles.Rate > 0 || particles.BurstEvery > 0 ? particles.Duration : 0) + particles.Life.To)
            .DefaultIfEmpty().Max();
}
