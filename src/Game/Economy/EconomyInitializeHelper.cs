/// <summary>Tells whether the player pays with coins yet or still with videos.</summary>
public static class EconomyInitializeHelper
{
    public static bool EconomyAvailable() => PrefsEx.GetBool("EconomyActivated", false);
}
