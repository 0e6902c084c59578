/*
 * Lays out a grid of the medallions that a journey's levels offer, each with its level number
 * below. Show does the work: it removes the rows of the previous call, collects the medallions
 * with FindMedallions, sizes the grid and lets BuildPlace make each entry. It may be called
 * repeatedly, as happens whenever the awards page resumes without awards. The placeholder from
 * Build remains a child throughout and is only switched on or off.
 */
using System.Globalization;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// Previews a journey's medallions as grey silhouettes under glass. Shown while the awards page has no awards.
/// </summary>
public sealed class UpcomingAwardsPreview : Component
{
    readonly record struct Medallion(SceneObject Picture, int LevelNumber);

    const int MaxPerRow = 5;
    const float Width = 692;
    const float Spacing = 36;
    const float MaxSide = 180;

    /// <summary>
    /// Shown instead of the medallions if there are none to preview, for example because their bundle is missing.
    /// </summary>
    public SceneObject placeholder = null!;

    public static SceneObject Build()
    {
        var whole = Box("AwardsToCome").AsColumn(spacing: 30).Add(out UpcomingAwardsPreview preview);
        return whole.With(Art(Icons.Gift).Tinted(Leaf).Size(132, 132).Get(out preview.placeholder));
    }

    /// <param name="journey">The active journey, or null if there is none.</param>
    public void Show(ZorvaneProgressionEventData? journey, string? rewardsBundleId)
    {
        // Copied to an array first, because destroying rows can change the children while they are
        // being enumerated.
        SceneObject[] oldRows = [.. Object.Children.Where(child => child != placeholder)];
        foreach (var row in oldRows) row.Destroy();

        Medallion[] medallions = [.. FindMedallions(journey, rewardsBundleId)];
        placeholder.SetActive(medallions.Length == 0);
        if (medallions.Length == 0) return;

        // Both divisions round up, which balances the rows: 7 medallions give 2 rows of at most 4,
        // so 4 and 3 instead of 5 and 2. The return above keeps rowCount from being zero.
        var rowCount = (medallions.Length + MaxPerRow - 1) / MaxPerRow;
        var perRow = (medallions.Length + rowCount - 1) / rowCount;
        // Solves n * side + (n - 1) * Spacing = Width for the side. Four per row give 728 / 4 - 36
        // = 146; three would give about 207 and are capped at 180.
        var side = Math.Min(MaxSide, (Width + Spacing) / perRow - Spacing);
        foreach (var medallionsInRow in medallions.Chunk(perRow))
        {
            var places = medallionsInRow.Select(medallion => BuildPlace(medallion, side));
            Object.With(Row([.. places]).AsRow(Spacing));
        }
    }

    /// <summary>
    /// A missing journey, level list or reward list counts as empty, and medallions without a
    /// template are skipped.
    /// </summary>
    static IEnumerable<Medallion> FindMedallions(ZorvaneProgressionEventData? journey, string? rewardsBundleId) =>
        from level in journey?.EventData.Levels ?? []
        from reward in level.Rewards ?? []
        where reward.Type == LevelReward.Medallion
        let picture = reward.GetAwardTemplate(rewardsBundleId)
        where picture is not null
        select new Medallion(picture, level.Number);

    static SceneObject BuildPlace(Medallion medallion, float side)
    {
        var place = Box("Place").Size(side, side);
        // The picture is a template, so each place gets its own instance. The template must carry
        // a ProgressionEventAward.
        var award = medallion.Picture.Instantiate(place).Fill().Get<ProgressionEventAward>()!;
        award.SetState(ProgressionEventNodeController.State.Off);
        award.ShowAsUnknown();

        var flag = Art(Icons.Flag).Tinted(QuietInk).Size(32, 32);
        var number = Title(medallion.LevelNumber.ToString(CultureInfo.InvariantCulture), Small).Tinted(QuietInk);
        var level = Row(flag, number).AsRow(spacing: 6);
        return Column(place, level).AsColumn(spacing: 12);
    }
}
