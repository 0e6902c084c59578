/*
 * Builds the tutorial's game screen in code: Build extends the regular game screen with a hand,
 * sparks and the lesson scenes, while the two overrides supply the skip button and the lesson
 * texts. The pages table drives the texts, the animator states and the scenes, so its order is the
 * order of the lessons. SetTutorialPage writes an index into the animator, and the graph created
 * here fades in the page at that index.
 */
using static Zorvane.Scripts.Look;

public sealed partial class GameScreenTutorial
{
    /// <summary>
    /// The graph's transitions and SetTutorialPage must use the same parameter name, or no page
    /// would ever appear.
    /// </summary>
    const string SceneIndex = "TutorialSceneIndex";
    const float DotsY = 768;
    const float LessonsY = 662;

    /// <summary>
    /// Name serves as scene name, object name, animator state and part of the text keys, so
    /// renaming a page affects all four. The last entry is the closing praise and has no scene.
    /// </summary>
    static readonly (string Name, string Title, string Message)[] pages =
    [
        ("Row", "Fill the row", "Drag the piece into the gap."),
        ("Column", "Now a column", "It clears just like a row."),
        ("Region", "And a square", "A full 3×3 square clears as well."),
        ("Done", "Well done!", "Now play your first game."),
    ];

    /// <summary>
    /// Must stay below pages: static fields are initialized from top to bottom, and CreatePageGraph
    /// reads that array.
    /// </summary>
    static readonly AnimatorGraph pageGraph = CreatePageGraph();

    public static new SceneObject Build()
    {
        var root = Build<GameScreenTutorial>("GameScreenTutorial", GameLogic.ScoreMode.Basic);
        var screen = root.Get<GameScreenTutorial>()!;
        var game = screen.gameControllerVexo;
        game.Object.With(TutorialHand.Build().Get(out screen.hand));
        game.onFigureReturnedToPool.Wire(screen, static s => s.BounceLessonText());

        game.fieldController.Object.With(Sparks(40).Get(out screen.sparks));
        screen.sparks.StartSpeed = 900;
        screen.sparks.StartLifetime = 0.9f;
        screen.sparks.StartSize = 56;

        // Leaves Row, Column and Region as lessons 0 to 2, so index 3 selects the Done page. The
        // scenes are loaded when the next line enumerates the query.
        var lessons = pages.SkipLast(1).Select(static page => TutorialScene.Load(page.Name));
        game.Get<GameTutorialController>()!.tutorialScenes = [.. lessons];
        return root;
    }

    /// <summary>Builds the skip button.</summary>
    protected override SceneObject[] BuildButtons() =>
    [
        QuietButton("Skip", size: Normal)
            .Term("Tutorial/Skip")
            .Height(96)
            .Pin(Align.BottomRight, Edge, ButtonInset)
            .OnClick(this, static s => s.OnClickSkipTutorial())
            .Get(out skip),
    ];

    /// <summary>Builds the texts of the lessons, with the progress dots above them.</summary>
    protected override SceneObject BuildGoal(GameLogic.ScoreMode mode, GameGoalsViewController goals)
    {
        // The dots and all pages are children of this box, so BounceLessonText scales them
        // together.
        var root = Box("Lessons").Add(out lessonAnimator);
        lessonAnimator.Graph = pageGraph;
        lessonAnimator.KeepState = true;
        root.With(Dots().Pin(Align.Center, 0, DotsY - GoalY).Get(out steps));

        foreach (var (name, title, message) in pages)
        {
            var heading = Title(title).Term($"Tutorial/{name}/Title");
            var text = Paragraph(message).Width(BoardWidth).Term($"Tutorial/{name}/Message");
            // The clips fade a page by this name through its CanvasGroup, which covers heading and
            // text at once.
            var page = Column(heading, text).AsColumn(spacing: 6).Named(name).Add(out CanvasGroup _);
            root.With(page.Pin(Align.Center, 0, LessonsY - GoalY));
        }
        return root;
    }

    /// <summary>Creates the animations that fade from one page to another.</summary>
    static AnimatorGraph CreatePageGraph()
    {
        var graph = new AnimatorGraph("None").Int(SceneIndex, -1).State("None", FadeTo("None", shown: -1));
        for (var i = 0; i < pages.Length; i++)
        {
            var name = pages[i].Name;
            // Starting from any state lets a page follow whichever one is showing.
            graph.State(name, FadeTo(name, shown: i)).Go(AnimatorGraph.Any, name, When.Is(SceneIndex, i));
        }
        return graph;
    }

    /// <param name="shown">The index of the page to fade in, or -1 to hide all pages immediately.</param>
    static Clip FadeTo(string name, int shown)
    {
        var clip = new Clip(name, 0.35f);
        for (var i = 0; i < pages.Length; i++)
        {
            // With shown = 1, the other pages reach 0 at 0.1 s, just as Column starts to rise to 1
            // at 0.35 s, so two texts never overlap.
            if (i == shown) clip.Alpha(pages[i].Name, new(0.1f, 0), new(0.35f, 1));
            else clip.Alpha(pages[i].Name, new ClipKey(shown < 0 ? 0 : 0.1f, 0));
        }
        return clip;
    }
}
