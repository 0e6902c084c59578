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
        var root = Popup(typeof(TPopup).Name).Add(out popup!).With(
            Box("Decoration").Size(860, 160).Floating().Pin(Align.Top, 0, -64).Get(out popup.DecorationParent),
            CloseButton().OnClick(popup, static p => p.Close()),
            Box("Room").Size(1, 36),
            Text("Journey").Tinted(Leaf).Term("Journey/Title").Get(out popup.EventNameText),
            Title(heading).Wrapped().Width(700).Aligned(Align.Top).Term($"Journey/{termSection}/Title").Get(out popup.headerLocalization),
            Paragraph(message).Width(700).Aligned(Align.Top).Term($"Journey/{termSection}/Message").Get(out popup.messageLocalization));
        popup.DecorationParent.Rectangle.LocalScale = new(DecorationScale);
        popup.Transparent = true;
        return root.With(below);
    }

    /// <summary>Builds the popup for a journey that can still be played, with a timer and a play button.</summary>
    protected static SceneObject Build<TPopup>(string termSection, string heading, string message)
        where TPopup : PopupProgressionEventsBase, new()
    {
        var root = Build<TPopup>(termSection, heading, message, out var popup).With(
            Row(Art(Icons.Clock).Tinted(Leaf).Size(48, 48), TimerView.Build().Get(out popup.timerView)).AsRow(spacing: 12)
                .Get(out SceneObject time),
            AnswerButtons(MainButton("Play").Named("Play").Term($"Journey/{termSection}/Play")
                .OnClick(popup, static p => p.OnClickPlayButton())));
        popup.timeViewEnabled = new() { { Bool.True, time }, { Bool.False } };
        return root;
    }
}
