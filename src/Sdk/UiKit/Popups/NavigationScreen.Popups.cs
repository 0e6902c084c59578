using Corvantis.TechArt;

namespace Corvantis.UI;

// Popups that ask the player a question, either on this stack or as native popups.
public partial class NavigationScreen
{
    public async Task<bool> ShowPopup<TPopup>(SimplePopupIntent popupIntent, bool forceNativePopup = false)
        where TPopup : UIScreen<SimplePopupIntent>
    {
        if (!UseNativePopups && !forceNativePopup) return await Push<TPopup, SimplePopupIntent>(popupIntent, animated: true).CloseTask;
        if (popupIntent.ScreenShownEvent is { } shown) SDK.Analytics.LogScreenShown(shown);
        return await NativePopups.ShowPopup(
            LocalizationUtils.GetLocalizedText(popupIntent.TitleKey, popupIntent.Title),
            LocalizationUtils.GetLocalizedText(popupIntent.MessageKey, popupIntent.Message),
            LocalizationUtils.GetLocalizedText(popupIntent.YesButtonTextKey, popupIntent.YesButtonText),
            popupIntent.HasNoButton ? LocalizationUtils.GetLocalizedText(popupIntent.NoButtonTextKey, popupIntent.NoButtonText) : null,
            yes => (yes ? popupIntent.YesButtonAction : popupIntent.NoButtonAction)?.Invoke());
    }
}
