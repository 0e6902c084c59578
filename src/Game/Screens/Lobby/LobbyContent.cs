using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// The main content of a lobby tab or of the title screen. Scaled down in short windows. In the shortest ones, the title is hidden to save
/// space, unless <see cref="nameStays"/> is set.
/// </summary>
public sealed class LobbyContent : Component
{
    /// <summary>How far the title is above the centre of the content.</summary>
    const float NameY = 655;
    /// <summary>The height reserved for the corner buttons at the top, and for the tab bar at the bottom.</summary>
    const float Bar = 180;
    /// <summary>The height that the content needs with and without the title.</summary>
    const float FullHeight = 1500, HeightWithoutName = 1310;

    public SceneObject name = null!;
    public bool nameStays;

    public bool IsNameVisible => name.ActiveSelf;

    public static SceneObject Build(SceneObject name, bool nameStays = false)
    {
        var place = Box("Content").Fill(0, 0, Bar, Bar).Add(out LobbyContent content).With(name.Pin(Align.Center, 0, NameY));
        (content.name, content.nameStays) = (name, nameStays);
        return place;
    }

    protected override void OnRectangleChanged()
    {
        var height = Rectangle.Size.Y;
        var hasName = nameStays || height > HeightWithoutName;
        name.SetActive(hasName);
        var size = Math.Min(1, height / (hasName ? FullHeight : HeightWithoutName));
        Rectangle.LocalScale = new(size);
        Rectangle.AnchoredPosition = new(0, hasName ? 0 : (FullHeight - HeightWithoutName) / 2 * size);
    }
}
