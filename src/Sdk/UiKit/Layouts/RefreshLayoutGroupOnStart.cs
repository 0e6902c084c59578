/// <summary>Updates the layout of its row or column in the first frame.</summary>
public sealed class RefreshLayoutGroupOnStart : Component
{
    protected override void OnFirstFrame()
    {
        if (Get<LinearGroup>() is not { } group) return;

        group.LayoutAxis(Axis.Horizontal);
        group.LayoutAxis(Axis.Vertical);
    }
}
