namespace Corvantis;

/// <summary>Switches of the SDK that the application may set before it starts.</summary>
public sealed class SDKSettings
{
    /// <summary>The passphrase for local files; empty: they are written in plain text.</summary>
    public string LocalFileEncryptionKey { get; set; } = "";

    /// <summary>Where the reports of testers' installs go; empty: nowhere.</summary>
    public string TeamChatUrl { get; set; } = Environment.GetEnvironmentVariable("ZORVANE_TEAM_CHAT") ?? "";

    public bool DebugLogsEnabled
    {
        get => Logger.LogLevel > LogLevel.Error;
        set => Logger.LogLevel = value ? LogLevel.Info : LogLevel.Error;
    }
}
