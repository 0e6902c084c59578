using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Managers.Ads;

/// <summary>
/// Covers the game while it waits for an ad or the ad network shows one. Blocks the input of the screens below,
/// including the back key.
/// </summary>
public sealed class ZorvaneAdBlocker : AdBlocker
{
    const string InputKey = "ad_blocker";

    public static SceneObject Build()
    {
        var root = Box("Adverts").Fill().Add(out ZorvaneAdBlocker blocker);
        var cover = Box("Cover").Fill().Hidden().Add(out Image image).Add(out blocker.button)
            .OnClick(blocker, static b => b.OnButtonClick());
        image.Color = Color.Clear;
        return root.With(cover);
    }

    public override void EnableAdBlocker()
    {
        ZorvaneNavigation.Instance?.DisableInput(InputKey);
        base.EnableAdBlocker();
    }

    public override void DisableAdBlocker()
    {
        ZorvaneNavigation.Instance?.EnableInput(InputKey);
        base.DisableAdBlocker();
    }
}
