using SkiaSharp;

namespace Zorvane.Desktop;

/// <summary>What the game draws on, and the way from there into the window.</summary>
interface IWindowSurface : IDisposable
{
    SKCanvas Canvas { get; }

    /// <summary>True when <see cref="Present"/> waits for the display.</summary>
    bool IsPacedByDisplay { get; }

    /// <summary>True when the canvas still holds the last picture after <see cref="Present"/>, so that only changes need drawing.</summary>
    bool KeepsPicture { get; }

    void Resize(int width, int height);

    /// <summary>Shows what was drawn, in these parts of the window. False when the window got other pixels meanwhile.</summary>
    bool Present(ReadOnlySpan<SKRectI> drawn);
    void ReleaseUnused();
}
