using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Leads from the result of a game to today's challenge, and shows the gem that it is played for.</summary>
public sealed class ButtonDailyChallenge : Component
{
    public SceneObject[] gemParents = [];

    public static SceneObject Build()
    {
        var whole = QuietButton("Today’s level").Named("DailyChallenge").Term("Result/DailyChallenge")
            .Add(out ButtonDailyChallenge button).With(Box("Gem").Size(84, 84).Get(out SceneObject gem));
        gem.MoveFirst();
        button.gemParents = [gem];
        return whole;
    }

    /// <param name="gemIndex">The month, from 1.</param>
    public void Initialize(int gemIndex)
    {
        foreach (var parent in gemParents) DailyChallengeWidget.ShowGem(parent, gemIndex);
    }
}
