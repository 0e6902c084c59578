namespace Zorvane.Scripts.UI.BundleObject;

/// <summary>A medallion or a chest of a journey, as it stands on the map, in lists and in popups.</summary>
public sealed partial class ProgressionEventAward : FlyItem
{
    const string AwardName = "Award";

    public UIState<ProgressionEventNodeController.State> awardState = new();
    /// <summary>Without one, the picture of the child that is named "Award".</summary>
    public Sprite? awardSprite;
    public Sprite? awardShadow;

    public void SetState(ProgressionEventNodeController.State state) => awardState.SetState(state);

    /// <summary>A grey shape that lets the player guess what he can win.</summary>
    public void ShowAsUnknown() => GetAwardImage()!.Color = Look.Unknown;

    public Sprite? GetShadowSprite() => awardShadow;

    public Sprite? GetAwardSprite() =>
        awardSprite ?? GetAllInChildren<Image>().Find(static image => image.Name == AwardName)?.Sprite;

    /// <summary>The image that shows the award.</summary>
    public Image? GetAwardImage()
    {
        List<Image> images = [];
        Object.CollectInChildren(images, inactive: true);
        return GetAwardSprite() is { } sprite ? images.Find(image => image.Sprite == sprite) : null;
    }
}
