namespace Zorvane.Engine;

/// <summary>An item in the list of a dropdown.</summary>
public sealed class DropdownItem : Component
{
    public Toggle? Toggle;
    public TextLabel? Text;
}
