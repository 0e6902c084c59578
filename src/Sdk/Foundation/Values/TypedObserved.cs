/// <summary>
/// Names ValueObserved for common types; setting an equal value raises no events, and only
/// FloatObserved replaces the default equality, with a tolerance for close numbers.
/// </summary>
public class BoolObserved(bool value) : ValueObserved<bool>(value);

public class IntObserved(int value) : ValueObserved<int>(value);

/// <summary>An observable number that ignores rounding differences.</summary>
public class FloatObserved(float value) : ValueObserved<float>(value)
{
    protected override bool Equals(float self, float other) => Maths.IsClose(self, other);
}

public class DoubleObserved(double value) : ValueObserved<double>(value);

public class StringObserved(string? value) : ValueObserved<string?>(value);
