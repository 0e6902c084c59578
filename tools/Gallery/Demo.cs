using System.Reflection;

namespace Zorvane.Gallery;

/// <summary>Something that the gallery can show.</summary>
sealed record Demo(string Name, string Script, Action<RunningGame> Load)
{
    /// <summary>Every method with a <see cref="DemoAttribute"/>, the whole game, and every screen of it with prepared data.</summary>
    public static IReadOnlyList<Demo> All { get; } =
    [
        .. from type in typeof(Demo).Assembly.GetTypes()
           from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
           let entry = method.GetCustomAttribute<DemoAttribute>()
           where entry is not null
           orderby entry.Name
           select method.ReturnType == typeof(void)
               ? FromLobby(entry.Name, entry.Script, method.CreateDelegate<Action>())
               : new(entry.Name, entry.Script, _ => Stage.Show(method.CreateDelegate<Func<SceneObject>>())),
        .. Scenes.LevelScenes.Samples,
        .. Scenes.DailyScenes.All,
        .. Scenes.BoardSheet.All,
        new("game", "wait 1; picture", static game => game.Load()),
        new("game/new-player", "wait 1.7; picture", static game => game.LoadForNewPlayer()),
        new("game/banner", "wait 3; picture", static game =>
        {
            AdManager.ProviderOverride = AdManager.TestProvider;
            game.Start();
            RunningGame.OpenClassic();
        }),
        .. Scenes.EditorScenes.All,
        .. Scenes.DebugMenuScenes.All,
        .. GetScreens(),
    ];

    /// <summary>Opens something in the game, whose lobby is there.</summary>
    public static Demo FromLobby(string name, string script, Action open) => new(name, script, game =>
    {
        game.Start();
        open();
    });

    static IReadOnlyList<Demo> GetScreens()
    {
        GameResources.Register();
        Demo[] screens =
        [
            .. from screen in DebugNavigationOpenScreen.Variants.GroupBy(static variant => variant.Screen.Name)
               orderby screen.Key
               from variant in screen.Index()
               select FromVariant(variant.Index == 0 ? screen.Key : $"{screen.Key}-{variant.Index + 1}", variant.Item),
        ];
        Statics.Reset();
        return screens;
    }

    static Demo FromVariant(string name, DebugNavigationOpenScreen.Variant variant) => new($"screen/{name}", "wait 1; picture", game =>
    {
        game.Start();
        PreparedGame.SetBestScores(allTime: 4210, 960, 2380, 2380, 3150);
        game.Open(variant);
    });
}
