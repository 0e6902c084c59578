using System.Text;
using Newtonsoft.Json;

namespace Zorvane.Engine;

/// <summary>
/// Stores credentials in a file that only the current user can read, on Windows through encryption. Changes are saved
/// immediately, unless the existing file could not be accessed.
/// </summary>
public sealed class CredentialFile(string path)
{
    Dictionary<string, string>? entries;
    /// <summary>
    /// Whether the file exists but could not be accessed. Changes are then only kept in memory, so that the file is not
    /// overwritten.
    /// </summary>
    bool isInaccessible;

    Dictionary<string, string> Entries => entries ??= Read();

    public bool Has(string key) => Entries.ContainsKey(key);
    public string? Get(string key) => Entries.GetValueOrDefault(key);

    public void Set(string key, string value)
    {
        Entries[key] = value;
        Write();
    }

    public void Remove(string key)
    {
        if (Entries.Remove(key)) Write();
    }

    void Write()
    {
        if (isInaccessible) return;

        var bytes = Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(Entries));
        if (OperatingSystem.IsWindows()) bytes = WindowsSeal.Encrypt(bytes);
        SafeFile.Write(path, stream => stream.Write(bytes), ownerOnly: true);
    }

    Dictionary<string, string> Read()
    {
        if (!File.Exists(path)) return [];

        try
        {
            var bytes = SafeFile.Read(path);
            if (OperatingSystem.IsWindows()) bytes = WindowsSeal.Decrypt(bytes);
            var json = Encoding.UTF8.GetString(bytes);
            return JsonConvert.DeserializeObject<Dictionary<string, string>>(json) ?? [];
        }
        catch (Exception e) when (SafeFile.IsAccessError(e) || e is JsonException)
        {
            isInaccessible = e is not (JsonException or SealException);
            var outcome = isInaccessible ? "the file is left unchanged" : "the credentials must be entered again";
            // Do not log the message, because it may quote the content.
            Log.Warning($"Failed to read the credential file \"{path}\" ({e.GetType().Name}); {outcome}.");
            return [];
        }
    }
}
