/// <summary>Initialises the economy, and activates it on request. Once active, the economy stays active.</summary>
public interface IEconomyInitializeHelper
{
    /// <summary>Calls the handler when the economy is activated, or immediately if it is already active.</summary>
    void RegisterEconomyActivatedHandler(Action handler);
    void UnRegisterEconomyActivatedHandler(Action handler);
    void Initialize();
    /// <summary>Whether the economy is active. Until then, games earn no coins.</summary>
    bool EconomyAvailable();
    void ActivateEconomy();
}
