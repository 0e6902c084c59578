/// <summary>Registers everything that ships with the game and is loaded by name: files, texts, assets and screens.</summary>
public static class GameResources
{
    static Task? ahead;

    /// <summary>Starts registering the resources on a background thread. <see cref="Register"/> then waits until this is done.</summary>
    public static void RegisterInBackground() => ahead = Task.Run(RegisterAll);

    public static void Register()
    {
        if (ahead is null) RegisterAll();
        else ahead.GetAwaiter().GetResult();
        ahead = null;
    }

    static void RegisterAll()
    {
        Resources.AddFrom(typeof(SDK).Assembly);
        Resources.AddFrom(typeof(GameResources).Assembly);
        foreach (var area in RootInstaller.Areas) area.RegisterResources();
    }
}
