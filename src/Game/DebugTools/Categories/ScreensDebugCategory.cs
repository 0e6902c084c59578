/*
 * Opens a prepared screen chosen from a list, or previews a custom text in a native popup.
 */
namespace Zorvane.Scripts.DebugTools;

public sealed class ScreensDebugCategory(IZorvaneNavigation navigation) : BaseDebugCategory(navigation)
{
    public override string ScreenName => "Screens";

    protected override IEnumerable<DebugItem> GetCategoryItems() =>
    [
        DebugItem.Action("Open screen mocked", () => TaskExtensions.RunTask(OpenPreparedScreen)),
        DebugItem.String("Set custom text to preview native", "", text => TaskExtensions.RunTask(
            () => Navigation.ShowPopup<SimplePopup>(new() { Title = "", Message = text }, forceNativePopup: true))),
    ];

    /// <summary>All variants of the chosen screen, one after the other.</summary>
    async Task OpenPreparedScreen()
    {
        // Filled in by the selection callback. It stays null if the list is closed without a
        // choice, and then no screen is opened.
        string? chosen = null;
        // The callback is attached before the wait begins, so the choice is known once the list
        // has closed.
        await Navigation.Push<SimpleSelectorScreen, SimpleListIntent>(new(DebugNavigationOpenScreen.GetScreensTypes()), animated: true)
            .SetOnSelect(item => chosen = item.Label).AwaitScreen();
        if (chosen is not null) await DebugNavigationOpenScreen.ShowScreen(chosen, autoCloseTime: 0);
    }
}
