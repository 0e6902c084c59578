using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Allocates zeroed memory for image pixels, and draws images into it. Large blocks are only reserved; the system
/// provides the memory on first access.
/// </summary>
static unsafe partial class PixelMemory
{
    /// <summary>
    /// The size and alignment of large memory pages. The first access to each page is slow. If a full-screen image uses
    /// small pages, these accesses can take longer than the drawing itself.
    /// </summary>
    const nuint LargePageSize = 2 << 20;

    /// <summary>
    /// Large images are split into parts of at least this many pixels, which are drawn in parallel. Only the last part
    /// can be smaller.
    /// </summary>
    const int MinPartPixels = 1 << 17;
    /// <summary>
    /// Each part starts at a multiple of this many rows, so that the dithering pattern continues seamlessly from the
    /// previous part.
    /// </summary>
    const int PartStep = 64;
    /// <summary>
    /// How many rows of each neighbour a part draws and then discards, because lines and curves render slightly
    /// differently where they are cut.
    /// </summary>
    const int PartEdge = 8;

    public static SKData Allocate(int bytes)
    {
        // If the remainder would fill less than half of a large page, use small pages for it.
        var large = ((nuint)bytes + LargePageSize / 2) & ~(LargePageSize - 1);
        if (OperatingSystem.IsLinux() && large > 0) return AllocateLarge(bytes, large);

        var memory = (nint)NativeMemory.AllocZeroed((nuint)bytes);
        return SKData.Create(memory, bytes, static (address, _) => NativeMemory.Free((void*)address));
    }

    public static SKImage Draw(SKImageInfo info, Action<SKCanvas> draw)
    {
        using var pixels = Allocate(info.BytesSize);
        Draw(info, pixels, info.RowBytes, draw);
        return SKImage.FromPixels(info, pixels);
    }

    /// <summary>
    /// Draws an image. Large images are drawn in parts, in parallel if possible; the action is then called once per
    /// part, on any thread.
    /// </summary>
    public static void Draw(SKImageInfo info, SKData pixels, int rowBytes, Action<SKCanvas> draw)
    {
        var partHeight = (MinPartPixels / info.Width + PartStep) / PartStep * PartStep;
        if (partHeight >= info.Height)
        {
            DrawRows(0, info.Height, (byte*)pixels.Data);
            return;
        }

        var partCount = (info.Height + partHeight - 1) / partHeight;
        new SharedWork().Do(partCount, DrawPart);

        void DrawPart(int number)
        {
            var top = number * partHeight;
            var bottom = Math.Min(top + partHeight, info.Height);
            var firstDrawn = Math.Max(top - PartEdge, 0);
            var endDrawn = Math.Min(bottom + PartEdge, info.Height);

            using var buffer = Allocate((endDrawn - firstDrawn) * rowBytes);
            DrawRows(firstDrawn, endDrawn, (byte*)buffer.Data);

            var length = (bottom - top) * rowBytes;
            var part = buffer.Span.Slice((top - firstDrawn) * rowBytes, length);
            part.CopyTo(new((byte*)pixels.Data + top * rowBytes, length));
        }

        void DrawRows(int first, int end, byte* to)
        {
            using var surface = SKSurface.Create(info.WithSize(info.Width, end - first), (nint)to, rowBytes);
            surface.Canvas.Translate(0, -first);
            draw(surface.Canvas);
        }
    }

    static SKData AllocateLarge(int bytes, nuint large)
    {
        const int readAndWrite = 3;
        const int privateAndAnonymous = 0x22;
        const int useLargePages = 14;

        // Reserve one page more than needed, so that the image can start at the beginning of a page.
        var size = Math.Max((nuint)bytes, large) + LargePageSize;
        var memory = Map(0, size, readAndWrite, privateAndAnonymous, file: -1, offset: 0);
        if (memory == nuint.MaxValue) throw new OutOfMemoryException($"Failed to allocate {size} bytes for an image");

        var first = (memory + LargePageSize - 1) & ~(LargePageSize - 1);
        _ = Advise(first, large, useLargePages);   // if this fails, small pages are used
        return SKData.Create((nint)first, bytes, (_, _) => _ = Unmap(memory, size));
    }

    [LibraryImport("libc", EntryPoint = "mmap")]
    private static partial nuint Map(nuint address, nuint size, int access, int kind, int file, nint offset);

    [LibraryImport("libc", EntryPoint = "munmap")]
    private static partial int Unmap(nuint address, nuint size);

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(nuint address, nuint size, int advice);
}
