namespace Corvantis;

/// <summary>
/// Checks whether another app is installed. Not supported on desktop systems, so the result is always false.
/// </summary>
public static class CrossPromoAppCheck
{
    public static bool CheckIfInstalled(string bundleId, string url) => false;
}
