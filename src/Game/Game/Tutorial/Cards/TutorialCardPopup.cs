using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Explains what the player encounters for the first time. Any way to close a card leads to the next one first.</summary>
public sealed class TutorialCardPopup : BackwardScreen<TutorialIntent>
{
    public TutorialCardsSequence sequence = null!;

    public static SceneObject Build()
    {
        var root = DimmedScreen("TutorialCardPopup").Add(out TutorialCardPopup popup).Add(out popup.sequence);
        (popup.sequence.parent, popup.Transparent) = (root, true);
        return root;
    }

    public override string ScreenName() => ScreenNames.TutorialCard;

    public override void OnScreenLoading() => sequence.Initialize(
        Intent!.OpenSource, Intent.TutorialCardKeys, Close, Intent.ButtonsState, scrollbar: null, ZorvaneTutorialManager.SeeTutorial,
        closeButtonUsesContinueBehaviour: true);

    public override void OnBackButton()
    {
        if (this.IsActive()) sequence.CurrentCard.OnClickClose();
    }
}
