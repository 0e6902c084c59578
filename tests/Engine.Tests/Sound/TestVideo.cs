using SkiaSharp;
using Zorvane.Engine;

/// <summary>Writes a small video that changes colour every second, from black to red.</summary>
static class TestVideo
{
    public static string Write(string path, int seconds)
    {
        var pictures = Enumerable.Range(0, seconds).Select(second =>
        {
            var picture = new SKBitmap(9, 16);
            picture.Erase(new((byte)(255 * second / (seconds - 1)), 0, 0));
            return picture;
        }).ToArray();
        SKWebpEncoderFrame[] frames = [.. pictures.Select(static picture => new SKWebpEncoderFrame(picture, TimeSpan.FromSeconds(1)))];
        SafeFile.Write(path, file => SKWebpEncoder.EncodeAnimated(file, frames, new(SKWebpEncoderCompression.Lossless, 0)));
        GC.KeepAlive(frames);   // the encoder reads their pixels but holds no references to them
        foreach (var picture in pictures) picture.Dispose();
        return path;
    }
}
