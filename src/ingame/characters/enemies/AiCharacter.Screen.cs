/*
 * Keeps an enemy's view in step with his state: figure, HP, intent tag, sorting and damage
 * preview. ShowView starts listening for stat and damage modifier events, which rewrite the intent
 * text, and OnHideView stops it. RefreshView fits the figure to the model. SeatIntent puts the
 * skill's view into the tag, ShowIntent also makes it visible and the skill ready, and HideIntent
 * takes all that back.
 */
namespace Teka.Characters;

partial class AiCharacter
{
    Template? artTemplate;
    SceneObject? artObject;

    public void ShowIntent()
    {
        if (Intent == null)
            return;
        // Seated anew each time, because HideIntent trashes the skill's view.
        SeatIntent();
        AttachedView?.ShowIntent();
        Intent.Ready = true;
    }

    public void HideIntent()
    {
        Intent?.TrashView();
        AttachedView?.HideIntent();
        Intent?.Ready = false;
    }

    public void RewriteIntent()
    {
        if (Intent != null)
            AttachedView?.SetIntentionText(Intent.GetIntentText());
    }

    public override void ShowView(SceneObject? parent = null)
    {
        base.ShowView(parent);
        if (AttachedView is not { } view)
            return;
        view.HideSpeech();
        view.UnpreviewDamage();
        GetPermanentCollection().ShowView(view.Permanents);
        Listen<RefreshStatEvent>(OnStatChange);
        Listen<DamageModifierEvent>(OnOutputChange);
    }

    public override void RefreshView()
    {
        base.RefreshView();
        if (AttachedView is not { } view || Model is not { } model)
            return;
        view.SetName(GetName());
        view.SetHp(GetHP());
        // The order matters: SetArtObject resets the scale to one, SetArtScale works out the full
        // scale from there, and the anchors can be read only once the figure has its size. The
        // animator is looked up on the figure too, so it has to be in place by then.
        view.SetArtObject(GetArtObject(model));
        view.SetArtScale(model.CharacterSize);
        view.ApplyArtAnchors();
        view.OverrideAnimator(Category);
    }

    protected override void OnHideView()
    {
        base.OnHideView();
        StopListening<RefreshStatEvent>(OnStatChange);
        StopListening<DamageModifierEvent>(OnOutputChange);
    }

    protected override void OnTrashView()
    {
        HideIntent();
        Permanents?.TrashView();
        // Also stops him listening for resolved actions, so an intent still under way is no longer
        // finished once the view is gone.
        DisableAllSkills();
        base.OnTrashView();
    }

    public override SceneObject? GetPopupCenter() => AttachedView?.Centre;

    public override SceneObject? GetVfxCenterTransform() => AttachedView?.GetVfxCenterTransform();

    /// <summary>Small ones stand in front of big ones.</summary>
    public override void RefreshSorting()
    {
        ESortingLayer? layer = Model?.CharacterSize switch
        {
            ECharacterSize.Minute => ESortingLayer.CharacterMinute,
            ECharacterSize.Tiny => ESortingLayer.CharacterTiny,
            ECharacterSize.Small => ESortingLayer.CharacterSmall,
            ECharacterSize.Medium => ESortingLayer.Character,
            ECharacterSize.Large => ESortingLayer.CharacterLarge,
            ECharacterSize.Huge => ESortingLayer.CharacterHuge,
            ECharacterSize.Colossal => ESortingLayer.CharacterColossal,
            _ => null,
        };
        // Within a layer the battle index decides: index 0 gets 4, index 4 gets 0. A size without
        // a layer leaves the sorting as it is.
        if (layer is { } found)
            EnableSorting(found, 4 - GetBattleIndex());
    }

    public override void StartDamagePreview(List<Damage> certainDamage, List<Damage> uncertainDamage)
    {
        // Forecasts the certain damage alone, then together with the uncertain. With 5 and 8 the
        // preview shows 8 and is coloured as random, because the two differ; with 0 and 0 nothing
        // is shown.
        int certain = Damage.Forecast(this, certainDamage);
        int possible = uncertainDamage.Count == 0 ? certain : Damage.Forecast(this, [.. uncertainDamage, .. certainDamage]);
        if (certain + possible >= 1)
            AttachedView?.PreviewDamage(GetHP(), Math.Max(certain, possible), certain != possible);
    }

    public override void EndDamagePreview()
    {
        // The preview wrote the HP that would be left into the text, so the real value has to be
        // written back.
        AttachedView?.SetHp(GetHP());
        AttachedView?.UnpreviewDamage();
    }

    public override void PreviewSelected() => Animate("Targeted");

    public override void ClearPreview()
    {
        base.ClearPreview();
        EndDamagePreview();
    }

    public override IEnumerator<Wait> ShowDetailsWindow()
    {
        // The flag counts only during the tutorial, but an open window bars a second one at any
        // time.
        if (GameState.IsOngoing(EGameState.Tutorial) && IsDisableShowDetails || IsInpecting())
            yield break;
        var window = new EnemyWindow(this);
        window.AddOnCloseListener(ForgetWindow);
        CharacterWindow = window;
        yield return Wait.For(WaitForAnimation("Targeted"));
        yield return GameTick.wait150ms;
        ShowDetails(window);
    }

    void SeatIntent()
    {
        if (AttachedView is not { } view || Intent is not { } skill)
            return;
        skill.ShowView(view.IntentRoot);
        skill.GetViewCanvas().FullStretch();
        RewriteIntent();
    }

    SceneObject GetArtObject(AiCharacterModel model)
    {
        // The figure is kept while it exists and the model still has the same template. Without a
        // template an empty object stands in, so the view still gets something to place.
        if (artObject.Exists() && artTemplate == model.ArtPref)
            return artObject;
        artTemplate = model.ArtPref;
        return artObject = artTemplate?.Make(AttachedView?.Object) ?? new SceneObject("Empty Art Object");
    }

    void OnStatChange(RefreshStatEvent refresh)
    {
        // Checks that the stat is his own, since the event can also tell of another fighter's stat
        // of the same type.
        if (refresh.Stat.StatType != EStat.None && GetStat(refresh.Stat.StatType) == refresh.Stat)
            RewriteIntent();
    }

    void OnOutputChange(DamageModifierEvent change)
    {
        if (change.ModifierCollection == GetDamageOutput())
            RewriteIntent();
    }
}
