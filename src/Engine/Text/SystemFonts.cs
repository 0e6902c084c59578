using SkiaSharp;
using HB = HarfBuzzSharp;

namespace Zorvane.Engine;

/// <summary>The system's own fonts, used for characters that the game's fonts lack. There may be none.</summary>
static class SystemFonts
{
    static readonly string[] unlike = ["Mono", "Serif", "Italic", "Oblique", "Condensed", "Light", "Thin"];

    static readonly Dictionary<int, Font?> answers = [];
    static readonly List<Font> opened = [];
    static readonly HashSet<(HB.Script, int)> lacking = [];
    static string[]? files;

    /// <summary>Returns a font that has the character, or null.</summary>
    public static Font? With(int codepoint)
    {
        if (!answers.TryGetValue(codepoint, out var font))
            answers.Add(codepoint, font = opened.Find(f => f.Has(codepoint)) ?? FindByMatching(codepoint) ?? FindInFolders(codepoint));
        return font;
    }

    static Font? FindByMatching(int codepoint)
    {
        var font = Opened(SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, null, codepoint));
        return font?.Has(codepoint) == true ? font : null;
    }

    /// <summary>
    /// Searches the font folders, because the graphics library does not find system fonts everywhere, for example on Linux. Fonts similar
    /// to the game's come first. There may be thousands, so only matching ones stay open, and a script that none of them supports is not
    /// searched again.
    /// </summary>
    static Font? FindInFolders(int codepoint)
    {
        var script = HB.UnicodeFunctions.Default.GetScript(codepoint);
        // The script alone is too coarse: all symbols share one, and the rare letters of a script may need a different font.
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
