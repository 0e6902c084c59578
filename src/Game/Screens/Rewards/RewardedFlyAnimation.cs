/// <summary>Lets the icons of a reward view fly to where the rewards are kept.</summary>
public sealed class RewardedFlyAnimation : Component
{
    public Animator? animator;

    public void Init()
    {
        SetOpenParameter(true);
        SetCloseParameter(true);
    }

    public void SetOpenParameter(bool on) => animator!.Set("Open", on);
    public void SetCloseParameter(bool on) => animator!.Set("Close", on);
}
