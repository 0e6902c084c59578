using SkiaSharp;
using HB = HarfBuzzSharp;

namespace Zorvane.Engine;

/// <summary>The computer's own fonts, for the characters that the game's fonts lack. There may be none.</summary>
static class SystemFonts
{
    static readonly string[] unlike = ["Mono", "Serif", "Italic", "Oblique", "Condensed", "Light", "Thin"];

    static readonly Dictionary<int, Font?> answers = [];
    static readonly List<Font> opened = [];
    static readonly HashSet<(HB.Script, int)> lacking = [];
    static string[]? files;

    /// <summary>A font that has the character, or null.</summary>
    public static Font? With(int codepoint)
    {
        if (!answers.TryGetValue(codepoint, out var font))
            answers.Add(codepoint, font = opened.Find(f => f.Has(codepoint)) ?? Matched(codepoint) ?? Searched(codepoint));
        return font;
    }

    static Font? Matched(int codepoint)
    {
        var font = Opened(SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, null, codepoint));
        return font?.Has(codepoint) == true ? font : null;
    }

    /// <summary>
    /// Where the drawing library knows no system fonts, as on Linux, they are found in their folders, the ones most like ours first. There
    /// may be thousands, so only fitting ones stay open, and a script that none has is not looked for again.
    /// </summary>
    static Font? Searched(int codepoint)
    {
        var script = HB.UnicodeFunctions.Default.GetScript(codepoint);
        // Signs of all kinds count as one script, and rare letters lie far from the usual ones.
        var kind = (script, script == HB.Script.Common ? codepoint >> 8 : codepoint >> 16);
        if (lacking.Contains(kind)) return null;
        files ??= [.. FontFiles().OrderBy(Unlikeness).ThenBy(static file => file, StringComparer.Ordinal)];
        foreach (var file in files)
        {
            var typeface = SKTypeface.FromFile(file);
            if (Has(typeface, codepoint)) return Opened(typeface);
            typeface?.Dispose();
        }
        lacking.Add(kind);
        return null;
    }

    static bool Has(SKTypeface? typeface, int codepoint)
    {
        if (typeface is null) return false;
        using var font = new SKFont(typeface);
        return font.ContainsGlyph(codepoint);
    }

    static Font? Opened(SKTypeface? typeface)
    {
        if (typeface is null || typeface.TableCount == 0) return null;
        var font = new Font(typeface);
        opened.Add(font);
        return font;
    }

    static IEnumerable<string> FontFiles()
    {
        var everywhere = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        return Folders().Where(Directory.Exists).SelectMany(folder => Directory.EnumerateFiles(folder, "*", everywhere))
            .Where(static file => Path.GetExtension(file).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc");
    }

    static IEnumerable<string> Folders()
    {
        if (!OperatingSystem.IsLinux()) return [];
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        return ["/usr/share/fonts", "/usr/local/share/fonts", Path.Combine(home, ".local/share/fonts"), Path.Combine(home, ".fonts")];
    }

    static int Unlikeness(string file)
    {
        var name = Path.GetFileName(file);
        return unlike.Count(name.Contains) * 2 + (name.Contains("Bold") ? 0 : 1) + (name.Contains("Sans") ? 0 : 1);
    }
}
