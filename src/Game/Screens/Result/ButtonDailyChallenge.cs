using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>The end screen's button for today's challenge. Shows this month's gem.</summary>
public sealed class ButtonDailyChallenge : Component
{
    public SceneObject[] gemParents = [];

    public static SceneObject Build()
    {
        var gem = Box("Gem").Size(84, 84);
        var whole = QuietButton("Today’s level").Named("DailyChallenge").Term("Result/DailyChallenge")
            .Add(out ButtonDailyChallenge button).With(gem);
        gem.MoveFirst();
        button.gemParents = [gem];
        return whole;
    }

    /// <param name="gemIndex">The month whose gem to show, from 1 to 12.</param>
    public void Initialize(int gemIndex)
    {
        foreach (var parent in gemParents) DailyChallengeWidget.ShowGem(parent, gemIndex);
    }
}
