using System.Globalization;

namespace Zorvane.Scripts.Managers;

/// <summary>Writes percentiles as players read them.</summary>
public static class PercentileUtilities
{
    public static string FormatPercentile(float percentile) => $"{FormatPercentileWithoutSign(percentile)}%";
    public static string FormatPercentileWithoutSign(float percentile) => percentile.ToString("0.##", CultureInfo.InvariantCulture);
}
