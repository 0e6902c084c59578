namespace Zorvane.Scripts.Screens;

/// <summary>What a page shows of the journey in each of its states.</summary>
public sealed class ProgressionEventUiStateView : UIState<ProgressionEventManager.EventStates>;

/// <summary>What lies around the time that the journey counts down.</summary>
public sealed class ProgressionEventTimerStateView : UIState<ProgressionEventManager.TimerState>;
