namespace Zorvane.Engine;

/// <summary>What lies between two keys of a gradient.</summary>
public enum GradientMode
{
    /// <summary>A mixture of both.</summary>
    Blend,
    /// <summary>The later key alone: it holds from the one before up to its own place.</summary>
    Fixed,
}

/// <summary>Colours and, apart from them, opacities along a way from 0 to 1. Keys are in order.</summary>
public sealed record Gradient(GradientMode Mode, (float At, Color Color)[] Colors, (float At, float Alpha)[] Alphas)
{
    public Color At(float t)
    {
        var color = Color.White;
        if (Colors.Length > 0)
        {
            var i = Math.Min(FirstFrom(Colors, t), Colors.Length - 1);
            color = Colors[i].Color;
            if (Mode == GradientMode.Blend && i > 0 && t < Colors[i].At)
                color = Color.Lerp(Colors[i - 1].Color, color, Share(Colors[i - 1].At, Colors[i].At, t));
        }
        return color with { A = AlphaAt(t) };
    }

    float AlphaAt(float t)
    {
        if (Alphas.Length == 0) return 1;
        var i = Math.Min(FirstFrom(Alphas, t), Alphas.Length - 1);
        return Mode == GradientMode.Blend && i > 0 && t < Alphas[i].At
            ? float.Lerp(Alphas[i - 1].Alpha, Alphas[i].Alpha, Share(Alphas[i - 1].At, Alphas[i].At, t))
            : Alphas[i].Alpha;
    }

    static int FirstFrom<T>((float At, T)[] keys, float t)
    {
        var i = 0;
        while (i < keys.Length && keys[i].At < t) i++;
        return i;
    }

    static float Share(float from, float to, float t) => (t - from) / (to - from);
}
