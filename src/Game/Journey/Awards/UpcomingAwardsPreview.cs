using System.Globalization;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// Previews a journey's medallions as grey silhouettes under glass. Shown while the awards page has no awards.
/// </summary>
public sealed class UpcomingAwardsPreview : Component
{
    const int MaxPerRow = 5;
    const float Width = 692;
    const float Spacing = 36;
    const float MaxSide = 180;

    /// <summary>
    /// Shown instead of the medallions if there are none to preview, for example because their bundle is missing.
    /// </summary>
    public SceneObject placeholder = null!;

    public static SceneObject Build() => Box("AwardsToCome").AsColumn(spacing: 30).Add(out UpcomingAwardsPreview awards).With(
        Art(Icons.Gift).Tinted(Leaf).Size(132, 132).Get(out awards.placeholder));

    /// <param name="journey">The active journey, or null if there is none.</param>
    public void Show(ZorvaneProgressionEventData? journey, string? rewardsBundleId)
    {
        foreach (var old in Object.Children.Where(child => child != placeholder).ToArray()) old.Destroy();
        (SceneObject Picture, int Level)[] awards =
        [
            .. from level in journey?.EventData.Levels ?? []
               from reward in level.Rewards ?? []
               where reward.Type == LevelReward.Medallion
               let picture = reward.GetAwardTemplate(rewardsBundleId)
               where picture is not null
               select (picture, level.Number),
        ];
        placeholder.SetActive(awards.Length == 0);
        if (awards.Length == 0) return;
        var rows = (awards.Length + MaxPerRow - 1) / MaxPerRow;
        var inRow = (awards.Length + rows - 1) / rows;
        var side = Math.Min(MaxSide, (Width + Spacing) / inRow - Spacing);
        foreach (var row in awards.Chunk(inRow))
        {
            Object.With(Row([.. row.Select(award => BuildPlace(award.Picture, award.Level, side))]).AsRow(Spacing));
        }
    }

    static SceneObject BuildPlace(SceneObject picture, int level, float side)
    {
        var place = Box("Place").Size(side, side);
        var award = picture.Instantiate(place).Fill().Get<ProgressionEventAward>()!;
        award.SetState(ProgressionEventNodeController.State.Off);
        award.ShowAsUnknown();
        return Column(
            place,
            Row(
                Art(Icons.Flag).Tinted(QuietInk).Size(32, 32), Title(level.ToString(CultureInfo.InvariantCulture), Small).Tinted(QuietInk)
            ).AsRow(spacing: 6)
        ).AsColumn(spacing: 12);
    }
}
