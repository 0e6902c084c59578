namespace Zorvane.Scripts.LevelEditor;

/// <summary>Lets the designer move between the fields of the editor with the keyboard.</summary>
public sealed class InputFieldNavigationHelper : Component
{
    static readonly Key[] forcedForwardKeys = [Key.Tab];
    static readonly Key[] forwardKeys = [Key.Down];
    static readonly Key[] backwardKeys = [Key.Up];

    protected override void OnFrame()
    {
        var isForced = forcedForwardKeys.Any(Keys.Down);
        var isForward = isForced || forwardKeys.Any(Keys.Down);
        if (!isForward && !backwardKeys.Any(Keys.Down)) return;
        if (Focus.Current is not { } focused) return;

        // An open list and its search field count as part of their dropdown, which handles the arrow keys itself.
        var current = focused.GetInParents<Dropdown>() ?? focused;
        if (current is Dropdown && !isForced) return;

        var fields = GetAllInChildren<Selectable>().Where(IsUsableField).ToList();
        var index = fields.IndexOf(current);
        if (index < 0) return;

        var step = isForward ? 1 : -1;
        var next = (index + step + fields.Count) % fields.Count;
        MoveFocus(current, fields[next]);
    }

    static bool IsUsableField(Selectable control) =>
        IsField(control) && control.IsActiveAndEnabled && control.IsInteractable();

    /// <summary>Whether the control is a field. Excludes the search fields of dropdowns.</summary>
    static bool IsField(Selectable control) =>
        control is Dropdown || control is TextField && control.GetInParents<Dropdown>() is null;

    static void MoveFocus(Selectable from, Selectable to)
    {
        if (from is Dropdown open) open.Close();
        if (to is Dropdown next) next.Open();
        else Focus.Set(to);
        to.GetInParents<ScrollView>()?.ScrollIntoView(to.Rectangle);
    }
}
