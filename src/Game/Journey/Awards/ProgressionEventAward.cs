namespace Zorvane.Scripts.UI.BundleObject;

/// <summary>A medallion or chest of a journey.</summary>
public sealed partial class ProgressionEventAward : FlyItem
{
    const string AwardName = "Award";

    public UIState<ProgressionEventNodeController.State> awardState = new();
    /// <summary>If null, the sprite of the child named "Award" is used.</summary>
    public Sprite? awardSprite;
    public Sprite? awardShadow;

    public void SetState(ProgressionEventNodeController.State state) => awardState.SetState(state);

    /// <summary>Shows the award as a grey silhouette.</summary>
    public void ShowAsUnknown() => GetAwardImage()!.Color = Look.Unknown;

    public Sprite? GetShadowSprite() => awardShadow;

    public Sprite? GetAwardSprite() =>
        awardSprite ?? GetAllInChildren<Image>().Find(static image => image.Name == AwardName)?.Sprite;

    /// <summary>Returns the image that shows the award's sprite, or null if there is none.</summary>
    public Image? GetAwardImage()
    {
        List<Image> images = [];
        Object.CollectInChildren(images, withInactive: true);
        return GetAwardSprite() is { } sprite ? images.Find(image => image.Sprite == sprite) : null;
    }
}
