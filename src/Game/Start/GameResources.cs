/// <summary>
/// Makes everything that ships with the game known by name: files, assets and templates.
/// Every area adds its own in a part of this class.
/// </summary>
public static partial class GameResources
{
    public static void Register()
    {
        Resources.AddFrom(typeof(GameResources).Assembly);
        // First, as a screen's template also serves for the types that it derives from.
        RegisterUiKit();
        RegisterBackend();
        RegisterApp();
        RegisterScreens();
        RegisterTutorial();
        RegisterLevels();
        RegisterGame();
    }

    /// <summary>Adds the languages and translations of an area, from a file of its own.</summary>
    static void LoadTexts(string area) => Localization.Load(new MemoryStream(Resources.Bytes($"Texts/{area}")!));
}
