namespace Corvantis.UI;

/// <summary>What a yes-or-no popup asks; a term wins over its text.</summary>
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

    /// <summary>A question in the words of the terms that begin so: its title, its message and both answers.</summary>
    public static SimplePopupIntent Ask(string terms, Action? yes = null, Action? no = null) => new()
    {
        TitleKey = $"{terms}/Title", MessageKey = $"{terms}/Message", YesButtonTextKey = $"{terms}/Yes", NoButtonTextKey = $"{terms}/No",
        YesButtonAction = yes, NoButtonAction = no,
    };

    /// <summary>A message in the words of such terms, which has nothing to choose but its end.</summary>
    public static SimplePopupIntent Tell(string terms, string okKey, Event? shown = null) => new()
    {
        TitleKey = $"{terms}/Title", MessageKey = $"{terms}/Message",
        YesButtonTextKey = okKey, HasNoButton = false, ScreenShownEvent = shown,
    };
}
