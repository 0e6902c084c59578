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

    public bool CanShow() =>
        SDK.GameServer.InitCallTask is { IsCompletedSuccessfully: true, Result.DataRegulations.GDPR: true }
        && !SDK.DataRegulations.HasGDPRConsentStatus
        && (PopupsGeneralShowManager.CanShowPopup(ScreenName) || ShouldForceShow());

    /// <summary>
    /// Whether to show the popup regardless of the trigger rules. True after the last launch that the rules specify.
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
