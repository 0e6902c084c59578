using System.Numerics;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Contains a share button. Hidden until <see cref="SetEnabledState"/> enables it.</summary>
public sealed class ShareButtonContainer : Component
{
    /// <param name="ShareEvent">The analytics event that is logged when the button is pressed.</param>
    /// <param name="Position">The button's position relative to the lower right corner of its parent.</param>
    public sealed record Config(
        bool ShareEnabled,
        ShareButtonContainer Template,
        Event? ShareEvent,
        Vector2 Position,
        Func<string> LocalizedMessage);

    public ShareButtonUI shareButtonView = null!;

    public bool Initialized { get; private set; }

    public static ShareButtonContainer Build()
    {
        var place = Box("ShareButton").Size(96, 106).Pin(Align.BottomRight).Add(out ShareButtonContainer container);
        place.With(ShareButtonUI.Build().Get(out container.shareButtonView));
        return container;
    }

    public void Initialize(
        SceneObject parent, Event? shareEvent, Vector2 anchoredPosition, Func<string> localizedMessage)
    {
        if (Initialized)
        {
            throw new InvalidOperationException("Can't initialize ShareButtonContainer, already initialized!");
        }

        Object.SetParent(parent);
        Rectangle.AnchoredPosition = anchoredPosition;
        shareButtonView.Initialize(localizedMessage, shareEvent);
        SetEnabledState(false);
        Initialized = true;
    }

    public void SetEnabledState(bool enabled) => Object.SetActive(enabled);
}
