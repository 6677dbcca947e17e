/*
 * Takes up a saved run in two steps. ContinueGame builds the player and deck from the save and
 * starts the timer; LoadHeroStats then works on the heroine this leaves behind, sets her numbers
 * and shows the HUD and belt.
 */
namespace Teka;

/// <remarks>
/// Only what play has changed comes from the save. Everything else about the heroine comes from her model again, and what her things do
/// to her from obtaining them again.
/// </remarks>
partial class Player
{
    public static IEnumerator<Wait> ContinueGame(GameSave? gameSave)
    {
        // The constructor overwrites the hero field, so the former heroine's view must be trashed
        // before that.
        ForgetHero();
        PlayerSave? saved = gameSave?.PlayerSave;
        var player = new Player(new PlayerModel(saved?.PlayerName ?? "", gameSave?.HeroSave?.HeroType ?? EHero.Avrel, saved?.Deck)) { PlayTime = saved?.PlayTime ?? 0 };
        if (saved is { RemovalCount: > 0 })
            Shop.RemovalCount = saved.RemovalCount;
        // Has to follow the constructor, which makes the deck these costs are applied to.
        saved?.ApplyCosts(Deck);
        player.EnterDeckZone();
        player.Hud?.SetTimer(player.PlayTime);
        GameTick.RunCoroutine(player.TickTimer());
        yield return default;
    }

    public static IEnumerator<Wait> LoadHeroStats(GameSave? gameSave)
    {
        if (gameSave?.HeroSave is not { } saved || Hero is not { } hero)
            yield break;
        Instance?.Hud?.SetHeroAvatar(hero.Avatar);
        bool isInBattle = gameSave.BattleSave != null;
        // Statuses, powers and block are restored only if the save holds a battle.
        if (isInBattle)
        {
            yield return Wait.For(LoadHeroPermanents(saved.Statuses));
            yield return Wait.For(LoadHeroPermanents(saved.Powers));
        }
        // Modifiers go on before the current values, so HP and energy are written last and stand
        // as saved.
        saved.ApplyModifiers(hero);
        if (hero.GetHP() is { } hp)
            hp.CurrentValue = saved.CurrentHP;
        if (hero.Energy is { } energy)
            energy.CurrentValue = saved.Energy;
        if (isInBattle && hero.GetBlock() is { } block)
            block.CurrentValue = saved.Block;
        Instance?.Hud?.RefreshHp();
        DamagePreview.PreviewHero();
        Instance?.ShowView(GameView.CanvasTransform);
        PlayerInventory.InitPotionsBelt();
    }

    public static IEnumerator<Wait> LoadHeroPermanents<T>(List<T> permanents) where T : class, IPermanent
    {
        // Empty entries are skipped, and each permanent is waited for before the next, which keeps
        // their saved order.
        foreach (T permanent in permanents)
            if (permanent != null && Hero is { } hero)
                yield return Wait.For(hero.GetPermanentCollection().AddPermanent(null, permanent, true));
    }
}
