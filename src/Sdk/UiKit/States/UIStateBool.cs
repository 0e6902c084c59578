public enum Bool { False, True }

public enum BoolWithProcess { Off, Process, On }

/// <summary>A view with one look for yes and one for no.</summary>
public sealed class UIStateBool : UIState<Bool>
{
    public void SetState(bool on) => SetState(on.AsState());
}

/// <summary>A view with a third look while something is under way.</summary>
public sealed class UIStateBoolWithProcess : UIState<BoolWithProcess>;

public static class UIStatesDefaultExtension
{
    public static Bool AsState(this bool value) => value ? Bool.True : Bool.False;
}
