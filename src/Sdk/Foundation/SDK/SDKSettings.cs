namespace Corvantis;

/// <summary>SDK settings that the application can change.</summary>
public sealed class SDKSettings
{
    /// <summary>
    /// The passphrase for encrypting the local files of the cloud save; if empty, they are written as plain text.
    /// </summary>
    public string LocalFileEncryptionKey { get; set; } = "";

    /// <summary>
    /// The base URL of the team's chat, which receives reports from testers' installs; if empty, none are sent.
    /// </summary>
    public string TeamChatUrl { get; set; } = Environment.GetEnvironmentVariable("ZORVANE_TEAM_CHAT") ?? "";

    public bool DebugLogsEnabled
    {
        get => Logger.LogLevel > LogLevel.Error;
        set => Logger.LogLevel = value ? LogLevel.Info : LogLevel.Error;
    }
}
