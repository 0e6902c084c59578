using System.Reflection;
using Zorvane.Engine;

namespace Zorvane.Gallery;

/// <summary>Something that the gallery can show.</summary>
sealed record Demo(string Name, string Script, Func<SceneObject> Build)
{
    /// <summary>Every method with a <see cref="DemoAttribute"/>, by name.</summary>
    public static IReadOnlyList<Demo> All { get; } =
    [
        .. from type in typeof(Demo).Assembly.GetTypes()
           from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
           let entry = method.GetCustomAttribute<DemoAttribute>()
           where entry != null
           orderby entry.Name
           select new Demo(entry.Name, entry.Script, method.CreateDelegate<Func<SceneObject>>()),
    ];
}
