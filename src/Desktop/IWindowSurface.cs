using SkiaSharp;

namespace Zorvane.Desktop;

/// <summary>What the game draws on, and the way from there into the window.</summary>
interface IWindowSurface : IDisposable
{
    SKCanvas Canvas { get; }

    /// <summary>True when <see cref="Present"/> waits for the display.</summary>
    bool IsPacedByDisplay { get; }

    void Resize(int width, int height);
    void Present();
    void ReleaseUnused();
}
