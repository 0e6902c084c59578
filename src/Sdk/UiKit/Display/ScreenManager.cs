using System.Collections;
using System.Numerics;

/// <summary>Monitors the screen for changes and classifies it by size, orientation and safe area.</summary>
public sealed class ScreenManager : ComponentSingleton<ScreenManager>
{
    const float PollingSeconds = 0.3f;

    /// <summary>Whether to derive the orientation from the width and height of the screen instead of asking the engine.</summary>
    public bool ignoreEngineScreenOrientation = true;
    /// <summary>
    /// The smallest diagonal of a wide screen, and the smallest width of a screen with room for big banner ads. No ordinary screen is as
    /// large as the defaults.
    /// </summary>
    public float minWidescreenDiagonalInInches = 1000, minScreenWidthForBigBannerInInches = 1000;
    /// <summary>The canvas to monitor; defaults to the one that this object is part of.</summary>
    public Canvas? canvas;

    (Vector2 Size, Orientation Orientation, float Dpi, Area SafeArea) lastState;

    /// <summary>Raised in the first frame, and when the canvas size or the screen's orientation, density or safe area changes.</summary>
    public event Action? ScreenChanged;

    protected override void OnCreated()
    {
        base.OnCreated();
        canvas ??= Canvas.Of(this);
        lastState = ReadScreenState();
    }

    protected override void OnFirstFrame()
    {
        ScreenChanged.SafeInvoke();
        Run(PollScreen());
    }

    protected override void OnRectangleChanged() => Check();

    protected override void OnAppPause(bool paused)
    {
        if (!paused) Check();
    }

    protected override void OnAppFocus(bool focused)
    {
        if (focused) Check();
    }

    public bool IsWideScreen() => new Vector2(Screen.Width, Screen.Height).Length() / QRVScreen.dpi >= minWidescreenDiagonalInInches;
    public bool IsWideForBigBanner() => Screen.Width / QRVScreen.dpi >= minScreenWidthForBigBannerInInches;

    public bool IsPortraitOrientation() => ignoreEngineScreenOrientation
        ? Screen.Width < Screen.Height
        : Screen.Orientation is Orientation.Portrait or Orientation.PortraitUpsideDown or Orientation.Undetermined;

    public bool IsLandscapeOrientation() => ignoreEngineScreenOrientation
        ? Screen.Width >= Screen.Height
        : Screen.Orientation is Orientation.LandscapeLeft or Orientation.LandscapeRight;

    public bool HasTopSafeArea() => GetTopSafeAreaOffset() > 0;
    public bool HasBottomSafeArea() => GetBottomSafeAreaOffset() > 0;
    /// <summary>Returns the height of the unsafe area at the top of the screen, in pixels.</summary>
    public float GetTopSafeAreaOffset() => Screen.Height - (Screen.SafeArea.Y + Screen.SafeArea.Height);
    /// <summary>Returns the height of the unsafe area at the bottom of the screen, in pixels.</summary>
    public float GetBottomSafeAreaOffset() => Screen.SafeArea.Y;
    public bool HasNoSafeAreaForSure() => false;
    public bool HasNoTopSafeAreaForSure() => false;

    /// <summary>Lets the screen rotate with the device, but not upside down if there is a notch. Has no effect on desktops.</summary>
    public void EnableAutoRotation()
    {
        Screen.Orientation = Orientation.Automatic;
        Screen.AllowedRotations = Orientation.Portrait | Orientation.LandscapeLeft | Orientation.LandscapeRight
            | (HasTopSafeArea() ? 0 : Orientation.PortraitUpsideDown);
    }

    IEnumerator PollScreen()
    {
        yield return null;
        if (IsWideScreen()) EnableAutoRotation();
        while (true)
        {
            yield return Wait.Seconds(PollingSeconds);
            Check();
        }
    }

    void Check()
    {
        var state = ReadScreenState();
        if (state == lastState) return;
        lastState = state;
        ScreenChanged.SafeInvoke();
    }

    (Vector2, Orientation, float, Area) ReadScreenState() => (canvas!.Size, Screen.Orientation, QRVScreen.dpi, Screen.SafeArea);
}
