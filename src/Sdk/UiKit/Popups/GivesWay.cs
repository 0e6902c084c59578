namespace Corvantis.UI;

/// <summary>Takes the card of a popup out of sight while that of another one lies over it: nobody has to look at two at once.</summary>
public sealed class GivesWay : Component
{
    /// <summary>The card goes at once, and its shade while that of the other one grows: the screen behind stays as dark.</summary>
    const float CardSeconds = 0.1f, ShadeSeconds = 0.2f;

    public CanvasGroup card = null!;
    public Image shade = null!;

    UIScreenWithoutIntent screen = null!;
    UIScreenWithoutIntent? cover;

    protected override void OnFirstFrame()
    {
        screen = Get<UIScreenWithoutIntent>()!;
        if (screen.Navigation is { } navigation) navigation.ScreenPushed += Give;
    }

    protected override void OnDestroyed()
    {
        if (screen?.Navigation is { } navigation) navigation.ScreenPushed -= Give;
    }

    /// <summary>Shows the card again as soon as the other popup begins to close, unless both close.</summary>
    protected override void OnFrame()
    {
        if (cover is null || cover.IsOpen() || !screen.IsOpen()) return;
        cover = null;
        Fade(1);
    }

    void Give(UIScreenWithoutIntent pushed)
    {
        if (screen.Navigation!.Stack is not [.., var top] || top != screen || pushed.Get<GivesWay>() is null) return;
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
