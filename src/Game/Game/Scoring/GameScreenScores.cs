namespace Zorvane.Scripts.Game;

/// <summary>Shows the points for a move, coloured according to its record, combo or streak.</summary>
public sealed class GameScreenScores : Component
{
    public readonly record struct BadgeProperties(Color textColor, Color outlineColor, Color underlayColor);

    public readonly record struct BadgeColorScheme(ScoreInfo.ScoreType scoreType, BadgeProperties properties);

    /// <summary>Shows or hides the effect behind the points, which is only used for clears.</summary>
    public UIStateBool gameScreenScores = new();
    /// <summary>The default colours, for score types without a colour scheme.</summary>
    public BadgeProperties baseProperties = new(Color.White, new(0, 0, 0), new(0.5f, 0.5f, 0.5f));
    public TextLabel scoresText = null!;
    public List<BadgeColorScheme> colorSchemes = [];

    protected override void OnEnabled() => SetDefaultProperties();

    /// <summary>Hides the points in tutorials.</summary>
    public void Init(bool isTutorial)
    {
        if (!isTutorial) return;
        SetText("");
        SetVFX(false);
    }

    public void Set(string scoreValue, IScoringModel model, IScoringPresenter presenter)
    {
        SetText(scoreValue);
        SetColorScheme(GetMainResult(model.ScoreChanging));
        SetVFX(presenter.GetPointsToDisplay(model) > 0 && model.DisplayScoreOnClearing);
    }

    public void SetColorScheme(ScoreInfo.ScoreType type) => SetProperties(GetProperties(type));
    public void SetDefaultProperties() => SetProperties(baseProperties);
    public void SetVFX(bool on) => gameScreenScores.SetState(on);

    public BadgeProperties GetProperties(ScoreInfo.ScoreType type)
    {
        var index = colorSchemes.FindIndex(scheme => scheme.scoreType == type);
        return index < 0 ? baseProperties : colorSchemes[index].properties;
    }

    public void SetProperties(BadgeProperties properties)
    {
        scoresText.FaceColor = properties.textColor;
        scoresText.OutlineColor = properties.outlineColor;
        scoresText.UnderlayColor = properties.underlayColor;
    }

    /// <summary>Returns the result that determines the colours: a record, else a combo, else a streak.</summary>
    static ScoreInfo.ScoreType GetMainResult(IScoreChanging move)
    {
        if (move.IsHighScore) return move.BeatenScoreType;
        if (move.IsCombo) return ScoreInfo.ScoreType.Combo;
        return move.IsStreak ? ScoreInfo.ScoreType.Streak : move.BeatenScoreType;
    }

    /// <summary>Sets the text. Empty texts are deactivated so that they take up no space in the popup.</summary>
    void SetText(string text)
    {
        scoresText.Text = text;
        scoresText.Object.SetActive(text.Length > 0);
    }
}
