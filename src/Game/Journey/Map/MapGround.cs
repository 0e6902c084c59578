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

        var lowest = (int)MathF.Floor((scrollOffset - BelowView) / height);   // -1 at the bottom of the map
        if (!Replace(ref placedPictures, (lowest, pictures.Length))) return;

        for (var i = lowest; i < lowest + pictures.Length; i++)
        {
            var picture = pictures[(i + pictures.Length) % pictures.Length];
            picture.Rectangle.AnchoredPosition = new(0, i * height);
        }
    }
}
