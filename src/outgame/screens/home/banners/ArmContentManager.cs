namespace Outgame.UI.Screens;

/// <summary>Shows a row of banners on the faces of the <see cref="RotateTarget"/> beside it, however many there are of each.</summary>
sealed class ArmContentManager : Component, ILateUpdate
{
    /// <summary>What is left of a face's light when it is seen from its edge.</summary>
    const float Shade = 0.35f;

    [Authored(Required = true)] List<Image> banners = [];

    int currentBanner;

    BannerContentManager Row => field ??= Get<BannerContentManager>()!;

    public void LateUpdate()
    {
        int widest = 0;
        for (int i = 0; i < banners.Count; i++)
        {
            float width = banners[i].Object.Scale.X, light = float.Lerp(Shade, 1, width);
            banners[i].Tint = new(light, light, light);
            if (width > banners[widest].Object.Scale.X)
                widest = i;
        }
        if (widest == currentBanner)
            return;
        Row.BannerChanged(widest == (currentBanner + 1) % banners.Count ? 1 : -1);
        currentBanner = widest;
        ShowAroundFront();
    }

    protected override void OnCreate() => Row.Filled.Add(ShowAroundFront);

    void ShowAroundFront()
    {
        Get<RotateTarget>()?.Enabled = Row.GetSize() > 1;
        for (int step = -1; step <= 1; step++)
            banners[(currentBanner + step + banners.Count) % banners.Count].Sprite = Row.At(step)?.BannerImage;
    }
}
