namespace Zorvane.Scripts.Helpers;

/// <summary>Gives texts from bundles the program's own font of the same name, where it has one.</summary>
public static class TextFontReload
{
    public static Font? GetFontAsset(string fontName) => Resources.Load<Font>(fontName);

    public static void ReloadTextFont(this TextLabel? text)
    {
        if (text.Alive() && text.Font is { } font && GetFontAsset(font.Name) is { } own) text.Font = own;
    }

    /// <summary>All texts of an object and below it, inactive ones included.</summary>
    public static void ReloadTextFontRecursive(this SceneObject root)
    {
        foreach (var text in root.GetAllInChildren<TextLabel>(inactive: true)) text.ReloadTextFont();
    }
}
