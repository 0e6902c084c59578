public enum Bool { False, True }

public enum BoolWithProcess { Off, Process, On }

/// <summary>A view with one state for true and one for false.</summary>
public sealed class UIStateBool : UIState<Bool>
{
    public void SetState(bool on) => SetState(on.AsState());
}

/// <summary>A view with an additional state for an operation in progress.</summary>
public sealed class UIStateBoolWithProcess : UIState<BoolWithProcess>;

public static class UIStatesDefaultExtension
{
    public static Bool AsState(this bool value) => value ? Bool.True : Bool.False;
}
