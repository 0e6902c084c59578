using System.Globalization;

namespace Zorvane.Scripts.Screens;

/// <summary>A badge for the highest level that the player has won in a journey.</summary>
public sealed class BestLevelBadge : Component
{
    /// <summary>The texts with a parameter for the level number.</summary>
    public TextParameters[] levelParamsTexts = [];
    /// <summary>The texts that contain only the level number.</summary>
    public TextLabel[] animatedLevelTexts = [];
    public UIState<BestLevelBadgeState> bestLevelBadgeState = [];

    int currentLevelNumber;

    public void RefreshState(BestLevelBadgeData data)
    {
        bestLevelBadgeState.SetState(data.State);
        if (data.State == BestLevelBadgeState.None) return;

        currentLevelNumber = data.Level;
        foreach (var text in levelParamsTexts) text["NUM"] = Format(currentLevelNumber);
        SetLevelText(Format(currentLevelNumber));
    }

    public void SetLevelText(string text)
    {
        foreach (var label in animatedLevelTexts) label.Text = text;
    }

    /// <summary>Shows the number of the following level in <see cref="animatedLevelTexts"/>.</summary>
    public void IncrementLevelText() => SetLevelText(Format(currentLevelNumber + 1));

    static string Format(int level) => level.ToString(CultureInfo.InvariantCulture);
}
