namespace Zorvane.Scripts.Screens;

/// <summary>Shows what a grant holds, and lets the player collect it. Escape collects too.</summary>
public abstract class PopupWithCollectibles<TIntent> : BackwardScreen<TIntent>
{
    /// <summary>Goes once collecting has begun.</summary>
    public SceneObject? tapToCollectButton;
    /// <summary>What is seen with something to collect, and without.</summary>
    public UIStateBool HasAwards = [];

    bool collectStarted;

    protected EconomyManager Economy { get; private set; } = null!;
    /// <summary>The grant, if there is one.</summary>
    public uint? PendingId { get; private set; }
    /// <summary>What the grant held when the popup opened.</summary>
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

    /// <summary>Runs once, however often it is asked for.</summary>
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
        CollectRest();
        if (this.Alive()) OnCollected();
    }

    /// <summary>Shows and books one reward after the other, the last one first.</summary>
    protected virtual async Task PlayCollectRewardsAnimation()
    {
        foreach (var reward in Rewards.Reverse())
            await Navigation.Push<SimpleRewardAnimationScreen, CollectibleRewardIntent>(
                CollectibleRewardIntentExtension.CreateCollectibleIntent(PendingId!.Value, reward), animated: true).AwaitScreen();
    }

    /// <summary>Everything is the player's.</summary>
    protected virtual void OnCollected() { }

    /// <summary>Books what is left of the grant, whatever has become of its animation.</summary>
    protected void CollectRest()
    {
        if (PendingId is { } id && Economy.HasReward(id)) Economy.CollectAllReward(id);
    }
}
