namespace Zorvane.Scripts.Screens;

/// <summary>Which cards a screen shows, and for whom.</summary>
/// <param name="ShowBasicPopupSequence">The popups that every start may bring come first.</param>
public sealed record TutorialIntent(
    string OpenSource, IReadOnlySet<string> TutorialCardKeys, TutorialCard.TutorialCardButtons ButtonsState, Action? OnClose,
    bool ShowBasicPopupSequence);
