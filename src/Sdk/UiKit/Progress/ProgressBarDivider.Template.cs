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
        var mark = Box("Mark").Size(size, size).Add(out ProgressBarDivider divider).With(
            Disc("MarkEmpty", 0xFFFEFA, 0xC9BC9E).Fill().Get(out SceneObject empty),
            Disc("MarkFull", 0x1F7F70, 0xFFFEFA).Fill().Hidden().Get(out SceneObject full)
                .With(Art(sign, "Sign").Tinted(Bright).Fill(size / 5)));
        if (sign != Icons.Check) empty.With(Art(sign, "Sign").Tinted(Hollow).Fill(size / 5));
        divider.filledState = new() { { Bool.False, empty }, { Bool.True, full } };
        return mark;

        static SceneObject Disc(string name, uint face, uint rim) => Art(Brush.Shared(name, () => Sprite.Draw(96, 96, canvas =>
        {
            var disc = new SKRect(2, 2, 94, 94);
            canvas.Shadow(disc, 46, 3, 3, 0.3f);
            canvas.RoundRect(disc, 46, Opaque(face));
            canvas.Rim(disc, 46, 7, Opaque(rim));
        }, bleed: 12)), name);
    }
}
