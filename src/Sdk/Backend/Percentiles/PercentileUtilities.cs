using System.Globalization;

namespace Zorvane.Scripts.Managers;

/// <summary>Formats percentiles for display.</summary>
public static class PercentileUtilities
{
    public static string FormatPercentile(float percentile) => $"{FormatPercentileWithoutSign(percentile)}%";

    public static string FormatPercentileWithoutSign(float percentile) =>
        percentile.ToString("0.##", CultureInfo.InvariantCulture);
}
