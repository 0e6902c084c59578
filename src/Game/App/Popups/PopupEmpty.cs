namespace Zorvane.Scripts.Screens;

/// <summary>An invisible popup that keeps input from the screens below while something is in progress.</summary>
public sealed class PopupEmpty : UIScreen<EmptyIntent>
{
    /// <summary>Without an animator it comes and goes at once.</summary>
    public static SceneObject Build()
    {
        var root = Look.Box("PopupEmpty").Fill().Add(out PopupEmpty popup).Add(out Image cover);
        (cover.Color, cover.GoesOnBeside) = (Color.Clear, true);
        (popup.Transparent, popup.AndroidBackClosesScreen) = (true, false);
        return root;
    }
}
