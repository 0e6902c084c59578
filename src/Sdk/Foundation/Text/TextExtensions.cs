using System.Globalization;

namespace Corvantis;

/// <summary>Writes numbers for texts that are the same in every language.</summary>
public static class TextExtensions
{
    /// <summary>"1st", "2nd", "3rd", "4th" and so on, and "th" for all below zero.</summary>
    public static string GetOrdinal(int number) => number.ToString(CultureInfo.InvariantCulture) + (number % 100 is 11 or 12 or 13 ? "th"
        : (number % 10) switch { 1 => "st", 2 => "nd", 3 => "rd", _ => "th" });

    /// <summary>In groups of three digits, such as "1,234,567".</summary>
    public static string GetDelimiterFormattedNumber(long number) => number.ToString("n0", CultureInfo.InvariantCulture);
}
