namespace Zorvane.Scripts.Assets;

/// <summary>Adds the short, quiet reverberation of a small wooden room.</summary>
sealed class Room
{
    const float Echo = 0.4f, Dullness = 0.35f, Share = 0.04f;
    static readonly float[] walls = [0.0113f, 0.0137f, 0.0179f, 0.0211f, 0.0247f, 0.0293f, 0.0331f, 0.0379f];

    readonly float[][] ways;
    readonly float[] fades, dulled = new float[walls.Length];
    readonly int[] places = new int[walls.Length];

    public Room(int rate)
    {
        ways = Array.ConvertAll(walls, seconds => new float[(int)(seconds * rate)]);
        fades = Array.ConvertAll(walls, static seconds => MathF.Pow(0.001f, seconds / Echo));
    }

    /// <summary>Adds the echoes to the samples, including those of earlier samples.</summary>
    public void Fill(Span<float> samples)
    {
        foreach (ref var sample in samples)
        {
            float sum = 0, heard = 0;
            for (var i = 0; i < ways.Length; i++)
            {
                dulled[i] += (ways[i][places[i]] - dulled[i]) * (1 - Dullness);
                sum += dulled[i];
                heard += i % 2 == 0 ? dulled[i] : -dulled[i];
            }
            // Each wall reflects the sound of all others, so that there are soon too many echoes to tell apart.
            var shared = sum * 2 / ways.Length;
            for (var i = 0; i < ways.Length; i++)
            {
                ways[i][places[i]] = sample + (dulled[i] - shared) * fades[i];
                if (++places[i] == ways[i].Length) places[i] = 0;
            }
            sample += heard * Share;
        }
    }
}
