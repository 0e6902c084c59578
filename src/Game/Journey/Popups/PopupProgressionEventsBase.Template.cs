using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public abstract partial class PopupProgressionEventsBase
{
    /// <summary>
    /// The scale of the decoration. At full size, it is as wide as the popup and would extend behind the close button.
    /// </summary>
    const float DecorationScale = 0.82f;

    /// <summary>
    /// Builds a popup with the journey's name and decoration, a heading, a message and the given elements below.
    /// </summary>
    /// <param name="termSection">The section of the translation keys, such as "End" in "Journey/End/Title".</param>
    protected static SceneObject Build<TPopup>(
        string termSection, string heading, string message, out TPopup popup, params ReadOnlySpan<SceneObject> below)
        where TPopup : PopupProgressionEventsBase, new()
    {
        var root = Popup(typeof(TPopup).Name).Add(out popup!);
        popup.Transparent = true;

        var decoration = Box("Decoration")
            .Size(860, 160)
            .Floating()
            .Pin(Align.Top, y: -64)
            .Get(out popup.DecorationParent);
        decoration.Rectangle.LocalScale = new(DecorationScale);

        var closeButton = CloseButton().OnClick(popup, static p => p.Close());
        var roomForDecoration = Box("Room").Size(1, 36);
        var journeyName = Text("Journey").Tinted(Leaf).Term("Journey/Title").Get(out popup.EventNameText);
        var title = Title(heading)
            .Wrapped()
            .Width(700)
            .Aligned(Align.Top)
            .Term($"Journey/{termSection}/Title")
            .Get(out popup.headerLocalization);
        var text = Paragraph(message)
            .Width(700)
            .Aligned(Align.Top)
            .Term($"Journey/{termSection}/Message")
            .Get(out popup.messageLocalization);
        return root.With(decoration, closeButton, roomForDecoration, journeyName, title, text).With(below);
    }

    /// <summary>Builds the popup for a journey that can still be played, with a timer and a play button.</summary>
    protected static SceneObject Build<TPopup>(string termSection, string heading, string message)
        where TPopup : PopupProgressionEventsBase, new()
    {
        var root = Build<TPopup>(termSection, heading, message, out var popup);

        var clock = Art(Icons.Clock).Tinted(Leaf).Size(48, 48);
        var timer = TimerView.Build().Get(out popup.timerView);
        var time = Row(clock, timer).AsRow(spacing: 12);
        popup.timeViewEnabled = new() { { Bool.True, time }, { Bool.False } };

        var playButton = MainButton("Play")
            .Named("Play")
            .Term($"Journey/{termSection}/Play")
            .OnClick(popup, static p => p.OnClickPlayButton());
        return root.With(time, AnswerButtons(playButton));
    }

    /// <summary>Builds a popup with content from the journey's bundle.</summary>
    public static SceneObject Build<TPopup>(TemplatePart content) where TPopup : PopupProgressionEventsBase, new()
    {
        var root = Popup(typeof(TPopup).Name).Add(out TPopup popup);
        popup.Transparent = true;
        var closeButton = CloseButton().OnClick(popup, static p => p.Close());
        return root.With(closeButton, content.Build(popup.ApplyRole));
    }

    /// <summary>Connects a part of the bundle's content with the popup.</summary>
    protected virtual void ApplyRole(string role, SceneObject part)
    {
        switch (role)
        {
            case "name":
                EventNameText = part.Require<Localized>();
                break;
            case "heading":
                headerLocalization = part.Require<Localized>();
                break;
            case "message":
                messageLocalization = part.Require<Localized>();
                break;
            case "timer":
                part.With(TimerView.Build().Get(out timerView));
                timeViewEnabled = new() { { Bool.True, part }, { Bool.False } };
                break;
            case "play":
                part.OnClick(this, static p => p.OnClickPlayButton());
                break;
            default:
                throw new InvalidDataException($"Unknown role '{role}' in a journey's popup");
        }
    }
}
