/*
 * Explains a percentile in a bubble that starts hidden. StatPercentileElement switches it on
 * through IsVisible and then fills in the numbers with Show. It hides itself when the close
 * handler is called or a screen is pushed, and listens for pushes from its first frame until it is
 * destroyed.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>A tooltip that explains a percentile. Closes when another screen is opened.</summary>
public sealed class StatPercentileInfoElement : Component
{
    public TextParameters localizationParams = null!;

    INavigation navigation = null!;

    [Inject]
    void Construct(INavigation navigation) => this.navigation = navigation;

    public bool IsVisible
    {
        get => Object.ActiveSelf;
        set => Object.SetActive(value);
    }

    public static SceneObject Build()
    {
        var bubble = Tooltip().Width(560).Pin(Align.Bottom, 0, 76).WithFadeIn().Hidden()
            .Add(out StatPercentileInfoElement info);
        var text = Paragraph("").Width(488).Term("Lobby/Percentile").Aligned(Align.Top)
            .Add(out info.localizationParams!);
        return bubble.With(text);
    }

    public void Show(string score, float percentile)
    {
        // The keys must match the parameters in the translations of "Lobby/Percentile".
        localizationParams["SCORE"] = score;
        localizationParams["PERCENT"] = PercentileUtilities.FormatPercentileWithoutSign(percentile);
    }

    public void OnClickCloseButton() => IsVisible = false;

    protected override void OnFirstFrame() => navigation.ScreenPushed += OnScreenPushed;

    protected override void OnDestroyed()
    {
        // The navigation is null if the object is destroyed before its services were injected.
        if (navigation is not null) navigation.ScreenPushed -= OnScreenPushed;
    }

    void OnScreenPushed(UIScreenWithoutIntent pushed) => IsVisible = false;
}
