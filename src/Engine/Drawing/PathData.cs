using System.Globalization;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Parses SVG path data. Skia's own parser fails while the C library uses a locale with a decimal comma, which can be
/// the case while a window is being opened.
/// </summary>
public static class PathData
{
    public static SKPath Read(string text) =>
        TryRead(text) ?? throw new ArgumentException($"'{text}' is not a valid path", nameof(text));

    public static SKPath? TryRead(string text) => new Reader(text).Read();

    struct Reader(string text)
    {
        int next;
        bool failed;

        /// <summary>The point that the coordinates of the current command are relative to.</summary>
        SKPoint origin;
        /// <summary>The end of the previous segment.</summary>
        SKPoint at;
        /// <summary>The start of the current outline, where it is closed.</summary>
        SKPoint start;
        /// <summary>The last control point of the previous curve.</summary>
        SKPoint control;
        char previousKind = 'Z';

        public SKPath? Read()
        {
            using var path = new SKPathBuilder();
            var command = 'Z';
            while (SkipSeparators())
            {
                if (char.IsAsciiLetter(text[next])) command = text[next++];
                else if (command is 'Z' or 'z') return null;

                origin = char.IsAsciiLetterLower(command) ? at : default;
                var kind = char.ToUpperInvariant(command);
                AddSegment(path, kind);
                if (failed) return null;

                previousKind = kind;
                // Any further points of a move command are connected by lines.
                if (kind == 'M') command = command == kind ? 'L' : 'l';
            }
            return path.Detach();
        }

        void AddSegment(SKPathBuilder path, char kind)
        {
            switch (kind)
            {
                case 'M':
                    at = Point();
                    start = at;
                    path.MoveTo(at);
                    break;
                case 'L':
                    at = Point();
                    path.LineTo(at);
                    break;
                case 'H':
                    at.X = origin.X + Number();
                    path.LineTo(at);
                    break;
                case 'V':
                    at.Y = origin.Y + Number();
                    path.LineTo(at);
                    break;
                case 'C':
                    var firstControl = Point();
                    AddCubic(path, firstControl);
                    break;
                case 'S':
                    AddCubic(path, previousKind is 'C' or 'S' ? MirroredControl : at);
                    break;
                case 'Q':
                    control = Point();
                    AddQuadratic(path);
                    break;
                case 'T':
                    control = previousKind is 'Q' or 'T' ? MirroredControl : at;
                    AddQuadratic(path);
                    break;
                case 'A':
                    AddArc(path);
                    break;
                case 'Z':
                    path.Close();
                    at = start;
                    break;
                default:
                    failed = true;
                    break;
            }
        }

        /// <summary>The previous control point, mirrored at the end of its curve, for a smooth transition.</summary>
        readonly SKPoint MirroredControl => at + (at - control);

        void AddCubic(SKPathBuilder path, SKPoint firstControl)
        {
            control = Point();
            at = Point();
            path.CubicTo(firstControl, control, at);
        }

        void AddQuadratic(SKPathBuilder path)
        {
            at = Point();
            path.QuadTo(control, at);
        }

        void AddArc(SKPathBuilder path)
        {
            var radius = new SKPoint(Number(), Number());
            var rotation = Number();
            var size = Flag() ? SKPathArcSize.Large : SKPathArcSize.Small;
            var direction = Flag() ? SKPathDirection.Clockwise : SKPathDirection.CounterClockwise;
            at = Point();
            path.ArcTo(radius, rotation, size, direction, at);
        }

        SKPoint Point() => new(origin.X + Number(), origin.Y + Number());

        float Number()
        {
            SkipSeparators();
            var first = next;
            SkipSign();
            SkipDigits();
            if (Skip('.')) SkipDigits();
            if (Skip('e') || Skip('E'))
            {
                SkipSign();
                SkipDigits();
            }

            failed |= !float.TryParse(text.AsSpan(first, next - first), CultureInfo.InvariantCulture, out var number);
            return number;
        }

        /// <summary>Parses a flag. It is a single digit, so the next number may follow without a separator.</summary>
        bool Flag()
        {
            SkipSeparators();
            var isSet = Skip('1');
            failed |= !isSet && !Skip('0');
            return isSet;
        }

        /// <summary>Skips separators. Returns false at the end of the text.</summary>
        bool SkipSeparators()
        {
            while (next < text.Length && (text[next] == ',' || char.IsWhiteSpace(text[next]))) next++;
            return next < text.Length;
        }

        void SkipSign() => _ = Skip('-') || Skip('+');

        void SkipDigits()
        {
            while (next < text.Length && char.IsAsciiDigit(text[next])) next++;
        }

        bool Skip(char expected)
        {
            if (next == text.Length || text[next] != expected) return false;
            next++;
            return true;
        }
    }
}
