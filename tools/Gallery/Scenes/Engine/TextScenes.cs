using System.Numerics;
using System.Reflection;

namespace Zorvane.Gallery.Scenes;

static class TextScenes
{
    static readonly Color ink = Hex(0x23443C), coral = Hex(0xEA6348), mint = Hex(0x249080);

    [Demo("text/sizes")]
    static SceneObject Sizes()
    {
        var page = new Page();
        ReadOnlySpan<(float, string)> lines =
        [
            (128, "1,234,567"), (56, "New best score!"), (44, "Play again"),
            (34, "Today's challenge is ready"), (28, "Ends in 3 days and 4 hours"),
        ];
        foreach (var (size, text) in lines)
        {
            page.Add(text, size);
            var bold = page.Add(text, size);
            bold.Font = ExtraBold;
        }
        return page.Root;
    }

    [Demo("text/outlines")]
    static SceneObject Outlines()
    {
        var page = new Page();
        var combo = page.Add("Combo ×3", 128);
        (combo.Font, combo.Color, combo.FaceColor) = (ExtraBold, Color.White, Hex(0xFFD36B));
        (combo.OutlineColor, combo.OutlineWidth) = (Hex(0xB87414), 8);
        var streak = page.Add("Streak!", 128);
        (streak.Font, streak.Color, streak.OutlineColor, streak.OutlineWidth) = (ExtraBold, Color.White, coral, 6);
        (streak.UnderlayColor, streak.UnderlayOffset) = (Hex(0x5B4A2A) with { A = 0.4f }, new(0, -10));
        var shadow = page.Add("Only a shadow", 56);
        (shadow.UnderlayColor, shadow.UnderlayOffset) = (Hex(0x23443C) with { A = 0.25f }, new(3, -4));
        var faded = page.Add("Half faded", 128);
        (faded.Font, faded.Color, faded.OutlineColor, faded.OutlineWidth) = (ExtraBold, Color.White with { A = 0.5f }, coral, 8);
        return page.Root;
    }

    [Demo("text/scripts")]
    static SceneObject Scripts()
    {
        var page = new Page();
        page.Add("Příliš žluťoučký kůň, çığ, Łódź", 44);
        page.Add("Съешь ещё этих мягких булок", 44);
        page.Add("Ξεσκεπάζω την ψυχοφθόρα βδελυγμία", 44);
        page.Add("לוח של 9 על 9 עם Zorvane: 1,234 נקודות!", 44);
        page.Add("لعبة 123 من Zorvane!", 44);
        page.Add("拼图游戏 パズル 퍼즐", 44);
        var wrapped = page.Add("לוח של 9 על 9, ובו 81 תאים. שורה מלאה נעלמת, וכך גם תיבה של 3×3 ב־Zorvane.", 44, height: 200);
        (wrapped.Wrap, wrapped.Align) = (true, Align.Right);
        return page.Root;
    }

    [Demo("text/wrapping")]
    static SceneObject Wrapping()
    {
        var page = new Page();
        const string text = "Fill a row, a column or a box to clear it. "
            + "Several at once score more, and the long-awaited last tile scores most of all.";
        foreach (var align in (ReadOnlySpan<Align>)[Align.TopLeft, Align.Center, Align.BottomRight])
        {
            var label = page.Add(text, 34, height: 260);
            (label.Wrap, label.Align) = (true, align);
        }
        const string terms = "<color=#249080><link=https://terms.example>terms of use</link></color>";
        const string privacy =
            "<color=#249080><link=https://privacy.example>privacy notice, which is a little longer</link></color>";
        var links = page.Add($"By playing you accept our {terms} and the {privacy}.", 34, height: 160);
        links.Wrap = true;
        return page.Root;
    }

    [Demo("text/digits")]
    static SceneObject Digits()
    {
        var page = new Page();
        foreach (var (thousands, rest) in (ReadOnlySpan<(int, int)>)[(1, 111), (8, 888), (4, 709)])
            page.Add($"<mspace=0.6em>{thousands}<mspace=0.3em>,<mspace=0.6em>{rest}", 128).Font = ExtraBold;
        page.Add("Day <size=0>12</size>hidden number, <color=#EA6348>own colour</color>, <size=56>own size</size>", 34);
        return page.Root;
    }

    [Demo("text/characters", Script = "wait 0.1; picture start; wait 0.4; picture middle; wait 0.6; picture end")]
    static SceneObject Characters()
    {
        var page = new Page();
        var label = page.Add("Level complete", 128, height: 400);
        (label.Font, label.OutlineWidth, label.OutlineColor, label.FaceColor) = (ExtraBold, 6, mint, Color.White);
        label.Color = Color.White;
        label.Object.Add<Drop>();
        return page.Root;
    }

    static Font ExtraBold => field ??= LoadExtraBold();

    static Font LoadExtraBold()
    {
        Resources.AddFrom(Assembly.Load("Zorvane.Game"));
        return Font.FromBytes(Resources.Bytes("Fonts/OpenSans-ExtraBold")!);
    }

    static Color Hex(int rgb) => new((rgb >> 16) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f);

    /// <summary>Labels one below the other.</summary>
    sealed class Page
    {
        float top = -60;

        public Page() => Stretch(Root.Rectangle);

        public SceneObject Root { get; } = new("Page");

        public TextLabel Add(string text, float size, float height = 0)
        {
            if (height == 0) height = size * 1.5f;
            var place = new SceneObject("Label", Root).Rectangle;
            (place.AnchorMin, place.AnchorMax, place.Pivot) = (new(0, 1), new(1, 1), new(0.5f, 1));
            (place.AnchoredPosition, place.SizeDelta) = (new(0, top), new(-96, height));
            top -= height + 24;
            var label = place.Object.Add<TextLabel>();
            (label.Size, label.Text, label.Color) = (size, text, ink);
            return label;
        }

        static void Stretch(Rectangle rectangle) =>
            (rectangle.AnchorMin, rectangle.AnchorMax, rectangle.SizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero);
    }

    /// <summary>Lets the characters fall into their places one after the other.</summary>
    sealed class Drop : Component
    {
        TextLabel label = null!;
        float time;

        protected override void OnCreated() => label = Get<TextLabel>()!;
        protected override void OnEnabled() => label.BeforeDraw += Move;
        protected override void OnDisabled() => label.BeforeDraw -= Move;

        protected override void OnFrame()
        {
            time += Time.Delta;
            label.Redraw();
        }

        void Move(Span<CharacterQuad> characters)
        {
            for (var i = 0; i < characters.Length; i++)
            {
                var left = 1 - Math.Clamp((time - i * 0.05f) * 3, 0, 1);
                ref var character = ref characters[i];
                var middle = (character.Corners.BottomLeft + character.Corners.TopRight) / 2;
                var turn = Matrix3x2.CreateScale(1 - left / 2, middle)
                    * Matrix3x2.CreateRotation(left * left, middle)
                    * Matrix3x2.CreateTranslation(0, left * left * 150);
                var corners = character.Corners;
                character.Corners = new(Turn(corners.BottomLeft), Turn(corners.TopLeft), Turn(corners.TopRight), Turn(corners.BottomRight));
                character.Color = character.Color with { A = 1 - left };

                Vector2 Turn(Vector2 corner) => Vector2.Transform(corner, turn);
            }
        }
    }
}
