using System.Reflection;

namespace Zorvane.Gallery;

/// <summary>An entry in the gallery.</summary>
sealed record Demo(string Name, string Script, Action<RunningGame> Load)
{
    /// <summary>The tutorial and the first two games, with the screens between and after them.</summary>
    const string FirstHour = """
        wait 2.5; picture row; play 1
        wait 1.2; picture column; play 1
        wait 1.2; picture square; play 1
        wait 0.6; picture learnt
        wait 3; picture game; play well 6
        wait 2; picture explained; click Continue
        wait 0.5; play
        wait 0.5; picture lost
        wait 2; picture progress
        wait 6; picture record; click Home
        wait 1.5; picture missions; key Escape
        wait 1; picture home; click Play
        wait 0.8; picture best
        wait 1.4; picture coins
        wait 2.5; play well 9; picture finds; play
        wait 14; picture result
        """;

    /// <summary>
    /// All demos. Besides the methods with a <see cref="DemoAttribute"/>, they include the whole game and its screens
    /// with sample data.
    /// </summary>
    public static IReadOnlyList<Demo> All { get; } =
    [
        .. from type in typeof(Demo).Assembly.GetTypes()
           from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
           let entry = method.GetCustomAttribute<DemoAttribute>()
           where entry is not null
           orderby entry.Name
           select FromMethod(method, entry),
        .. Scenes.LevelScenes.Samples,
        .. Scenes.DailyScenes.All,
        .. Scenes.SeasonScenes.All,
        .. Scenes.BoardSheet.All,
        new("game", "wait 1; picture", static game => game.Load()),
        new("game/new-player", "wait 1.7; picture", static game => game.LoadForNewPlayer()),
        new("game/first-hour", FirstHour, static game => game.LoadForNewPlayer()),
        new("game/banner", "wait 3; picture", static game =>
        {
            AdManager.ProviderOverride = AdManager.TestProvider;
            game.Start();
            SDK.Ads.Config!.EnableBanners = true;
            RunningGame.OpenClassic();
        }),
        .. Scenes.EditorScenes.All,
        .. Scenes.DebugMenuScenes.All,
        .. GetScreens(),
    ];

    /// <summary>Creates a demo that starts the game and then runs an action.</summary>
    /// <param name="day">
    /// The date on which the game runs, which determines what the server offers; null for the default date.
    /// </param>
    public static Demo FromLobby(string name, string script, Action open, DateTime? day = null)
    {
        return new(name, script, Load);

        void Load(RunningGame game)
        {
            if (day is { } date)
            {
                var morning = date.AddHours(9);
                game.Host.Clock.Advance((morning - Time.Local).TotalSeconds);
                Sound.Output = new SoundRecorder();   // the previous one would record the skipped time as silence
            }
            game.Start();
            open();
        }
    }

    static Demo FromMethod(MethodInfo method, DemoAttribute entry)
    {
        if (method.ReturnType == typeof(SceneObject))
        {
            return new(entry.Name, entry.Script, _ => Stage.Show(method.CreateDelegate<Func<SceneObject>>()));
        }

        Action open = method.ReturnType == typeof(Task)
            ? () => TaskExtensions.RunTask(method.CreateDelegate<Func<Task>>())
            : method.CreateDelegate<Action>();
        return FromLobby(entry.Name, entry.Script, open);
    }

    static IReadOnlyList<Demo> GetScreens()
    {
        GameResources.Register();
        Demo[] screens =
        [
            .. from screen in DebugNavigationOpenScreen.Variants.GroupBy(static variant => variant.Screen.Name)
               orderby screen.Key
               from variant in screen.Index()
               let name = variant.Index == 0 ? screen.Key : $"{screen.Key}-{variant.Index + 1}"
               select FromVariant(name, variant.Item),
        ];
        Statics.Reset();
        return screens;
    }

    static Demo FromVariant(string name, DebugNavigationOpenScreen.Variant variant)
    {
        return new($"screen/{name}", "wait 1; picture", Load);

        void Load(RunningGame game)
        {
            game.Start();
            PreparedGame.SetBestScores(allTime: 4210, 960, 2380, 2380, 3150);
            game.Open(variant);
        }
    }
}
