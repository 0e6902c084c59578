/// <summary>
/// Name the bool and int forms of ValueObserved and pass the starting value straight to its
/// constructor.
/// </summary>
public class BoolObserved(bool value) : ValueObserved<bool>(value);

public class IntObserved(int value) : ValueObserved<int>(value);
