using System.Buffers.Binary;
using System.IO.Compression;

namespace Zorvane.Engine;

/// <summary>Downloads a file. An existing file is only replaced once the download is complete.</summary>
public sealed class FileRequest(string url, string path, bool unpack = false) : WebRequest("GET", url)
{
    /// <summary>The size limit in bytes, for the download and for the unpacked file.</summary>
    const int MaxSize = 64 << 20;

    private protected override async Task<WebResponse> Answer(WebExchange exchange, HttpMessageHandler transport, CancellationToken cancel)
    {
        long code = 0;
        try
        {
            await using var download = CreateDownloadFile(path);
            var answer = await exchange.Run(transport, MaxSize, cancel, download).ConfigureAwait(false);
            if (answer.Result != WebResult.Success) return answer;
            code = answer.Code;
            download.Position = 0;
            SafeFile.Write(path, file =>
            {
                if (unpack) Unpack(download, file);
                else download.CopyTo(file);
            });
            return answer;
        }
        catch (Exception e)   // failures are reported through the result
        {
            return new(WebResult.DataError, code, [], $"Failed to write '{path}': {e.Message}");
        }
    }

    /// <summary>
    /// Unpacks a gzip file and verifies its checksum and length, because <see cref="GZipStream"/> accepts truncated
    /// files.
    /// </summary>
    static void Unpack(Stream packed, Stream file)
    {
        const int checksum = sizeof(uint);
        const int length = sizeof(uint);
        var sum = 0u;
        var unpackedSize = 0L;
        using (GZipStream unpacker = new(packed, CompressionMode.Decompress, leaveOpen: true))
        {
            var part = new byte[1 << 16];
            while (unpacker.Read(part) is > 0 and var count)
            {
                if ((unpackedSize += count) > MaxSize) throw new InvalidDataException($"The unpacked size exceeds {MaxSize >> 20} MiB.");
                sum = Crc32.Of(part.AsSpan(0, count), sum);
                file.Write(part, 0, count);
            }
        }
        Span<byte> end = stackalloc byte[checksum + length];
        packed.Position = Math.Max(packed.Length - end.Length, 0);
        if (packed.ReadAtLeast(end, end.Length, throwOnEndOfStream: false) < end.Length
            || BinaryPrimitives.ReadUInt32LittleEndian(end) != sum
            || BinaryPrimitives.ReadUInt32LittleEndian(end[checksum..]) != (uint)unpackedSize)
        {
            throw new InvalidDataException("The compressed file is incomplete or damaged.");
        }
    }
}
