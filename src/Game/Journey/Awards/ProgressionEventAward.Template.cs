using SkiaSharp;
using static Zorvane.Scripts.Look;
using State = Zorvane.Scripts.UI.BundleObject.ProgressionEventNodeController.State;

namespace Zorvane.Scripts.UI.BundleObject;

public sealed partial class ProgressionEventAward
{
    const float Side = 200;

    /// <summary>Builds a medallion, which is covered by a glass dome until it is won.</summary>
    public static SceneObject BuildMedallion(SceneObject picture)
    {
        var whole = Build(picture, out var award).With(GlassDome().Fill(-16, -16, -34, -6).Get(out SceneObject dome));
        award.awardState = new() { { State.Off, dome }, { State.Available, dome }, { State.Completed }, { State.Awarding } };
        return whole;
    }

    /// <summary>Builds a chest, which disappears from the map after its level has been won.</summary>
    public static SceneObject BuildChest(SceneObject picture)
    {
        var whole = Build(picture, out var award);
        award.awardState = new() { { State.Off, picture }, { State.Available, picture }, { State.Completed }, { State.Awarding, picture } };
        return whole;
    }

    static SceneObject Build(SceneObject picture, out ProgressionEventAward award)
    {
        var image = picture.GetInChildren<Image>()!;
        image.PreserveAspect = true;
        var whole = Box(picture.Name).Size(Side, Side).Add(out award).With(picture.Named(AwardName).Fill());
        award.awardSprite = image.Sprite;
        award.animationDuration = 0.7f;
        return whole;
    }

    static SceneObject GlassDome() => Art(Brush.Shared("GlassDome", static () => Sprite.Draw(232, 240, static canvas =>
    {
        const string dome = "M18 214V112C18 46 62 16 116 16C170 16 214 46 214 112V214Z";
        canvas.Fill(dome, SKColors.White.WithAlpha(64));
        canvas.Line(dome, 5, SKColors.White.WithAlpha(220));
        canvas.Line("M42 168V116C42 80 56 58 78 46", 9, SKColors.White.WithAlpha(170));
        canvas.RoundRect(new(102, 0, 130, 24), 12, SKColors.White);
        canvas.RoundRect(new(4, 206, 228, 228), 11, Opaque(0xFFFFFF), Opaque(0xDCE8E2));
    })), "GlassDome");
}
