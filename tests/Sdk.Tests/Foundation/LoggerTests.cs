using static Zorvane.Scripts.Helpers.ZorvaneLogger;

namespace Zorvane.Game.Tests;

public sealed class LoggerTests : GameTest
{
    [Theory]
    [InlineData(LogLevel.None, "x")]
    [InlineData(LogLevel.Error, "e x")]
    [InlineData(LogLevel.Warning, "e w x")]
    [InlineData(LogLevel.Info, "e w i x")]
    [InlineData(LogLevel.Verbose, "e w i v x")]
    public void The_log_level_filters_lines_but_never_exceptions(LogLevel level, string expected)
    {
        Logger.LogLevel = level;

        Logger.LogError("e");
        Logger.LogWarning("w");
        Logger.Log("i");
        Logger.LogVerbose("v");
        LogException(new FormatException());

        var lines = Logged.Select(static line => line.Type == LogType.Exception ? "x" : line.Text);
        Assert.Equal(expected, string.Join(' ', lines));
    }

    [Theory]
    [InlineData("Collected 5", Context.Economy, Context.None, "[ZOR][Economy] Collected 5")]
    [InlineData("a", Context.None, Context.Game, "[ZOR][Game] a")]
    [InlineData("a", Context.Game, Context.Game, "[ZOR][Game][Game] a")]
    [InlineData("", Context.None, Context.None, "[ZOR] ")]
    public void Log_lines_start_with_their_contexts(string text, Context first, Context second, string expected)
    {
        LogError("another line", Context.Ads);
        LogError(text, first, second);
        Assert.Equal(expected, Logged[^1].Text);
    }
}
