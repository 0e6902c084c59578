using System.Buffers.Binary;
using System.IO.Compression;

namespace Zorvane.Engine;

/// <summary>Downloads a file. An existing file is only replaced once the download is complete.</summary>
public sealed class FileRequest(string url, string path, bool unpack = false) : WebRequest("GET", url)
{
    /// <summary>The size limit in bytes, for the download and for the unpacked file.</summary>
    const int MaxSize = 64 << 20;

    private protected override async Task<WebResponse> GetResponse(
        WebExchange exchange, HttpMessageHandler transport, CancellationToken cancel)
    {
        long code = 0;
        try
        {
            await using var download = DownloadFile.CreateNextTo(path);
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
        var checksum = 0u;
        var size = 0L;
        using (GZipStream unpacker = new(packed, CompressionMode.Decompress, leaveOpen: true))
        {
            var part = new byte[1 << 16];
            while (true)
            {
                var count = unpacker.Read(part);
                if (count == 0) break;

                size += count;
                if (size > MaxSize)
                {
                    throw new InvalidDataException($"The unpacked size exceeds {MaxSize >> 20} MiB.");
                }
                checksum = Crc32.Of(part.AsSpan(0, count), checksum);
                file.Write(part, 0, count);
            }
        }

        if (!EndsWith(packed, checksum, (uint)size))
        {
            throw new InvalidDataException("The compressed file is incomplete or damaged.");
        }
    }

    /// <summary>Returns whether a gzip file ends with this checksum and length.</summary>
    static bool EndsWith(Stream packed, uint checksum, uint length)
    {
        Span<byte> end = stackalloc byte[2 * sizeof(uint)];
        packed.Position = Math.Max(packed.Length - end.Length, 0);
        if (packed.ReadAtLeast(end, end.Length, throwOnEndOfStream: false) < end.Length) return false;

        return BinaryPrimitives.ReadUInt32LittleEndian(end) == checksum
            && BinaryPrimitives.ReadUInt32LittleEndian(end[sizeof(uint)..]) == length;
    }
}
