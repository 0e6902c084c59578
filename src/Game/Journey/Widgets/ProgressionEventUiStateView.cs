namespace Zorvane.Scripts.Screens;

/// <summary>The elements that a page shows in each state of the journey.</summary>
public sealed class ProgressionEventUiStateView : UIState<ProgressionEventManager.EventStates>;

/// <summary>The elements that a page shows in each state of the journey's timer.</summary>
public sealed class ProgressionEventTimerStateView : UIState<ProgressionEventManager.TimerState>;
