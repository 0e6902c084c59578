namespace Zorvane.Scripts.Screens;

/// <summary>The elements that a page shows in each state of the journey.</summary>
public sealed class ProgressionEventUiStateView : UIState<ProgressionEventManager.EventStates>;

/// <summary>The elements shown around the journey's timer in each of its states.</summary>
public sealed class ProgressionEventTimerStateView : UIState<ProgressionEventManager.TimerState>;
