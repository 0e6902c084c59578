using PopupsTriggerConfigHelper = Zorvane.Scripts.Configs.PopupShowConfig.PopupsTriggerConfigHelper;

namespace Zorvane.Scripts.Managers;

/// <summary>Asks once for the player's consent to the use of personal data, where the game server says that this has to be asked.</summary>
public abstract class BaseDataRegulationsConsentPopupJob : IJob
{
    /// <summary>The popup's name in the remote rules and in the analytics.</summary>
    protected abstract string ScreenName { get; }

    /// <summary>False also when the player cannot be asked.</summary>
    protected abstract Task<bool> GetUserConsent();

    protected virtual void LogScreenInteraction(bool accepted) { }

    public bool CanShow() =>
        SDK.GameServer.InitCallTask is { IsCompletedSuccessfully: true, Result.DataRegulations.GDPR: true }
        && !SDK.DataRegulations.HasGDPRConsentStatus
        && (PopupsGeneralShowManager.CanShowPopup(ScreenName) || ShouldForceShow());

    /// <summary>Players who went past all the starts at which the rules offer the popup get it at the next one.</summary>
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
