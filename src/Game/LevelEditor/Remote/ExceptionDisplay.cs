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

    string condition = "";

    /// <summary>
    /// Builds a card that is hidden until an exception is logged. Must be placed above everything else in the editor.
    /// </summary>
    public static SceneObject Build()
    {
        var panel = Card("ExceptionDisplay").Size(1000, 1080).Pin(Align.Center).Add(out ExceptionDisplay display).With(
            Title("", Medium).Pin(Align.TopLeft, 48, 48).Get(out display.title),
            Tray().Fill(48, 48, 132, 180).With(Scroll().Fill(24).Get(out display.scroll)),
            Row(
                QuietButton("Copy").OnClick(display, static d => d.OnClickCopyErrorButton()),
                MainButton("Close").OnClick(display, static d => d.Close())).Pin(Align.BottomRight, 48, 36));
        display.scroll.Content!.Object.With(Text("", Small).Wrapped().Aligned(Align.TopLeft).Get(out display.exceptionText));
        return panel.Hidden();
    }

    public void OnClickCopyErrorButton() => App.Clipboard = condition;
    public void Close() => Object.SetActive(false);

    [Inject]
    void Construct() => Log.Received += OnLogged;

    protected override void OnDestroyed() => Log.Received -= OnLogged;

    void OnLogged(string message, string stack, LogType type)
    {
        if (type != LogType.Exception || !this.Alive()) return;
        condition = message;
        title.Text = titles.GetValueOrDefault(message.Split(':')[0], "Something went wrong");
        exceptionText.Text = $"{message}\n\n<color=#808080>{stack}</color>";
        Object.SetActive(true);
        scroll.NormalizedPosition = new(0, 1);
    }
}
