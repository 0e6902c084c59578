namespace Corvantis;

/// <summary>Looks for another application on the device. Desktop systems do not tell.</summary>
public static class CrossPromoAppCheck
{
    public static bool CheckIfInstalled(string bundleId, string url) => false;
}
