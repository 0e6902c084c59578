using Zorvane.Desktop;

namespace Zorvane.Game.Tests.Desktop;

public sealed class CommandLineTests
{
    [Fact]
    public void Options_can_follow_a_link()
    {
        var line = CommandLine.Parse(
            ["zorvane://daily", "--server", "http://localhost:8080", "--editor", "--data", "here"]);

        Assert.Null(line.Error);
        Assert.Equal("zorvane://daily", line.Link);
        Assert.Equal("here", line.DataFolder);
        Assert.Equal("http://localhost:8080/", line.Server?.ToString());
        Assert.True(line.Editor);
    }

    [Theory]
    [InlineData("--data")]
    [InlineData("--data ")]
    [InlineData("--server file:///etc")]
    [InlineData("--server localhost")]
    [InlineData("--fast")]
    [InlineData("word")]
    [InlineData("")]
    [InlineData("zorvane://a zorvane://b")]
    public void Invalid_arguments_are_rejected(string words) =>
        Assert.NotNull(CommandLine.Parse(words.Split(' ')).Error);
}
