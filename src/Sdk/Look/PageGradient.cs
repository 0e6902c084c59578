namespace Zorvane.Scripts;

/// <summary>The background colours of a page, for objects that have to match them.</summary>
public sealed class PageGradient : Component
{
    public Color Above;
    public Color Below;

    /// <param name="height">From 0 at the bottom of the page to 1 at the top.</param>
    public Color At(float height) => Color.Lerp(Below, Above, height);
}
