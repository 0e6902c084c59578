using System.Reflection;

namespace Zorvane.Scripts.Game;

/// <summary>Lets the designer of a level set this property of a tile.</summary>
/// <param name="validationMethod">The method of the tile's <see cref="ValidationConfig"/> that every new value passes.</param>
[AttributeUsage(AttributeTargets.Property)]
public sealed class EditablePropertyAttribute(string validationMethod) : Attribute
{
    /// <summary>The nearest value that the tile can have.</summary>
    public T ValidateValue<T>(T newValue, BaseTileData tileData) =>
        TilesConfig.FindValidation(tileData.Id) is { } config && config.GetType().GetMethod(validationMethod, [typeof(T)]) is { } check
            ? (T)check.Invoke(config, [newValue])!
            : newValue;

    /// <summary>What can be set of a tile, in the order of its declaration.</summary>
    public static IEnumerable<(PropertyInfo Property, EditablePropertyAttribute Declaration)> Of(BaseTileData tileData) =>
        from property in tileData.GetType().GetProperties()
        let declaration = property.GetCustomAttribute<EditablePropertyAttribute>()
        where declaration is not null
        select (property, declaration);
}
