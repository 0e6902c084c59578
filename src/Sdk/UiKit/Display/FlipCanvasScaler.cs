using System.Numerics;

/// <summary>
/// Sets the canvas's reference resolution. There is one for phones, one for portrait tablets and one for landscape
/// tablets.
/// </summary>
[Requires(typeof(CanvasScaler))]
public sealed class FlipCanvasScaler : ScreenAdapter
{
    public Vector2 phoneReferenceResolution = new(1080, 1920);
    public Vector2 tabletPortraitReferenceResolution = new(1440, 1920);
    public Vector2 tabletLandscapeReferenceResolution = new(1920, 1440);

    public void ApplyCanvasResolution() => Get<CanvasScaler>()!.ReferenceSize = GetReferenceResolution();

    protected override void Adapt() => ApplyCanvasResolution();

    Vector2 GetReferenceResolution()
    {
        var screen = ScreenManager.Instance;
        if (screen is null || !screen.IsWideScreen()) return phoneReferenceResolution;

        return screen.IsPortraitOrientation() ? tabletPortraitReferenceResolution : tabletLandscapeReferenceResolution;
    }
}
