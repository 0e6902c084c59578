/*
 * Builds medallions and chests in code. Both start from the shared Build method, which frames the
 * picture and records its sprite, and then list in awardState which object is visible in which
 * state. SetState later switches between these.
 */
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
        var whole = Build(picture, out var award);
        // The negative margins let the dome overhang the 200 by 200 medallion: 200 + 16 + 16 = 232
        // wide and 200 + 34 + 6 = 240 high, the size at which it is drawn. Change both together to
        // avoid distortion.
        var dome = GlassDome().Fill(left: -16, right: -16, top: -34, bottom: -6);
        award.awardState = new()
        {
            { State.Off, dome },
            { State.Available, dome },
            { State.Completed },
            { State.Awarding },
        };
        return whole.With(dome);
    }

    /// <summary>Builds a chest, which disappears from the map after its level has been won.</summary>
    public static SceneObject BuildChest(SceneObject picture)
    {
        var whole = Build(picture, out var award);
        // Completed lists no object, which hides the picture, while Awarding still shows it.
        award.awardState = new()
        {
            { State.Off, picture },
            { State.Available, picture },
            { State.Completed },
            { State.Awarding, picture },
        };
        return whole;
    }

    static SceneObject Build(SceneObject picture, out ProgressionEventAward award)
    {
        var image = picture.GetInChildren<Image>()!;
        image.PreserveAspect = true;

        // The box takes the picture's name before the picture is renamed to AwardName, the name
        // that GetAwardSprite searches for.
        var whole = Box(picture.Name).Size(Side, Side).Add(out award).With(picture.Named(AwardName).Fill());
        // GetAwardImage finds the image by comparing sprites, so this must be the one the image
        // shows.
        award.awardSprite = image.Sprite;
        award.animationDuration = 0.7f;
        return whole;
    }

    static SceneObject GlassDome() =>
        Art(Brush.Shared("GlassDome", static () => Sprite.Draw(232, 240, DrawGlassDome)), "GlassDome");

    static void DrawGlassDome(SKCanvas canvas)
    {
        const string Dome = "M18 214V112C18 46 62 16 116 16C170 16 214 46 214 112V214Z";
        canvas.Fill(Dome, SKColors.White.WithAlpha(64));
        canvas.Line(Dome, 5, SKColors.White.WithAlpha(220));
        canvas.Line("M42 168V116C42 80 56 58 78 46", 9, SKColors.White.WithAlpha(170));
        // The knob spans x from 102 to 130, centred on 116, the middle of the 232 wide drawing.
        canvas.RoundRect(new(102, 0, 130, 24), 12, SKColors.White);
        // Drawn last, so the base covers the dome's lower edge at y 214.
        canvas.RoundRect(new(4, 206, 228, 228), 11, Opaque(0xFFFFFF), Opaque(0xDCE8E2));
    }
}
