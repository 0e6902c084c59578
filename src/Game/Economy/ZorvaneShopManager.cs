using Zorvane.Engine;

namespace Zorvane.Scripts.Managers;

/// <summary>The shop.</summary>
public sealed class ZorvaneShopManager
{
    /// <summary>The player bought something once.</summary>
    public bool UserIsPayer => PrefsEx.GetBool("IAPUserIsPayer", false);
}
