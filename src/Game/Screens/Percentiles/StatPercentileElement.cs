using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Shows the percentile of a period's high score. Pressing it opens an explanation.</summary>
public sealed class StatPercentileElement : Component
{
    public ScoreInfo.ScoreType scoreType;
    public TextLabel percentileText = null!;
    public UIStateBool state = [];
    public StatPercentileInfoElement infoElement = null!;

    LazyInject<PercentilesManager> percentiles = null!;

    [Inject]
    void Construct(LazyInject<PercentilesManager> percentiles) => this.percentiles = percentiles;

    public bool IsVisible { get; private set; }
    public bool IsInfoVisible => infoElement.Object.ActiveInHierarchy;

    public static SceneObject Build(ScoreInfo.ScoreType period, StatPercentilesView group)
    {
        var place = Box("Percentile").Size(184, 50).Add(out StatPercentileElement element).With(
            Raised(ButtonStyle.Quiet, $"Percentile{period}").Fill().AsRow(spacing: 9)
                .With(Text("Top", Small).Term("Lobby/Percentile/Top"), Title("", Small).Tinted(Leaf).Get(out element.percentileText!))
                .Hidden().Get(out SceneObject badge),
            StatPercentileInfoElement.Build().Get(out element.infoElement!));
        element.scoreType = period;
        element.state = new() { { Bool.False }, { Bool.True, badge } };
        badge.Get<Button>()!.Clicked.Wire(element, static e => e.GetInParents<StatPercentilesView>()!.OnElementClicked(e));
        group.elements = [.. group.elements, element];
        return place;
    }

    /// <summary>Updates the percentile, because the score or the percentile table may have changed.</summary>
    public void Refresh()
    {
        var percentile = 0f;
        IsVisible = percentiles.Value is { } known && known.TryGetPercentileForAchievedScore(scoreType, out percentile)
            && known.Config.ShowInWidget && known.IsPercentileVisible(scoreType);
        state.SetState(IsVisible);
        percentileText.Text = PercentileUtilities.FormatPercentile(percentile);
    }

    public void ChangeInfoVisibility(bool show)
    {
        var percentile = 0f;
        infoElement.IsVisible = show && percentiles.Value?.TryGetPercentileForAchievedScore(scoreType, out percentile) == true;
        if (!infoElement.IsVisible) return;
        infoElement.Show(SavesManager.StatsInfo.Value.GetScoresSorted().First(score => score.Type == scoreType).GetScoreText(), percentile);
        percentiles.Value!.PushStatPercentileOpenedAnalytics(scoreType);
    }
}
