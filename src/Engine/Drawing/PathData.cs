using System.Globalization;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Parses SVG path data. Skia's own parser fails while the C library uses a locale with a decimal comma, which can be
/// the case while a window is being opened.
/// </summary>
public static class PathData
{
    public static SKPath Read(string text) => TryRead(text) ?? throw new ArgumentException($"'{text}' is not a valid path", nameof(text));

    public static SKPath? TryRead(string text) => new Reader(text).Read();

    struct Reader(string text)
    {
        int next;
        /// <summary>The point that the coordinates of the current command are relative to.</summary>
        SKPoint origin;
        bool failed;

        public SKPath? Read()
        {
            using var path = new SKPathBuilder();
            SKPoint at = default;
            SKPoint start = default;
            SKPoint control = default;
            var command = 'Z';
            var previousKind = 'Z';
            while (SkipSeparators())
            {
                if (char.IsAsciiLetter(text[next])) command = text[next++];
                else if (command is 'Z' or 'z') return null;
                origin = char.IsAsciiLetterLower(command) ? at : default;
                var kind = char.ToUpperInvariant(command);
                switch (kind)
                {
                    case 'M':
                        path.MoveTo(start = at = Point());
                        command = command == kind ? 'L' : 'l';   // any further points of a move command are connected by lines
                        break;
                    case 'L': path.LineTo(at = Point()); break;
                    case 'H': path.LineTo(at = new(origin.X + Number(), at.Y)); break;
                    case 'V': path.LineTo(at = new(at.X, origin.Y + Number())); break;
                    case 'C': path.CubicTo(Point(), control = Point(), at = Point()); break;
                    case 'S': path.CubicTo(previousKind is 'C' or 'S' ? at + (at - control) : at, control = Point(), at = Point()); break;
                    case 'Q': path.QuadTo(control = Point(), at = Point()); break;
                    case 'T': path.QuadTo(control = previousKind is 'Q' or 'T' ? at + (at - control) : at, at = Point()); break;
                    case 'A':
                        path.ArcTo(new(Number(), Number()), Number(), Flag() ? SKPathArcSize.Large : SKPathArcSize.Small,
                            Flag() ? SKPathDirection.Clockwise : SKPathDirection.CounterClockwise, at = Point());
                        break;
                    case 'Z':
                        path.Close();
                        at = start;
                        break;
                    default: return null;
                }
                if (failed) return null;
                previousKind = kind;
            }
            return path.Detach();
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
