using Corvantis.TechArt;

namespace Corvantis.UI;

// Questions to the player, on the stack or as the system asks them.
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
