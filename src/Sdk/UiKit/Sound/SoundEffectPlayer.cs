namespace Corvantis.Sound;

/// <summary>
/// Plays sounds when its object is enabled or disabled, when the control on it is used, or when called from code.
/// </summary>
public sealed class SoundEffectPlayer : Component, IPointerDown, IPointerClick, IPointerUp
{
    public enum Order { Random, Sequential }

    [Flags]
    public enum Occurrence { None = 0, Enable = 1, Disable = 2, Down = 4, Release = 8, Click = 16 }

    /// <summary>Whether a sound loops, and how long it takes to fade in and out, in seconds.</summary>
    public readonly record struct Data(bool Loop, float FadeInDuration, float FadeOutDuration);

    static readonly Dictionary<string, int> staticIndices = [];

    static SoundEffectPlayer() => Statics.OnReset(staticIndices.Clear);

    public SoundEffect?[] soundEffects = [];
    public Order playOrder;
    public Occurrence playOn;
    public Occurrence pauseOn;
    public Occurrence stopOn;
    public bool loop;
    /// <summary>
    /// Unless this is empty, all players with the same ID share one position in the sequence of sounds.
    /// </summary>
    public string staticId = "";
    public float fadeInDuration;
    public float fadeOutDuration;

    int currentIndex = -1;
    Selectable? selectable;

    public bool HasStaticIndex => staticId.Length > 0;

    public void Play()
    {
        if (soundEffects.Length == 0) return;

        currentIndex = GetIndex();
        if (Current is not { } effect)
        {
            Log.Error($"Invalid Sound Effect in slot {currentIndex} of {Name}'s Sound Effect Player.");
            return;
        }
        SoundManager.Instance?.PlaySoundEffect(effect, new(loop, fadeInDuration, fadeOutDuration));
    }

    public void Pause()
    {
        if (Current is { } effect) SoundManager.Instance?.PauseSoundEffect(effect);
    }

    public void Stop()
    {
        if (Current is { } effect) SoundManager.Instance?.StopSoundEffect(effect);
    }

    /// <summary>Makes the sequence start from the first sound again at the next playback.</summary>
    public void ResetIndex()
    {
        currentIndex = -1;
        if (staticIndices.ContainsKey(staticId)) staticIndices[staticId] = -1;
    }

    protected override void OnFirstFrame() => selectable = Get<Selectable>();
    protected override void OnEnabled() => Handle(Occurrence.Enable);

    protected override void OnDisabled()
    {
        if (!App.IsQuitting) Handle(Occurrence.Disable);
    }

    void IPointerDown.OnPointerDown(PointerEvent e) => HandleControlEvent(e, Occurrence.Down);
    void IPointerClick.OnPointerClick(PointerEvent e) => HandleControlEvent(e, Occurrence.Click);
    void IPointerUp.OnPointerUp(PointerEvent e) => HandleControlEvent(e, Occurrence.Release);

    void HandleControlEvent(PointerEvent e, Occurrence occurrence)
    {
        if (e.Button is PointerButton.Left && selectable.Alive() && selectable.IsInteractable()) Handle(occurrence);
    }

    void Handle(Occurrence occurrence)
    {
        if (playOn.HasFlag(occurrence)) Play();
        if (pauseOn.HasFlag(occurrence)) Pause();
        if (stopOn.HasFlag(occurrence)) Stop();
    }

    /// <summary>
    /// The most recently selected sound, or null if there is none or its clip or mixer group is missing.
    /// </summary>
    SoundEffect? Current
    {
        get
        {
            if (currentIndex < 0) return null;

            var effect = soundEffects[currentIndex];
            var isPlayable = effect is { AudioClip: not null, MixerGroup: not null } && effect.Alive();
            return isPlayable ? effect : null;
        }
    }

    int GetIndex()
    {
        if (soundEffects.Length < 2) return 0;
        if (playOrder is Order.Random) return GlobalRandom.Range(0, soundEffects.Length);

        var previous = HasStaticIndex ? staticIndices.GetValueOrDefault(staticId, currentIndex) : currentIndex;
        var next = previous + 1;
        if (next >= soundEffects.Length) next = 0;
        if (HasStaticIndex) staticIndices[staticId] = next;
        return next;
    }
}
