/*
 * Builds the level card and, as a separate object, the celebration that the view plays at each new
 * level. The texts set here are placeholders until SetupLevel fills them.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Missions;

public sealed partial class MissionsLevelView
{
    const float Width = 984;
    const float Height = 156;
    const float BarX = 168;
    /// <summary>
    /// 984 - 168 - 138 = 678, which leaves a gap of 24 before the next level's star, 84 wide and 30
    /// from the edge.
    /// </summary>
    const float BarWidth = Width - BarX - 138;
    /// <summary>
    /// 984 - 168 - 36 = 780, used by SetupLevel at the last level, where that star is hidden.
    /// </summary>
    const float LastBarWidth = Width - BarX - 36;

    /// <summary>
    /// Builds a card with the level's star, name and progress bar. Collected rewards fly to the star.
    /// </summary>
    /// <param name="levelUp">The level-up animation, which must cover the whole screen.</param>
    public static SceneObject Build(out SceneObject levelUp)
    {
        var card = Card("Level").Size(Width, Height).Add(out MissionsLevelView view);

        var star = LevelStar("1").Named("Star").Size(126, 126).Pin(Align.Left, 24)
            .Add(out CanvasGroup starGroup)
            .Get(out view.currentLevelText);
        view.currentLevelText.Size = Medium;

        // SetupLevelName needs the TextParameters for the numeral.
        var name = Title("", Normal).Named("Name").Size(BarWidth, 46).Fitted().Aligned(Align.Left)
            .Pin(Align.TopLeft, BarX, 24)
            .Add(out TextParameters _)
            .Add(out view.badgeTextLocalization);
        var bar = ProgressBarAnimation.Build(BarWidth).Pin(Align.BottomLeft, BarX, 30)
            .Get(out view.progressBarAnimation);
        var nextStar = NextLevelStar("2").Size(84, 84).Pin(Align.BottomRight, 30, 10)
            .Get(out view.nextLevelStar)
            .Get(out view.nextLevelText);

        // Sharing this star's group lets the medal start from it and return to it.
        levelUp = DailyMissionsLevelUpAnimation.Build(starGroup).Get(out view.dailyMissionsLevelUpAnimation);
        return card.With(star, name, bar, nextStar);
    }
}
