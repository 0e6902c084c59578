using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Shows up to ten medallions of a journey. There is a layout for each number of medallions.</summary>
public sealed class AwardsBanner : Component
{
    const int MaxMedallions = 10;
    const int MaxColumns = 5;
    const float Width = 740;
    const int Padding = 24;
    /// <summary>The maximum width and height of a medallion.</summary>
    const float MaxSide = 200;
    const float Spacing = 12;

    public Image outline = null!;
    /// <summary>The layouts for one medallion, two medallions, and so on.</summary>
    public AwardsHolder[] awardHolders = [];

    public static SceneObject Build()
    {
        var banner = Tray("Awards")
            .Width(Width)
            .AsColumn(around: Padding)
            .Add(out AwardsBanner awards)
            .Get(out awards.outline!);

        awards.awardHolders = [.. Enumerable.Range(1, MaxMedallions).Select(BuildHolder)];
        foreach (var holder in awards.awardHolders) banner.With(holder.Object.Hidden());
        return banner;
    }

    public void Init(AwardsCollectionItem item, Color outlineColor)
    {
        outline.Color = outlineColor;
        foreach (var holder in awardHolders) holder.Object.SetActive(false);

        var count = Math.Clamp(item.AwardsCount, 1, MaxMedallions);
        var shownHolder = awardHolders[count - 1];
        shownHolder.Object.SetActive(true);
        shownHolder.SetModel(index: 0, item);   // the banner has only this one journey
    }

    /// <summary>
    /// Builds the layout for the given number of medallions. More than five are split into two rows of similar length.
    /// </summary>
    static AwardsHolder BuildHolder(int count)
    {
        var columns = count <= MaxColumns ? count : (count + 1) / 2;
        var widthOfMedallions = Width - 2 * Padding - (columns - 1) * Spacing;
        var side = Math.Min(MaxSide, widthOfMedallions / columns);

        var holder = Box($"For{count}").AsGrid(columns, side, side, Spacing).Add<AwardsHolder>();
        holder.awardPlaces = MedallionsCell.BuildPlaces(count, side);
        holder.Object.With(holder.awardPlaces);
        return holder;
    }
}
