using System.Globalization;

namespace Zorvane.Scripts.Screens;

/// <summary>Marks the level that the player once reached on another journey.</summary>
public sealed class BestLevelBadge : Component
{
    /// <summary>Sentences with a place for the level.</summary>
    public TextParameters[] levelParamsTexts = [];
    /// <summary>Bare numbers, which the badge's own animation may count up.</summary>
    public TextLabel[] animatedLevelTexts = [];
    public UIState<BestLevelBadgeState> bestLevelBadgeState = [];

    int currentLevelNumber;

    public void RefreshState(BestLevelBadgeData data)
    {
        bestLevelBadgeState.SetState(data.State);
        if (data.State == BestLevelBadgeState.None) return;
        currentLevelNumber = data.Level;
        foreach (var text in levelParamsTexts) text["NUM"] = Write(currentLevelNumber);
        SetLevelText(Write(currentLevelNumber));
    }

    public void SetLevelText(string text)
    {
        foreach (var label in animatedLevelTexts) label.Text = text;
    }

    /// <summary>For the moment in which the player passes the level.</summary>
    public void IncrementLevelText() => SetLevelText(Write(currentLevelNumber + 1));

    static string Write(int level) => level.ToString(CultureInfo.InvariantCulture);
}
