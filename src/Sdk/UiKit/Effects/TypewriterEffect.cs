/*
 * Enabling the object or applying a translation calls Reveal, which starts the typing coroutine
 * unless this language was already revealed since the object was last enabled. Disabling clears
 * the remembered language, so the text is typed again on return.
 */
using System.Collections;

/// <summary>
/// Reveals the label's text character by character when it appears and when it is translated into another language.
/// </summary>
[Requires(typeof(TextLabel))]
public sealed class TypewriterEffect : Component
{
    /// <summary>Seconds per character.</summary>
    public float printSpeed = 0.005f;

    TextLabel? label;
    Routine? printRoutine;
    string? textLanguageCode;

    protected override void OnCreated()
    {
        label = Get<TextLabel>();
        Get<Localized>()?.Applied.Add(Reveal);
    }

    protected override void OnEnabled() => Reveal();
    protected override void OnDisabled() => textLanguageCode = null;

    void Reveal()
    {
        if (!Object.ActiveInHierarchy || textLanguageCode == Localization.CurrentCode) return;

        textLanguageCode = Localization.CurrentCode;
        // Otherwise two coroutines would write MaxVisibleCharacters after a language change
        // mid-reveal.
        Stop(printRoutine);
        printRoutine = Run(Print());
    }

    IEnumerator Print()
    {
        var start = Time.NowExact;
        label!.MaxVisibleCharacters = 0;
        while (label.MaxVisibleCharacters < label.CharacterCount)
        {
            yield return null;
            // Follows elapsed time, not frames: at 0.005 seconds per character, 0.1 seconds show
            // about 20.
            label.MaxVisibleCharacters = (int)Math.Min((Time.NowExact - start) / printSpeed, int.MaxValue);
        }
        label.MaxVisibleCharacters = int.MaxValue;
    }
}
