/*
 * Drives what is seen of the heroine: her view, HP display, popup origin, poses and details
 * window. Work on the view goes through AttachedView and is skipped while there is none; ShowView
 * fetches one if needed. Damage previews run in pairs, as StartDamagePreview writes a forecast
 * over the HP and EndDamagePreview writes the plain HP back.
 */
namespace Teka.Characters;

partial class PlayerCharacter
{
    public ECharacterPose CurrentPose => AttachedView?.ActivePose ?? ECharacterPose.Idle;
    public Sprite? Avatar => Model?.Avatar;
    public Sprite? HeroWindowAvatar => Model?.HeroWindowAvatar;
    public Sprite? CriticalAvatar => Model?.CriticalAvatar;

    public override void ShowView(SceneObject? parent = null)
    {
        if (AttachedView == null && Model != null && GameView.FetchHero(HeroType) is { } fetched)
            SetView(fetched);
        base.ShowView(parent);
        GetPermanentCollection().ShowView(AttachedView?.Permanents);
        AttachedView?.ShowHUD();
        GameTick.RunCoroutine(Animate(ECharacterPose.Idle));
    }

    public void RefreshHpView()
    {
        if (GetHP() is { } hp)
            AttachedView?.SetHp(hp, 0, false);
        (Player.Instance?.GetRawView() as PlayerView)?.RefreshHp();
    }

    public void ResetCanvas() => AttachedView?.ResetCanvas();

    public override SceneObject? GetArtTransform() => AttachedView?.Centre;

    /// <summary>On the map popups rise from her marker.</summary>
    public override SceneObject? GetPopupCenter()
    {
        // Art that is switched off cannot anchor a popup, so the search goes on to an active map
        // marker, and then to the player's avatar.
        if (GetArtTransform() is { IsActive: true } art)
            return art;
        return HeroMarker.MarkerObj is { } marker && marker.Exists() && marker.IsActive ? marker : Player.Instance?.AvatarTransform;
    }

    public override void RefreshSorting() => EnableSorting(ESortingLayer.Hero, 0);

    public override void StartDamagePreview(List<Damage> certainDamage, List<Damage> uncertainDamage)
    {
        int forecast = Damage.Forecast(this, certainDamage);
        // Certain damage alone makes the number; uncertain damage only sets the flag that
        // recolours it. A forecast of 0 leaves the display as it is, even with uncertain damage
        // pending.
        if (forecast >= 1)
            AttachedView?.SetHp(GetHP(), forecast, uncertainDamage.Count > 0);
    }

    public override void EndDamagePreview() => AttachedView?.SetHp(GetHP(), 0, false);

    public override IEnumerator<Wait> ShowDetailsWindow()
    {
        // The tutorial flag counts only during a tutorial, while an inspection under way blocks
        // the window in any state.
        if (GameState.IsOngoing(EGameState.Tutorial) && IsDisableShowDetails || IsInpecting())
            yield break;
        var window = new HeroWindow();
        window.AddOnCloseListener(ForgetWindow);
        CharacterWindow = window;
        // Runs beside the 300 ms wait, so the window opens without waiting for the animation to
        // end.
        GameTick.RunCoroutine(GameState.IsOngoing(EGameState.BattleResults)
            ? Animate(ECharacterPose.Skill, ECharacterPose.Victory, false, 0.25f)
            : Animate(ECharacterPose.Skill));
        yield return GameTick.wait300ms;
        ShowDetails(window);
    }

    public override IEnumerator<Wait> Animate(ECharacterPose pose, bool returnIdle = true, float waitRatio = 0.25f)
    {
        if (pose == ECharacterPose.Victory)
            AttachedView?.HideHUD();
        AttachedView?.SetPose(pose);
        if (Animator.Exists())
            yield return Animate(UtilEnum.NameOf(pose), waitRatio);
        if (!returnIdle)
            yield break;
        // Set without a delay of its own: without an animator both poses arrive in the same step,
        // and the view keeps the first visible for at least 0.42 seconds before it shows idle.
        AttachedView?.SetPose(ECharacterPose.Idle);
        if (Animator.Exists())
            yield return Animate(UtilEnum.NameOf(ECharacterPose.Idle), 1f);
    }

    /// <summary>One pose after the other.</summary>
    public IEnumerator<Wait> Animate(ECharacterPose targetPose, ECharacterPose returnPose, bool endInIdle, float waitRatio)
    {
        // False keeps idle from flashing up between the two poses.
        yield return Wait.For(Animate(targetPose, false, waitRatio));
        yield return Wait.For(Animate(returnPose, endInIdle, waitRatio));
    }

    public IEnumerator<Wait> AnimateDelayed(float delay, ECharacterPose pose, bool returnIdle, float waitRatio)
    {
        yield return GameTick.WaitForSeconds(delay);
        yield return Wait.For(Animate(pose, returnIdle, waitRatio));
    }
}
