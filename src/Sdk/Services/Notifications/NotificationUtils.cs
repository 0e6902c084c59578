using System.Globalization;

namespace Corvantis.Notifications;

public static class NotificationUtils
{
    const int Spread = 10_000;

    /// <summary>Returns an id that is unlikely to be used by another notification of this player.</summary>
    public static int GetRandomNotificationId()
    {
        var time = Time.Local.ToString("yyMMddHHmmssffffff", CultureInfo.InvariantCulture);
        var hash = time.GetHashCode(StringComparison.Ordinal);

        // Do not use Math.Abs, which throws for int.MinValue.
        if (hash < 0) hash = unchecked(-hash);
        return unchecked(hash + GlobalRandom.Range(0, Spread));
    }
}
