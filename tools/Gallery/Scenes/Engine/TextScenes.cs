/*
 * Shows what text labels can do, one page for each topic: sizes, outlines and shadows, scripts,
 * wrapping, and digits of equal width. The methods build a page with one column of labels and
 * return it. Outlines also keeps hold of its labels, to set colours that the helpers do not take.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>Text in different sizes, styles, scripts and alignments.</summary>
static class TextScenes
{
    const float Width = 984;

    [Demo("text/sizes")]
    static SceneObject Sizes()
    {
        (float Size, string Text)[] lines =
        [
            (Huge, "1,234,567"),
            (Large, "New best score!"),
            (Medium, "Play again"),
            (Normal, "Today's challenge is ready"),
            (Small, "Ends in 3 days and 4 hours"),
        ];

        var column = Column();
        // Both styles of a size stand one below the other, so their heights and weights can be
        // compared.
        foreach (var (size, text) in lines) column.With(Text(text, size), Title(text, size));
        return Page("Sizes").With(column);
    }

    [Demo("text/outlines")]
    static SceneObject Outlines()
    {
        var page = Page("Outlines").With(
            Column(
                Title("Combo ×3", Huge).Get(out TextLabel combo),
                Title("Streak!", Huge).Get(out TextLabel streak),
                Text("Only a shadow", Large).Get(out TextLabel shadow),
                Title("Half faded", Huge).Get(out TextLabel faded))
                .AsColumn(spacing: 60));

        combo.FaceColor = Gold;
        combo.OutlineColor = Ink;
        combo.OutlineWidth = 8;

        streak.FaceColor = Bright;
        streak.OutlineColor = Coral;
        streak.OutlineWidth = 6;
        streak.UnderlayColor = Ink with { A = 0.4f };
        streak.UnderlayOffset = new(0, -10);

        shadow.UnderlayColor = Ink with { A = 0.25f };
        shadow.UnderlayOffset = new(3, -4);

        faded.FaceColor = Bright;
        // Only Color is half transparent, while the face and outline colours stay opaque. The
        // picture thus shows whether the fade covers face and outline alike.
        faded.Color = Color.White with { A = 0.5f };
        faded.OutlineColor = Coral;
        faded.OutlineWidth = 8;
        return page;
    }

    /// <summary>
    /// The Hebrew and Arabic lines hold digits and Latin words, which run left to right inside text
    /// that runs right to left. The last paragraph wraps as well: its lines have to be broken in
    /// reading order before they are reordered for display.
    /// </summary>
    [Demo("text/scripts")]
    static SceneObject Scripts() => Page("Scripts").With(Column(
        Text("Příliš žluťoučký kůň, çığ, Łódź", Medium),
        Text("Съешь ещё этих мягких булок", Medium),
        Text("Ξεσκεπάζω την ψυχοφθόρα βδελυγμία", Medium),
        Text("לוח של 9 על 9 עם Zorvane: 1,234 נקודות!", Medium),
        Text("لعبة 123 من Zorvane!", Medium),
        Text("拼图游戏 パズル 퍼즐", Medium),
        Paragraph("לוח של 9 על 9, ובו 81 תאים. שורה מלאה נעלמת, וכך גם תיבה של 3×3 ב־Zorvane.", Medium)
            .Width(Width).Aligned(Align.Right)));

    [Demo("text/wrapping")]
    static SceneObject Wrapping()
    {
        const string text = "Fill a row, a column or a box to clear it. "
            + "Several at once score more, and the long-awaited last tile scores most of all.";
        // Both links sit inside a sentence, and the second has several words, so that it can run
        // over a line break and still has to work as one link.
        const string terms = "<color=#249080><link=https://terms.example>terms of use</link></color>";
        const string privacy = "<color=#249080><link=https://privacy.example>"
            + "privacy notice, which is a little longer</link></color>";

        return Page("Wrapping").With(Column(
            Paragraph(text).Size(Width, 260).Aligned(Align.TopLeft),
            Paragraph(text).Size(Width, 260).Aligned(Align.Center),
            Paragraph(text).Size(Width, 260).Aligned(Align.BottomRight),
            Paragraph($"By playing you accept our {terms} and the {privacy}.").Width(Width)));
    }

    [Demo("text/digits")]
    static SceneObject Digits() => Page("Digits").With(Column(
        Number(1, 111),
        Number(8, 888),
        Number(4, 709),
        Text("Day <size=0>12</size>hidden number, <color=#EA6348>own colour</color>, <size=56>own size</size>")));

    /// <summary>
    /// Digits take 0.6 em and the comma 0.3, so 1,111 and 8,888 are both 2.7 em wide and a running
    /// score does not jitter. The rest is printed without leading zeros and must lie between 100
    /// and 999.
    /// </summary>
    static SceneObject Number(int thousands, int rest) =>
        Title($"<mspace=0.6em>{thousands}<mspace=0.3em>,<mspace=0.6em>{rest}", Huge);
}
