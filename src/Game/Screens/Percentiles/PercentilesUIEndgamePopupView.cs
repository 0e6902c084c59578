/*
 * Fades in a label with the player's percentile for one score period. Build creates the label
 * hidden and stores the period, which must be set before the first frame. The percentile is then
 * looked up once, in OnFirstFrame, so a score that changes later does not update the label.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Shows the percentile of a new high score at the end of a game.</summary>
public sealed class PercentilesUIEndgamePopupView : Component
{
    public CanvasGroup canvasGroup = null!;
    public TextLabel percentileText = null!;
    public ScoreInfo.ScoreType scoreType;
    public UIStateBool state = [];
    public float labelFadeInTime = 0.4f;
    public float labelDelayBeforeFadeTime = 1.5f;

    LazyInject<PercentilesManager> percentiles = null!;

    [Inject]
    void Construct(LazyInject<PercentilesManager> percentiles) => this.percentiles = percentiles;

    public static SceneObject Build(ScoreInfo.ScoreType period)
    {
        var place = Box("Percentile").Height(48)
            .Add(out PercentilesUIEndgamePopupView view).Add(out view.canvasGroup!);
        view.scoreType = period;

        var text = Text("Among the best").Tinted(QuietInk).Term("Result/Percentile");
        var percentile = Title("", Normal).Tinted(Leaf).Get(out view.percentileText!);
        var label = Row(text, percentile).AsRow(spacing: 12).Pin(Align.Center).Hidden();
        view.state = new() { { Bool.False }, { Bool.True, label } };
        return place.With(label);
    }

    protected override void OnFirstFrame()
    {
        var isVisible = TryGetPercentile(out var percentile);
        state.SetState(isVisible);
        // Runs even when the lookup failed. The text is then formatted from whatever value the
        // lookup left, but the label stays hidden.
        percentileText.Text = PercentileUtilities.FormatPercentile(percentile);
        canvasGroup.Alpha = 0;
        // The label is transparent for the first 1.5 seconds and fully opaque after 1.9.
        if (isVisible) Tweens.Fade(canvasGroup, 1, labelFadeInTime).Delay(labelDelayBeforeFadeTime).Ease(Ease.Linear);
    }

    /// <summary>Returns false if the percentile is unknown or should not be shown here.</summary>
    bool TryGetPercentile(out float percentile)
    {
        percentile = 0;
        // Without a percentile service the label stays hidden and the rest of the screen is
        // unaffected.
        if (percentiles.Value is not { } manager) return false;
        if (!manager.TryGetPercentileForAchievedScore(scoreType, out percentile)) return false;
        return manager.Config.ShowInEndGamePopup && manager.IsPercentileVisible(scoreType);
    }
}
