/// <summary>Lays out the row or column on its object in the first frame, before anything reads it.</summary>
public sealed class RefreshLayoutGroupOnStart : Component
{
    protected override void OnFirstFrame()
    {
        if (Get<LinearGroup>() is not { } group) return;
        group.LayoutAxis(Axis.Horizontal);
        group.LayoutAxis(Axis.Vertical);
    }
}
