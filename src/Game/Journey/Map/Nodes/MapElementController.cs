using System.Collections;

namespace Zorvane.Scripts.UI.BundleObject;

/// <summary>An element of the map: a level with its node, or the end of the path.</summary>
public sealed partial class MapElementController : Component
{
    /// <summary>The parent of the images beside the path.</summary>
    public SceneObject themeImageContainerParent = null!;
    public ProgressionEventNodeController? elementLevel;

    IReadOnlyList<LevelReward> rewards = [];

    public int LevelNumber { get; private set; }
    public bool IsLastLevelNode { get; private set; }
    public bool IsBannerNode { get; private set; }
    public SceneObject? ThemeImageContainer { get; private set; }

    public Rectangle MapElementRectTarget => elementLevel?.Rectangle ?? Rectangle;
    public ProgressionEventNodeController? NodeElement => elementLevel;
    public bool HasReward => rewards.Count > 0;
    public bool HasMedallionReward => rewards.HasReward(LevelReward.Medallion);

    /// <summary>
    /// Applies the given data to the element. Elements are reused for other levels while the map scrolls.
    /// </summary>
    public void InitializeSelf(MapNodeConfig config)
    {
        LevelNumber = config.LevelNumber;
        IsLastLevelNode = config.IsLastLevelNode;
        IsBannerNode = config.IsBannerNode;
        rewards = config.Rewards;
        elementLevel?.InitNode(config);
    }

    public void SetChestState(ProgressionEventNodeController.State state) => elementLevel?.SetChestState(state);

    /// <summary>Starts the node's transition to the given state, then waits for the given number of seconds.</summary>
    public IEnumerator SetState(ProgressionEventNodeController.State state, float animationDuration)
    {
        if (elementLevel is null) yield break;

        if (Object.ActiveInHierarchy) Run(elementLevel.SetState(state));
        yield return Wait.Seconds(animationDuration);
    }

    public void PlaceImage(SceneObject container)
    {
        ThemeImageContainer = container;
        container.SetParent(themeImageContainerParent);
        container.Fill();
    }

    public void OnClickLevel() => GetInParents<ProgressionEventsMapScreen>()?.OnClickLevel(LevelNumber);

    public void ReleaseImage() => ThemeImageContainer = null;
}
