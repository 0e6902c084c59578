namespace Zorvane.Engine;

/// <summary>The supported keys. There can be at most 64, because <see cref="Keys"/> stores them as bits.</summary>
public enum Key
{
    None,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Return, Escape, Tab, Backspace, Delete, Home, End, Up, Down, Left, Right,
    LeftShift, RightShift, LeftControl, RightControl, LeftCommand, RightCommand,
}
