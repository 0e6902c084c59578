using PopupsTriggerConfigHelper = Zorvane.Scripts.Configs.PopupShowConfig.PopupsTriggerConfigHelper;

namespace Zorvane.Scripts.Managers;

/// <summary>Asks the player once for consent to the processing of personal data, if the game server requires it.</summary>
public abstract class BaseDataRegulationsConsentPopupJob : IJob
{
    /// <summary>The popup's name in the remote trigger rules and in analytics.</summary>
    protected abstract string ScreenName { get; }

    /// <summary>Asks the player. Returns false if they decline or cannot be asked.</summary>
    protected abstract Task<bool> GetUserConsent();

    protected virtual void LogScreenInteraction(bool accepted) { }

    public bool CanShow() =>
        SDK.GameServer.InitCallTask is { IsCompletedSuccessfully: true, Result.DataRegulations.GDPR: true }
        && !SDK.DataRegulations.HasGDPRConsentStatus
        && (PopupsGeneralShowManager.CanShowPopup(ScreenName) || ShouldForceShow());

    /// <summary>
    /// Whether the last launch at which the trigger rules offer the popup has passed. Players who missed it get the popup at the next one.
    /// </summary>
    public bool ShouldForceShow() =>
        PopupsTriggerConfigHelper.GetMaxAppStartConditionForPopup(ScreenName) < PopupsGeneralShowManager.AppStartGeneralCount;

    public async Task Execute()
    {
        if (!CanShow()) return;
        var accepted = await GetUserConsent();
        SDK.DataRegulations.GDPRConsentStatus = accepted;
        LogScreenInteraction(accepted);
    }
}
