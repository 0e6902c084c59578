/*
 * Shows how a popup and a card are put together in one expression each. Build creates the object,
 * adds the component that belongs to it and then fills in the children. The popup's buttons hand
 * their component to Answer, which replaces the text of the message.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>How screens are written: two small ones, whole.</summary>
static class LookExamples
{
    [Demo("look/popup", Script = "wait 0.5; picture; press Yes; wait 0.1; picture pressed; release; wait 0.3; picture answered")]
    static SceneObject Popup() => KeepPlayingPopup.Build();

    [Demo("look/settings", Script = "wait 0.5; picture")]
    static SceneObject Settings() => SettingsCard.Build();
}

/// <summary>Offers to go on with a lost game.</summary>
sealed class KeepPlayingPopup : Component
{
    /// <summary>
    /// Filled in by Build through Get(out popup.Message), and so null on a component that was added
    /// in another way.
    /// </summary>
    public TextLabel? Message;

    void Answer(bool yes) => Message!.Text = yes ? "On we go." : "See you soon.";

    /// <summary>
    /// Add comes before With because the children need the component: the handlers take it as their
    /// argument, and the paragraph stores its label in it. The close button and No give the same
    /// answer. The names No and Yes are what a script presses.
    /// </summary>
    public static SceneObject Build() =>
        Look.Popup("KeepPlaying").Add(out KeepPlayingPopup popup).With(
            CloseButton().OnClick(popup, static p => p.Answer(false)),
            Title("Keep playing?"),
            Paragraph("Clear the middle of the board and go on from here.").Width(560).Get(out popup.Message),
            Answers(
                QuietButton("Not now").Named("No").OnClick(popup, static p => p.Answer(false)),
                MainButton("Play on").Named("Yes").OnClick(popup, static p => p.Answer(true))));
}

/// <summary>Switches what can be heard.</summary>
sealed class SettingsCard : Component
{
    public static SceneObject Build() =>
        Card("Settings").Add(out SettingsCard _).Width(984).AsColumn(spacing: 24, around: 48, stretch: true).With(
            Title("Settings", Medium),
            Row(Art(Icons.Sound), Text("Sounds").Grow(), RoundButton(Icons.Back)),
            Divider(),
            Row(Art(Icons.Music), Text("Music").Grow(), RoundButton(Icons.Close)));
}
