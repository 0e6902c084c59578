/*
 * Shows tutorial cards on a page with a title and a row of dots. Build gives the sequence the box
 * that holds its cards, OnScreenLoading starts it with the keys from the intent, and
 * CloseAndContinue ends it.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>A full screen of tutorial cards, such as the tutorial library.</summary>
public sealed class TutorialLibraryScreen : BackwardScreen<TutorialIntent>
{
    public TutorialCardsSequence sequence = null!;
    public DottedScrollbar scrollbar = null!;

    IBasicScreenJobProvider basicJobs = null!;

    [Inject]
    void Construct(IBasicScreenJobProvider basicJobs) => this.basicJobs = basicJobs;

    public static SceneObject Build()
    {
        var root = Page("TutorialLibraryScreen").Add(out TutorialLibraryScreen screen).Add(out screen.sequence);

        var title = Title("How to play").Term("Settings/Tutorial").Pin(Align.Center, 0, 615);
        var cards = Box("Cards").Fill().Get(out screen.sequence.parent);
        var dots = Dots().Pin(Align.Center, 0, -595).Get(out screen.scrollbar);
        return root.With(title, cards, dots);
    }

    public override string ScreenName() => ScreenNames.TutorialCard;

    public override void OnScreenLoading()
    {
        // If no card matches the keys, this calls CloseAndContinue at once. The close button does
        // the same from whichever card is showing.
        sequence.Initialize(
            Intent!.OpenSource,
            Intent.TutorialCardKeys,
            onClickCloseButton: CloseAndContinue,
            Intent.ButtonsState,
            scrollbar,
            onCardShowed: null,
            closeButtonUsesContinueBehaviour: false);

        if (Intent.ShowBasicPopupSequence) TaskExtensions.RunTask(basicJobs.BasicScreensSequenceJob.Execute);
    }

    void CloseAndContinue()
    {
        // Closing comes first, so OnClose runs only after Close has returned. The callback is
        // optional, and null skips it.
        Close();
        Intent!.OnClose?.Invoke();
    }
}
