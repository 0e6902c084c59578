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
        /// <summary>The offset from the character's normal position in the first pose.</summary>
        public Vector2 moveFrom;
        /// <summary>The offset in the second pose.</summary>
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
        /// <summary>Whether the colours are animated as well.</summary>
        public bool enableTweenColor;
        public bool playOnEnable;
    }

    /// <summary>The current pose and colour of one character.</summary>
    sealed class CharacterState(TransformData data)
    {
        public Matrix3x2 Transform { get; private set; } = GetPose(data, progress: 0, scaleProgress: 0);
        /// <summary>
        /// Transparent at first, so that characters with animated colours are invisible until their animation starts.
        /// </summary>
        public Color Color { get; private set; } = Color.Clear;

        /// <param name="progress">The eased progress, which some curves take below 0 or above 1.</param>
        public void Update(float progress)
        {
            var clamped = Math.Clamp(progress, 0, 1);
            var scaleProgress = data.useUnclampedScale ? progress : clamped;
            Transform = GetPose(data, clamped, scaleProgress);
            Color = Color.Lerp(data.colorFrom, data.colorTo, clamped);
        }

        static Matrix3x2 GetPose(TransformData data, float progress, float scaleProgress)
        {
            var scale = Vector2.Lerp(data.scaleFrom, data.scaleTo, scaleProgress);
            var degrees = float.Lerp(data.rotateZFrom, data.rotateZTo, progress);
            var offset = Vector2.Lerp(data.moveFrom, data.moveTo, progress);
            return Matrix3x2.CreateScale(scale)
                * Matrix3x2.CreateRotation(float.DegreesToRadians(degrees))
                * Matrix3x2.CreateTranslation(offset);
        }
    }

    /// <summary>Defaults to the text on this object.</summary>
    public TextLabel? textMesh;
    public TransformData transformData = new();
    public TweenSettings tweenSettings = new();

    /// <summary>One entry per character, or null for characters that are not visible.</summary>
    readonly List<CharacterState?> characterStates = [];
    Routine? animation;

    bool IsAnimating => animation is { IsRunning: true };

    /// <summary>
    /// Returns the time after which the animation of the current text ends, in seconds. It can be longer than
    /// necessary, because it includes the delays in each loop, although they only precede the first one.
    /// </summary>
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
            characterStates.Add(character.Visible ? StartCharacter(visibleCount) : null);
        }

        animation = Run(RedrawText());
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
    CharacterState StartCharacter(int number)
    {
        var state = new CharacterState(transformData);
        Tweens.Value(this, static () => 0, state.Update, to: 1, tweenSettings.durationPerCharacter)
            .Delay(tweenSettings.delayPerCharacter * number)
            .Ease(tweenSettings.easeCurve)
            .Loops(tweenSettings.numberOfLoops, tweenSettings.loopType);
        return state;
    }

    /// <summary>Waits until the text has been laid out, because its characters are not known before.</summary>
    static IEnumerator AfterLayout(Action play)
    {
        yield return Wait.EndOfFrame;
        play();
    }

    /// <summary>Redraws the text in every frame, until the animation has ended or is stopped.</summary>
    IEnumerator RedrawText()
    {
        textMesh!.BeforeDraw += PoseCharacters;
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
            if (textMesh.Alive()) textMesh.BeforeDraw -= PoseCharacters;
            Tweens.Kill(this);   // all characters
        }
    }

    void PoseCharacters(Span<CharacterQuad> characters)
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
