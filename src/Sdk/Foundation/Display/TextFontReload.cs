namespace Zorvane.Scripts.Helpers;

/// <summary>Replaces fonts from asset bundles with the program's own font of the same name, if there is one.</summary>
public static class TextFontReload
{
    public static Font? GetFontAsset(string fontName) => Resources.Load<Font>(fontName);

    public static void ReloadTextFont(this TextLabel? text)
    {
        if (!text.Alive() || text.Font is not { } font) return;
        if (GetFontAsset(font.Name) is { } ownFont) text.Font = ownFont;
    }

    /// <summary>Replaces the fonts of all texts in the hierarchy, including inactive ones.</summary>
    public static void ReloadTextFontRecursive(this SceneObject root)
    {
        foreach (var text in root.GetAllInChildren<TextLabel>(withInactive: true)) text.ReloadTextFont();
    }
}
