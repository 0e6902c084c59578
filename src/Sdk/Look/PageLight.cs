namespace Zorvane.Scripts;

/// <summary>The light that lies on a page, for what has to look like its ground.</summary>
public sealed class PageLight : Component
{
    public Color Above, Below;

    /// <param name="height">A part of the page's height.</param>
    public Color At(float height) => Color.Lerp(Below, Above, height);
}
