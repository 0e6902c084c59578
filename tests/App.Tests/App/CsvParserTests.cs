namespace Zorvane.Game.Tests;

public sealed class CsvParserTests
{
    /// <summary>
    /// Reads column "b" as strings and as integers. If this fails, the exception's message or type is expected.
    /// </summary>
    [Theory]
    [InlineData("a,b\n1,2\n3\n4,5,6\n", false, "2||5", "2 0 5")]
    [InlineData("a,b\r\n1,2\r\n3\r\n4,5", true, "2", "2")]
    [InlineData("a,b\r1, 7", false, " 7", "7")]
    [InlineData("a,b\n\"1,2\"", false, "2\"", "FormatException")]
    [InlineData("b\n1.5", false, "1.5", "FormatException")]
    [InlineData("a,b \n1,2", false, "Csv file does not contain key b", "InvalidOperationException")]
    [InlineData("a", false, "", "")]
    [InlineData("", false, "", "")]
    [InlineData("b,b\n1,2", false, "An item with the same key has already been added. Key: b", "ArgumentException")]
    public void Reads_a_column_as_strings_or_integers(string file, bool stopOnEmptyValue, string texts, string numbers)
    {
        var path = Path.GetTempFileName();
        try
        {
            File.WriteAllText(path, file, System.Text.Encoding.UTF8);

            var readTexts = Try(
                () => string.Join('|', new CsvParser(path).GetStringList("b", stopOnEmptyValue)),
                static e => e.Message);
            var readNumbers = Try(
                () => string.Join(' ', new CsvParser(path).GetList<int>("b", stopOnEmptyValue)),
                static e => e.GetType().Name);

            Assert.Equal(texts, readTexts);
            Assert.Equal(numbers, readNumbers);
        }
        finally { File.Delete(path); }
    }

    static string Try(Func<string> read, Func<Exception, string> describe)
    {
        try { return read(); }
        catch (Exception e) { return describe(e); }
    }
}
