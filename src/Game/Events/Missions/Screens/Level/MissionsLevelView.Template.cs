using static Zorvane.Scripts.Look;

namespace Zorvane.Missions;

public sealed partial class MissionsLevelView
{
    const float Width = 984;
    const float Height = 156;
    const float BarX = 168;
    const float BarWidth = Width - BarX - 138;
    const float LastBarWidth = Width - BarX - 36;

    /// <summary>
    /// Builds a card with the level's star, name and progress bar. Collected rewards fly to the star.
    /// </summary>
    /// <param name="levelUp">The level-up animation, which must cover the whole screen.</param>
    public static SceneObject Build(out SceneObject levelUp)
    {
        var card = Card("Level").Size(Width, Height).Add(out MissionsLevelView view).With(
            LevelStar("1").Named("Star").Size(126, 126).Pin(Align.Left, 24).Add(out CanvasGroup star).Get(out view.currentLevelText),
            Title("", Normal).Named("Name").Size(BarWidth, 46).Fitted().Aligned(Align.Left).Pin(Align.TopLeft, BarX, 24)
                .Add(out TextParameters _).Add(out view.badgeTextLocalization),
            ProgressBarAnimation.Build(BarWidth).Pin(Align.BottomLeft, BarX, 30).Get(out view.progressBarAnimation),
            NextLevelStar("2").Size(84, 84).Pin(Align.BottomRight, 30, 10).Get(out view.nextLevelStar).Get(out view.nextLevelText));
        view.currentLevelText.Size = Medium;
        levelUp = DailyMissionsLevelUpAnimation.Build(star).Get(out view.dailyMissionsLevelUpAnimation);
        return card;
    }
}
