using SkiaSharp;
using Zorvane.Engine;

/// <summary>Writes a small video that changes colour every second, from black to red.</summary>
static class TestVideo
{
    public static string Write(string path, int seconds)
    {
        var pictures = Enumerable.Range(0, seconds).Select(second => Draw(second, seconds)).ToArray();
        var duration = TimeSpan.FromSeconds(1);
        var frames = pictures.Select(picture => new SKWebpEncoderFrame(picture, duration)).ToArray();

        var options = new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossless, 0);
        SafeFile.Write(path, file => SKWebpEncoder.EncodeAnimated(file, frames, options));
        GC.KeepAlive(frames);   // the encoder reads their pixels but holds no references to them

        foreach (var picture in pictures) picture.Dispose();
        return path;
    }

    static SKBitmap Draw(int second, int seconds)
    {
        var red = (byte)(255 * second / (seconds - 1));
        var picture = new SKBitmap(9, 16);
        picture.Erase(new(red, 0, 0));
        return picture;
    }
}
