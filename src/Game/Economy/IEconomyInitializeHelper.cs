/// <summary>Starts the economy, and turns it on for good when the player first meets something that pays coins.</summary>
public interface IEconomyInitializeHelper
{
    /// <summary>Runs the handler when the economy goes on; at once when it is on.</summary>
    void RegisterEconomyActivatedHandler(Action handler);
    void UnRegisterEconomyActivatedHandler(Action handler);
    void Initialize();
    /// <summary>Whether the player pays with coins, and no longer with videos.</summary>
    bool EconomyAvailable();
    void ActivateEconomy();
}
