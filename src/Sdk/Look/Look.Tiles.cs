using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Zorvane.Scripts;

public static partial class Look
{
    /// <summary>
    /// The sprites of the board, the tiles and coins. Most are drawn on a square of 100 units. Positions within a tile
    /// are relative to its centre and, like sizes, given as fractions of the tile's side.
    /// </summary>
    public static class Tiles
    {
        const float Side = Slab.Side;
        const float RimWidth = 5;

        /// <summary>An empty cell in a light box.</summary>
        public static Sprite CellLight => Flat(0xF4EEDF);
        /// <summary>An empty cell in a dark box.</summary>
        public static Sprite CellDark => Flat(0xE6DCC5);
        /// <summary>The background between the cells of a light box.</summary>
        public static readonly Color BoxBackgroundLight = Hex(0xFBF8EF);
        /// <summary>The background between the cells of a dark box.</summary>
        public static readonly Color BoxBackgroundDark = Hex(0xF3ECDD);

        /// <summary>A white cell background that can be tinted, or null if no corner is rounded.</summary>
        /// <param name="roundCorners">
        /// A bit for each corner to round: lower left, lower right, upper left, upper right.
        /// </param>
        public static Sprite? CellBackground(int roundCorners) =>
            roundCorners == 0 ? null : Brush.Shared("Ground", roundCorners, DrawGround);

        /// <summary>An overlay that makes anything below it look like a glazed tile.</summary>
        public static Sprite Glaze => Square(static canvas =>
        {
            using var face = new SKPathBuilder();
            face.AddRoundRect(new(new(0, -Slab.Depth, Side, Side - Slab.Depth), Slab.Corner));
            using var above = face.Detach();

            canvas.Save();
            canvas.ClipPath(above, SKClipOperation.Difference, antialias: true);
            canvas.RoundRect(new(0, 0, Side, Side), Slab.Corner, Opaque(0x23443C).WithAlpha(120));
            canvas.Restore();

            canvas.Rim(new(0, 0, Side, Side - Slab.Depth), Slab.Corner, 3, SKColors.White.WithAlpha(150), inset: 3);
            canvas.RoundRect(SKRect.Create(15, 9.5f, 34, 7), 3.5f, SKColors.White.WithAlpha(150));
        });

        /// <summary>An inner shadow that makes a board look slightly recessed.</summary>
        public static Sprite FrameShadow => Brush.Shared(
            nameof(FrameShadow),
            static () => Sprite.Draw(120, 120, DrawFrameShadow, border: new(40, 40, 40, 40)));

        /// <summary>Highlights an empty cell, for example one that the dragged figure would cover.</summary>
        public static Sprite CellHighlight => Square(static canvas =>
        {
            canvas.RoundRect(new(0, 0, Side, Side), Slab.Corner, Opaque(0xAFDFCD));
            canvas.Rim(new(0, 0, Side, Side), Slab.Corner, 6, Leaf.ToSkia());
        });

        /// <summary>An outline that marks a cell or tile, for example to show where to place a figure.</summary>
        public static Sprite Hint => Square(static canvas => canvas.Rim(new(0, 0, Side, Side), 18, 7, Leaf.ToSkia()));

        public static Sprite Plain => Body(Slab.Green);
        /// <summary>A highlighted tile, for example one that is about to be cleared.</summary>
        public static Sprite Gold => Body(Slab.Gold);
        /// <summary>A tile that cannot be used at the moment.</summary>
        public static Sprite Greyed => Body(Slab.Greyed);

        /// <summary>
        /// An overlay with a golden rim. Used instead of <see cref="Gold"/> if the face of the tile must remain
        /// visible.
        /// </summary>
        public static Sprite GoldOverlay => Square(static canvas =>
        {
            var face = new SKRect(0, 0, Side, Side - Slab.Depth);
            canvas.RoundRect(face, Slab.Corner, Opaque(0xFFE39A).WithAlpha(45));
            canvas.Rim(face, Slab.Corner, 9, Opaque(0xFFD25E), Opaque(0xF2A933));
            canvas.Rim(face, Slab.Corner, 2, SKColors.White.WithAlpha(150), inset: 1.5f);
        });

        /// <summary>
        /// An overlay that greys out a tile. Used instead of <see cref="Greyed"/> if the face of the tile must remain
        /// visible.
        /// </summary>
        public static Sprite GreyOverlay => Square(static canvas =>
        {
            using var thin = new SKPaint { Color = SKColors.White.WithAlpha(200) };
            canvas.SaveLayer(thin);
            Slab.Greyed.Draw(canvas);
            canvas.Restore();
        });

        /// <summary>The shadow of a tile that is being dragged or has just landed.</summary>
        public static Sprite Shadow =>
            Brush.Shared(nameof(Shadow), static () => Sprite.Draw(Side, Side, DrawShadow, bleed: 56));

        /// <summary>The rim around a tile that is being dragged.</summary>
        public static Sprite Rim =>
            Brush.Shared(nameof(Rim), static () => Sprite.Draw(Side, Side, DrawRim, bleed: 8));

        /// <summary>The tile that a <see cref="Gem"/> is set in.</summary>
        public static Sprite GemBed => Body(new(0x2F9383, 0x1C7165, 0x0F4A42, 70));

        /// <summary>Returns the gem of a month (1 to 12).</summary>
        public static Sprite Gem(int month) => Gems.Of(month);

        /// <summary>The items that appear on plain tiles during collection events.</summary>
        public static IReadOnlyList<Sprite> CollectionEventItems => [Drop, Sun, Acorn, Clover];

        public static Sprite Drop => Square(static canvas =>
        {
            canvas.Fill(
                "M50 12C64 34 76 46 76 62C76 78 64 88 50 88C36 88 24 78 24 62C24 46 36 34 50 12Z",
                Opaque(0xD8F4FF),
                Opaque(0x4FB2E6));
            canvas.Line("M36 62Q37 74 48 77", 6, SKColors.White.WithAlpha(220));
        });

        public static Sprite Sun => Square(static canvas =>
        {
            const string beams = "M50 10V20M50 80V90M10 50H20M80 50H90M22 22L29 29M71 71L78 78M78 22L71 29M29 71L22 78";
            canvas.Line(beams, 8, Opaque(0xFFC845));
            canvas.RoundRect(new(27, 27, 73, 73), 23, Opaque(0xFFE88F), Opaque(0xF9B233));
        });

        public static Sprite Acorn => Square(static canvas =>
        {
            canvas.Fill("M26 44H74C76 66 64 82 50 91C36 82 24 66 26 44Z", Opaque(0xF2C27C), Opaque(0xC27C35));
            canvas.Fill(
                "M18 46C18 28 32 20 50 20C68 20 82 28 82 46C82 52 76 53 70 52H30C24 53 18 52 18 46Z",
                Opaque(0x9C6334),
                Opaque(0x6B3F1D));
            canvas.Line("M50 20Q50 13 56 9", 7, Opaque(0x6B3F1D));
        });

        public static Sprite Clover => Square(static canvas =>
        {
            canvas.Line("M50 52Q54 74 64 90", 7, Opaque(0x6CBF4B));
            for (var i = 0; i < 4; i++)
            {
                canvas.Save();
                canvas.RotateDegrees(i * 90 + 45, 50, 48);
                canvas.Fill(
                    "M50 48C36 40 28 26 37 16C43 10 49 14 50 20C51 14 57 10 63 16C72 26 64 40 50 48Z",
                    Opaque(0xDDF7A8),
                    Opaque(0x8FD45C));
                canvas.Restore();
            }
        });

        /// <summary>A bush without its apples.</summary>
        public static Sprite AppleBush => Body(new(0xB9E3AF, 0x86C68C, 0x4A8F5B, 110), static canvas =>
        {
            canvas.Fill(
                "M11 62C4 48 12 34 24 34C25 19 41 11 52 18C65 10 81 19 80 33C93 36 97 50 88 62"
                + "C86 76 70 81 60 75C52 82 41 81 36 75C26 81 13 75 11 62Z",
                Opaque(0x3A9170),
                Opaque(0x1F5D4A));
            canvas.Line(
                "M40 24Q46 20 52 24M16 52Q20 47 26 50M76 66Q80 64 83 60M44 76Q50 78 56 75", 3.5f, Opaque(0x5DB48D));
        });

        public static Sprite Apple => Square(static canvas =>
        {
            canvas.Fill(
                "M50 28C35 16 10 26 11 54C12 78 32 96 50 89C68 96 88 78 89 54C90 26 65 16 50 28Z",
                Opaque(0xF4664D),
                Opaque(0xC93A28));
            canvas.Fill("M24 42C26 33 34 30 40 32C34 36 30 42 30 50C26 50 23 47 24 42Z", SKColors.White.WithAlpha(150));
            canvas.Line("M50 30Q50 18 56 10", 6, Opaque(0x5C3A22));
            canvas.Fill("M56 20C62 6 76 4 86 8C82 20 70 26 56 20Z", Opaque(0x4FA065));
        });

        /// <summary>The positions of the apples in their bush.</summary>
        public static IReadOnlyList<Vector2> ApplePositions { get; } =
            [new(-0.2f, 0.06f), new(0.19f, 0.11f), new(0.01f, -0.14f)];

        public const float AppleSize = 0.35f;

        /// <summary>An open letter box.</summary>
        public static Sprite LetterBox => Body(new(0xF9B3A2, 0xEC8A74, 0xB4513A, 110), static canvas =>
            canvas.RoundRect(new(14, 20, 86, 78), 10, Opaque(0xB9553F), Opaque(0xCB6A53)));

        /// <summary>A letter box that releases no more letters.</summary>
        public static Sprite LetterBoxClosed => Body(new(0xF9B3A2, 0xEC8A74, 0xB4513A, 110), static canvas =>
        {
            canvas.RoundRect(new(14, 20, 86, 78), 10, Opaque(0xF3A08C), Opaque(0xE17F69));
            canvas.RoundRect(new(28, 44, 72, 54), 5, Opaque(0xA54630));
        });

        public static Sprite Letter => Square(static canvas =>
        {
            canvas.RoundRect(new(3, 15, 97, 89), 12, Opaque(0xC9AE90));
            canvas.RoundRect(new(6, 18, 94, 83), 10, Opaque(0xFFFEFA), Opaque(0xF4E9DA));
            canvas.Line("M12 25L50 56L88 25", 6, Opaque(0xD9694F));
            canvas.Fill(
                "M50 47C44 40 36 44 38 51C40 57 46 61 50 64C54 61 60 57 62 51C64 44 56 40 50 47Z", Opaque(0xC9472F));
        });

        /// <summary>A bubble that can be drawn over a tile.</summary>
        public static Sprite Bubble => Square(static canvas =>
        {
            using var glass = SKShader.CreateRadialGradient(
                new(50, 50),
                47,
                [SKColors.White.WithAlpha(30), Opaque(0xA9DDEC).WithAlpha(90), Opaque(0x4FA9C6).WithAlpha(215)],
                [0, 0.62f, 1],
                SKShaderTileMode.Clamp);
            using var paint = new SKPaint { IsAntialias = true, Shader = glass };
            canvas.DrawCircle(50, 50, 47, paint);

            canvas.Rim(new(3, 3, 97, 97), 47, 2.5f, Opaque(0x3E93B2).WithAlpha(210));
            canvas.Rim(new(3, 3, 97, 97), 47, 3.5f, SKColors.White.WithAlpha(210), inset: 2.5f);
            canvas.Line("M21 43Q25 27 41 20", 8, SKColors.White);
            canvas.Line("M72 80Q77 76 80 71", 5, SKColors.White.WithAlpha(200));
        });

        public static Sprite Blocker => Body(new(0xB7AB91, 0x8E836C, 0x5D543F, 80), static canvas =>
        {
            canvas.Line("M32 30L68 66M68 30L32 66", 13, Opaque(0x6B614B));
            canvas.Line("M32 28L68 64M68 28L32 64", 11, Opaque(0xF1EBDD));
        });

        /// <summary>A layer of ice that can be drawn over a tile.</summary>
        public static Sprite Ice => Square(static canvas =>
        {
            var box = new SKRect(0, 0, Side, Side);
            using var frost = SKShader.CreateRadialGradient(
                new(50, 48),
                68,
                [Opaque(0xD6F3FA).WithAlpha(45), Opaque(0xCDEFF8).WithAlpha(80), Opaque(0xB4E2F0).WithAlpha(240)],
                [0, 0.5f, 1],
                SKShaderTileMode.Clamp);
            using var paint = new SKPaint { IsAntialias = true, Shader = frost };
            canvas.DrawRoundRect(box, Slab.Corner, Slab.Corner, paint);

            canvas.Rim(box, Slab.Corner, 3, Opaque(0x5FAFCB));
            canvas.Rim(box, Slab.Corner, 4.5f, SKColors.White.WithAlpha(240), inset: 3);
            canvas.Line("M17 36L36 17M17 52L27 42M69 83L83 69", 5.5f, SKColors.White);
            canvas.Line("M58 95L61 82L52 74M61 82L70 78M95 30L84 34L80 27", 2.5f, SKColors.White.WithAlpha(230));
        });

        /// <summary>A tile of two by two cells, drawn on a square of 200 units.</summary>
        public static Sprite Big =>
            Brush.Shared(nameof(Big), static () => Sprite.Draw(2 * Side, 2 * Side, DrawBig));

        /// <summary>An item on a big tile.</summary>
        public static Sprite Blossom =>
            Square(static canvas => DrawBlossom(canvas, 0xFF9DB0, 0xE7577A, 0xC23A60, 0xFFD872));

        /// <summary>A tray for toys.</summary>
        public static Sprite ToyBlock => Body(new(0xDCCFF5, 0xB7A2E3, 0x705AA6, 120), static canvas =>
            canvas.RoundRect(new(8, 15, 92, 81), 13, Opaque(0x8F79C4), Opaque(0xA48FD6)));

        /// <summary>A square brick.</summary>
        public static Sprite ToyBlue => Square(DrawSquareBrick);
        /// <summary>A round brick.</summary>
        public static Sprite ToyPurple => Square(DrawRoundBrick);

        /// <summary>Both kinds of toys, used as the icon of a goal.</summary>
        public static Sprite Toys => Square(static canvas =>
        {
            canvas.Save();
            canvas.Scale(0.62f);
            DrawSquareBrick(canvas);
            canvas.Translate(61, 61);
            DrawRoundBrick(canvas);
            canvas.Restore();
        });

        /// <summary>The positions of the toys in their tray.</summary>
        public static IReadOnlyList<Vector2> ToyPositions { get; } =
            [new(-0.2f, 0.02f), new(0.2f, 0.02f)];

        public const float ToySize = 0.38f;

        /// <summary>A coin, as shown in prices and balances.</summary>
        public static Sprite Coin => Square(static canvas =>
        {
            canvas.RoundRect(new(4, 10, 96, 98), 46, Opaque(0xB87414));
            canvas.RoundRect(new(4, 2, 96, 91), 46, Opaque(0xFFD978), Opaque(0xF2A933));
            canvas.Rim(new(4, 2, 96, 91), 46, 5, Opaque(0xFFEDBD), inset: 12);
            canvas.Fill(
                "M50 66C50 54 50 50 50 46M50 52C40 52 34 45 34 35C45 35 50 42 50 52Z"
                + "M50 47C50 36 57 29 68 29C68 41 61 47 50 47Z",
                Opaque(0xB87414).WithAlpha(200));
            canvas.Line("M50 66V48", 5, Opaque(0xB87414).WithAlpha(200));
        });

        static void DrawFrameShadow(SKCanvas canvas)
        {
            using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 7);
            using var paint = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 10, MaskFilter = soft };
            paint.Color = new(0x5B, 0x4A, 0x2A, 45);
            canvas.ClipRect(new(0, 0, 120, 120));
            canvas.DrawRoundRect(-6, -4, 132, 132, 20, 20, paint);
        }

        static void DrawShadow(SKCanvas canvas) =>
            canvas.Shadow(new(0, 0, Side, Side), Slab.Corner, below: 14, blur: 14, strength: 0.45f);

        static void DrawRim(SKCanvas canvas)
        {
            var outerEdge = new SKRect(-RimWidth, -RimWidth, Side + RimWidth, Side + RimWidth);
            canvas.RoundRect(outerEdge, Slab.Corner + RimWidth, Paper.ToSkia());
        }

        static void DrawBig(SKCanvas canvas)
        {
            var slab = new Slab(0xFFE9B5, 0xF3C86F, 0xB98431, Shine: 130);
            slab.Draw(canvas, 2 * Side, corner: 30, depth: 15);
            canvas.RoundRect(new(22, 24, 178, 163), 22, Opaque(0xEFC572), Opaque(0xFBE6B6));
            canvas.RoundRect(new(22, 28, 178, 163), 20, Opaque(0xFFF6DE), Opaque(0xFDEECB));
        }

        static void DrawBlossom(SKCanvas canvas, uint petal, uint edge, uint line, uint heart)
        {
            for (var i = 0; i < 5; i++)
            {
                canvas.Save();
                canvas.RotateDegrees(i * 72, 50, 52);
                canvas.Fill(
                    "M50 54C34 44 28 22 40 10C46 5 49 9 50 13C51 9 54 5 60 10C72 22 66 44 50 54Z",
                    Opaque(petal),
                    Opaque(edge));
                canvas.Line("M50 42V28", 2.5f, Opaque(line).WithAlpha(150));
                canvas.Restore();
            }

            canvas.RoundRect(new(38, 40, 62, 64), 12, Opaque(heart));
            canvas.Rim(new(38, 40, 62, 64), 12, 2.5f, Opaque(line).WithAlpha(120));
        }

        static void DrawSquareBrick(SKCanvas canvas) => DrawBrick(canvas, 14, 0x8CC7FF, 0x3F86DD, 0x245CA8);
        static void DrawRoundBrick(SKCanvas canvas) => DrawBrick(canvas, 46, 0xF3B5FF, 0xB05BD0, 0x75318F);

        static void DrawBrick(SKCanvas canvas, float corner, uint top, uint bottom, uint lip)
        {
            canvas.RoundRect(new(4, 16, 96, 98), corner, Opaque(lip));
            canvas.RoundRect(new(4, 2, 96, 84), corner, Opaque(top), Opaque(bottom));
            canvas.RoundRect(new(32, 28, 68, 64), 18, Opaque(lip).WithAlpha(110));
            canvas.RoundRect(new(32, 22, 68, 58), 18, Opaque(top));
        }

        static Sprite DrawGround(int roundCorners)
        {
            return Sprite.Draw(Side, Side, Draw);

            void Draw(SKCanvas canvas)
            {
                using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
                using var area = new SKRoundRect();
                // In the order upper left, upper right, lower right, lower left.
                area.SetRectRadii(new(0, 0, Side, Side), [Corner(2), Corner(3), Corner(1), Corner(0)]);
                canvas.DrawRoundRect(area, paint);
            }

            SKPoint Corner(int bit)
            {
                var isRound = (roundCorners >> bit & 1) != 0;
                return isRound ? new(12, 12) : default;
            }
        }

        static Sprite Flat(uint color, [CallerMemberName] string name = "") =>
            Brush.Shared(name, color, static color => DrawSquare(
                canvas => canvas.RoundRect(new(0, 0, Side, Side), 14, Opaque(color))));

        static Sprite Body(Slab slab, Action<SKCanvas>? more = null, [CallerMemberName] string name = "") =>
            Brush.Shared(name, (slab, more), static tile => DrawSquare(canvas =>
            {
                tile.slab.Draw(canvas);
                tile.more?.Invoke(canvas);
            }));

        static Sprite Square(Action<SKCanvas> draw, [CallerMemberName] string name = "") =>
            Brush.Shared(name, draw, DrawSquare);

        static Sprite DrawSquare(Action<SKCanvas> draw) => Sprite.Draw(Side, Side, draw);
    }
}
