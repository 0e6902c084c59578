namespace Zorvane.Scripts.Screens;

/// <summary>The lawn below the path: one image that is repeated over the whole length of the map.</summary>
public sealed partial class MapGround : Component
{
    /// <summary>How far the ground extends below the view, because wide windows show it beside the tabs of the lobby.</summary>
    const float BelowView = 180;

    /// <summary>As many images as the tallest window so far has needed.</summary>
    public Image[] pictures = [];

    (int Lowest, int Count) laid;

    public void Customize(ProgressionEventMapConfig mapConfig)
    {
        foreach (var picture in pictures) picture.Sprite = Lawn(mapConfig.GroundColor);
    }

    /// <summary>Moves the images to the visible part of the map.</summary>
    /// <param name="scrollOffset">The distance from the lower end of the map to that of the view.</param>
    /// <param name="viewHeight">The height of the view.</param>
    public void CoverView(float scrollOffset, float viewHeight)
    {
        var height = pictures[0].Rectangle.Size.Y;
        // One more than fit into the view, because it may begin anywhere within the lowest image.
        var needed = 1 + (int)MathF.Ceiling((BelowView + viewHeight) / height);
        while (pictures.Length < needed) pictures = [.. pictures, pictures[0].Instantiate(Object)];
        var first = (int)MathF.Floor((scrollOffset - BelowView) / height);
        if (!Replace(ref laid, (first, pictures.Length))) return;
        for (var i = first; i < first + pictures.Length; i++)
            pictures[(i + pictures.Length) % pictures.Length].Rectangle.AnchoredPosition = new(0, i * height);
    }
}
