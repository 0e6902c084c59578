using SkiaSharp;
using HB = HarfBuzzSharp;

namespace Zorvane.Engine;

/// <summary>Finds system fonts for characters that a text's own font does not support.</summary>
static class SystemFonts
{
    static readonly string[] dissimilarStyles = ["Mono", "Serif", "Italic", "Oblique", "Condensed", "Light", "Thin"];

    static readonly Dictionary<int, Font?> fontsByCodepoint = [];
    static readonly List<Font> openedFonts = [];
    static readonly HashSet<(HB.Script, int)> unsupportedKinds = [];
    static string[]? files;

    /// <summary>Returns a font that supports the character, or null.</summary>
    public static Font? With(int codepoint)
    {
        if (fontsByCodepoint.TryGetValue(codepoint, out var known)) return known;

        var font = openedFonts.Find(opened => opened.Has(codepoint))
            ?? FindByMatching(codepoint)
            ?? FindInFolders(codepoint);
        fontsByCodepoint.Add(codepoint, font);
        return font;
    }

    static Font? FindByMatching(int codepoint)
    {
        var font = KeepOpen(SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, null, codepoint));
        return font?.Has(codepoint) == true ? font : null;
    }

    /// <summary>
    /// Searches the font folders on Linux, where Skia does not find the system's fonts. Fonts similar to the game's are
    /// tried first. There may be thousands of fonts, so only those that match are kept open. If no font supports a
    /// character, this is remembered for similar characters too, so that the search is not repeated.
    /// </summary>
    static Font? FindInFolders(int codepoint)
    {
        var script = HB.UnicodeFunctions.Default.GetScript(codepoint);
        // Remembering the script alone would be too coarse: most symbols share one script, and a script's rare letters
        // may need another font.
        var kind = (script, script == HB.Script.Common ? codepoint >> 8 : codepoint >> 16);
        if (unsupportedKinds.Contains(kind)) return null;

        files ??= [.. FontFiles().OrderBy(Unlikeness).ThenBy(static file => file, StringComparer.Ordinal)];
        foreach (var file in files)
        {
            var typeface = SKTypeface.FromFile(file);
            if (Has(typeface, codepoint)) return KeepOpen(typeface);
            typeface?.Dispose();
        }

        unsupportedKinds.Add(kind);
        return null;
    }

    static bool Has(SKTypeface? typeface, int codepoint)
    {
        if (typeface is null) return false;
        using var font = new SKFont(typeface);
        return font.ContainsGlyph(codepoint);
    }

    static Font? KeepOpen(SKTypeface? typeface)
    {
        if (typeface is null || typeface.TableCount == 0) return null;

        var font = new Font(typeface);
        openedFonts.Add(font);
        return font;
    }

    static IEnumerable<string> FontFiles()
    {
        var options = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        return Folders()
            .Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*", options))
            .Where(static file => Path.GetExtension(file).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc");
    }

    static IEnumerable<string> Folders()
    {
        if (!OperatingSystem.IsLinux()) return [];

        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        return
        [
            "/usr/share/fonts",
            "/usr/local/share/fonts",
            Path.Combine(home, ".local/share/fonts"),
            Path.Combine(home, ".fonts"),
        ];
    }

    /// <summary>Returns how much a font differs from the game's, judging by its file name.</summary>
    static int Unlikeness(string file)
    {
        var name = Path.GetFileName(file);
        var unlikeness = dissimilarStyles.Count(name.Contains) * 2;
        if (!name.Contains("Bold")) unlikeness++;
        if (!name.Contains("Sans")) unlikeness++;
        return unlikeness;
    }
}
