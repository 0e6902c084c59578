public enum Bool { False, True }

public enum BoolWithProcess { Off, Process, On }

/// <summary>Switches a view between a state for true and a state for false.</summary>
public sealed class UIStateBool : UIState<Bool>
{
    public void SetState(bool on) => SetState(on.AsState());
}

/// <summary>Switches a view between on, off and a state for an operation in progress.</summary>
public sealed class UIStateBoolWithProcess : UIState<BoolWithProcess>;

public static class UIStatesDefaultExtension
{
    public static Bool AsState(this bool value) => value ? Bool.True : Bool.False;
}
