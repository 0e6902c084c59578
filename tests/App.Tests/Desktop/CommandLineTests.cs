/*
 * The tests pass argument arrays to CommandLine.Parse and check the parsed properties, or that
 * Error is set when the arguments are invalid.
 */
using Zorvane.Desktop;

namespace Zorvane.Game.Tests.Desktop;

public sealed class CommandLineTests
{
    /// <summary>
    /// Both editor options set Editor, but only --editor-files sets EditsFiles as well. The link
    /// stands between options to show that its position does not matter.
    /// </summary>
    [Theory]
    [InlineData("--editor", false, "http://localhost:8080/", "5")]
    [InlineData("--editor-files", true, "https://example.com/", """{"action":"daily"}""")]
    public void Options_can_precede_and_follow_a_link(
        string editor, bool editsFiles, string server, string notification)
    {
        var line = CommandLine.Parse(
            ["--data", "here", "--server", server, "zorvane://daily", "--notification", notification, editor]);

        Assert.Null(line.Error);
        Assert.Equal("here", line.DataFolder);
        Assert.Equal(server, line.Server?.ToString());
        Assert.Equal("zorvane://daily", line.Link);
        Assert.Equal(notification, line.Notification);
        Assert.True(line.Editor);
        Assert.Equal(editsFiles, line.EditsFiles);
    }

    /// <summary>
    /// The words are split at single spaces, so "--data " yields an empty folder name and "" yields
    /// one empty argument rather than none. A second link is an error too.
    /// </summary>
    [Theory]
    [InlineData("--data")]
    [InlineData("--data ")]   // an empty name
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
