using static Zorvane.Scripts.Game.ScoreInfo.ScoreType;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game.ScoreChanges;

/// <summary>
/// Builds the score popups, which rise from the placed or cleared tiles, stay for a moment and fade out.
/// </summary>
static class ScorePopups
{
    const string Inside = "Inside";
    const float Outline = 10;
    const float RiseDistance = 36;
    const int Padding = 24;

    /// <summary>
    /// The extra delay before a record popup appears, in seconds, so that the displayed score can pass the record
    /// first.
    /// </summary>
    const float RecordDelay = 0.35f;

    static readonly AnimatorGraph graph = CreateGraph(0);
    static readonly AnimatorGraph recordGraph = CreateGraph(RecordDelay);

    static readonly GameScreenScores.BadgeProperties plain = CreateColors(Ink);
    static readonly GameScreenScores.BadgeProperties combo = CreateColors(Coral);
    static readonly GameScreenScores.BadgeProperties streak = CreateColors(Leaf);
    static readonly GameScreenScores.BadgeProperties best = CreateColors(Coral);

    static readonly ScoreInfo.ScoreType[] periods = [Today, ThisWeek, ThisMonth, ThisYear, AllTime];

    /// <summary>
    /// Builds the popup templates of a screen: one for records and one for everything else, each in the default style
    /// and in a style with more sparks.
    /// </summary>
    public static void Fill(ScoringTemplateProvider provider, bool isTutorial)
    {
        var popup = Build(isForRecords: false, isTutorial, hasExtraSparks: false);
        provider.scoringBaseDefaultTemplate = popup;
        provider.scoringComboDefaultTemplate = popup;
        provider.scoringStreakDefaultTemplate = popup;
        provider.scoringHighestDefaultTemplate = Build(isForRecords: true, isTutorial, hasExtraSparks: false);

        var popupWithExtraSparks = Build(isForRecords: false, isTutorial, hasExtraSparks: true);
        provider.scoringBaseTemplate = popupWithExtraSparks;
        provider.scoringComboTemplate = popupWithExtraSparks;
        provider.scoringStreakTemplate = popupWithExtraSparks;
        provider.scoringHighestTemplate = Build(isForRecords: true, isTutorial, hasExtraSparks: true);
    }

    static ScoreChangingView Build(bool isForRecords, bool isTutorial, bool hasExtraSparks)
    {
        var inside = Box(Inside).Add(out CanvasGroup _).AsColumn(spacing: 0).Padded(Edge, Edge, Padding, Padding);
        Box("ScorePopup")
            .Add(out Animator animator)
            .Add(out ScoreChangingView view)
            .Add(out view.flavourTextView)
            .Add(out view.gameScreenScores)
            .With(inside);
        animator.Graph = isForRecords ? recordGraph : graph;
        view.inside = inside.Rectangle;
        view.rise = RiseDistance;
        view.padding = Padding;
        view.isTutorial = isTutorial;

        var light = Glow(420).Floating().Pin(Align.Center);
        light.Rectangle.LocalScale = new(1.4f, 0.8f, 1);
        view.badgesState = new() { { Bool.True, light }, { Bool.False, [] } };

        var scores = view.gameScreenScores;
        var points = Outlined(Title("+0", Large)).Named("Points").Get(out scores.scoresText);
        scores.baseProperties = plain;
        scores.colorSchemes =
        [
            new(Combo, combo),
            new(Streak, streak),
            .. periods.Select(static period => new GameScreenScores.BadgeColorScheme(period, best)),
        ];

        inside.With(light);
        if (isForRecords) AddPeriods(inside, view);
        else AddWords(inside, view);
        inside.With(points);
        if (hasExtraSparks)
        {
            var sparks = AddSparks(inside, view);
            scores.gameScreenScores = new() { { Bool.True, sparks }, { Bool.False, [] } };
        }
        return view;
    }

    /// <summary>Adds the flavour texts for clears, combos and streaks.</summary>
    static void AddWords(SceneObject inside, ScoreChangingView view)
    {
        var flavour = view.flavourTextView;
        var clearWord = Word("Common/Labels/Flavor/Clear", Leaf);
        var comboWord = Word("", Coral).Get(out flavour.flavourComboText);
        var streakWord = Word("", Leaf).Get(out flavour.flavourStreakText);

        view.words = [clearWord.Get<TextLabel>()!, comboWord.Get<TextLabel>()!, streakWord.Get<TextLabel>()!];
        flavour.flavourTextStates = new()
        {
            { FlavourTextState.Clear, clearWord },
            { FlavourTextState.Combo, comboWord },
            { FlavourTextState.Streak, streakWord },
            { FlavourTextState.None, [] },
        };
        inside.With(clearWord, comboWord, streakWord);
    }

    /// <summary>Adds a text for each period whose record can be beaten. The all-time record also gets sparks.</summary>
    static void AddPeriods(SceneObject inside, ScoreChangingView view)
    {
        var sparks = AddSparks(inside, view);

        // Moves that beat no record have no text.
        view.highestTextState.Add(None);
        view.highestTextState.Add(Combo);
        view.highestTextState.Add(Streak);
        foreach (var period in periods)
        {
            var word = Word($"Game/Beaten/{period}", Coral);
            inside.With(word);
            view.highestTextState.Add(period, period == AllTime ? [word, sparks] : [word]);
        }
    }

    /// <summary>Adds sparks behind the text, which are emitted when it appears.</summary>
    static SceneObject AddSparks(SceneObject inside, ScoreChangingView view)
    {
        var sparks = Sparks(ScoreChangingView.MaxSparkCount)
            .Floating()
            .Pin(Align.Center)
            .Get(out ParticleSystem system);
        // Wide enough to be visible around the text.
        system.Box = new(300, 60);
        system.StartSpeed = 380;
        system.StartSize = 60;
        system.StartLifetime = 0.9f;
        view.sparks.Add(system);

        inside.With(sparks);
        sparks.MoveFirst();
        return sparks;
    }

    static SceneObject Word(string term, Color color) => Outlined(Title("", Large).Tinted(color)).Term(term);

    /// <summary>Adds an outline that keeps the text readable above any part of the board.</summary>
    static SceneObject Outlined(SceneObject label)
    {
        var text = label.Get<TextLabel>()!;
        text.OutlineColor = Paper;
        text.OutlineWidth = Outline;
        return label;
    }

    static GameScreenScores.BadgeProperties CreateColors(Color color) => new(color, Paper, Color.Clear);

    /// <summary>
    /// Creates the popup's animations. The content appears with a delay, so that cleared tiles can start to disappear.
    /// The trigger "Close" closes the popup at once, and "MakeRoom" as soon as it has opened.
    /// </summary>
    static AnimatorGraph CreateGraph(float delay)
    {
        var appear = delay + 0.17f;
        var open = new Clip("Open", delay + 0.6f)
            .Scale(Inside, new(0, 0), new(appear, 0), new(delay + 0.32f, 1.18f), new(delay + 0.42f, 1, Ease.InOutQuad))
            .Y(Inside, new(0, 0), new(appear, 0), new(delay + 0.6f, RiseDistance))
            .Call<ScoreChangingView>(delay + 0.2f, static view => view.EmitSparks());
        var stay = new Clip("Stay", 0.6f);
        var close = new Clip("Close", 0.14f)
            .Alpha(Inside, new ClipKey(0.14f, 0))
            .Scale(Inside, new ClipKey(0.14f, 0.9f))
            .Call<ScoreChangingView>(0.14f, static view => view.OnAnimationEnd());

        return new AnimatorGraph("Open")
            .Trigger("Close")
            .Trigger("MakeRoom")
            .State("Open", open)
            .State("Stay", stay)
            .State("Close", close)
            .Go("Stay", "Close", When.Trigger("MakeRoom"))
            .Go("Open", "Stay")
            .Go("Stay", "Close")
            .Go(AnimatorGraph.Any, "Close", When.Trigger("Close"));
    }
}
