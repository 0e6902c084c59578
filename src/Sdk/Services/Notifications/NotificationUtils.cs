using System.Globalization;

namespace Corvantis.Notifications;

public static class NotificationUtils
{
    const int Spread = 10_000;

    /// <summary>An id that no other notification of this player is likely to have.</summary>
    public static int GetRandomNotificationId()
    {
        // Not the platform's own hash, which differs from run to run, nor its absolute value, which the smallest number lacks.
        var hash = 0;
        foreach (var letter in Time.Local.ToString("yyMMddHHmmssffffff", CultureInfo.InvariantCulture))
            hash = unchecked(hash * 31 + letter);
        return unchecked((hash < 0 ? -hash : hash) + GlobalRandom.Range(0, Spread));
    }
}
