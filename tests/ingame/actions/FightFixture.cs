using Tests.Abilities;

namespace Tests.Actions;

/// <summary>The heroine against two birds, the owl in front. Abilities are written as designers write them.</summary>
public abstract class FightFixture : ActionFixture
{
    protected FightFixture()
    {
        InGame.DebugSetGameModel(new(null));
        Hero = Player.Hero!;
        // the last one to join stands in front
        Fill(EZone.EnemyZone, Crow, Owl);
        Fill(EZone.HeroZone, Hero);
        XlsxData.StatusDatabase.Data["poison"] = Cast.Status("poison", intensity: 2);
        XlsxData.StatusDatabase.Data["calm"] = Cast.Status("calm", affinity: EEffectAffinity.Buff);
    }

    private protected static TargetModel Front { get; } = new(EZone.EnemyZone, ETargetSelection.Top);
    private protected static TargetModel AllEnemies { get; } = new(EZone.EnemyZone, ETargetSelection.All);

    private protected PlayerCharacter Hero { get; }
    private protected AiCharacter Owl { get; } = Cast.Enemy();
    private protected AiCharacter Crow { get; } = Cast.Enemy("crow");

    private protected void Use(ICharacter user, string action, string level = "1", string times = "1", BaseTargetModel? target = null)
    {
        Cast.Skill(user, Cast.Written(action, level, times, target)).TriggerAbilities(ETriggerCategory.OnPlay);
        Settle();
    }

    /// <summary>Until everything has resolved and nobody loses life any more.</summary>
    protected void Settle()
    {
        Finish();
        Driver.Play(3);
        Finish();
    }

    static void Fill(EZone place, params ICharacter[] characters)
    {
        var zone = new CharacterZone(place, null);
        zone.SetGroup(new Group<ICharacter>(characters));
        ZoneManager.AddZone(zone);
    }
}
