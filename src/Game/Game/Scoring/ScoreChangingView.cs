using System.Globalization;

namespace Zorvane.Scripts.Game.ScoreChanges;

/// <summary>The popup of a move: its points, a word for what it achieved, and the record that it has beaten.</summary>
[Requires(typeof(Animator))]
public sealed class ScoreChangingView : Component
{
    /// <summary>The texts for the periods whose record can be beaten.</summary>
    public sealed class HighestTextState : UIState<ScoreInfo.ScoreType>;

    public const int MaxSparkCount = 28;
    const int RecordSparkCount = 24;

    /// <summary>The size of the words and the number of sparks for one, two, three, and four or more regions.</summary>
    static readonly (float WordSize, int Sparks)[] looks = [(44, 0), (50, 12), (56, 20), (56, MaxSparkCount)];
    static readonly int close = Animator.Hash("Close"), makeRoom = Animator.Hash("MakeRoom");

    public GameScreenScores gameScreenScores = null!;
    public FlavourTextView flavourTextView = null!;
    public TextLabel? xComboText, xStreakText;
    public HighestTextState highestTextState = new();
    public UIStateBool badgesState = new();
    public bool isTutorial;
    /// <summary>The words for what a move achieved. They are larger the more regions it cleared.</summary>
    public TextLabel[] words = [];
    public List<ParticleSystem> sparks = [];
    /// <summary>The parent of everything that the popup shows.</summary>
    public Rectangle inside = null!;
    /// <summary>How far the popup rises, and the padding around its words.</summary>
    public float rise, padding;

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

    /// <summary>Moves the words down if they would extend above the board, because the score is directly above it.</summary>
    /// <param name="edge">The upper edge of the board's cells, in world units.</param>
    /// <param name="unit">The length of one unit of the popup, in world units.</param>
    public void StayBelow(float edge, float unit)
    {
        var height = inside.Size.Y;
        var over = (Rectangle.WorldPosition.Y - edge) / unit + height / 2 - padding + rise;
        if (over > 0 && height > 0) inside.Pivot = new(0.5f, 0.5f + over / height);
    }

    public void SetXComboText(IScoreChanging move) => SetXText(xComboText, move.Combos);
    public void SetXStreakText(IScoreChanging move) => SetXText(xStreakText, move.Streak);

    public void SetGameScreenScores(IScoringModel model)
    {
        var presenter = new ScoringPresenter();
        var points = presenter.GetPointsToDisplay(model);
        gameScreenScores.Set(points > 0 ? string.Create(CultureInfo.InvariantCulture, $"+{points}") : "", model, presenter);
    }

    /// <summary>Emits the sparks. Called by the clip that shows the words.</summary>
    public void EmitSparks()
    {
        foreach (var system in sparks)
            if (system.Object.ActiveInHierarchy) system.Emit(sparkCount);
    }

    /// <summary>Closes the popup at once.</summary>
    public void EndAnimation() => animator.Trigger(close);

    /// <summary>Closes the popup as soon as the player has had time to read it, because it covers the board.</summary>
    public void CloseSoon() => animator.Trigger(makeRoom);

    /// <summary>Called at the end of the close animation.</summary>
    public void OnAnimationEnd() => Object.Destroy();

    static void SetXText(TextLabel? label, int count)
    {
        if (label.Alive()) label.Text = string.Create(CultureInfo.InvariantCulture, $"{count + 1}X");
    }
}
