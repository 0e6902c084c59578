using SkiaSharp;

namespace Zorvane.Desktop;

/// <summary>Provides the canvas that the game draws on, and presents its content in the window.</summary>
interface IWindowSurface : IDisposable
{
    SKCanvas Canvas { get; }

    /// <summary>Whether <see cref="Present"/> blocks until the display's next refresh.</summary>
    bool UsesVSync { get; }

    /// <summary>
    /// Whether the canvas keeps its content after <see cref="Present"/>, so that only changes have to be drawn.
    /// </summary>
    bool PreservesContent { get; }

    void Resize(int width, int height);

    /// <summary>
    /// Presents the canvas. Returns false if everything must be redrawn, for example because the window's pixel buffer
    /// has been replaced.
    /// </summary>
    /// <param name="changes">The areas that have changed. Some surfaces present only these.</param>
    bool Present(ReadOnlySpan<SKRectI> changes);

    void ReleaseUnused();
}
