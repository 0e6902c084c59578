using Zorvane.Engine;

public class BoolObserved(bool value) : ValueObserved<bool>(value)
{
    protected override bool Equals(bool self, bool other) => self == other;
}

public class IntObserved(int value) : ValueObserved<int>(value)
{
    protected override bool Equals(int self, int other) => self == other;
}

/// <summary>Differences that nobody could see do not count as a change.</summary>
public class FloatObserved(float value) : ValueObserved<float>(value)
{
    protected override bool Equals(float self, float other) => Maths.Near(self, other);
}

public class DoubleObserved(double value) : ValueObserved<double>(value);

public class StringObserved(string? value) : ValueObserved<string?>(value);
