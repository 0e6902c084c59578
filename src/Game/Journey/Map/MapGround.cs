namespace Zorvane.Scripts.Screens;

/// <summary>The lawn below the way: one picture that goes on and on, however long the map is.</summary>
public sealed partial class MapGround : Component
{
    /// <summary>In wide windows the ground is seen beside the tabs of the lobby, too.</summary>
    const float BelowView = 180;

    /// <summary>As many as the tallest window so far needs.</summary>
    public Image[] pictures = [];

    (int Lowest, int Count) laid;

    public void Customize(ProgressionEventMapConfig mapConfig)
    {
        foreach (var picture in pictures) picture.Sprite = Lawn(mapConfig.GroundColor);
    }

    /// <summary>Lays the pictures where they are seen.</summary>
    /// <param name="scrolled">How far above the lower end of the map the view begins.</param>
    /// <param name="seen">The height of the view.</param>
    public void Cover(float scrolled, float seen)
    {
        var height = pictures[0].Rectangle.Size.Y;
        // The view may begin anywhere on the lowest picture, which therefore counts for nothing.
        var needed = 1 + (int)MathF.Ceiling((BelowView + seen) / height);
        while (pictures.Length < needed) pictures = [.. pictures, pictures[0].Instantiate(Object)];
        var first = (int)MathF.Floor((scrolled - BelowView) / height);
        if (!Replace(ref laid, (first, pictures.Length))) return;
        for (var i = first; i < first + pictures.Length; i++)
            pictures[(i + pictures.Length) % pictures.Length].Rectangle.AnchoredPosition = new(0, i * height);
    }
}
