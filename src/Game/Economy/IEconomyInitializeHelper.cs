/// <summary>Initialises the economy, and activates it permanently once the game contains something that costs or earns coins.</summary>
public interface IEconomyInitializeHelper
{
    /// <summary>Calls the handler when the economy is activated, or immediately if it is already active.</summary>
    void RegisterEconomyActivatedHandler(Action handler);
    void UnRegisterEconomyActivatedHandler(Action handler);
    void Initialize();
    /// <summary>Whether the economy is active, so that the player can earn and spend coins.</summary>
    bool EconomyAvailable();
    void ActivateEconomy();
}
