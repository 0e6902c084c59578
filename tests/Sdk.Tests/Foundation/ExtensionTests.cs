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

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(0, 0)]
    [InlineData(0.5f, 2)]
    [InlineData(1, 3)]
    [InlineData(2, 3)]
    public void A_share_of_the_way_picks_an_element(float share, int index) =>
        Assert.Equal(index, new[] { 0, 1, 2, 3 }.GetElementAtNormalizedIndex(share));
}
