/*
 * Uses reflection to check that each settable property of the engine's components reaches a copy.
 * AssertCopied takes one property at a time: Change derives another value, the original receives
 * it, and a new copy must return the same. Properties whose type Change does not know are skipped,
 * so a new property type needs a case there to be covered.
 */
using System.Numerics;
using System.Reflection;

namespace Zorvane.Engine.Tests;

/// <summary>
/// The engine's components copy their properties by hand, in <see cref="Component.CopyFrom"/>. Finds any that are
/// missing there.
/// </summary>
public sealed class CopiedPropertiesTests : HostTest
{
    /// <summary>
    /// New exported components join by themselves. Abstract and open generic types are left out
    /// because they cannot be created.
    /// </summary>
    public static TheoryData<Type> Components =>
    [
        .. from type in typeof(Component).Assembly.GetExportedTypes()
           where type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && !type.ContainsGenericParameters
           select type,
    ];

    [Theory, MemberData(nameof(Components))]
    public void A_copy_has_the_same_properties(Type type)
    {
        var original = new SceneObject("o").Add(type);
        AssertCopied(original, () => original.Instantiate());
    }

    [Fact]
    public void A_copy_has_the_same_rectangle()
    {
        var original = new SceneObject("o").Rectangle;
        // Copies the whole object and compares the rectangle that belongs to the copy.
        AssertCopied(original, () => original.Object.Instantiate().Rectangle);
    }

    static void AssertCopied(object original, Func<object> instantiate)
    {
        foreach (var property in original.GetType().GetProperties(BindingFlags.Instance | BindingFlags.Public))
        {
            // Null values are skipped as well, since Change has no case for them.
            if (!IsSetByTemplate(property) || Change(property.GetValue(original)) is not { } value) continue;

            // Changes stay on the original, so later copies carry the earlier ones too. The
            // comparison reads the property back, which allows a setter to adjust the value.
            property.SetValue(original, value);
            var copy = instantiate();
            Assert.True(
                Equals(property.GetValue(original), property.GetValue(copy)), $"{property.Name} is not copied");
        }
    }

    /// <summary>
    /// Leaves out indexers, properties without a public setter and those that Component itself
    /// declares. The last condition goes by name alone, so it skips a Velocity on any component.
    /// </summary>
    static bool IsSetByTemplate(PropertyInfo property) =>
        property.SetMethod is { IsPublic: true }
        && property.GetIndexParameters() is []
        && property.DeclaringType != typeof(Component)
        && property.Name != nameof(ScrollView.Velocity);

    /// <summary>Returns a different value of the same type, or null if none is known.</summary>
    static object? Change(object? value) => value switch
    {
        bool on => !on,
        int number => number + 1,
        float number => float.IsNaN(number) ? 1 : number / 2 + 0.25f,
        string text => text + "x",
        Vector2 vector => vector + Vector2.One,
        Vector3 vector => vector + Vector3.One,
        Color color => color with { R = 1 - color.R, A = 0.5f },
        Padding padding => padding with { Left = padding.Left + 1 },
        Enum choice => Enum.GetValues(choice.GetType()).Cast<object>().First(other => !other.Equals(choice)),
        _ => null,
    };
}
