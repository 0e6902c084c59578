/*
 * Turns a game result into a scene object by painting a figure from fixed vector paths. Of looks
 * up the pose for the result and has Draw paint it into a sprite; one result also gets a separate
 * gem. Draw works from back to front, so the order of its calls decides what covers what. The
 * parts share one coordinate system with y growing downwards, so moving one can open gaps to its
 * neighbours.
 */
using SkiaSharp;
using static Zorvane.Scripts.Look;
using static Zorvane.Scripts.Orlwin.OrlwinPopupUIStates;

namespace Zorvane.Scripts.Orlwin;

/// <summary>Draws Orlwin, a hedgehog with a straw hat and a green apron, looking to the right.</summary>
static class OrlwinPicture
{
    /// <summary>
    /// The paths are written in these units, so changing a size does not scale the drawing.
    /// </summary>
    public const float Width = 300;
    public const float Height = 360;

    const string HandOnHip = "M206 228 Q244 246 214 276";
    const string BothArmsForward = "M108 236 Q92 270 120 280 M206 236 Q224 270 196 280";
    const string Smile = "M188 180 Q206 192 226 177";
    const string Laugh = "M184 176 Q206 186 230 172 Q226 202 204 202 Q188 200 184 176Z";
    const string Doubt = "M194 186 Q206 178 218 184";

    static readonly SKColor skin = Opaque(0xFAE8CC);
    static readonly SKColor skinShade = Opaque(0xEBCBA0);
    static readonly SKColor skinEdge = Opaque(0xCFA575);
    static readonly SKColor spikeLight = Opaque(0x9A7757);
    static readonly SKColor spike = Opaque(0x745740);
    static readonly SKColor eye = Opaque(0x23443C);
    static readonly SKColor blush = Opaque(0xF98C73).WithAlpha(110);
    static readonly SKColor straw = Opaque(0xFFDF8A);
    static readonly SKColor strawShade = Opaque(0xEBA93C);
    static readonly SKColor ribbon = Opaque(0xEA6348);
    static readonly SKColor apron = Opaque(0x45BFA5);
    static readonly SKColor apronShade = Opaque(0x249080);
    static readonly SKColor water = Opaque(0x6FC3DE);

    enum Eyes { Open, Laughing, Worried }

    /// <summary>
    /// Orlwin's arms behind and in front of his body, his face, and optionally an object that he holds.
    /// </summary>
    sealed record Pose(
        string? ArmBehind, string ArmInFront, Eyes Eyes, string Mouth, Action<SKCanvas>? DrawHeldObject = null);

    /// <summary>
    /// Build requests a picture for every EndPopup value, and a missing key throws, so a new value
    /// needs an entry. Without an arm behind, the front path holds both arms.
    /// </summary>
    static readonly Dictionary<EndPopup, Pose> poses = new()
    {
        [EndPopup.ClassicDefault] = new("M106 230 Q52 222 36 166", HandOnHip, Eyes.Open, Smile),
        [EndPopup.DailyChallengeLose] =
            new(null, "M108 236 Q84 262 104 284 M206 232 Q240 236 250 256", Eyes.Open, Smile, DrawWateringCan),
        [EndPopup.TargetScoreWin] =
            new("M106 230 Q50 220 34 160", "M206 232 Q256 232 276 194", Eyes.Laughing, Laugh, DrawStar),
        [EndPopup.TargetScoreLose] =
            new(null, "M108 236 Q84 262 104 284 M206 236 Q250 240 222 204", Eyes.Worried, Doubt),
        [EndPopup.MultiGemWin] = new(null, BothArmsForward, Eyes.Laughing, Laugh),
        [EndPopup.MultiGemLose] = new(null, BothArmsForward, Eyes.Open, Smile, DrawSeedling),
    };

    public static SceneObject Of(EndPopup kind)
    {
        // The static lambda cannot capture the kind, so it gets it as an argument. Some parts
        // cross the frame: a water drop starts at x = 338, beyond the width of 300.
        var sprite = Brush.Shared("Orlwin", kind, static kind =>
            Sprite.Draw(Width, Height, canvas => Draw(canvas, poses[kind]), bleed: 60));
        var picture = Art(sprite);
        if (kind != EndPopup.MultiGemWin) return picture;

        // The gem is a separate object, so its pose draws no held object. Its centre, 150 + 8 =
        // 158, is midway between the hands at x = 120 and 196.
        var gem = Art(Gems.Of(7)).Size(104, 104).Pin(Align.Bottom, 8, 38);
        return picture.With(gem);
    }

    static void Draw(SKCanvas canvas, Pose pose)
    {
        canvas.Shadow(SKRect.Create(66, 336, 176, 14), 7, below: 2, blur: 7, strength: 0.35f);
        DrawSpikes(canvas, x: 136, y: 246, width: 84, height: 84);
        canvas.RoundRect(SKRect.Create(72, 160, 80, 60), 20, spike);
        DrawSpikes(canvas, x: 134, y: 136, width: 82, height: 74);

        if (pose.ArmBehind is { } behind) DrawArms(canvas, behind);
        DrawBody(canvas);
        DrawHead(canvas, pose);
        DrawHat(canvas);
        // This comes after the arm behind, so the star covers that hand, but before the arms in
        // front, so those hands lie on the can or the pot.
        pose.DrawHeldObject?.Invoke(canvas);
        DrawArms(canvas, pose.ArmInFront);
    }

    /// <summary>
    /// Draws a round, spiky back. The spikes point backwards and vary in length; the front and the bottom have none.
    /// </summary>
    static void DrawSpikes(SKCanvas canvas, float x, float y, float width, float height)
    {
        const int count = 18;
        const float step = 2 * MathF.PI / count;
        const float bareLength = 0.92f;
        var outline = "";
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * step);
            // Steps are 20 degrees, counted anticlockwise from the right. Indexes 4 to 11 (80 to
            // 220 degrees) get spikes; 0 to 3 and 15 to 17 face forwards, and 12 to 15 face down.
            var isBare = cos > 0.4f || sin < -0.7f;
            var length = isBare ? bareLength : 1.18f + 0.05f * MathF.Sin(i * 5);

            var command = i == 0 ? 'M' : 'L';
            // The tip lies 0.85 steps, or 17 degrees, past its base, so spikes lean backwards. A
            // bare tip is as far out as the base, which keeps the outline close to the ellipse.
            outline += $"{command}{PointAt(i, bareLength)}L{PointAt(i + 0.85f, length)}";
        }
        outline += "Z";

        canvas.Fill(outline, spikeLight, spike);
        canvas.Line(outline, 6, spike);

        string PointAt(float index, float reach)
        {
            var (sin, cos) = MathF.SinCos(index * step);
            // Path data needs a decimal point in every culture, because a comma separates numbers
            // there. With x = 136, width 84 and reach 0.92, index 0 gives 213.3 for x.
            return FormattableString.Invariant($"{x + cos * width * reach:0.#} {y - sin * height * reach:0.#}");
        }
    }

    static void DrawBody(SKCanvas canvas)
    {
        canvas.RoundRect(SKRect.Create(90, 322, 64, 27), 13.5f, skin, skinShade);
        canvas.RoundRect(SKRect.Create(160, 322, 64, 27), 13.5f, skin, skinShade);
        canvas.RoundRect(SKRect.Create(88, 176, 138, 158), 68, skin, skinShade);

        // The apron, drawn next, hides the lower ends of the straps at y = 240; the head, drawn
        // later, meets the upper ends at y = 204.
        canvas.Line("M110 240 L122 204 M206 240 L194 204", 10, apronShade);
        canvas.Fill("M104 236 Q157 250 212 236 Q224 290 200 322 Q157 334 112 322 Q90 290 104 236Z", apron, apronShade);
        canvas.Line("M132 272 Q157 280 184 272 L180 300 Q157 308 136 300Z", 4, SKColors.White.WithAlpha(90));
    }

    static void DrawHead(SKCanvas canvas, Pose pose)
    {
        const string outline =
            "M96 150 Q96 92 160 92 Q214 92 226 136 Q256 142 258 158 Q256 178 222 184 Q200 212 158 212 Q96 212 96 150Z";
        canvas.Fill("M104 206 Q158 236 212 206Z", skinEdge.WithAlpha(110));   // the head's shadow on the chest
        canvas.Fill(outline, skin, skinShade);

        // The ear and the cheek.
        canvas.RoundRect(SKRect.Create(100, 128, 26, 32), 13, skinShade);
        canvas.RoundRect(SKRect.Create(105, 134, 16, 21), 8, blush);
        canvas.RoundRect(SKRect.Create(138, 162, 30, 20), 10, blush);

        // Laugh is the only closed mouth, so it is filled. Another closed shape would have to be
        // added to this test, or only its outline would appear.
        if (pose.Mouth == Laugh) canvas.Fill(pose.Mouth, Opaque(0x8E2F22), Opaque(0xEA6348));
        else canvas.Line(pose.Mouth, 5, eye);

        // The nose.
        canvas.RoundRect(SKRect.Create(238, 138, 31, 27), 13.5f, eye);
        canvas.RoundRect(SKRect.Create(245, 142, 11, 6), 3, SKColors.White.WithAlpha(150));

        DrawEyes(canvas, pose.Eyes);
    }

    static void DrawEyes(SKCanvas canvas, Eyes eyes)
    {
        if (eyes == Eyes.Laughing)
        {
            canvas.Line("M150 146 Q161 128 172 146 M194 146 Q205 128 216 146", 6, eye);
            return;
        }

        foreach (var left in (float[])[152, 196])
        {
            canvas.RoundRect(SKRect.Create(left, 126, 18, 25), 9, eye);
            canvas.RoundRect(SKRect.Create(left + 8, 130, 7, 8), 3.5f, SKColors.White);
        }
        // Worried eyes are the open ones with brows and a drop added.
        if (eyes != Eyes.Worried) return;

        canvas.Line("M146 124 L164 116 M202 116 L220 124", 5, spike);
        canvas.Fill("M124 172 Q136 190 124 196 Q112 190 124 172Z", water);
    }

    static void DrawHat(SKCanvas canvas)
    {
        canvas.Fill("M94 86 Q96 20 152 20 Q208 20 212 86Z", straw, strawShade);
        canvas.Fill("M94 68 Q152 82 211 68 L212 90 Q152 104 93 90Z", ribbon);
        // This must precede the brim: it reaches down to y = 128 and the brim to 118, so 10 units
        // remain visible as a shadow on the forehead.
        canvas.Fill("M62 104 Q154 136 250 104 Q240 128 154 128 Q70 128 62 104Z", skinEdge.WithAlpha(90));
        canvas.Fill(
            "M46 100 Q60 78 94 84 Q152 98 212 84 Q250 78 262 100 Q240 118 154 118 Q66 118 46 100Z", straw, strawShade);

        canvas.Fill("M196 82 Q198 44 236 36 Q238 74 196 82Z", apron, apronShade);
        canvas.Line("M200 78 Q212 58 228 45", 3, SKColors.White.WithAlpha(120));
    }

    static void DrawArms(SKCanvas canvas, string arms)
    {
        // The wider stroke leaves an edge of (31 - 25) / 2 = 3 units on both sides.
        canvas.Line(arms, 31, skinEdge);
        canvas.Line(arms, 25, skin);
    }

    static void DrawStar(SKCanvas canvas)
    {
        const string star = "M30 96 L40 120 L66 122 L46 139 L53 164 L30 150 L7 164 L14 139 L-6 122 L20 120Z";
        // The fill covers the inner half of this stroke, which leaves a border 6 units wide.
        canvas.Line(star, 12, Opaque(0xD98F1E));
        canvas.Fill(star, straw, Opaque(0xF5B43C));
    }

    static void DrawWateringCan(SKCanvas canvas)
    {
        canvas.Line("M232 276 Q236 238 268 252", 9, Opaque(0xB23F2A));
        canvas.Line("M282 300 L316 262", 12, ribbon);
        canvas.Line("M306 252 L326 272", 10, Opaque(0xB23F2A));
        canvas.Fill("M222 270 L290 270 L284 328 Q256 336 228 328Z", Opaque(0xF98C73), ribbon);

        // Only these start points are absolute. The curves use relative commands, so the drops
        // share one shape.
        string[] drops = ["M334 280", "M322 300", "M338 312"];
        foreach (var drop in drops) canvas.Fill($"{drop} q9 14 0 19 q-9 -5 0 -19Z", water);
    }

    static void DrawSeedling(SKCanvas canvas)
    {
        // The stem ends at y = 268, behind the pot and its rim, which are therefore drawn last.
        canvas.Line("M158 268 Q158 246 160 226", 7, apronShade);
        canvas.Fill("M160 236 Q160 206 196 204 Q194 236 160 236Z", Opaque(0x8FD9A0), Opaque(0x3E9E63));
        canvas.Fill("M159 246 Q154 218 122 220 Q126 248 159 246Z", Opaque(0x8FD9A0), Opaque(0x3E9E63));
        canvas.Fill("M120 266 L196 266 L186 322 Q158 328 130 322Z", Opaque(0xE9906E), Opaque(0xC4603F));
        canvas.RoundRect(SKRect.Create(114, 258, 88, 19), 7, Opaque(0xF4A383), Opaque(0xD9744F));
    }
}
