using System.Globalization;

namespace Corvantis;

/// <summary>Formats numbers for English texts.</summary>
public static class TextExtensions
{
    /// <summary>Returns "1st", "2nd", "3rd", "4th" and so on. Negative numbers always end in "th".</summary>
    public static string GetOrdinal(int number)
    {
        var isTeen = number % 100 is 11 or 12 or 13;
        var ending = (number % 10) switch
        {
            1 when !isTeen => "st",
            2 when !isTeen => "nd",
            3 when !isTeen => "rd",
            _ => "th",
        };
        return number.ToString(CultureInfo.InvariantCulture) + ending;
    }

    /// <summary>Formats a number with thousands separators, such as "1,234,567".</summary>
    public static string GetDelimiterFormattedNumber(long number) =>
        number.ToString("n0", CultureInfo.InvariantCulture);
}
