using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public abstract partial class PopupProgressionEventsBase
{
    /// <summary>Journeys decorate the whole width of a popup: so much of it keeps clear of the button in its corner.</summary>
    const float BesideCloseButton = 0.82f;

    /// <summary>The journey's name and decoration, what there is to say, and the buttons.</summary>
    /// <param name="moment">Names the popup's own words.</param>
    protected static SceneObject Build<TPopup>(
        string moment, string heading, string message, out TPopup popup, params ReadOnlySpan<SceneObject> below)
        where TPopup : PopupProgressionEventsBase, new()
    {
        var root = Popup(typeof(TPopup).Name).Add(out popup!).With(
            Box("Decoration").Size(860, 160).Apart().Pin(Align.Top, 0, -64).Get(out popup.DecorationParent),
            CloseButton().OnClick(popup, static p => p.Close()),
            Box("Room").Size(1, 36),
            Text("Journey").Tinted(Leaf).Term("Journey/Title").Get(out popup.EventNameText),
            Title(heading).Wrapped().Width(700).Aligned(Align.Top).Term($"Journey/{moment}/Title").Get(out popup.headerLocalization),
            Paragraph(message).Width(700).Aligned(Align.Top).Term($"Journey/{moment}/Message").Get(out popup.messageLocalization));
        popup.DecorationParent.Rectangle.LocalScale = new(BesideCloseButton);
        popup.Transparent = true;
        return root.With(below);
    }

    /// <summary>The popup of a journey that can still be played.</summary>
    protected static SceneObject Build<TPopup>(string moment, string heading, string message)
        where TPopup : PopupProgressionEventsBase, new()
    {
        var root = Build<TPopup>(moment, heading, message, out var popup).With(
            Row(Art(Icons.Clock).Tinted(Leaf).Size(48, 48), TimerView.Build().Get(out popup.timerView)).AsRow(spacing: 12)
                .Get(out SceneObject time),
            Answers(MainButton("Play").Named("Play").Term($"Journey/{moment}/Play")
                .OnClick(popup, static p => p.OnClickPlayButton())));
        popup.timeViewEnabled = new() { { Bool.True, time }, { Bool.False } };
        return root;
    }
}
