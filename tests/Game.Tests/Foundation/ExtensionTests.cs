/*
 * Pins Roman numerals up to 3999, including subtractive pairs, and plain digits for 0 and 4000.
 */
namespace Zorvane.Game.Tests;

public sealed class ExtensionTests : GameTest
{
    [Theory]
    [InlineData(4, "IV")]
    [InlineData(1994, "MCMXCIV")]
    [InlineData(3999, "MMMCMXCIX")]
    [InlineData(0, "0")]
    [InlineData(4000, "4000")]
    public void Numbers_are_written_as_the_Romans_did(int number, string text) =>
        Assert.Equal(text, StringExtensions.ConvertNumberToRomanString(number));
}
