namespace Zorvane.Scripts.Screens;

/// <summary>A month or a journey, with the number of awards that the player collected in it.</summary>
public abstract class CollectionItem(int awardsCount)
{
    public int AwardsCount { get; } = awardsCount;
}

/// <summary>Base class for cells that show an item's awards.</summary>
public abstract class CollectionCell<T> : ListViewCell<CollectionItem> where T : CollectionItem
{
    /// <summary>The places for the awards, which are filled in order.</summary>
    public SceneObject[] awardPlaces = [];
    /// <summary>The parent for awards that do not fit into the places.</summary>
    public SceneObject? extraAwardPlace;

    public new T Model => (T)base.Model!;

    public override void ModelUpdated()
    {
        foreach (var place in awardPlaces) place.SetActive(false);
    }

    /// <summary>
    /// Returns the next free place, or <see cref="extraAwardPlace"/> if there is none. The caller must activate it.
    /// </summary>
    protected SceneObject? GetAwardParent() =>
        awardPlaces.FirstOrDefault(static place => !place.ActiveSelf) ?? extraAwardPlace;
}
