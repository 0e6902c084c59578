using SkiaSharp;

namespace Zorvane.Desktop;

/// <summary>The canvas that the game draws on, and the way its content gets into the window.</summary>
interface IWindowSurface : IDisposable
{
    SKCanvas Canvas { get; }

    /// <summary>Whether <see cref="Present"/> blocks until the display's next refresh.</summary>
    bool UsesVSync { get; }

    /// <summary>Whether the canvas keeps its content after <see cref="Present"/>, so that only changes have to be drawn.</summary>
    bool PreservesContent { get; }

    void Resize(int width, int height);

    /// <summary>Presents these parts of the canvas. Returns false if the window's pixel buffer was replaced in the meantime.</summary>
    bool Present(ReadOnlySpan<SKRectI> drawn);
    void ReleaseUnused();
}
