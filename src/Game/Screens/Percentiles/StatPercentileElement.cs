/*
 * Combines a badge showing the percentile of one score period with a tooltip that explains it.
 * Build adds each element to its StatPercentilesView, which drives it from then on: the view calls
 * Refresh to look up the percentile again, and ChangeInfoVisibility to open or close the tooltip.
 * A press on the badge goes to the view first, because opening one tooltip must close those of the
 * other elements.
 */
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
    /// <summary>
    /// False also while a parent of the tooltip is hidden, even if the tooltip itself is still
    /// switched on.
    /// </summary>
    public bool IsInfoVisible => infoElement.Object.ActiveInHierarchy;

    public static SceneObject Build(ScoreInfo.ScoreType period, StatPercentilesView group)
    {
        var place = Box("Percentile").Size(184, 50).Add(out StatPercentileElement element);
        element.scoreType = period;
        // The array is replaced by a copy that is one longer, so elements keep the order in which
        // they were built.
        group.elements = [.. group.elements, element];

        var text = Text("Top", Small).Term("Lobby/Percentile/Top");
        var percentile = Title("", Small).Tinted(Leaf).Get(out element.percentileText!);
        // The view is looked up at the time of the press, so the element must by then be placed
        // somewhere below it.
        var badge = Raised(ButtonStyle.Quiet, $"Percentile{period}").Fill().AsRow(spacing: 9)
            .OnClick(element, static e => e.GetInParents<StatPercentilesView>()!.OnElementClicked(e))
            .With(text, percentile).Hidden();
        element.state = new() { { Bool.False }, { Bool.True, badge } };

        var explanation = StatPercentileInfoElement.Build().Get(out element.infoElement!);
        return place.With(badge, explanation);
    }

    /// <summary>Updates the percentile, because the score or the percentile table may have changed.</summary>
    public void Refresh()
    {
        IsVisible = TryGetPercentile(out var percentile);
        state.SetState(IsVisible);
        percentileText.Text = PercentileUtilities.FormatPercentile(percentile);
    }

    /// <summary>Returns false if the percentile is unknown or should not be shown here.</summary>
    bool TryGetPercentile(out float percentile)
    {
        percentile = 0;
        if (percentiles.Value is not { } manager) return false;
        if (!manager.TryGetPercentileForAchievedScore(scoreType, out percentile)) return false;
        // The score may have a percentile and still get no badge, if the configuration turns it
        // off for this place or for this period.
        return manager.Config.ShowInWidget && manager.IsPercentileVisible(scoreType);
    }

    public void ChangeInfoVisibility(bool show)
    {
        // Needs a starting value, because the lookup below is skipped when the tooltip is being
        // closed or there is no percentile service.
        var percentile = 0f;
        infoElement.IsVisible =
            show && percentiles.Value?.TryGetPercentileForAchievedScore(scoreType, out percentile) == true;
        if (!infoElement.IsVisible) return;

        // Throws if the statistics have no record for this period, so a known percentile must come
        // with a stored score.
        var record = SavesManager.StatsInfo.Value.GetScoresSorted().First(score => score.Type == scoreType);
        infoElement.Show(record.GetScoreText(), percentile);
        // Reached only when the tooltip opens; closing it returns above and logs nothing.
        percentiles.Value!.PushStatPercentileOpenedAnalytics(scoreType);
    }
}
