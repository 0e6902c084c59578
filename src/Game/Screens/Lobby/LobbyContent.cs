using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// Holds what lies in the middle of a lobby page, between the buttons in its corners and the bar of tabs. Low windows show it smaller. In
/// the lowest the page's name gives its place to the rest, for the bar tells it too.
/// </summary>
public sealed class LobbyContent : Component
{
    /// <summary>Where the page's name stands, above the middle of the screen.</summary>
    const float NameY = 655;
    /// <summary>What the corners and the bar take, and what the content needs with its name and without.</summary>
    const float Bar = 180, Whole = 1500, WithoutName = 1310;

    public SceneObject name = null!;
    public bool nameStays;

    public bool ShowsName => name.ActiveSelf;

    public static SceneObject Build(SceneObject name, bool nameStays = false)
    {
        var place = Box("Content").Fill(0, 0, Bar, Bar).Add(out LobbyContent content).With(name.Pin(Align.Center, 0, NameY));
        (content.name, content.nameStays) = (name, nameStays);
        return place;
    }

    protected override void OnRectangleChanged()
    {
        var height = Rectangle.Size.Y;
        var hasName = nameStays || height > WithoutName;
        name.SetActive(hasName);
        var size = Math.Min(1, height / (hasName ? Whole : WithoutName));
        Rectangle.LocalScale = new(size);
        Rectangle.AnchoredPosition = new(0, hasName ? 0 : (Whole - WithoutName) / 2 * size);
    }
}
