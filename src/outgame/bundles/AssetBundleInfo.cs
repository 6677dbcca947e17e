using System.IO.Enumeration;

namespace ABSystem;

/// <summary>The phases of the game: a run, a story, the home.</summary>
[Flags]
enum NeedLoaded { Nowhere = 0, Battle = 1, Story = 2, Menu = 4 }

/// <summary>Says in which phases what was read of a bundle stays in memory. It follows from the bundle's name, so a new folder needs no entry.</summary>
sealed record AssetBundleInfo(string BundleName, NeedLoaded WhereToLoad)
{
    const NeedLoaded everywhere = NeedLoaded.Battle | NeedLoaded.Story | NeedLoaded.Menu;

    /// <summary>The first row that fits holds. A bundle that none fits, such as a place, is let go whenever the game changes between home and run.</summary>
    static readonly (NeedLoaded Phases, string[] Names)[] rules =
    [
        (everywhere, ABAssetControl.ESSENTIAL_BUNDLES),
        (everywhere, ["templates", "prefabs", "scriptableobjects", "kdx", "stage", "pieces", "icons", "icon_*", "marks", "things", "sfx", "cards", "cardbody"]),
        (NeedLoaded.Battle, ["battle*", "vfx", "effects", "cells", "map", "camp", "shop", "pref_*"]),
        (NeedLoaded.Story, ["talk*", "stories", "story*"]),
        (NeedLoaded.Menu, ["home*", "gacha*", "research*", "event*"]),
    ];

    public static AssetBundleInfo Of(string bundle) =>
        new(bundle, rules.FirstOrDefault(rule => rule.Names.Any(pattern => FileSystemName.MatchesSimpleExpression(pattern, bundle))).Phases);
}
