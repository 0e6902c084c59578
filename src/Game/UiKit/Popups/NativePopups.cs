namespace Corvantis.UI;

/// <summary>The questions that a phone's system asks. A desktop has none of them, so they come as popups over the game.</summary>
public static class NativePopups
{
    /// <summary>True for yes. Closed without an answer it counts as no, or as yes where there is no "no".</summary>
    public static Task<bool> ShowPopup(string title, string message, string yesText, string? noText = null) =>
        ZorvaneNavigation.Instance!.Push<SimplePopup, SimplePopupIntent>(new()
        {
            Title = title, Message = message, YesButtonText = yesText, NoButtonText = noText ?? "", HasNoButton = !string.IsNullOrEmpty(noText),
        }, animated: true).CloseTask;
}
