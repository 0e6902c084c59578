/*
 * Offers the storage folder, the configurations and the existing logs as files, and sends the
 * chosen one to the chat. Each entry carries a function that reads its content, so nothing is
 * packed, downloaded or read until the tester has chosen.
 */
using System.Globalization;
using System.Text;

namespace Zorvane.Scripts.DebugTools;

/// <summary>Lets testers send files from this install to the team's chat.</summary>
public sealed class DebugScreenSendToSlackJobCreator(
    IZorvaneNavigation navigation, ILiveOps liveOps, DebugErrorSlackLogger chat, DebugLogToFile log)
{
    sealed record SendableFile(string Label, string FileName, Func<Task<byte[]>> Read)
    {
        /// <summary>
        /// Lets synchronous readers be used like asynchronous ones. The read is still deferred
        /// until Read is called.
        /// </summary>
        public SendableFile(string label, string fileName, Func<byte[]> read)
            : this(label, fileName, () => Task.FromResult(read())) { }
    }

    static readonly string[] units = ["B", "KB", "MB"];

    public bool HasChat => chat.HasChat;

    public async Task ShowScreen()
    {
        var files = GetSendableFiles();
        var label = await DebugHelper.Choose(navigation, files.Select(static file => file.Label));
        // The label is the key, so labels must differ: Find returns the first match. If none
        // matches or there is no chat, the method ends before reading anything.
        var chosen = Array.Find(files, file => file.Label == label);
        if (chosen is null || !HasChat) return;

        var content = await chosen.Read();
        await chat.SendPayload(new TextFilePayload(chosen.FileName, Extension: "", content));
    }

    SendableFile[] GetSendableFiles() =>
    [
        new(
            "Send storage folder",
            "DebugSave.zip",
            static () => File.ReadAllBytes(DebugSaveFiles.CreateDebugSaveFile())),
        new(
            "Send remote config",
            "remote_config.json",
            static () => Encoding.UTF8.GetBytes(DebugRemoteConfig.GetConfigValues())),
        new(
            "Send liveOps shop config",
            "liveops_shop_config.json",
            async () => ToBytes(await liveOps.LoadShopAsync())),
        new(
            "Send liveOps events config",
            "liveops_events_config.json",
            async () => ToBytes(await liveOps.LoadEvents())),
        .. log.GetAllSessionLogsFilesInfos().Select(CreateSendableLog),
    ];

    static SendableFile CreateSendableLog(FileInfo file)
    {
        // The size dates from when the list was built, so the current log may be larger by the
        // time it is sent.
        var label = $"Send {file.Name} [{FormatSize(file.Length)}]";
        return new(label, file.Name, () => ReadOpen(file.FullName));
    }

    /// <summary>
    /// Divides by 1024 until the number is below 1024 or the last unit is reached. So 1536 gives
    /// 1.5 KB, while 3 GB gives 3072 MB, as there is no larger unit.
    /// </summary>
    public static string FormatSize(long bytes)
    {
        var unit = 0;
        double size = bytes;
        while (size >= 1024 && unit < units.Length - 1)
        {
            size /= 1024;
            unit++;
        }
        return string.Create(CultureInfo.CurrentCulture, $"{Math.Round(size, 1)} {units[unit]}");
    }

    static byte[] ToBytes(object? document) => Encoding.UTF8.GetBytes(JSON.Serialize(document, pretty: true));

    /// <summary>Reads a file that may still be open for writing, such as the log of the current launch.</summary>
    static byte[] ReadOpen(string path)
    {
        // DebugLogToFile keeps the current log open for writing, so this must allow sharing for
        // writing as well.
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        // The length is fixed here, so lines added during the read are left out. ReadExactly
        // throws if the file turns out shorter.
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }
}
