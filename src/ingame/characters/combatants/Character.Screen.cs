/*
 * Ties a character to its view: target marks, block and life on the HUD, animations, taps and the
 * details window. Without an attached view, showing marks and refreshing do nothing. A tap or long
 * press goes first to target selection and to a play waiting for confirmation, and a long press
 * that serves neither opens the details. OnRefreshStat, which EnterBattle registers, redraws only
 * what a changed stat affects. Poses and damage previews are left to derived classes.
 */
namespace Teka.Characters;

partial class Character<TModel, TView>
{
    public Animator? Animator => AttachedView?.GetAnimator();

    public override void ShowView(SceneObject? parent = null)
    {
        // A view that is already attached loses its old marks before it is shown again.
        HideTargetMarks();
        base.ShowView(parent);
    }

    public override void RefreshView()
    {
        if (AttachedView is not { } view)
            return;
        // Without a model the size counts as Medium; a size missing from the table leaves the
        // dimensions as they are.
        if (CharacterUtils.SizeDimensions.TryGetValue(Model?.CharacterSize ?? ECharacterSize.Medium, out Vector2 size))
            view.SetDimensions(size);
        ShowBlock(view);
    }

    protected override void OnHideView()
    {
        base.OnHideView();
        // Uses the property, not GetPermanentCollection, which would create a collection just to
        // hide it.
        Permanents?.HideView();
        CharacterWindow?.Close();
    }

    protected override void OnTrashView()
    {
        base.OnTrashView();
        GetStat<ViewableStat>(EStat.Strength)?.Parameter.TrashView();
        GetStat<ViewableStat>(EStat.Agility)?.Parameter.TrashView();
        Permanents?.Cleanup();
    }

    public abstract void RefreshSorting();

    public abstract void StartDamagePreview(List<Damage> certainDamage, List<Damage> uncertainDamage);

    public abstract void EndDamagePreview();

    public abstract IEnumerator<Wait> ShowDetailsWindow();

    public virtual SceneObject? GetArtTransform() => AttachedView?.ArtTransform;

    public virtual SceneObject? GetPopupCenter() => GetArtTransform();

    public virtual SceneObject? GetVfxCenterTransform() => GetArtTransform();

    public Vector2 GetTargetCenter() => (AttachedView?.TargetCenter ?? GetTransform())?.Position ?? default;

    /// <summary>
    /// Null without a view; a view without Parameters falls back to the place of the permanents, if
    /// that collection exists.
    /// </summary>
    public SceneObject? GetParametersRoot() => AttachedView is { } view ? view.Parameters ?? Permanents?.GetTransform() : null;

    /// <summary>
    /// Shows no pose here, so waiting for it costs only the one wait.
    /// </summary>
    public virtual IEnumerator<Wait> Animate(ECharacterPose pose, bool returnIdle = true, float waitRatio = 0.25f)
    {
        yield return default;
    }

    /// <summary>Fires the trigger and gives the time to wait for it.</summary>
    public Wait Animate(string trigger, float waitRatio) => Animate(trigger) * waitRatio;

    public IEnumerator<Wait> Tween(ETweenTrigger trigger)
    {
        if (GameAnimation.Contains(GetRawView(), trigger))
            yield return Wait.For(GameAnimation.WaitFor(GetRawView(), trigger));
    }

    public void PreviewSelectable() => AttachedView?.ShowSelectTarget();

    public void PreviewSelfTarget() => AttachedView?.ShowSelectTarget();

    public void PreviewAoeTarget() => AttachedView?.ShowAoeTarget();

    public void PreviewRandomTarget() => AttachedView?.ShowRandomTarget();

    public virtual void PreviewSelected() { }

    public void PreviewUnselectable() { }

    public void UnpreviewSelect() => AttachedView?.HideSelectTarget();

    public void UnpreviewRandomTarget() => AttachedView?.HideRandomTarget();

    public virtual void ClearPreview() => HideTargetMarks();

    public void OnTap(TapEvent tap)
    {
        RaiseTargeted();
        if (IsPlayPending())
            Raise(new ConfirmPlayEvent());
    }

    public void OnLongPress(PointerDownEvent? press)
    {
        // Both can be due at once: the target is reported first and then the play is confirmed.
        // Only when neither applies do the details open.
        bool isTargeted = RaiseTargeted();
        if (IsPlayPending())
            Raise(new ConfirmPlayEvent());
        else if (!isTargeted)
            GameTick.RunCoroutine(ShowDetailsWindow());
        SFX.Play(ESFX.TapMisc);
    }

    /// <summary>Opens the details window over the whole screen and holds the battle as long. By then he may have fallen, or been pressed once more.</summary>
    protected void ShowDetails<TWindow>(TWindow window) where TWindow : BaseEntity, IBaseWindow
    {
        if (AttachedView == null || CharacterWindow != (IBaseWindow)window)
            return;
        Window.Show(window);
        window.GetViewCanvas().FullStretch();
        // Paired with EndPause, which runs when the window closes; without that listener the
        // battle would stay paused.
        GameState.Start(EGameState.BattlePause);
        window.AddOnCloseListener(EndPause);
    }

    /// <summary>
    /// After this, ShowDetails ignores a window that arrives late, since it no longer equals
    /// CharacterWindow.
    /// </summary>
    protected void ForgetWindow() => CharacterWindow = null;

    static void EndPause() => GameState.EndOnlyTop(EGameState.BattlePause);

    static bool IsPlayPending() => GameState.IsOngoing(EGameState.Battling) && Playable.IsPendingConfirm();

    bool RaiseTargeted()
    {
        if (!GameState.IsOngoing(EGameState.Target))
            return false;
        Raise(new TargetSelectEvent(this));
        return true;
    }

    void HideTargetMarks()
    {
        if (AttachedView is not { } view)
            return;
        view.HideSelectTarget();
        view.HideRandomTarget();
        view.HideAoeTarget();
    }

    void ShowBlock(CharacterView view)
    {
        // A missing or negative block counts as 0 and hides the block display.
        int block = Math.Max(0, GetBlock()?.CurrentValue ?? 0);
        view.SetBlock(block);
        if (block >= 1)
            view.ShowBlock();
        else
            view.HideBlock();
    }

    /// <summary>Keeps the HUD in step with the stats.</summary>
    void OnRefreshStat(RefreshStatEvent refresh)
    {
        // Comparing the stat itself, not only its type, keeps out changes to the same kind of stat
        // on another character.
        if (AttachedView is not { } view || !view.IsActiveHUD() || GetStat(refresh.Stat.StatType) != refresh.Stat)
            return;
        switch (refresh.Stat.StatType)
        {
            case EStat.PotionSlots:
                PlayerInventory.PotionBelt?.RefreshView();
                break;
            case EStat.Block:
                ShowBlock(view);
                break;
            case EStat.Hp:
                (view as AiCharacterView)?.SetHp(GetHP());
                break;
        }
    }
}
