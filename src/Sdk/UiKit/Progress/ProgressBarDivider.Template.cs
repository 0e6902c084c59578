using SkiaSharp;
using static Zorvane.Scripts.Look;

public sealed partial class ProgressBarDivider
{
    /// <summary>
    /// Builds a round mark that turns green when the progress reaches it. If the icon is a check mark, it is hidden
    /// until then, because it would suggest that the stage is already complete.
    /// </summary>
    public static SceneObject Build(Sprite sign, float size)
    {
        var mark = Box("Mark").Size(size, size).Add(out ProgressBarDivider divider);

        var empty = Disc("MarkEmpty", face: 0xFFFEFA, rim: 0xC9BC9E).Fill();
        if (sign != Icons.Check) empty.With(Art(sign, "Sign").Tinted(Hollow).Fill(size / 5));

        var full = Disc("MarkFull", face: 0x1F7F70, rim: 0xFFFEFA).Fill().Hidden();
        full.With(Art(sign, "Sign").Tinted(Bright).Fill(size / 5));

        divider.filledState = new() { { Bool.False, empty }, { Bool.True, full } };
        return mark.With(empty, full);
    }

    static SceneObject Disc(string name, uint face, uint rim)
    {
        var sprite = Brush.Shared(name, (face, rim), static colors => Sprite.Draw(96, 96, canvas =>
        {
            var disc = new SKRect(2, 2, 94, 94);
            canvas.Shadow(disc, 46, 3, 3, 0.3f);
            canvas.RoundRect(disc, 46, Opaque(colors.face));
            canvas.Rim(disc, 46, 7, Opaque(colors.rim));
        }, bleed: 12));
        return Art(sprite, name);
    }
}
