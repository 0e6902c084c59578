/*
 * Writes lines of each kind through the logger and compares what arrives in Logged, first for the
 * filtering by level and then for the prefix built from the contexts.
 */
using static Zorvane.Scripts.Helpers.ZorvaneLogger;

namespace Zorvane.Game.Tests;

public sealed class LoggerTests : GameTest
{
    /// <summary>
    /// Each level adds one kind of line to those of the level before it, and exceptions pass even
    /// at None.
    /// </summary>
    [Theory]
    [InlineData(LogLevel.None, new[] { "exception" })]
    [InlineData(LogLevel.Error, new[] { "error", "exception" })]
    [InlineData(LogLevel.Warning, new[] { "error", "warning", "exception" })]
    [InlineData(LogLevel.Info, new[] { "error", "warning", "info", "exception" })]
    [InlineData(LogLevel.Verbose, new[] { "error", "warning", "info", "details", "exception" })]
    public void The_log_level_filters_lines_but_never_exceptions(LogLevel level, string[] expected)
    {
        Logger.LogLevel = level;

        Logger.LogError("error");
        Logger.LogWarning("warning");
        Logger.Log("info");
        Logger.LogVerbose("details");
        LogException(new FormatException());

        Assert.Equal(expected, Logged.Select(static line => line.Type == LogType.Exception ? "exception" : line.Text));
    }

    /// <summary>
    /// None adds no brackets, equal contexts are not merged, and an empty text still leaves the
    /// space after the prefix.
    /// </summary>
    [Theory]
    [InlineData("Collected 5", Context.Economy, Context.None, "[ZOR][Economy] Collected 5")]
    [InlineData("a", Context.None, Context.Game, "[ZOR][Game] a")]
    [InlineData("a", Context.Game, Context.Game, "[ZOR][Game][Game] a")]
    [InlineData("", Context.None, Context.None, "[ZOR] ")]
    public void Log_lines_start_with_their_contexts(string text, Context first, Context second, string expected)
    {
        // The line before has a different context, which must not show up in the next one.
        LogError("another line", Context.Ads);
        LogError(text, first, second);
        Assert.Equal(expected, Logged[^1].Text);
    }
}
