using System.Collections;
using System.Numerics;

/// <summary>Monitors the screen for changes and classifies it by size, orientation and safe area.</summary>
public sealed class ScreenManager : ComponentSingleton<ScreenManager>
{
    readonly record struct ScreenState(Vector2 CanvasSize, Orientation Orientation, float Dpi, Area SafeArea);

    const float PollingSeconds = 0.3f;

    /// <summary>
    /// Whether to derive the orientation from the width and height of the screen instead of asking the engine.
    /// </summary>
    public bool ignoreEngineScreenOrientation = true;

    /// <summary>The smallest diagonal of a wide screen. No ordinary screen is as large as the default.</summary>
    public float minWidescreenDiagonalInInches = 1000;

    /// <summary>
    /// The smallest width of a screen with room for big banner ads. No ordinary screen is as wide as the default.
    /// </summary>
    public float minScreenWidthForBigBannerInInches = 1000;

    /// <summary>The canvas to monitor; defaults to the one that this object is part of.</summary>
    public Canvas? canvas;

    ScreenState lastState;

    /// <summary>
    /// Raised in the first frame, and when the canvas size or the screen's orientation, density or safe area changes.
    /// </summary>
    public event Action? ScreenChanged;

    public bool IsWideScreen()
    {
        var diagonalInPixels = new Vector2(Screen.Width, Screen.Height).Length();
        return diagonalInPixels / QRVScreen.dpi >= minWidescreenDiagonalInInches;
    }

    public bool IsWideForBigBanner() => Screen.Width / QRVScreen.dpi >= minScreenWidthForBigBannerInInches;

    public bool IsPortraitOrientation()
    {
        if (ignoreEngineScreenOrientation) return Screen.Width < Screen.Height;
        return Screen.Orientation is Orientation.Portrait or Orientation.PortraitUpsideDown or Orientation.Undetermined;
    }

    public bool IsLandscapeOrientation()
    {
        if (ignoreEngineScreenOrientation) return Screen.Width >= Screen.Height;
        return Screen.Orientation is Orientation.LandscapeLeft or Orientation.LandscapeRight;
    }

    public bool HasTopSafeArea() => GetTopSafeAreaOffset() > 0;
    public bool HasBottomSafeArea() => GetBottomSafeAreaOffset() > 0;
    public bool HasNoSafeAreaForSure() => false;
    public bool HasNoTopSafeAreaForSure() => false;

    /// <summary>Returns the height of the unsafe area at the top of the screen, in pixels.</summary>
    public float GetTopSafeAreaOffset()
    {
        var safeArea = Screen.SafeArea;
        return Screen.Height - (safeArea.Y + safeArea.Height);
    }

    /// <summary>Returns the height of the unsafe area at the bottom of the screen, in pixels.</summary>
    public float GetBottomSafeAreaOffset() => Screen.SafeArea.Y;

    /// <summary>
    /// Lets the screen rotate with the device, but not upside down if there is a notch. Has no effect on desktops.
    /// </summary>
    public void EnableAutoRotation()
    {
        var rotations = Orientation.Portrait | Orientation.LandscapeLeft | Orientation.LandscapeRight;
        var hasNotch = HasTopSafeArea();
        if (!hasNotch) rotations |= Orientation.PortraitUpsideDown;
        Screen.AllowedRotations = rotations;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        canvas ??= Canvas.Of(this);
        lastState = ReadState();
    }

    protected override void OnFirstFrame()
    {
        ScreenChanged.SafeInvoke();
        Run(PollScreen());
    }

    protected override void OnRectangleChanged() => CheckForChange();

    protected override void OnAppPause(bool paused)
    {
        if (!paused) CheckForChange();
    }

    protected override void OnAppFocus(bool focused)
    {
        if (focused) CheckForChange();
    }

    IEnumerator PollScreen()
    {
        yield return null;
        if (IsWideScreen()) EnableAutoRotation();
        while (true)
        {
            yield return Wait.Seconds(PollingSeconds);
            CheckForChange();
        }
    }

    void CheckForChange()
    {
        var state = ReadState();
        if (state == lastState) return;

        lastState = state;
        ScreenChanged.SafeInvoke();
    }

    ScreenState ReadState() => new(canvas!.Size, Screen.Orientation, QRVScreen.dpi, Screen.SafeArea);
}
