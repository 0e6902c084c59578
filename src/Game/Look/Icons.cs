using System.Runtime.CompilerServices;
using SkiaSharp;
using Zorvane.Engine;

namespace Zorvane.Scripts;

/// <summary>Small signs, drawn with one weight of line on a grid of 48 units. They are white: colour them with the image.</summary>
public static class Icons
{
    const float Grid = 48, Weight = 5;

    public static Sprite Back => Lines("M29 10L15 24L29 38");
    public static Sprite Close => Lines("M12 12L36 36M36 12L12 36");
    public static Sprite Sound => Lines("M8 19V29H15L24 37V11L15 19ZM31 18Q35 24 31 30M36 12Q44 24 36 36");
    public static Sprite Music => Lines("M17 36V12L37 8V32M17 36A5 5 0 1 1 7 36A5 5 0 1 1 17 36ZM37 32A5 5 0 1 1 27 32A5 5 0 1 1 37 32Z");

    static Sprite Lines(string path, [CallerMemberName] string name = "") =>
        Brush.Once(name, () => Sprite.Draw(Grid, Grid, canvas => canvas.Line(path, Weight, SKColors.White)));
}
