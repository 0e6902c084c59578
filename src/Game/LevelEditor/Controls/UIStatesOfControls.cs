namespace Zorvane.Scripts.LevelEditor;

/// <summary>Turns UI states on while certain dropdown options are selected.</summary>
public sealed class DropdownBasedUIState : Component
{
    public Dropdown dropdown = null!;
    public (string Option, UIStateBool State)[] dropdownOptionBasedUIStates = [];

    protected override void OnFirstFrame()
    {
        dropdown.Changed.Add(_ => Show());
        Show();
    }

    void Show()
    {
        foreach (var (option, state) in dropdownOptionBasedUIStates) state.SetState(dropdown.SelectedText == option);
    }
}

/// <summary>Keeps a UI state in sync with a toggle.</summary>
public sealed class ToggleBasedUIState : Component
{
    public Toggle toggle = null!;
    public UIStateBool state = new();

    protected override void OnCreated()
    {
        toggle.Changed.Add(state.SetState);
        state.SetState(toggle.IsOn);
    }
}
