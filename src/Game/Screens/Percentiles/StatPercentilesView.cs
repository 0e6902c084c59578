namespace Zorvane.Scripts.Screens;

/// <summary>The percentiles of a list of best scores, of which one at most tells more.</summary>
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
        // The bars are all as long as each other, and take the room that no share needs.
        var hasShares = elements.Any(static element => element.IsVisible);
        foreach (var element in elements) element.Object.SetActive(hasShares);
    }

    public void OnElementClicked(StatPercentileElement clicked)
    {
        if (!clicked.IsVisible) return;
        var shows = !clicked.IsInfoVisible;
        foreach (var element in elements) element.ChangeInfoVisibility(element == clicked && shows);
    }
}
