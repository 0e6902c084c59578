using Corvantis.TechArt;

namespace Corvantis.UI;

// Popups that ask the player a question, either on this stack or as native popups.
public partial class NavigationScreen
{
    /// <summary>Opens a popup and returns the player's answer: true for yes.</summary>
    public async Task<bool> ShowPopup<TPopup>(SimplePopupIntent popupIntent, bool forceNativePopup = false)
        where TPopup : UIScreen<SimplePopupIntent>
    {
        if (UseNativePopups || forceNativePopup) return await ShowNativePopup(popupIntent);

        var popup = Push<TPopup, SimplePopupIntent>(popupIntent, animated: true);
        return await popup.CloseTask;
    }

    static Task<bool> ShowNativePopup(SimplePopupIntent intent)
    {
        if (intent.ScreenShownEvent is { } shown) SDK.Analytics.LogScreenShown(shown);

        var title = LocalizationUtils.GetLocalizedText(intent.TitleKey, intent.Title);
        var message = LocalizationUtils.GetLocalizedText(intent.MessageKey, intent.Message);
        var yesText = LocalizationUtils.GetLocalizedText(intent.YesButtonTextKey, intent.YesButtonText);
        // Without a text, the popup has no button for "no".
        var noText = intent.HasNoButton
            ? LocalizationUtils.GetLocalizedText(intent.NoButtonTextKey, intent.NoButtonText)
            : null;
        return NativePopups.ShowPopup(title, message, yesText, noText, OnAnswered);

        void OnAnswered(bool isYes)
        {
            var action = isYes ? intent.YesButtonAction : intent.NoButtonAction;
            action?.Invoke();
        }
    }
}
