using System.Globalization;

namespace Zorvane.Scripts.Game.ScoreChanges;

/// <summary>
/// The popup shown after a move. It can contain the points, and either a flavour text or the record that was beaten.
/// </summary>
[Requires(typeof(Animator))]
public sealed class ScoreChangingView : Component
{
    /// <summary>Shows the text for the period whose record was beaten.</summary>
    public sealed class HighestTextState : UIState<ScoreInfo.ScoreType>;

    public const int MaxSparkCount = 28;
    const int RecordSparkCount = 24;

    /// <summary>
    /// The text size and the number of sparks for clearing one, two, three, and four or more regions.
    /// </summary>
    static readonly (float WordSize, int Sparks)[] looks = [(44, 0), (50, 12), (56, 20), (56, MaxSparkCount)];
    static readonly int close = Animator.Hash("Close");
    static readonly int makeRoom = Animator.Hash("MakeRoom");

    public GameScreenScores gameScreenScores = null!;
    public FlavourTextView flavourTextView = null!;
    public TextLabel? xComboText;
    public TextLabel? xStreakText;
    public HighestTextState highestTextState = new();
    public UIStateBool badgesState = new();
    public bool isTutorial;
    /// <summary>The flavour texts. Their size depends on the number of regions cleared.</summary>
    public TextLabel[] words = [];
    public List<ParticleSystem> sparks = [];
    /// <summary>The parent of all visible parts of the popup.</summary>
    public Rectangle inside = null!;
    /// <summary>How far the popup rises.</summary>
    public float rise;
    /// <summary>The padding above and below the content.</summary>
    public float padding;

    Animator animator = null!;
    int sparkCount;

    protected override void OnCreated() => animator = Get<Animator>()!;
    protected override void OnFirstFrame() => gameScreenScores.Init(isTutorial);

    public void Show(IScoringModel model)
    {
        var move = model.ScoreChanging;
        var look = looks[Math.Min(move.Combos, looks.Length - 1)];
        sparkCount = move.IsHighScore ? RecordSparkCount : look.Sparks;
        foreach (var word in words) word.Size = look.WordSize;

        SetXComboText(move);
        SetXStreakText(move);
        SetGameScreenScores(model);
        badgesState.SetState(move.AreBadgesEnabled);
        highestTextState.SetState(move.BeatenScoreType);
        flavourTextView.Show(model);
    }

    /// <summary>
    /// Moves the content down if it would extend above the board, where it would cover the goal or the score.
    /// </summary>
    /// <param name="edge">The upper edge of the board's cells, in world units.</param>
    /// <param name="unit">The size of one popup unit, in world units.</param>
    public void StayBelow(float edge, float unit)
    {
        var height = inside.Size.Y;
        var centreAboveEdge = (Rectangle.WorldPosition.Y - edge) / unit;
        var topAboveEdge = centreAboveEdge + height / 2 - padding + rise;
        if (topAboveEdge > 0 && height > 0) inside.Pivot = new(0.5f, 0.5f + topAboveEdge / height);
    }

    public void SetXComboText(IScoreChanging move) => SetXText(xComboText, move.Combos);
    public void SetXStreakText(IScoreChanging move) => SetXText(xStreakText, move.Streak);

    public void SetGameScreenScores(IScoringModel model)
    {
        var presenter = new ScoringPresenter();
        var points = presenter.GetPointsToDisplay(model);
        var text = points > 0 ? string.Create(CultureInfo.InvariantCulture, $"+{points}") : "";
        gameScreenScores.Set(text, model, presenter);
    }

    /// <summary>Emits the sparks. Called by the opening animation.</summary>
    public void EmitSparks()
    {
        foreach (var system in sparks)
        {
            if (system.Object.ActiveInHierarchy) system.Emit(sparkCount);
        }
    }

    /// <summary>Starts the closing animation.</summary>
    public void EndAnimation() => animator.Trigger(close);

    /// <summary>Closes the popup as soon as its opening animation has finished.</summary>
    public void CloseSoon() => animator.Trigger(makeRoom);

    /// <summary>Called at the end of the close animation.</summary>
    public void OnAnimationEnd() => Object.Destroy();

    static void SetXText(TextLabel? label, int count)
    {
        if (label.Alive()) label.Text = string.Create(CultureInfo.InvariantCulture, $"{count + 1}X");
    }
}
