using Zorvane.Desktop;

namespace Zorvane.Game.Tests.Desktop;

public sealed class CommandLineTests
{
    [Theory]
    [InlineData("--editor", "http://localhost:8080/", "5")]
    [InlineData("--editor-files", "https://example.com/", """{"action":"daily"}""")]
    public void Options_can_precede_and_follow_a_link(string editor, string server, string notification)
    {
        var line = CommandLine.Parse(
            ["--data", "here", "--server", server, "zorvane://daily", "--notification", notification, editor]);

        Assert.Null(line.Error);
        Assert.Equal(("here", "zorvane://daily", notification), (line.DataFolder, line.Link, line.Notification));
        Assert.Equal(server, line.Server?.ToString());
        Assert.Equal((true, editor == "--editor-files"), (line.Editor, line.EditsFiles));
    }

    [Theory]
    [InlineData("--data")]
    [InlineData("--data ")]
    [InlineData("--server file:///etc")]
    [InlineData("--server localhost")]
    [InlineData("--notification word")]
    [InlineData("--fast")]
    [InlineData("word")]
    [InlineData("")]
    [InlineData("zorvane://a zorvane://b")]
    public void Invalid_arguments_are_rejected(string words) =>
        Assert.NotNull(CommandLine.Parse(words.Split(' ')).Error);
}
