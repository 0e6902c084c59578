using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// The main content of a lobby tab or of the title screen. Scaled down in short windows. In the shortest ones, the
/// title is hidden to save space, unless <see cref="titleStays"/> is set.
/// </summary>
public sealed class LobbyContent : Component
{
    /// <summary>How far the title is above the centre of the content.</summary>
    const float TitleY = 655;
    /// <summary>The height reserved for the corner buttons at the top, and for the tab bar at the bottom.</summary>
    const float Bar = 180;
    /// <summary>The height that the content needs with the title.</summary>
    const float FullHeight = 1500;
    const float HeightWithoutTitle = 1310;

    public SceneObject title = null!;
    public bool titleStays;

    public bool IsTitleVisible => title.ActiveSelf;

    public static SceneObject Build(SceneObject title, bool titleStays = false)
    {
        var place = Box("Content").Fill(0, 0, Bar, Bar).Add(out LobbyContent content);
        content.title = title;
        content.titleStays = titleStays;
        return place.With(title.Fitted().Width(984).Pin(Align.Center, 0, TitleY));
    }

    protected override void OnRectangleChanged()
    {
        var height = Rectangle.Size.Y;
        var hasTitle = titleStays || height > HeightWithoutTitle;
        title.SetActive(hasTitle);

        var neededHeight = hasTitle ? FullHeight : HeightWithoutTitle;
        var scale = Math.Min(1, height / neededHeight);
        Rectangle.LocalScale = new(scale);

        // Without the title, the rest moves up by half the height that this saves.
        var savedHeight = FullHeight - neededHeight;
        Rectangle.AnchoredPosition = new(0, savedHeight / 2 * scale);
    }
}
