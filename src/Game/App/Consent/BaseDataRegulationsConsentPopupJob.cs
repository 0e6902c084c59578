using PopupsTriggerConfigHelper = Zorvane.Scripts.Configs.PopupShowConfig.PopupsTriggerConfigHelper;

namespace Zorvane.Scripts.Managers;

/// <summary>Asks the player once for consent to process their personal data, if the game server requires it.</summary>
public abstract class BaseDataRegulationsConsentPopupJob : IJob
{
    /// <summary>The popup's name in the remote trigger rules and in analytics.</summary>
    protected abstract string ScreenName { get; }

    /// <summary>Asks the player for consent. Returns false if they decline or the question cannot be shown.</summary>
    protected abstract Task<bool> GetUserConsent();

    protected virtual void LogScreenInteraction(bool accepted) { }

    public bool CanShow()
    {
        var initCall = SDK.GameServer.InitCallTask;
        if (initCall is not { IsCompletedSuccessfully: true, Result.DataRegulations.GDPR: true }) return false;
        if (SDK.DataRegulations.HasGDPRConsentStatus) return false;
        return PopupsGeneralShowManager.CanShowPopup(ScreenName) || ShouldForceShow();
    }

    /// <summary>
    /// Whether to show the popup regardless of the trigger rules. True after the last launch that the rules specify.
    /// </summary>
    public bool ShouldForceShow()
    {
        var lastLaunch = PopupsTriggerConfigHelper.GetMaxAppStartConditionForPopup(ScreenName);
        return lastLaunch < PopupsGeneralShowManager.AppStartGeneralCount;
    }

    public async Task Execute()
    {
        if (!CanShow()) return;

        var accepted = await GetUserConsent();
        SDK.DataRegulations.GDPRConsentStatus = accepted;
        LogScreenInteraction(accepted);
    }
}
