using static Zorvane.Scripts.Look;

public sealed partial class FittedScroll
{
    /// <summary>Builds a scrollable column for the content of a popup.</summary>
    public static SceneObject Build()
    {
        var whole = Scroll("Words").Height(0).Grow().AsColumn(spacing: 36)
            .Get(out LayoutElement layout)
            .Get(out ScrollView scroll);
        scroll.Content!.Object.Add(out FittedScroll fitted);
        fitted.view = layout;
        return whole;
    }
}
