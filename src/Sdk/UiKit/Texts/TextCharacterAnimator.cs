using System.Collections;
using System.Numerics;

/// <summary>
/// Animates the position, rotation, scale and colour of a text's characters. Only the rendering is affected, not the
/// text itself.
/// </summary>
public sealed class TextCharacterAnimator : Component
{
    /// <summary>The two poses and colours between which each character is animated.</summary>
    public sealed class TransformData
    {
        public Vector2 moveFrom;
        public Vector2 moveTo;
        /// <summary>The rotation in the first pose, in degrees counter-clockwise.</summary>
        public float rotateZFrom;
        /// <summary>The rotation in the second pose, in degrees counter-clockwise.</summary>
        public float rotateZTo;
        public Vector2 scaleFrom = Vector2.One;
        public Vector2 scaleTo = Vector2.One;
        public Color colorFrom = Color.White;
        public Color colorTo = Color.White;
        /// <summary>Whether the scale may go beyond its start and end values where the easing curve does.</summary>
        public bool useUnclampedScale;
    }

    public sealed class TweenSettings
    {
        /// <summary>The delay between characters, in seconds.</summary>
        public float delayPerCharacter;
        /// <summary>The duration of one loop of a character's animation, in seconds.</summary>
        public float durationPerCharacter = 0.5f;
        public Curve easeCurve = Curve.EaseInOut;
        public LoopKind loopType = LoopKind.Yoyo;
        public int numberOfLoops = 2;
        public bool enableTweenColor;
        public bool playOnEnable;
    }

    /// <summary>The current animation state of one character.</summary>
    sealed class CharacterState(TransformData data)
    {
        public Matrix3x2 Transform { get; private set; } = Pose(data, part: 0, scalePart: 0);
        /// <summary>
        /// Transparent at first, so that characters with animated colours are invisible until their animation starts.
        /// </summary>
        public Color Color { get; private set; } = Color.Clear;

        public void Update(float progress)
        {
            var part = Math.Clamp(progress, 0, 1);
            Transform = Pose(data, part, data.useUnclampedScale ? progress : part);
            Color = Color.Lerp(data.colorFrom, data.colorTo, part);
        }

        static Matrix3x2 Pose(TransformData data, float part, float scalePart) =>
            Matrix3x2.CreateScale(Vector2.Lerp(data.scaleFrom, data.scaleTo, scalePart))
            * Matrix3x2.CreateRotation(float.Lerp(data.rotateZFrom, data.rotateZTo, part) * MathF.PI / 180)
            * Matrix3x2.CreateTranslation(Vector2.Lerp(data.moveFrom, data.moveTo, part));
    }

    /// <summary>Defaults to the text on this object.</summary>
    public TextLabel? textMesh;
    public TransformData transformData = new();
    public TweenSettings tweenSettings = new();

    /// <summary>One entry per character, or null for characters that are not visible.</summary>
    readonly List<CharacterState?> characterStates = [];
    Routine? animation;

    bool IsAnimating => animation is { IsRunning: true };

    public float GetTotalAnimationDuration()
    {
        var totalDelay = tweenSettings.delayPerCharacter * characterStates.Count;
        return (tweenSettings.durationPerCharacter + totalDelay) * tweenSettings.numberOfLoops;
    }

    protected override void OnEnabled()
    {
        textMesh ??= Get<TextLabel>();
        if (!textMesh.Alive()) return;

        Localization.Changed += OnLanguageChanged;
        if (tweenSettings.playOnEnable) Run(AfterLayout(PlayAnimation));
    }

    protected override void OnDisabled()
    {
        Localization.Changed -= OnLanguageChanged;
        StopAnimation();
    }

    /// <summary>Starts the animation. Does nothing if it is already running.</summary>
    public void PlayAnimation()
    {
        if (IsAnimating || !textMesh.Alive()) return;

        characterStates.Clear();
        var visibleCount = 0;
        foreach (var character in textMesh.Characters)
        {
            if (character.Visible) visibleCount++;
            characterStates.Add(character.Visible ? Start(visibleCount) : null);
        }

        animation = Run(Redraw());
    }

    /// <summary>Stops the animation. The characters return to their normal places.</summary>
    public void StopAnimation() => Stop(animation);

    /// <summary>Restarts the animation with the current text.</summary>
    public void ResetAnimation()
    {
        StopAnimation();
        PlayAnimation();
    }

    /// <summary>Starts the animation of a visible character. The first one has the number 1.</summary>
    CharacterState Start(int number)
    {
        var state = new CharacterState(transformData);
        Tweens.Value(this, static () => 0, state.Update, to: 1, tweenSettings.durationPerCharacter)
            .Delay(tweenSettings.delayPerCharacter * number)
            .Ease(tweenSettings.easeCurve)
            .Loops(tweenSettings.numberOfLoops, tweenSettings.loopType);
        return state;
    }

    static IEnumerator AfterLayout(Action play)
    {
        yield return Wait.EndOfFrame;
        play();
    }

    IEnumerator Redraw()
    {
        textMesh!.BeforeDraw += MoveCharacters;
        try
        {
            var duration = GetTotalAnimationDuration();
            for (var time = 0f; time < duration; time += Time.Delta)
            {
                textMesh.Redraw();
                yield return null;
            }
        }
        finally
        {
            if (textMesh.Alive()) textMesh.BeforeDraw -= MoveCharacters;
            Tweens.Kill(this);
        }
    }

    void MoveCharacters(Span<CharacterQuad> characters)
    {
        for (var i = 0; i < Math.Min(characters.Length, characterStates.Count); i++)
        {
            if (characterStates[i] is not { } state) continue;

            ref var character = ref characters[i];
            var corners = character.Corners;
            var middle = (corners.TopLeft + corners.BottomRight) / 2;
            var transform = state.Transform;
            character.Corners = new(
                Move(corners.BottomLeft),
                Move(corners.TopLeft),
                Move(corners.TopRight),
                Move(corners.BottomRight));
            if (tweenSettings.enableTweenColor) character.Color = state.Color;

            Vector2 Move(Vector2 corner) => middle + Vector2.Transform(corner - middle, transform);
        }
    }

    /// <summary>Restarts a running animation once the translated text has been laid out.</summary>
    void OnLanguageChanged()
    {
        if (!IsAnimating) return;

        StopAnimation();
        Run(AfterLayout(ResetAnimation));
    }
}
