/*
 * Turns percentiles into localized text and holds no state.
 */
using Corvantis.TechArt;

namespace Zorvane.Scripts.Managers;

/// <summary>Formats percentiles for display.</summary>
public static class PercentileUtilities
{
    public static string FormatPercentile(float percentile) => LocalizationUtils.FormatPercent(percentile);

    /// <summary>
    /// Rounds to at most two decimals, without scaling: 12.346 becomes 12.35, 7 stays 7.
    /// </summary>
    public static string FormatPercentileWithoutSign(float percentile) =>
        percentile.ToString("0.##", Localization.Current.Culture);
}
