using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// The main content of a lobby tab, between the buttons in the corners and the tab bar. It shrinks in low windows. In the lowest ones the
/// tab's title is hidden to gain space, because the tab bar shows it as well.
/// </summary>
public sealed class LobbyContent : Component
{
    /// <summary>The vertical position of the title above the screen's centre.</summary>
    const float NameY = 655;
    /// <summary>
    /// The height of the corner buttons and of the tab bar, and the height that the content needs with and without the title.
    /// </summary>
    const float Bar = 180, FullHeight = 1500, HeightWithoutName = 1310;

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
