using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>Counts the collected items of one kind as they land on its icon.</summary>
public class TileCounter : GameProgressView, ICollectItemViewState
{
    const float FlightSeconds = 0.5f;

    public SceneObject tileParent = null!;
    /// <summary>Plays <see cref="collectClip"/> when an item lands.</summary>
    public ClipPlayer? collectAnimTarget;
    public Clip? collectClip;
    public UIStateBool? collectedTileState;
    public float regularTileTransparency = 1;
    public float collectedTileTransparency = 0.5f;
    /// <summary>The effect shown when the counter's icon has arrived at another panel.</summary>
    public SceneObject? flyTowardsPanelFx;
    public Image? shadowImage;

    AbstractCollectibleTileView tileView = null!;
    IHapticFeedbackManager? hapticFeedback;

    [Inject]
    void Construct(IHapticFeedbackManager hapticFeedback) => this.hapticFeedback = hapticFeedback;

    public void CreateTile(TileCreator tileCreator, int tileId, TileCreator.ViewType viewType)
    {
        tileView = tileCreator.CreateCollectibleTileView(tileId, viewType);
        tileView.Object.SetParent(tileParent);
        tileView.Object.MoveFirst();
        if (shadowImage.Alive() && tileView.GetShadowSprite() is { } shadow) shadowImage.Sprite = shadow;
    }

    public override Vector3 Position() => tileParent.Rectangle.WorldPosition;
    public override Vector2? TargetSize() => tileParent.Rectangle.Size;

    public override void OnFlyFinished()
    {
        PlayLandingFeedback();
        Increase(1);
    }

    /// <summary>Plays the haptic feedback and the sound for an item that has landed.</summary>
    protected void PlayLandingFeedback()
    {
        hapticFeedback?.Trigger(HapticFeedbackPlacement.TileFlyFinished);
        Sounds.PlayRewardLanding();
    }

    public override void Increase(int count)
    {
        base.Increase(count);
        if (!collectAnimTarget.Alive() || collectClip is null) return;

        if (!collectAnimTarget.IsPlaying && tileView.ShouldPlayCollectAnimation())
        {
            collectAnimTarget.Play(collectClip);
        }
        tileView.PlayAwardAnimation();
    }

    public override void Refresh()
    {
        base.Refresh();
        ShowCompleted(Value >= TargetValue);
    }

    public void SetStateCompleted() => ShowCompleted(true);
    public void SetStateIncompleted() => ShowCompleted(false);

    void ShowCompleted(bool completed)
    {
        collectedTileState?.SetState(completed);
        tileView.ChangeTileTransparency(completed ? collectedTileTransparency : regularTileTransparency);
    }

    /// <summary>
    /// Shows or hides the icon and its number. Both can be hidden until the icon has flown in from a popup.
    /// </summary>
    public void SetItemVisibility(bool visible)
    {
        tileView.SetItemVisibility(visible);
        SetTextVisibility(visible);
    }

    public void SetTextVisibility(bool visible)
    {
        if (visible) Refresh();
        else SetEmptyView();
    }

    /// <summary>Prepares the counter's icon to fly to another panel, and returns it.</summary>
    public BaseFlyItem GetFlyItem()
    {
        var item = tileView.Get<BaseFlyItem>() ?? tileView.Object.Add<BaseFlyItem>();
        item.animationDuration = FlightSeconds;
        item.destroyDelay = 0;
        item.onCompleteFx = flyTowardsPanelFx;
        return item;
    }

    /// <summary>
    /// Prepares the counter's icon to fly to another panel, optionally above other screens, and returns it.
    /// </summary>
    public BaseFlyItem GetFlyItem(bool overrideSorting)
    {
        var canvas = tileView.Canvas ?? tileView.Object.Add<Canvas>();
        canvas.OverrideSorting = overrideSorting;
        canvas.SortingOrder = 1;
        return GetFlyItem();
    }
}

/// <summary>A counter on a tutorial card. It does not count the items that reach it.</summary>
public class TileCounterTutorial : TileCounter
{
    public override void OnFlyFinished() { }
}

/// <summary>A counter for tutorial cards that counts each item several times.</summary>
public sealed class TileCounterTutorialMulticollect2X2 : TileCounterTutorial
{
    const int CollectNumber = 2;

    public override void OnFlyFinished()
    {
        PlayLandingFeedback();
        Increase(1);
        Increase(CollectNumber);
    }
}
