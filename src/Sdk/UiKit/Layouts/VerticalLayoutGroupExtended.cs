using System.Collections;

/// <summary>A column that tells how many of its rows are shown.</summary>
public sealed class VerticalLayoutGroupExtended : VerticalGroup
{
    /// <summary>The number of rows and the height of the first one, a frame after the column appeared.</summary>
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
