namespace Zorvane.Scripts.Screens;

/// <summary>The intent for a screen with tutorial cards.</summary>
/// <param name="OnClose">
/// Called after the last card or by the close button. Ignored by <see cref="TutorialCardPopup"/>.
/// </param>
/// <param name="ShowBasicPopupSequence">
/// Whether to also show the app's general popups. Ignored by <see cref="TutorialCardPopup"/>.
/// </param>
public sealed record TutorialIntent(
    string OpenSource,
    IReadOnlySet<string> TutorialCardKeys,
    TutorialCard.TutorialCardButtons ButtonsState,
    Action? OnClose,
    bool ShowBasicPopupSequence);
