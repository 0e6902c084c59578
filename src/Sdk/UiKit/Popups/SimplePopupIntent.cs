namespace Corvantis.UI;

/// <summary>The content of a popup with a question. Localisation keys take precedence over plain texts.</summary>
public sealed class SimplePopupIntent
{
    public bool HasNoButton { get; set; } = true;
    public string Title { get; set; } = "Warning";
    public string? Message { get; set; }
    public string YesButtonText { get; set; } = "Yes";
    public string NoButtonText { get; set; } = "No";
    public string? TitleKey { get; set; }
    public string? MessageKey { get; set; }
    public string? YesButtonTextKey { get; set; }
    public string? NoButtonTextKey { get; set; }
    public Action? YesButtonAction { get; set; }
    public Action? NoButtonAction { get; set; }
    public Event? ScreenShownEvent { get; set; }

    /// <summary>
    /// Creates a question. Its texts are the localisation terms Title, Message, Yes and No below the given prefix.
    /// </summary>
    public static SimplePopupIntent CreateQuestion(string terms, Action? yes = null, Action? no = null) => new()
    {
        TitleKey = $"{terms}/Title",
        MessageKey = $"{terms}/Message",
        YesButtonTextKey = $"{terms}/Yes",
        NoButtonTextKey = $"{terms}/No",
        YesButtonAction = yes,
        NoButtonAction = no,
    };

    /// <summary>
    /// Creates a message with one button. Its title and text are the terms Title and Message below the given prefix.
    /// </summary>
    public static SimplePopupIntent CreateMessage(string terms, string okKey, Event? shown = null) => new()
    {
        TitleKey = $"{terms}/Title",
        MessageKey = $"{terms}/Message",
        YesButtonTextKey = okKey,
        HasNoButton = false,
        ScreenShownEvent = shown,
    };
}
