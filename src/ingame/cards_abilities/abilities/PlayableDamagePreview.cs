/*
 * Gathers the blows of the held playable by character, with one DamageCharacterPreview for each
 * character it can hit. Start fills the previews from the abilities that fire on play and then
 * starts them; End drops them all. When strength or modifiers change, a preview asks for a
 * Refresh, which rebuilds the whole set, while a change of life or block redraws only that
 * character.
 */
namespace Teka.Abilities;

/// <summary>What the card or potion that is held would do to everybody it can hit.</summary>
class PlayableDamagePreview(IAbilityContainer playable)
{
    readonly Dictionary<IDamageable, DamageCharacterPreview> characters = [];
    BaseEvent? lastCause;

    public void Start()
    {
        if (Turn.GetCurrent() is AiTurn)
        {
            // Ends this very preview, as StartPlayablePreview stores it in the static field before
            // it calls Start.
            DamagePreview.EndPlayablePreview();
            return;
        }
        foreach (BaseAbility ability in playable.GetAbilities())
        {
            if (IsPartOfPlay(ability))
                Add(ability);
        }
        // Started only when all abilities are added, because the base Start hands the filled lists
        // over at once.
        foreach (DamageCharacterPreview preview in characters.Values)
            preview.Start();
    }

    public void End()
    {
        // Copied and cleared first, so that an End set off meanwhile finds nothing left to end.
        DamageCharacterPreview[] ended = [.. characters.Values];
        characters.Clear();
        foreach (DamageCharacterPreview preview in ended)
            preview.End();
    }

    /// <summary>Forecasts anew, once for everybody who heard of the same change.</summary>
    public void Refresh(BaseEvent cause)
    {
        if (cause == lastCause)
            return;
        lastCause = cause;
        End();
        Start();
    }

    /// <summary>Fires when the card is played, not when it is drawn, say, or exiled.</summary>
    bool IsPartOfPlay(BaseAbility ability)
        => ability.Trigger is { TriggerCategory: ETriggerCategory.OnPlay or ETriggerCategory.OnAfterPlay or ETriggerCategory.OnConsume } trigger
            && trigger.TriggerCondition.TryManualMatchOrEmpty(playable);

    void Add(BaseAbility ability)
    {
        if (ability.Model?.Action is not IDamagingAction || ability.Target is not { } target || ZoneManager.GetZone(target.Zone) is not CharacterZone zone)
            return;
        foreach (ITargetable targetable in zone.Select(ETargetSelection.All, 1, null, 0))
        {
            if (targetable is not IDamageable character || !target.TargetCondition.IsMatchOrEmpty(character))
                continue;
            // Abilities that hit the same character share one preview: two of them with two
            // repetitions each leave four blows in it.
            if (!characters.TryGetValue(character, out DamageCharacterPreview? preview))
                characters[character] = preview = new(character, this);
            (target is RandomTarget && character is AiCharacter ? preview.UncertainDamage : preview.CertainDamage).AddRange(DamagePreview.Blows(ability, Player.Hero));
        }
    }
}

/// <summary>What one character would suffer from the card that is held.</summary>
class DamageCharacterPreview(IDamageable damageable, PlayableDamagePreview source) : DamagePreview(damageable)
{
    public override void End()
    {
        // The base must end first: it takes the preview off the heroine, and would take off her
        // restarted forecast too if the order were turned.
        base.End();
        if (Damageable is PlayerCharacter)
            RestartHero();
    }

    protected override IEnumerable<ICharacter> GetDamageDealers() => Player.Hero is { } hero ? [hero] : [];
    protected override void Renew(BaseEvent cause) => source.Refresh(cause);
    protected override void Redraw(BaseEvent cause) => QuickRefresh();
}
