using System.Globalization;

/// <summary>
/// Stores the oldest month in which the player won a daily challenge. There is no progress to look for before it.
/// </summary>
public static class MonthOldestInfo
{
    static readonly PrefsValue<string> oldestDate = new("oldest_date", "");

    /// <summary>Returns the oldest month, or today if none is known.</summary>
    public static DateTime Get()
    {
        var text = oldestDate.Value;
        var isKnown =
            DateTime.TryParseExact(text, "O", CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var date)
            || DateTime.TryParseExact(text, "MM/yyyy", CultureInfo.InvariantCulture, DateTimeStyles.None, out date)
            || DateTime.TryParseExact(text, "MM/yyyy", CultureInfo.CurrentCulture, DateTimeStyles.None, out date);
        return isKnown ? date : Time.Local.Date;
    }

    public static void CheckToAdd(DateTime date)
    {
        if (date > Get()) return;

        oldestDate.Value = date.ToString("O", CultureInfo.InvariantCulture);
        ZorvaneLogger.Log($"SET OLDEST TIME: {date:O}");
    }

    /// <summary>Finds the oldest month of a save file, which does not contain the preferences.</summary>
    public static void DebugFixSaveFile()
    {
        foreach (var path in Directory.EnumerateFiles(SimpleStorage.Instance.SavePath, "sync_month_id*_v0.json"))
        {
            var key = Path.GetFileNameWithoutExtension(path);
            var month = SimpleStorage.Instance.Load<DataWithTime<MonthChallengeProgress>>(key, null)?.Data;
            if (month is { DaysCompleted: > 0 }) CheckToAdd(MonthChallengeProgressHolder.GetDateById((int)month.ID));
        }
    }

    /// <summary>Returns a date in each month, from the current one back to the oldest.</summary>
    public static IEnumerable<DateTime> GetAllMonth()
    {
        var oldest = Get();
        var date = Time.Local.Date;
        do
        {
            yield return date;
            date = date.AddMonths(-1);
        }
        while (date >= oldest);
    }

    /// <summary>Whether the player has earned a gem in any month.</summary>
    public static bool IsDailyGemsAvailable() => GetAllMonth().Any(static date =>
        ZorvaneDailyChallengeManager.GetMonthProgressByDate(date).GetDataValue()!.GetCalculatedGems() > 0);
}
