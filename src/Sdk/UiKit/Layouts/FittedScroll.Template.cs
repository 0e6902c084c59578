using static Zorvane.Scripts.Look;

public sealed partial class FittedScroll
{
    /// <summary>Builds a scrollable column for the content of a popup.</summary>
    public static SceneObject Build()
    {
        var scroll = Scroll("Words").Height(0).Grow().AsColumn(spacing: 36).Get(out LayoutElement height).Get(out ScrollView view);
        view.Content!.Object.Add(out FittedScroll fitted);
        fitted.view = height;
        return scroll;
    }
}
