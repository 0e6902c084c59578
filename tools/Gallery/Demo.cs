using System.Reflection;

namespace Zorvane.Gallery;

/// <summary>Something that the gallery can show.</summary>
sealed record Demo(string Name, string Script, Action Load)
{
    /// <summary>Every method with a <see cref="DemoAttribute"/>, the whole game, and every template that it registers.</summary>
    public static IReadOnlyList<Demo> All { get; } =
    [
        .. from type in typeof(Demo).Assembly.GetTypes()
           from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
           let entry = method.GetCustomAttribute<DemoAttribute>()
           where entry is not null
           orderby entry.Name
           select new Demo(entry.Name, entry.Script, method.ReturnType == typeof(void)
               ? method.CreateDelegate<Action>()
               : () => Stage.Show(method.CreateDelegate<Func<SceneObject>>())),
        .. Scenes.LevelScenes.Samples,
        new("game", "wait 1; picture", static () =>
        {
            ZorvaneTutorialManager.OnboardingTutorialCompleted = true;
            StartScene.Load();
        }),
        new("game/new-player", "wait 1.7; picture", static () => StartScene.Load()),
        .. from name in TemplateNames()
           orderby name
           select new Demo($"template/{name}", DemoAttribute.Glance, () => Stage.ShowTemplate(name)),
    ];

    static IReadOnlyList<string> TemplateNames()
    {
        GameResources.Register();
        var names = Templates.Names;
        Statics.Reset();
        return names;
    }
}
