namespace Zorvane.Scripts.Screens;

/// <summary>
/// Base class for popups that collect a pending reward, if there is one. Pressing the back key starts collecting it.
/// </summary>
public abstract class PopupWithCollectibles<TIntent> : BackwardScreen<TIntent>
{
    /// <summary>Hidden once collecting has started.</summary>
    public SceneObject? tapToCollectButton;
    /// <summary>Whether there is a pending reward to collect.</summary>
    public UIStateBool HasAwards = [];

    bool collectStarted;

    protected EconomyManager Economy { get; private set; } = null!;
    /// <summary>The ID of the pending reward, if any.</summary>
    public uint? PendingId { get; private set; }
    /// <summary>The items that the pending reward contained when the popup was opened.</summary>
    public IReadOnlyList<IReward> Rewards { get; private set; } = [];

    [Inject]
    void Construct(EconomyManager economy) => Economy = economy;

    protected abstract uint? GetPendingId();

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        PendingId = GetPendingId();
        if (PendingId is { } id && Economy.HasReward(id)) Rewards = [.. Economy.GetRewardInfo(id)];
        HasAwards.SetState(Rewards.Count > 0);
    }

    public override void OnAndroidBackPressed() => OnCollectClick();

    public void OnCollectClick() => TaskExtensions.RunTask(CollectPendingRewards);

    /// <summary>Plays the animation and collects the items. Further calls do nothing.</summary>
    public async Task CollectPendingRewards()
    {
        if (collectStarted) return;

        collectStarted = true;
        if (tapToCollectButton.Alive()) tapToCollectButton.SetActive(false);
        try
        {
            if (Rewards.Count > 0) await PlayCollectRewardsAnimation();
        }
        catch (Exception e) { Log.Exception(e); }

        CollectRemaining();
        if (this.Alive()) OnCollected();
    }

    /// <summary>Shows and collects the items one by one, starting with the last.</summary>
    protected virtual async Task PlayCollectRewardsAnimation()
    {
        foreach (var reward in Rewards.Reverse())
        {
            var intent = CollectibleRewardIntentExtension.CreateCollectibleIntent(PendingId!.Value, reward);
            await Navigation.Push<SimpleRewardAnimationScreen, CollectibleRewardIntent>(intent, animated: true)
                .AwaitScreen();
        }
    }

    /// <summary>Called when all items are collected, unless the popup has been destroyed by then.</summary>
    protected virtual void OnCollected() { }

    /// <summary>Collects all items that have not been collected yet.</summary>
    protected void CollectRemaining()
    {
        if (PendingId is { } id && Economy.HasReward(id)) Economy.CollectAllReward(id);
    }
}
