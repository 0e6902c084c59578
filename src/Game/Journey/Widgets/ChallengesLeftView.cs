using System.Globalization;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Shows how many more daily challenges the player must win to unlock the journey.</summary>
public sealed class ChallengesLeftView : Component
{
    /// <summary>
    /// The challenges left: none, one that can be won today, one that has to wait until tomorrow, or several.
    /// </summary>
    public enum ChallengesLeftType { No = 0, Today = 1, Tomorrow = 2, Number = 3 }

    public readonly record struct UnlockData(int ChallengesLeft, ChallengesLeftType Type);

    public sealed class ChallengesLeftState : UIState<ChallengesLeftType>;

    public TextParameters textChallengesLeft = null!;
    public ChallengesLeftState challengesLeftState = [];

    public static SceneObject Build()
    {
        var today = Message("Win today’s level to unlock the journey.", "Today");
        var tomorrow = Message("Win tomorrow’s level to unlock the journey.", "Tomorrow");
        var number = Message("Daily wins needed to unlock the journey: {NUM}", "Number");
        var root = Column(today, tomorrow, number).Named("ChallengesLeft").Add(out ChallengesLeftView view);

        view.textChallengesLeft = number.Add<TextParameters>();
        view.challengesLeftState = new()
        {
            { ChallengesLeftType.No },
            { ChallengesLeftType.Today, today },
            { ChallengesLeftType.Tomorrow, tomorrow },
            { ChallengesLeftType.Number, number },
        };
        return root;

        static SceneObject Message(string text, string type) =>
            Paragraph(text).Width(700).Aligned(Align.Top).Term($"Journey/ChallengesLeft/{type}").Hidden();
    }

    public void SetUnlockData(UnlockData data)
    {
        challengesLeftState.SetState(data.Type);
        textChallengesLeft["NUM"] = data.ChallengesLeft.ToString(CultureInfo.InvariantCulture);
    }
}
