namespace Corvantis.UI;

/// <summary>
/// Hides the card of a popup when another popup with this component opens on top of it in the same navigation stack.
/// </summary>
public sealed class HideCardWhileCovered : Component
{
    /// <summary>How long the card takes to fade, in seconds.</summary>
    const float CardSeconds = 0.1f;
    /// <summary>
    /// How long the shade takes to fade, in seconds. It fades out as fast as that of the covering popup fades in (see
    /// <see cref="Look.Darken"/>), so that the background stays about equally dark.
    /// </summary>
    const float ShadeSeconds = 0.2f;

    public CanvasGroup card = null!;
    public Image shade = null!;

    UIScreenWithoutIntent screen = null!;
    UIScreenWithoutIntent? cover;

    protected override void OnFirstFrame()
    {
        screen = Get<UIScreenWithoutIntent>()!;
        if (screen.Navigation is { } navigation) navigation.ScreenPushed += OnScreenPushed;
    }

    protected override void OnDestroyed()
    {
        if (screen?.Navigation is { } navigation) navigation.ScreenPushed -= OnScreenPushed;
    }

    /// <summary>
    /// Shows the card again when the covering popup starts to close, unless this popup is closing as well.
    /// </summary>
    protected override void OnFrame()
    {
        if (cover is null || cover.IsOpen() || !screen.IsOpen()) return;

        cover = null;
        Fade(1);
    }

    void OnScreenPushed(UIScreenWithoutIntent pushed)
    {
        // The new screen is not on the stack yet.
        var opensOnTop = screen.Navigation!.IsScreenOnTop(screen);
        if (!opensOnTop || pushed.Get<HideCardWhileCovered>() is null) return;

        cover = pushed;
        Fade(0);
    }

    void Fade(float to)
    {
        Tweens.Kill(card);
        Tweens.Kill(shade);
        Tweens.Fade(card, to, CardSeconds);
        Tweens.Fade(shade, to * Look.Shade.A, ShadeSeconds);
    }
}
