/*
 * Turns objects into JSON text and back, with plain and encrypted files on top of that. Writing
 * uses the settings in this class, whereas reading uses the library's current default settings, so
 * a change to one does not affect the other. Files are written through DocumentFile. An encrypted
 * file consists of one unencrypted marker byte and the AES-encrypted text, and its key is derived
 * on first use and then kept.
 */
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;

namespace Corvantis;

/// <summary>Serializes and deserializes JSON, in memory and in files.</summary>
public static class JSON
{
    /// <summary>
    /// First byte of an encrypted file. A zero byte or an empty file, where ReadByte returns -1,
    /// means that there is no document.
    /// </summary>
    const byte HasDocument = 1;

    // Must never change, because existing files are encrypted with it.
    static readonly byte[] initialisationVector =
        [0x5A, 0x17, 0xC3, 0x88, 0x2E, 0x91, 0x4D, 0xF0, 0x6B, 0x39, 0xA4, 0x72, 0x0C, 0xDE, 0x55, 0x1F];

    /// <summary>
    /// Omits the byte order mark that a StreamWriter would otherwise put before the JSON.
    /// </summary>
    static readonly UTF8Encoding utf8 = new(encoderShouldEmitUTF8Identifier: false);
    static readonly JsonSerializerSettings writing = new() { ContractResolver = NullRemovingResolver.Instance };

    static byte[]? aesKey;
    static string? unitTestBundleId;

    public static string Serialize(object? o, bool pretty = false) =>
        JsonConvert.SerializeObject(o, pretty ? Formatting.Indented : Formatting.None, writing);

    public static T? Deserialize<T>(string json) => JsonConvert.DeserializeObject<T>(json);

    public static T? DeserializeWithExplicitDefaultValue<T>(string? json, T? defaultValue)
    {
        // Missing text yields the default without a log entry. The text "null" is valid JSON,
        // however, and yields null for a reference type, not the default.
        if (string.IsNullOrEmpty(json)) return defaultValue;

        try { return Deserialize<T>(json); }
        catch (Exception e)
        {
            Logger.LogError($"[QRVSDK] Failed to deserialize json string {json}");
            Log.Exception(e);
            return defaultValue;
        }
    }

    /// <summary>Returns the document in the file, or the default if it is missing or unreadable.</summary>
    public static T? DeserializeFromFile<T>(string filePath, T? defaultValue) =>
        DocumentFile.Read<T>(filePath, out var document) == DocumentState.Intact ? document : defaultValue;

    public static T? DeserializeFromEncryptedFile<T>(string filePath, T? defaultValue)
    {
        if (!File.Exists(filePath)) return defaultValue;

        // If the file contains no document, the text is null and Deserialize throws, so this case
        // is also logged and ends with the default.
        try { return Deserialize<T>(ReadEncryptedFile(filePath)!); }
        catch (Exception e)
        {
            Logger.LogError($"[QRVSDK] Failed to deserialize encrypted json file \"{filePath}\"");
            Log.Exception(e);
            return defaultValue;
        }
    }

    public static void SerializeToFile(string filePath, object? o) => DocumentFile.Write(filePath, WriterOf(o));

    /// <summary>
    /// Serializes the object now and writes the file in the background. If the disk is full, the write is retried.
    /// </summary>
    public static void SerializeToFileSoon(string filePath, object? o) => DocumentFile.WriteSoon(filePath, WriterOf(o));

    public static void SerializeToEncryptedFile(string filePath, object? o) => DocumentFile.Write(filePath, file =>
    {
        using var aes = CreateCipher();
        file.WriteByte(HasDocument);
        // Disposing the cipher stream writes the last block, filled up with zeros: 20 bytes of
        // text become 32, or 33 in the file with the marker. The underlying stream belongs to the
        // caller and stays open.
        using var cipher = new CryptoStream(file, aes.CreateEncryptor(), CryptoStreamMode.Write, leaveOpen: true);
        cipher.Write(utf8.GetBytes(Serialize(o)));
    });

    /// <summary>Returns the decrypted text of a file, or null if it contains no document.</summary>
    public static string? ReadEncryptedFile(string filePath)
    {
        using var aes = CreateCipher();
        using var file = File.OpenRead(filePath);
        if (file.ReadByte() < HasDocument) return null;

        using var cipher = new CryptoStream(file, aes.CreateDecryptor(), CryptoStreamMode.Read);
        using var plain = new MemoryStream();
        cipher.CopyTo(plain);

        // The buffer can be longer than its content, hence the slice. The padding zeros are still
        // there after decryption and are cut off; JSON text does not end in a zero byte, so
        // nothing else is lost.
        var paddedText = plain.GetBuffer().AsSpan(0, (int)plain.Length);
        return utf8.GetString(paddedText.TrimEnd((byte)0));
    }

    public static void SetUnitTestBundleId(string? bundleId)
    {
        // Without this, CreateCipher would go on using the key of the previous bundle ID. Null
        // returns to the app's own identifier.
        aesKey = null;
        unitTestBundleId = bundleId;
    }

    /// <summary>Returns a function that serializes the object without an intermediate string.</summary>
    static Action<Stream> WriterOf(object? o) => stream =>
    {
        // Disposing the JSON writer also flushes the stream writer, without which the end of the
        // document could be missing.
        using var json = new JsonTextWriter(new StreamWriter(stream, utf8, leaveOpen: true));
        JsonSerializer.CreateDefault(writing).Serialize(json, o);
    };

    static Aes CreateCipher()
    {
        aesKey ??= BuildKey();

        var aes = Aes.Create();
        // The size comes before the key, because setting it discards the current key. The caller
        // has to dispose the result.
        aes.KeySize = 256;
        aes.Mode = CipherMode.CBC;
        aes.Padding = PaddingMode.Zeros;
        aes.Key = aesKey;
        aes.IV = initialisationVector;
        return aes;
    }

    /// <summary>
    /// The last hash has 32 bytes, which matches the key size of 256 bits. A change to the settings
    /// key, the identifier or the number of rounds makes existing files unreadable.
    /// </summary>
    static byte[] BuildKey()
    {
        var key = utf8.GetBytes(SDK.Settings.LocalFileEncryptionKey + (unitTestBundleId ?? App.Identifier));
        for (var i = 0; i < 10; i++) key = SHA256.HashData(key);
        return key;
    }
}
