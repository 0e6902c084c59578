namespace Zorvane.Scripts.Screens;

/// <summary>An invisible popup that blocks input to the screens below while something is in progress.</summary>
public sealed class PopupEmpty : UIScreen<EmptyIntent>
{
    /// <summary>Builds the popup without an animator, so that it opens and closes instantly.</summary>
    public static SceneObject Build()
    {
        var root = Look.Box("PopupEmpty").Fill().Add(out PopupEmpty popup).Add(out Image cover);
        cover.Color = Color.Clear;
        cover.RepeatsInMargins = true;
        popup.Transparent = true;
        popup.AndroidBackClosesScreen = false;
        return root;
    }
}
