using System.Reflection;

namespace Zorvane.Scripts.Game;

/// <summary>Marks a tile property that can be edited in the level editor.</summary>
/// <param name="validationMethod">
/// The method of the tile's <see cref="ValidationConfig"/> that corrects new values.
/// </param>
[AttributeUsage(AttributeTargets.Property)]
public sealed class EditablePropertyAttribute(string validationMethod) : Attribute
{
    /// <summary>Returns the nearest value that is valid for the tile.</summary>
    public T ValidateValue<T>(T newValue, BaseTileData tileData)
    {
        var config = TilesConfig.FindValidation(tileData.Id);
        var validate = config?.GetType().GetMethod(validationMethod, [typeof(T)]);
        return validate is null ? newValue : (T)validate.Invoke(config, [newValue])!;
    }

    /// <summary>Returns the editable properties of a tile.</summary>
    public static IEnumerable<(PropertyInfo Property, EditablePropertyAttribute Declaration)> Of(
        BaseTileData tileData) =>
        from property in tileData.GetType().GetProperties()
        let declaration = property.GetCustomAttribute<EditablePropertyAttribute>()
        where declaration is not null
        select (property, declaration);
}
