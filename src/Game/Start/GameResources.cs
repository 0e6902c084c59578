/// <summary>Makes everything that ships with the game known by name: files, texts, assets and screens.</summary>
public static class GameResources
{
    public static void Register()
    {
        Resources.AddFrom(typeof(GameResources).Assembly);
        foreach (var area in RootInstaller.Areas) area.RegisterResources();
    }
}
