namespace Zorvane.Scripts.Screens;

/// <summary>The lawn under the path, tiled from a single image.</summary>
public sealed partial class MapGround : Component
{
    /// <summary>How far the ground extends below the view, behind the lobby tab bar.</summary>
    const float BelowView = 180;

    /// <summary>The images that tile the visible part of the map. Copies are added as needed to cover it.</summary>
    public Image[] pictures = [];

    (int Lowest, int Count) placedPictures;

    public void Customize(ProgressionEventMapConfig mapConfig)
    {
        foreach (var picture in pictures) picture.Sprite = Lawn(mapConfig.GroundColor);
    }

    /// <summary>Moves the images to the visible part of the map.</summary>
    /// <param name="scrollOffset">The distance from the bottom of the map to the bottom of the view.</param>
    public void CoverView(float scrollOffset, float viewHeight)
    {
        var height = pictures[0].Rectangle.Size.Y;
        // One image more than the height requires, because the lower edge may cut through an image.
        var needed = 1 + (int)MathF.Ceiling((BelowView + viewHeight) / height);
        while (pictures.Length < needed) pictures = [.. pictures, pictures[0].Instantiate(Object)];
        var first = (int)MathF.Floor((scrollOffset - BelowView) / height);
        if (!Replace(ref placedPictures, (first, pictures.Length))) return;
        for (var i = first; i < first + pictures.Length; i++)
            pictures[(i + pictures.Length) % pictures.Length].Rectangle.AnchoredPosition = new(0, i * height);
    }
}
