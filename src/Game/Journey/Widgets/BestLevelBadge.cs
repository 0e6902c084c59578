using System.Globalization;

namespace Zorvane.Scripts.Screens;

/// <summary>Marks the level that the player once reached on another journey.</summary>
public sealed class BestLevelBadge : Component
{
    /// <summary>Sentences with a place for the level.</summary>
    public TextParameters[] levelParamsTexts = [];
    public UIState<BestLevelBadgeState> bestLevelBadgeState = [];

    public void RefreshState(BestLevelBadgeData data)
    {
        bestLevelBadgeState.SetState(data.State);
        if (data.State == BestLevelBadgeState.None) return;
        foreach (var text in levelParamsTexts) text["NUM"] = data.Level.ToString(CultureInfo.InvariantCulture);
    }
}
