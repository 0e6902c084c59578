namespace Zorvane.Scripts.Screens;

/// <summary>The percentiles next to a list of high scores. At most one explanation is open at a time.</summary>
public sealed class StatPercentilesView : Component
{
    public StatPercentileElement[] elements = [];

    public void Refresh()
    {
        foreach (var element in elements)
        {
            element.Refresh();
            element.ChangeInfoVisibility(false);
        }

        // All elements are shown or hidden together, so that the score bars beside them keep equal widths.
        var isAnyVisible = elements.Any(static element => element.IsVisible);
        foreach (var element in elements) element.Object.SetActive(isAnyVisible);
    }

    public void OnElementClicked(StatPercentileElement clicked)
    {
        if (!clicked.IsVisible) return;

        var shows = !clicked.IsInfoVisible;
        foreach (var element in elements) element.ChangeInfoVisibility(element == clicked && shows);
    }
}
