/*
 * Builds the score popups in code and hands them to a ScoringTemplateProvider, whose GetTemplate
 * later picks one for a move. Fill calls Build once per kind of popup, and Build assembles the
 * labels and registers them in the view's state tables, which decide what a popup shows. The
 * popups share one animator graph, whose clips find their target by the child name "Inside", so
 * that name must stay the same in the graph and in Build.
 */
using Zorvane.Engine;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game.ScoreChanges;

// The popups rise from where the move happened, stay for a moment and fade.
static class ScorePopups
{
    /// <summary>
    /// Left alone, a popup lasts about 1.3 seconds: 1.1 rising by 60 while it overshoots to scale
    /// 1.1 and settles at 1, then 0.2 fading. The "Close" trigger starts the fade early from any
    /// state. OnAnimationEnd is called at the very end of the fade.
    /// </summary>
    static readonly AnimatorGraph graph = new AnimatorGraph("Open").Trigger("Close")
        .State("Open", new Clip("Open", 1.1f).Scale("Inside", new(0, 0.6f), new(0.16f, 1.1f), new(0.26f, 1, Ease.InOutQuad))
            .Y("Inside", new(0, 0), new(1.1f, 60)))
        .State("Close", new Clip("Close", 0.2f).Alpha("Inside", new(0, 1), new(0.2f, 0)).Call<ScoreChangingView>(0.2f, static view => view.OnAnimationEnd()))
        .Go("Open", "Close").Go(AnimatorGraph.Any, "Close", When.Trigger("Close"));

    /// <summary>Gives a screen's controller all popups; those with particles are the richer style.</summary>
    public static void Fill(ScoringTemplateProvider provider)
    {
        // The chained assignment runs Build once, so both fields hold the same view and
        // isDefaultStyle makes no difference to the popup chosen.
        provider.scoringBaseDefaultTemplate = provider.scoringBaseTemplate = Build("ScoreBase", Large, Ink);
        provider.scoringComboDefaultTemplate = provider.scoringComboTemplate = Build("ScoreCombo", Large, Coral);
        provider.scoringStreakDefaultTemplate = provider.scoringStreakTemplate = Build("ScoreStreak", Large, Leaf);
        provider.scoringHighestDefaultTemplate = provider.scoringHighestTemplate = Build("ScoreHighest", Large, Coral);
    }

    static ScoreChangingView Build(string name, float size, Color color)
    {
        // The combo and streak words start with an empty term, and their Localized components go
        // to the flavour view below. The clear word has a fixed term.
        var root = Box(name).Add(out ScoreChangingView view).Add(out FlavourTextView flavour).Add(out Animator animator).With(
            Box("Inside").Size(640, 200).Add(out CanvasGroup _).AsColumn(spacing: 0).With(
                Word("", size, color).Get(out Localized combo).Get(out SceneObject comboWord),
                Word("", size, color).Get(out Localized streak).Get(out SceneObject streakWord),
                Word("Common/Labels/Flavor/Clear", size, color).Get(out SceneObject clearWord),
                Best(ScoreInfo.ScoreType.Today, size).Get(out SceneObject today),
                Best(ScoreInfo.ScoreType.ThisWeek, size).Get(out SceneObject week),
                Best(ScoreInfo.ScoreType.ThisMonth, size).Get(out SceneObject month),
                Best(ScoreInfo.ScoreType.ThisYear, size).Get(out SceneObject year),
                Best(ScoreInfo.ScoreType.AllTime, size).Get(out SceneObject allTime),
                Outlined(Title("+0", Huge * 0.6f).Tinted(color)).Get(out view.points!)));
        animator.Graph = graph;
        view.flavourTextView = flavour;
        (flavour.flavourComboText, flavour.flavourStreakText) = (combo, streak);
        flavour.flavourTextStates = new()
        {
            { FlavourTextState.Clear, clearWord }, { FlavourTextState.Combo, comboWord }, { FlavourTextState.Streak, streakWord }, { FlavourTextState.None, [] },
        };
        // Combo and Streak are score types without a record label, so like None they map to no
        // object.
        view.highestTextState = new()
        {
            { ScoreInfo.ScoreType.None, [] }, { ScoreInfo.ScoreType.Combo, [] }, { ScoreInfo.ScoreType.Streak, [] },
            { ScoreInfo.ScoreType.Today, today }, { ScoreInfo.ScoreType.ThisWeek, week }, { ScoreInfo.ScoreType.ThisMonth, month },
            { ScoreInfo.ScoreType.ThisYear, year }, { ScoreInfo.ScoreType.AllTime, allTime },
        };
        return view;
    }

    /// <summary>
    /// The enum member's name is part of the term, so Today gives "Game/Best/Today". Renaming a
    /// member changes the term that is looked up.
    /// </summary>
    static SceneObject Best(ScoreInfo.ScoreType type, float size) => Word($"Game/Best/{type}", size, Coral);

    static SceneObject Word(string term, float size, Color color) => Outlined(Title("", size).Tinted(color)).Term(term);

    /// <summary>Readable above whatever lies on the board.</summary>
    static SceneObject Outlined(SceneObject label)
    {
        // The label itself must carry a TextLabel, as those made by Title do, or the next line
        // throws.
        var text = label.Get<TextLabel>()!;
        (text.OutlineColor, text.OutlineWidth) = (Paper, 8);
        return label;
    }
}
