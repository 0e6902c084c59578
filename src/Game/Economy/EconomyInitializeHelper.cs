/// <summary>Tells whether the player pays with coins yet or still with videos.</summary>
public sealed class EconomyInitializeHelper(EconomyManager economyManager) : IEconomyInitializeHelper
{
    public EconomyManager EconomyManager => economyManager;

    public static bool EconomyAvailable() => PrefsEx.GetBool("EconomyActivated", false);

    public void Initialize() { }
}
