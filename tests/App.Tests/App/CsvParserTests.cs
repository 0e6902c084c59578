/*
 * Checks how CsvParser finds a column by its name and converts its cells. Parse writes each table
 * to a temporary file and opens a parser on it. The test framework creates an instance for every
 * case, so cases do not share the file, and Dispose deletes it.
 */
using System.Text;

namespace Zorvane.Game.Tests;

/// <summary>Reads column "b" of small tables.</summary>
public sealed class CsvParserTests : IDisposable
{
    readonly string path = Path.GetTempFileName();

    public void Dispose() => File.Delete(path);

    CsvParser Parse(string file)
    {
        // This encoding puts a byte order mark before the text. Tables that start with column "b"
        // thus also show that the mark does not become part of the name.
        File.WriteAllText(path, file, Encoding.UTF8);
        return new(path);
    }

    /// <summary>
    /// The row "3" has no second cell, which reads as "" or 0. With stopOnEmptyValue the list ends
    /// before that row, so the 5 after it is not reached. The space in " 7" is kept in the string
    /// but does not prevent its conversion to an integer.
    /// </summary>
    [Theory]
    [InlineData("a,b\n1,2\n3\n4,5,6\n", false, new[] { "2", "", "5" }, new[] { 2, 0, 5 })]
    [InlineData("a,b\r\n1,2\r\n3\r\n4,5", true, new[] { "2" }, new[] { 2 })]
    [InlineData("a,b\r1, 7", false, new[] { " 7" }, new[] { 7 })]
    [InlineData("a", false, new string[0], new int[0])]
    [InlineData("", false, new string[0], new int[0])]
    public void A_column_can_be_read_as_strings_or_integers(
        string file, bool stopOnEmptyValue, string[] strings, int[] integers)
    {
        var table = Parse(file);
        Assert.Equal(strings, table.GetStringList("b", stopOnEmptyValue));
        Assert.Equal(integers, table.GetList<int>("b", stopOnEmptyValue));
    }

    [Theory]
    [InlineData("b\n1.5", "1.5")]
    [InlineData("a,b\n\"1,2\"", "2\"")]   // a comma ends the cell even between quotes
    public void A_cell_that_is_not_an_integer_can_only_be_read_as_a_string(string file, string cell)
    {
        var table = Parse(file);
        Assert.Equal([cell], table.GetStringList("b", stopOnEmptyValue: false));
        Assert.Throws<FormatException>(() => table.GetList<int>("b", stopOnEmptyValue: false));
    }

    [Fact]
    public void Reading_a_missing_column_fails()
    {
        var table = Parse("a,b \n1,2");   // the second column is named "b "
        var error = Assert.Throws<InvalidOperationException>(() => table.GetStringList("b", stopOnEmptyValue: false));
        Assert.Equal("Csv file does not contain key b", error.Message);
        Assert.Throws<InvalidOperationException>(() => table.GetList<int>("b", stopOnEmptyValue: false));
    }

    [Fact]
    public void Two_columns_with_the_same_name_are_rejected()
    {
        // The constructor already fails, before any column is read.
        var error = Assert.Throws<ArgumentException>(() => Parse("b,b\n1,2"));
        Assert.Equal("An item with the same key has already been added. Key: b", error.Message);
    }
}
