/*
 * Opens screens and popups on demand to check how they look. Each Choose method asks for a name or
 * kind, then starts the matching Show method as a task. Prepared screens come with sample data,
 * while templates are shown bare, either singly or all in one run.
 */
using Corvantis.Popups;

namespace Zorvane.Scripts.DebugTools;

public sealed class ScreenDebugCategory(IZorvaneNavigation navigation, DebugScreensTemplates templates)
    : BaseDebugCategory(navigation)
{
    /// <summary>
    /// ShowTrackingPopup handles Native in its default case, so a new member would show the native
    /// popup until it gets a case of its own.
    /// </summary>
    enum TrackingPopup { Explainer, PreEmptive, Native }

    /// <summary>
    /// A special choice that ShowTemplates tells apart by its text, so no template may have this
    /// name.
    /// </summary>
    const string All = "all";

    public override string ScreenName => "Screens";

    protected override IEnumerable<DebugItem> GetCategoryItems() =>
    [
        DebugItem.Action("Open screen mocked", ChoosePrepared),
        DebugItem.Action("Open screen prefab", ChooseTemplates),
        DebugItem.Action("IDFA show popup", $"{IDFAPlugin.AuthorizationStatus}", ChooseTrackingPopup),
        DebugItem.String("Set custom text to preview native", "", ShowNativePopup),
    ];

    void ChoosePrepared()
    {
        var names = DebugNavigationOpenScreen.GetScreensTypes().Order();
        Choose(names, name => TaskExtensions.RunTask(() => ShowPrepared(name)));
    }

    void ChooseTemplates()
    {
        // Only the template names are sorted, so "all" stays at the top.
        string[] names = [All, .. DebugScreensTemplates.Names.Order()];
        Choose(names, name => TaskExtensions.RunTask(() => ShowTemplates(name)));
    }

    void ChooseTrackingPopup() =>
        Choose<TrackingPopup>(static popup => TaskExtensions.RunTask(() => ShowTrackingPopup(popup)));

    void ShowNativePopup(string text)
    {
        var intent = new SimplePopupIntent { Title = "", Message = text };
        TaskExtensions.RunTask(() => Navigation.ShowPopup<SimplePopup>(intent, forceNativePopup: true));
    }

    /// <summary>
    /// Shows the bare template if it is named after the screen's type, then all variants of the screen with sample
    /// data.
    /// </summary>
    async Task ShowPrepared(string name)
    {
        // Awaited, so the variants start only after the call for the template has finished.
        await templates.DebugScreens([name]);
        await DebugNavigationOpenScreen.ShowScreen(name, autoCloseTime: 0);
    }

    async Task ShowTemplates(string name)
    {
        if (name != All)
        {
            await templates.DebugScreens([name]);
            return;
        }

        // Only the full run clears the open screens. Since nothing is left to return to, it has to
        // push a lobby at the end, whereas a single template needs neither step.
        Navigation.PopEverything(animated: false);
        await templates.DebugScreens(DebugScreensTemplates.Names);
        Navigation.PushLobby(fade: false, screenType: null, animated: true, source: "", skipPopups: false);
    }

    static Task ShowTrackingPopup(TrackingPopup popup) => popup switch
    {
        TrackingPopup.Explainer => IDFAPopupsHelper.ShowExplainerPopup(ScreenNames.AppStart),
        TrackingPopup.PreEmptive => IDFAPopupsHelper.ShowPreEmptivePopup(ScreenNames.AppStart),
        _ => IDFAPopupsHelper.ShowNativePopup(ScreenNames.AppStart),
    };
}
