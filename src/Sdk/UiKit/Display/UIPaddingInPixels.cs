using System.Numerics;

namespace Corvantis.UI;

/// <summary>Pads its object to leave room for a banner ad.</summary>
public sealed class UIPaddingInPixels : ScreenAdapter
{
    /// <summary>
    /// The screen width at which <see cref="smallBannerPadding"/> is not scaled, in density-independent pixels.
    /// </summary>
    const float StandardWidth = 320;

    public enum Mode { TopPadding = 1, LeftPadding, BottomPadding, RightPadding, Height }

    /// <summary>The padding for small banners, in density-independent pixels.</summary>
    public float smallBannerPadding;
    /// <summary>The padding for big banners, in density-independent pixels.</summary>
    public float bigBannerPadding;
    /// <summary>Whether the padding for small banners scales with the width of the screen.</summary>
    public bool adjustForAdaptiveBanners;
    public Mode mode = Mode.TopPadding;

    Vector2 previousUiOffset;

    protected override void Adapt() => UpdatePadding();

    /// <summary>Recalculates the padding and replaces the previous one.</summary>
    public void UpdatePadding()
    {
        DoApplyPadding(-previousUiOffset);
        previousUiOffset = ApplyPadding();
    }

    public float GetPadding()
    {
        if (SDK.Ads.GetBannerType() == BannerType.BigBanner) return bigBannerPadding;
        if (!adjustForAdaptiveBanners) return smallBannerPadding;

        var screenWidth = Screen.Width / DeviceDisplay.nativeScaleFactor;
        return smallBannerPadding * (screenWidth / StandardWidth);
    }

    /// <returns>The padding in canvas units.</returns>
    public Vector2 ApplyPadding()
    {
        var isHorizontal = mode is Mode.LeftPadding or Mode.RightPadding;
        var screenLength = isHorizontal ? Screen.Width : Screen.Height;
        var partOfScreen = GetPadding() * DeviceDisplay.nativeScaleFactor / screenLength;
        var offset = partOfScreen * Canvas.Of(this)!.Root.Size;
        DoApplyPadding(offset);
        return offset;
    }

    void DoApplyPadding(Vector2 offset)
    {
        var x = new Vector2(offset.X, 0);
        var y = new Vector2(0, offset.Y);
        switch (mode)
        {
            case Mode.TopPadding: Rectangle.OffsetMax -= y; break;
            case Mode.LeftPadding: Rectangle.OffsetMin += x; break;
            case Mode.BottomPadding: Rectangle.OffsetMin += y; break;
            case Mode.RightPadding: Rectangle.OffsetMax -= x; break;
            case Mode.Height: Rectangle.SizeDelta += y; break;
        }
    }
}
