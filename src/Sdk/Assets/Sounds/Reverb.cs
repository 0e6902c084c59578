namespace Zorvane.Scripts.Assets;

/// <summary>Adds the short, quiet reverberation of a small wooden room.</summary>
sealed class Reverb
{
    const float DecaySeconds = 0.4f;
    const float Damping = 0.35f;
    const float Share = 0.04f;

    static readonly float[] wallDelays = [0.0113f, 0.0137f, 0.0179f, 0.0211f, 0.0247f, 0.0293f, 0.0331f, 0.0379f];

    readonly float[][] delayLines;
    readonly float[] fades;
    readonly float[] filtered = new float[wallDelays.Length];
    readonly int[] positions = new int[wallDelays.Length];

    public Reverb(int rate)
    {
        delayLines = Array.ConvertAll(wallDelays, seconds => new float[(int)(seconds * rate)]);
        fades = Array.ConvertAll(wallDelays, static seconds => MathF.Pow(0.001f, seconds / DecaySeconds));
    }

    /// <summary>Adds reverberation to the samples, including the echoes of samples from earlier calls.</summary>
    public void AddTo(Span<float> samples)
    {
        foreach (ref var sample in samples)
        {
            var sum = 0f;
            var heard = 0f;
            for (var i = 0; i < delayLines.Length; i++)
            {
                filtered[i] += (delayLines[i][positions[i]] - filtered[i]) * (1 - Damping);
                sum += filtered[i];
                heard += i % 2 == 0 ? filtered[i] : -filtered[i];
            }

            // Each wall reflects the sound of all others, so that there are soon too many echoes to tell apart.
            var shared = sum * 2 / delayLines.Length;
            for (var i = 0; i < delayLines.Length; i++)
            {
                delayLines[i][positions[i]] = sample + (filtered[i] - shared) * fades[i];
                positions[i]++;
                if (positions[i] == delayLines[i].Length) positions[i] = 0;
            }

            sample += heard * Share;
        }
    }
}
