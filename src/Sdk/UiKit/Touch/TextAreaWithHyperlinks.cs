/// <summary>Opens links in a text when the player taps them.</summary>
public sealed class TextAreaWithHyperlinks : Component, IPointerClick
{
    public TextLabel text = null!;

    IUrlOpener openUrlHelper = null!;

    [Inject]
    void Construct(IUrlOpener openUrlHelper) => this.openUrlHelper = openUrlHelper;

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (text.LinkAt(e.Position) is { } link) openUrlHelper.OpenUrl(link);
    }
}
