using System.Buffers.Binary;
using System.IO.Compression;

namespace Zorvane.Engine;

/// <summary>Downloads a file. It appears at its place when it is whole; what was there before stays until then.</summary>
public sealed class FileRequest(string url, string path, bool unpack = false) : WebRequest("GET", url)
{
    private protected override async Task<WebAnswer> Answer(WebExchange exchange, HttpMessageHandler by, CancellationToken cancel)
    {
        var answer = await exchange.Run(by, cancel).ConfigureAwait(false);
        if (answer.Result != WebResult.Success) return answer;
        try
        {
            var content = unpack ? Unpack(answer.Bytes) : answer.Bytes;
            SafeFile.Write(path, file => file.Write(content));
            return answer;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            return new(WebResult.DataError, answer.Code, [], $"'{path}' cannot be written: {e.Message}");
        }
    }

    /// <summary>The unpacker takes an end that is missing for the end. The checksum and the length that close the file tell.</summary>
    static byte[] Unpack(byte[] packed)
    {
        const int length = sizeof(uint), checksum = 2 * length;
        using var unpacked = new MemoryStream();
        using (var unpacker = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress))
        {
            var part = new byte[1 << 16];
            while (unpacker.Read(part) is > 0 and var count)
            {
                if (unpacked.Length + count > WebExchange.LargestAnswer)
                    throw new InvalidDataException($"It would unpack to more than {WebExchange.LargestAnswer >> 20} MiB.");
                unpacked.Write(part, 0, count);
            }
        }
        var content = unpacked.ToArray();
        if (packed.Length < checksum || BinaryPrimitives.ReadUInt32LittleEndian(packed.AsSpan()[^checksum..]) != Crc32.Of(content)
            || BinaryPrimitives.ReadUInt32LittleEndian(packed.AsSpan()[^length..]) != (uint)content.Length)
            throw new InvalidDataException("The packed file is not complete.");
        return content;
    }
}
