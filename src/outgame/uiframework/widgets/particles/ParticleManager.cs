using static Outgame.UI.Data.PoolableParticle;

namespace Outgame.UI.Core;

/// <summary>Plays the short effects of the bundle "particles" on any object, three of a kind at most.</summary>
class ParticleManager : SingletonComponent<ParticleManager>
{
    const int Copies = 3;

    readonly Dictionary<ParticleType, Template> templates = [];
    readonly List<PoolableParticle> resting = [], playing = [];

    /// <summary>Makes the copies. While the bundle is not there it does nothing, and may be called again.</summary>
    public void Init()
    {
        if (templates.Count > 0)
            return;
        foreach (Template template in ABResourceLoadFactory.LoadAll<Template>("particles").Where(template => template.MainType == typeof(PoolableParticle)))
        {
            for (int i = 0; i < Copies; i++)
                templates[Make(template).Type] = template;
        }
    }

    /// <summary>Answers the effect, or nothing where all of its kind are in use. One that loops plays until it is removed.</summary>
    public PoolableParticle? Play(ParticleType type, SceneObject parent)
    {
        Init();
        // An effect is destroyed with what it lies on.
        playing.RemoveAll(effect => !effect.Exists());
        if (playing.Count(effect => effect.Type == type) >= Copies || !templates.TryGetValue(type, out Template? template))
            return null;
        PoolableParticle item = resting.Find(effect => effect.Type == type) ?? Make(template);
        resting.Remove(item);
        playing.Add(item);
        item.Object.SetParent(parent, keepPlace: false);
        item.Object.Switch(true);
        item.Ending = item.IsLooping ? null : Tweens.Pause(item.Length, item.Object).Then(() => Remove(item));
        return item;
    }

    public void Remove(PoolableParticle? item)
    {
        if (item == null || !playing.Remove(item) || !item.Exists())
            return;
        item.Ending?.Kill();
        item.Object.Switch(false);
        item.Object.SetParent(Object, keepPlace: false);
        resting.Add(item);
    }

    public void RemoveAll() => Array.ForEach([.. playing], Remove);

    PoolableParticle Make(Template template)
    {
        PoolableParticle item = template.Make<PoolableParticle>(Object)!;
        item.Object.Switch(false);
        resting.Add(item);
        return item;
    }
}
