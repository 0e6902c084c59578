using System.Globalization;

/// <summary>Remembers the oldest month in which the player won anything, for those who walk through all months.</summary>
public static class MonthOldestInfo
{
    static readonly PrefsValue<string> oldestDate = new("oldest_date", "");

    /// <summary>Today while no month is known.</summary>
    public static DateTime Get()
    {
        var text = oldestDate.Value;
        if (DateTime.TryParseExact(text, "O", CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var date)
            || DateTime.TryParseExact(text, "MM/yyyy", CultureInfo.InvariantCulture, DateTimeStyles.None, out date)
            || DateTime.TryParseExact(text, "MM/yyyy", CultureInfo.CurrentCulture, DateTimeStyles.None, out date)) return date;
        return Time.Local.Date;
    }

    public static void CheckToAdd(DateTime date)
    {
        if (date > Get()) return;
        oldestDate.Value = date.ToString("O", CultureInfo.InvariantCulture);
        ZorvaneLogger.Log($"SET OLDEST TIME: {date:O}");
    }

    /// <summary>A date in each month from this one back to the oldest.</summary>
    public static IEnumerable<DateTime> GetAllMonth()
    {
        var oldest = Get();
        var date = Time.Local.Date;
        do yield return date;
        while ((date = date.AddMonths(-1)) >= oldest);
    }

    /// <summary>The player has earned a gem in any month.</summary>
    public static bool IsDailyGemsAvailable() => GetAllMonth().Any(static date =>
        ZorvaneDailyChallengeManager.GetMonthProgressByDate(date).GetDataValue()!.GetCalculatedGems() > 0);
}
