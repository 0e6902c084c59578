using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// A popup with tutorial cards for new game mechanics. It can only be closed after all cards have been shown.
/// </summary>
public sealed class TutorialCardPopup : BackwardScreen<TutorialIntent>
{
    public TutorialCardsSequence sequence = null!;

    public static SceneObject Build()
    {
        var root = DimmedScreen("TutorialCardPopup").Add(out TutorialCardPopup popup).Add(out popup.sequence);
        popup.sequence.parent = root;
        popup.Transparent = true;
        return root;
    }

    public override string ScreenName() => ScreenNames.TutorialCard;

    public override void OnScreenLoading() => sequence.Initialize(
        Intent!.OpenSource,
        Intent.TutorialCardKeys,
        onClickCloseButton: Close,
        Intent.ButtonsState,
        scrollbar: null,
        onCardShowed: ZorvaneTutorialManager.SeeTutorial,
        closeButtonUsesContinueBehaviour: true);

    public override void OnBackButton()
    {
        if (this.IsActive()) sequence.CurrentCard.OnClickClose();
    }
}
