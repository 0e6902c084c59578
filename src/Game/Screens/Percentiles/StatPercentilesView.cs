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
    }

    public void OnElementClicked(StatPercentileElement clicked)
    {
        if (!clicked.IsVisible) return;
        var shows = !clicked.IsInfoVisible;
        foreach (var element in elements) element.ChangeInfoVisibility(element == clicked && shows);
    }
}
