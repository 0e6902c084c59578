namespace Zorvane.Engine;

/// <summary>Shows a whole texture, which may be another one in every frame.</summary>
public class Picture : Graphic
{
    Texture? texture;

    public Picture() => TakesHits = true;

    public Texture? Texture
    {
        get => texture;
        set
        {
            if (texture == value) return;
            texture = value;
            LookChanged();
        }
    }

    public override Texture MainTexture => texture.Alive() ? texture : Texture.White;

    internal override void Paint(Painter painter)
    {
        if (NeedsMesh) PaintRectangle(painter);
        else ImagePainter.Paint(this, painter);
    }

    protected internal override void CopyFrom(Component source)
    {
        base.CopyFrom(source);
        texture = ((Picture)source).texture;
    }
}
