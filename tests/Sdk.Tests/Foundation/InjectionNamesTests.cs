using System.Reflection;

namespace Zorvane.Game.Tests.Foundation;

public class InjectionNamesTests
{
    /// <summary>A method of another name would never be called, without a word.</summary>
    [Fact]
    public void All_methods_that_take_services_have_the_name_by_which_they_are_found()
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        Assert.All(
            from assembly in new[] { typeof(SDK).Assembly, typeof(GameScreen).Assembly }
            from type in assembly.GetTypes()
            from method in type.GetMethods(own)
            where method.IsDefined(typeof(InjectAttribute))
            select method,
            static method => Assert.Equal("Construct", method.Name));
    }
}
