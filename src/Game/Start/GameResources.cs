/// <summary>Registers the game's files, texts, assets and screens, which are loaded by name.</summary>
public static class GameResources
{
    static Task? registration;

    /// <summary>Runs before the game reads any JSON, because every start registers the resources first.</summary>
    static GameResources() => FastJsonResolver.Use();

    /// <summary>
    /// Starts registering the resources on a background thread. <see cref="Register"/> then waits until this is done.
    /// </summary>
    public static void RegisterInBackground() => registration = Task.Run(RegisterAll);

    public static void Register()
    {
        if (registration is null) RegisterAll();
        else registration.GetAwaiter().GetResult();
        registration = null;
    }

    static void RegisterAll()
    {
        Resources.AddFrom(typeof(SDK).Assembly);
        Resources.AddFrom(typeof(GameResources).Assembly);
        foreach (var area in RootInstaller.Areas) area.RegisterResources();
    }
}
