/*
 * Offers the tracking request while the system's authorization status is undecided, and leaves the
 * steps themselves to IDFAPopupsHelper.
 */
using static Zorvane.Scripts.Configs.PopupShowConfig.PopupsTriggerConfigHelper;

namespace Corvantis.Popups;

/// <summary>Asks for permission to track the player across apps, on systems that require it.</summary>
public sealed class IDFAPopup : Popup
{
    public override string Name => "IDFA";
    public override bool IncrementAppStartCount() => IDFAPopupsHelper.RequestEnabled;
    /// <summary>
    /// A launch with the request disabled restarts the count: after 3 counted launches and a
    /// disabled one, the next enabled launch counts as 1.
    /// </summary>
    public override bool ResetAppStartCount() => true;

    public override bool ShouldShow(TriggerCondition condition)
    {
        if (!base.ShouldShow(condition)) return false;

        PopupManager.LogMessage($"> AuthorizationStatus: {IDFAPlugin.AuthorizationStatus} == NotDetermined");
        return IDFAPlugin.AuthorizationStatus == IDFAPlugin.Status.NotDetermined;
    }

    public override Task Show(string source) => IDFAPopupsHelper.ShowSequence(source);
}
