using System.Globalization;
using System.Text;

namespace Zorvane.Scripts.Helpers;

/// <summary>Splits text into lines and converts numbers to Roman numerals.</summary>
public static class StringExtensions
{
    static readonly (int Value, string Letters)[] numerals =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"),
        (50, "L"), (40, "XL"), (10, "X"), (9, "IX"), (5, "V"), (4, "IV"), (1, "I"),
    ];

    /// <summary>Splits at line feeds. Empty lines and carriage returns are kept.</summary>
    public static string[] GetLines(this string value) => value.Split('\n');

    /// <summary>
    /// Converts a number from 1 to 3999. Other numbers are returned in decimal, and an error is logged.
    /// </summary>
    public static string ConvertNumberToRomanString(int number)
    {
        if (number is < 1 or > 3999)
        {
            ZorvaneLogger.LogError($"The number {number} con not be converted to roman number!");
            return number.ToString(CultureInfo.InvariantCulture);
        }

        var text = new StringBuilder();
        foreach (var (value, letters) in numerals)
        {
            while (number >= value)
            {
                text.Append(letters);
                number -= value;
            }
        }
        return text.ToString();
    }
}
