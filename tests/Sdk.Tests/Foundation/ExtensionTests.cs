/*
 * Compares small helpers for numbers, text and sequences with literal results, including inputs at
 * and just outside the limits of what they support.
 */
namespace Zorvane.Game.Tests;

public sealed class ExtensionTests : GameTest
{
    /// <summary>
    /// Roman numerals have no zero, and 4000 is the first number beyond the range; both come back
    /// as ordinary digits instead of an exception.
    /// </summary>
    [Theory]
    [InlineData(4, "IV")]
    [InlineData(1994, "MCMXCIV")]
    [InlineData(3999, "MMMCMXCIX")]
    [InlineData(0, "0")]
    [InlineData(4000, "4000")]
    public void Numbers_from_1_to_3999_are_converted_to_Roman_numerals(int number, string text) =>
        Assert.Equal(text, StringExtensions.ConvertNumberToRomanString(number));

    /// <summary>
    /// A share below 0 selects the first element and one above 1 the last, so the index stays in
    /// range. With four elements, 0.5 selects index 2.
    /// </summary>
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(0, 0)]
    [InlineData(0.5f, 2)]
    [InlineData(1, 3)]
    [InlineData(2, 3)]
    public void A_normalised_index_selects_an_element(float share, int index) =>
        Assert.Equal(index, new[] { 0, 1, 2, 3 }.GetElementAtNormalizedIndex(share));

    /// <summary>
    /// Numbers that end in 11, 12 or 13 take "th" despite their last digit, so 111 gives "111th"
    /// but 101 gives "101st".
    /// </summary>
    [Theory]
    [InlineData("1st 2nd 3rd 4th", new[] { 1, 2, 3, 4 })]
    [InlineData("11th 12th 13th", new[] { 11, 12, 13 })]
    [InlineData("21st 22nd 101st 111th 112th", new[] { 21, 22, 101, 111, 112 })]
    [InlineData("0th -1th", new[] { 0, -1 })]
    public void Ordinals_have_English_suffixes(string text, int[] places) =>
        Assert.Equal(text, string.Join(' ', places.Select(TextExtensions.GetOrdinal)));

    [Fact]
    public void Long_numbers_are_formatted_in_groups_of_three_digits() =>
        Assert.Equal("1,234,567", TextExtensions.GetDelimiterFormattedNumber(1234567));

    [Fact]
    public void ForEach_passes_the_index_of_each_element()
    {
        List<string> visited = [];
        new[] { "a", "b" }.ForEach((element, index) => visited.Add($"{index}: {element}"));
        Assert.Equal(["0: a", "1: b"], visited);
    }

    [Fact]
    public void RandomElement_can_return_each_element()
    {
        // If both numbers are equally likely, 50 draws miss one of them with a chance of 2 in
        // 2^50, so bad luck practically never fails this test.
        var picked = Enumerable.Range(0, 50).Select(static _ => Enumerable.Range(5, 2).RandomElement());
        Assert.Equal([5, 6], picked.Distinct().Order());
    }

    [Fact]
    public void RandomElement_of_an_empty_sequence_throws() =>
        Assert.Throws<InvalidOperationException>(static () => Enumerable.Empty<int>().RandomElement());
}
