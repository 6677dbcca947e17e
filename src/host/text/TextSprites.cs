namespace Host;

/// <summary>Pictures that stand between the words of a text, such as the sign for energy.</summary>
public static class TextSprites
{
    static readonly Dictionary<string, Sprite> named = [];

    public static void Define(string name, Sprite sprite) => named[name] = sprite;

    /// <summary>The picture of that name, or the asset where the name is written "bundle/asset"; null where there is none.</summary>
    public static Sprite? Find(string name)
    {
        if (named.TryGetValue(name, out Sprite? known))
            return known;
        int slash = name.IndexOf('/');
        return slash > 0 ? Assets.Load<Sprite>(name[..slash], name[(slash + 1)..]) : null;
    }
}
