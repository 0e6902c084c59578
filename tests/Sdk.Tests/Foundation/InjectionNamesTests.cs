/*
 * Searches the SDK and game assemblies by reflection for methods marked with InjectAttribute and
 * compares their names.
 */
using System.Reflection;

namespace Zorvane.Game.Tests.Foundation;

public class InjectionNamesTests
{
    /// <summary>The container only calls methods named Construct, and silently ignores all others.</summary>
    [Fact]
    public void All_injected_methods_are_named_Construct()
    {
        // Private methods are included. DeclaredOnly leaves inherited methods to the type that
        // declares them, so they are not reported again for each derived type.
        const BindingFlags own =
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var injectedMethods =
            from assembly in new[] { typeof(SDK).Assembly, typeof(GameScreen).Assembly }
            from type in assembly.GetTypes()
            from method in type.GetMethods(own)
            where method.IsDefined(typeof(InjectAttribute))
            select method;
        Assert.All(injectedMethods, static method => Assert.Equal("Construct", method.Name));
    }
}
