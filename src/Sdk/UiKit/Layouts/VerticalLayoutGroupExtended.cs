using System.Collections;

/// <summary>A vertical layout group that reports how many rows are visible.</summary>
public sealed class VerticalLayoutGroupExtended : VerticalGroup
{
    /// <summary>
    /// Raised one frame after the group is enabled, with the number of rows and the height of the first row.
    /// </summary>
    public event Action<int, float>? OnCountActiveChildren;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Run(Count());
    }

    IEnumerator Count()
    {
        yield return null;
        OnCountActiveChildren?.Invoke(Children.Count, Children.Count > 0 ? Children[0].Size.Y : 0);
    }
}
