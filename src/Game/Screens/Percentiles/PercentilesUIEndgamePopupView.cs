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
        var place = Box("Percentile").Height(48).Add(out PercentilesUIEndgamePopupView view).Add(out view.canvasGroup!).With(
            Row(
                Text("Among the best").Tinted(QuietInk).Term("Result/Percentile"),
                Title("", Normal).Tinted(Leaf).Get(out view.percentileText!)
            ).AsRow(spacing: 12).Pin(Align.Center).Hidden().Get(out SceneObject label));
        view.scoreType = period;
        view.state = new() { { Bool.False }, { Bool.True, label } };
        return place;
    }

    protected override void OnFirstFrame()
    {
        var percentile = 0f;
        var isVisible = percentiles.Value is { } known && known.TryGetPercentileForAchievedScore(scoreType, out percentile)
            && known.Config.ShowInEndGamePopup && known.IsPercentileVisible(scoreType);
        state.SetState(isVisible);
        percentileText.Text = PercentileUtilities.FormatPercentile(percentile);
        canvasGroup.Alpha = 0;
        if (isVisible) Tweens.Fade(canvasGroup, 1, labelFadeInTime).Delay(labelDelayBeforeFadeTime).Ease(Ease.Linear);
    }
}
