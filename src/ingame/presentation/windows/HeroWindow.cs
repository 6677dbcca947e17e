/*
 * Shows the current heroine with her numbers, belongings, statuses and enchants. The window is
 * given no hero: each RefreshView reads Player and PlayerInventory anew, so it shows whatever
 * holds at that moment. The view builds fresh profiles for items and statuses, and the shared Show
 * method trashes the earlier ones before it displays them. For that purpose the view remembers
 * what it has put up in itemsProfile, statusProfile and enchants.
 */
namespace Teka.UI;

class HeroWindowModel(string? title, WindowButton? cancelButton = null, WindowButton? acceptButton = null) : BaseWindowModel(title, cancelButton, acceptButton);

class HeroWindowView : BaseWindowView
{
    [Authored] Image? avatar;
    [Authored] Label? heroName;
    [Authored] public FighterSheet? Sheet { get; private set; }
    [Authored] SceneObject? itemsRoot;
    [Authored] ScrollView? itemScroller;
    [Authored] SceneObject? statusRoot;
    [Authored] ScrollView? statusScroller;
    [Authored] SceneObject? enchantsRoot;
    /// <summary>Said where a list is empty.</summary>
    [Authored] Label? noItems, noStatus;
    /// <summary>Under her name: the three ways in which she wins.</summary>
    [Authored] Dictionary<EHero, SceneObject> ways = [];

    /// <summary>
    /// What is on display now, kept so that the next refresh can trash it.
    /// </summary>
    readonly List<IProfile> itemsProfile = [], statusProfile = [];
    readonly List<Enchant> enchants = [];

    public void SetHeroName(string? name) => heroName.Write(name);

    public void ShowWays(EHero? hero)
    {
        // Only the entry of this hero is switched on. With a null hero no key matches, and all of
        // them are switched off.
        foreach (var (whose, words) in ways)
            words.Switch(whose == hero);
    }

    public void SetAvatar(Sprite? avatar) => this.avatar.Picture(avatar);

    /// <summary>What she wears, then her talismans.</summary>
    public void RefreshItems()
    {
        var profiles = new List<IProfile>();
        if (PlayerInventory.Inventory is { } inventory)
        {
            // The order of adding is the order on screen: weapon, armor, accessories, relics.
            // Empty slots add nothing, and without an inventory the list stays empty and noItems
            // appears.
            if (inventory.Weapon is { } weapon)
                profiles.Add(new Profile<Weapon>(weapon));
            if (inventory.Armor is { } armor)
                profiles.Add(new Profile<Armor>(armor));
            profiles.AddRange(inventory.Accessories.Select(accessory => new Profile<Accessory>(accessory)));
            profiles.AddRange(inventory.RelicDisc.GetEntities().Select(relic => new Profile<Relic>(relic)));
        }
        Show(profiles, itemsProfile, itemsRoot, itemScroller);
        noItems.Turn(profiles.Count == 0);
    }

    /// <summary>What lies on her, then what makes her stronger or weaker.</summary>
    public void RefreshStatus()
    {
        var profiles = new List<IProfile>();
        if (Player.Hero is { } hero)
        {
            PermanentCollection permanents = hero.GetPermanentCollection();
            profiles.AddRange(permanents.GetAll<Status>(EEffectAffinity.All).Select(status => new Profile<Status>(status)));
            profiles.AddRange(permanents.GetAll<Power>(EEffectAffinity.All).Select(power => new Profile<Power>(power)));
            foreach (ViewableStat stat in hero.GetStatCollection()?.GetAllStats<ViewableStat>() ?? [])
            {
                // Stats at zero are left out, as are those without a Parameter to supply icon and
                // text. A strength of 0 thus gives no badge, while -2 does.
                if (stat.Value != 0 && stat.Parameter is { } badge)
                    profiles.Add(new Profile<Parameter>(badge, new ProfileModel(badge.GetID(), badge.Icon, badge.GetName(), badge.GetDescriptionDisplay())));
            }
        }
        Show(profiles, statusProfile, statusRoot, statusScroller);
        noStatus.Turn(profiles.Count == 0);
    }

    public void RefreshEnchants()
    {
        // Trashed before the check for a root, so old enchants go even where there is no place for
        // new ones.
        enchants.TrashAll();
        if (!enchantsRoot.Exists())
            return;
        // The enchants themselves are shown here, with no profile around them.
        enchants.AddRange(Player.Instance?.GetEnchants() ?? []);
        enchants.ForEach(enchant => enchant.ShowInside(enchantsRoot));
    }

    static void Show(List<IProfile> profiles, List<IProfile> shown, SceneObject? root, ScrollView? scroller)
    {
        // The old profiles must go before the list is refilled, or the new ones would be trashed
        // along with them.
        shown.TrashAll();
        shown.AddRange(profiles);
        foreach (IProfile profile in shown)
        {
            // Each profile learns its scroller before it is shown.
            profile.SetScroller(scroller);
            profile.ShowInside(root);
        }
    }
}

/// <summary>The heroine, what she carries and what lies on her.</summary>
class HeroWindow : BaseWindow<HeroWindowModel, HeroWindowView>
{
    public HeroWindow() : this(new HeroWindowModel("キャラクター詳細"), null) { }

    public HeroWindow(HeroWindowModel? model, HeroWindowView? view) : base(model, view) { }

    public override void RefreshView()
    {
        base.RefreshView();
        if (ShownView is not { } view)
            return;
        view.SetHeroName(Player.Hero?.GetName());
        view.SetAvatar(Player.Hero?.HeroWindowAvatar);
        view.ShowWays(Player.Hero?.HeroType);
        view.Sheet?.Show(Player.Hero);
        view.RefreshItems();
        view.RefreshStatus();
        view.RefreshEnchants();
    }
}
