namespace Corvantis;

/// <summary>Checks whether another app is installed. Desktop systems do not provide this, so the answer is always no.</summary>
public static class CrossPromoAppCheck
{
    public static bool CheckIfInstalled(string bundleId, string url) => false;
}
