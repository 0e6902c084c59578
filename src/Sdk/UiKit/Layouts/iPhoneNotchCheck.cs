/// <summary>Shows a spacer if the screen has a notch.</summary>
public sealed class iPhoneNotchCheck : ScreenAdapter
{
    public SceneObject? notchSpacer;

    protected override void Adapt()
    {
        if (notchSpacer.Alive()) notchSpacer.SetActive(ScreenManager.Instance?.HasTopSafeArea() == true);
    }
}
