namespace Zorvane.Scripts.Screens;

/// <summary>The lawn below the way: one picture that goes on and on, however long the map is.</summary>
public sealed partial class MapGround : Component
{
    /// <summary>In wide windows the ground is seen beside the tabs of the lobby, too.</summary>
    const float BelowView = 180;

    /// <summary>Enough of them to fill the tallest window, wherever one begins.</summary>
    public Image[] pictures = [];

    int lowest = int.MinValue;

    public void Customize(ProgressionEventMapConfig mapConfig)
    {
        foreach (var picture in pictures) picture.Sprite = Lawn(mapConfig.GroundColor);
    }

    /// <summary>Lays the pictures where they are seen.</summary>
    /// <param name="scrolled">How far above the lower end of the map the view begins.</param>
    public void Cover(float scrolled)
    {
        var height = pictures[0].Rectangle.Size.Y;
        var first = (int)MathF.Floor((scrolled - BelowView) / height);
        if (first == lowest) return;
        lowest = first;
        for (var i = first; i < first + pictures.Length; i++)
            pictures[(i + pictures.Length) % pictures.Length].Rectangle.AnchoredPosition = new(0, i * height);
    }
}
