namespace Zorvane.Engine;

/// <summary>One line of an open dropdown.</summary>
public sealed class DropdownItem : Component
{
    public Toggle? Toggle;
    public TextLabel? Text;
}
