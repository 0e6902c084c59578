namespace Zorvane.Scripts.Managers;

/// <summary>Stands in for the shop: it sells nothing.</summary>
public sealed class ZorvaneShopManager
{
    /// <summary>The player bought something once.</summary>
    public bool UserIsPayer => PrefsEx.GetBool("IAPUserIsPayer", false);
}
