/*
 * Builds a hidden card and shows it when an exception is logged. Construct subscribes to the log
 * on injection and OnDestroyed unsubscribes, while Close only hides the card, so a later exception
 * opens it again. Each exception replaces the title, the text and the message to copy, so earlier
 * ones are no longer available here.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>Displays the last logged exception until the designer dismisses it.</summary>
public sealed class ExceptionDisplay : Component
{
    /// <summary>Titles that explain common exceptions to designers, keyed by exception name.</summary>
    static readonly Dictionary<string, string> titles = new()
    {
        [nameof(UnreachableServerException)] = "The server cannot be reached",
        [nameof(UnknownTokenException)] = "The server rejected the token",
        [nameof(UnprocessableEntityException)] = "The server rejected the level",
    };

    public TextLabel title = null!;
    public TextLabel exceptionText = null!;
    public ScrollView scroll = null!;

    /// <summary>
    /// The last message without its stack trace, kept apart from the displayed text so that Copy
    /// yields no color markup added by the card.
    /// </summary>
    string condition = "";

    /// <summary>
    /// Builds a card that is hidden until an exception is logged. Must be placed above everything else in the editor.
    /// </summary>
    public static SceneObject Build()
    {
        // The component is created first because the calls below store the labels and the scroll
        // view in its fields.
        var root = Card("ExceptionDisplay").Size(1000, 1080).Pin(Align.Center).Add(out ExceptionDisplay display);

        var title = Title("", Medium).Pin(Align.TopLeft, 48, 48).Get(out display.title);
        var text = Text("", Small).Wrapped().Aligned(Align.TopLeft).Get(out display.exceptionText);
        var scroll = Scroll().Fill(24).Get(out display.scroll).With(text);
        var tray = Tray().Fill(48, 48, 132, 180).With(scroll);

        var copyButton = QuietButton("Copy").OnClick(display, static d => d.OnClickCopyErrorButton());
        var closeButton = MainButton("Close").OnClick(display, static d => d.Close());
        var buttons = Row(copyButton, closeButton).Pin(Align.BottomRight, 48, 36);
        return root.With(title, tray, buttons).Hidden();
    }

    public void OnClickCopyErrorButton() => App.Clipboard = condition;
    public void Close() => Object.SetActive(false);

    [Inject]
    void Construct() => Log.Received += OnLogged;

    /// <summary>
    /// Without this, the log would keep a reference to the destroyed component and go on calling
    /// it.
    /// </summary>
    protected override void OnDestroyed() => Log.Received -= OnLogged;

    void OnLogged(string message, string stack, LogType type)
    {
        // Other log entries must not open the card, and a destroyed component must not touch its
        // labels.
        if (type != LogType.Exception || !this.Alive()) return;

        condition = message;
        // The key is the text before the first colon: "UnknownTokenException: denied" gives
        // "UnknownTokenException". A message without a colon is used whole, and a key that is not
        // in the dictionary gets the general title.
        var exceptionName = message.Split(':')[0];
        title.Text = titles.GetValueOrDefault(exceptionName, "Something went wrong");
        exceptionText.Text = $"{message}\n\n<color=#808080>{stack}</color>";
        Object.SetActive(true);
        scroll.NormalizedPosition = new(0, 1);
    }
}
