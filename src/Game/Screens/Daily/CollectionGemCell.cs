/*
 * Builds and fills the tray that shows a month's gems, either with one place per gem type or with
 * a single large place. Both builders set the month label and the award places, which ModelUpdated
 * needs in order to show an item.
 */
using static Zorvane.Scripts.Look;
using GemType = Zorvane.Scripts.Managers.ZorvaneDailyChallengeGemsHolder.GemType;

namespace Zorvane.Scripts.Screens;

/// <summary>A month in which the player collected gems.</summary>
public sealed class CollectionGemItem(DateTime date, int awardsCount) : CollectionItem(awardsCount)
{
    /// <summary>A date in the month.</summary>
    public DateTime Date => date;
}

/// <summary>Shows the gems collected in a month.</summary>
public sealed class CollectionGemCell : CollectionCell<CollectionGemItem>
{
    public DateTimeLocalizedViewer month = null!;

    public static CollectionGemCell Build()
    {
        var tray = Tray("Month").Size(740, 208).Add(out CollectionGemCell cell);
        // Creates a place for each gem type, so a new enum value also widens the row.
        cell.awardPlaces = [.. Enum.GetValues<GemType>().Select(static type => Box($"{type}").Size(108, 108))];

        var places = Row(cell.awardPlaces).AsRow(spacing: 36).Pin(Align.Bottom, 0, 18);
        tray.With(BuildMonth(cell), places);
        return cell;
    }

    /// <summary>Creates a cell for a single gem, which is shown larger and in front of light rays.</summary>
    public static CollectionGemCell BuildForSingleGem()
    {
        // The mask keeps the rays from showing outside the tray.
        var tray = Tray("Month").Size(740, 440).Add(out CollectionGemCell cell).Add(out RectMask _);
        var rays = Rays(900).Pin(Align.Center, 0, -24);
        var place = Box("Gem").Size(250, 250).Pin(Align.Center, 0, -24);
        cell.awardPlaces = [place];

        tray.With(rays, BuildMonth(cell), place);
        return cell;
    }

    static SceneObject BuildMonth(CollectionGemCell cell)
    {
        var name = Title("", Normal).Pin(Align.Top, 0, 18).Add(out cell.month);
        cell.month.patternTerm = "Common/Patterns/Month";
        return name;
    }

    public override void ModelUpdated()
    {
        base.ModelUpdated();
        month.Init(Model.Date);
        // The index doubles as the gem type: a count of 2 creates the gems with values 0 and 1,
        // and a count of 0 creates none.
        for (var i = 0; i < Model.AwardsCount; i++)
        {
            // Stops at the first award without a place, so the remaining ones are not shown.
            if (GetAwardParent() is not { } place) return;

            place.SetActive(true);
            var gem = ZorvaneDailyChallengeGemsHolder.CreateGemTemplate(Model.Date, (GemType)i, place);
            gem.ActivateDropShadow(true);
        }
    }
}
