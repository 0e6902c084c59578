using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>Fresh memory for the pixels of a picture, clear at first. Nobody has touched it yet where it is large.</summary>
static unsafe partial class PixelMemory
{
    /// <summary>
    /// Linux gives memory in pieces of four kilobytes, and whoever touches one first waits for it: for all of a page that can take longer
    /// than to draw it. Who asks gets pieces of this size at once, where they lie at multiples of it.
    /// </summary>
    const nuint LargePiece = 2 << 20;

    public static SKData Take(int bytes)
    {
        // The last piece may be small ones, or it would waste more than it holds.
        var large = ((nuint)bytes + LargePiece / 2) & ~(LargePiece - 1);
        if (OperatingSystem.IsLinux() && large > 0) return TakeLarge(bytes, large);
        return SKData.Create((nint)NativeMemory.AllocZeroed((nuint)bytes), bytes, static (address, _) => NativeMemory.Free((void*)address));
    }

    public static SKImage Draw(SKImageInfo info, Action<SKCanvas> draw)
    {
        using var pixels = Take(info.BytesSize);
        using (var surface = SKSurface.Create(info, pixels.Data, info.RowBytes)) draw(surface.Canvas);
        return SKImage.FromPixels(info, pixels);
    }

    static SKData TakeLarge(int bytes, nuint large)
    {
        const int readAndWrite = 3, ownAndEmpty = 0x22, inLargePieces = 14;
        var size = Math.Max((nuint)bytes, large) + LargePiece;
        var memory = Map(0, size, readAndWrite, ownAndEmpty, -1, 0);
        if (memory == nuint.MaxValue) throw new OutOfMemoryException($"The system has no {size} bytes for a picture");
        var first = (memory + LargePiece - 1) & ~(LargePiece - 1);
        _ = Advise(first, large, inLargePieces);   // where it cannot, small pieces do as well
        return SKData.Create((nint)first, bytes, (_, _) => _ = Unmap(memory, size));
    }

    [LibraryImport("libc", EntryPoint = "mmap")]
    private static partial nuint Map(nuint address, nuint size, int access, int kind, int file, nint offset);

    [LibraryImport("libc", EntryPoint = "munmap")]
    private static partial int Unmap(nuint address, nuint size);

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(nuint address, nuint size, int advice);
}
