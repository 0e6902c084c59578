namespace Zorvane.Scripts.Screens;

/// <summary>An entry of a collection, with the number of awards that belong to it.</summary>
public abstract class CollectionItem(int awardsCount)
{
    public int AwardsCount { get; } = awardsCount;
}

/// <summary>Shows an item with its awards, each in a place of its own.</summary>
public abstract class CollectionCell<T> : ListViewCell<CollectionItem> where T : CollectionItem
{
    /// <summary>Filled from the first to the last.</summary>
    public SceneObject[] awardPlaces = [];
    /// <summary>Takes what finds no place.</summary>
    public SceneObject? extraAwardPlace;

    public new T Model => (T)base.Model!;

    public override void ModelUpdated()
    {
        foreach (var place in awardPlaces) place.SetActive(false);
    }

    /// <summary>The next free place; whoever fills it shows it.</summary>
    protected SceneObject? GetAwardParent() => awardPlaces.FirstOrDefault(static place => !place.ActiveSelf) ?? extraAwardPlace;
}
