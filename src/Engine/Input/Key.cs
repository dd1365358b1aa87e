namespace Zelk.Engine;

/// <summary>The keys the game knows, by the character they write or the place they have on a keyboard.</summary>
public enum Key : uint
{
    None = 0,
    Backspace = 8,
    Tab = 9,
    Enter = 13,
    Escape = 27,
    Space = ' ',
    BackQuote = '`',
    A = 'a',
    B = 'b',
    C = 'c',
    V = 'v',
    X = 'x',
    Delete = 127,
    F11 = 0x40000044,
    Home = 0x4000004A,
    PageUp = 0x4000004B,
    End = 0x4000004D,
    PageDown = 0x4000004E,
    Right = 0x4000004F,
    Left = 0x40000050,
    Down = 0x40000051,
    Up = 0x40000052,
    KeypadEnter = 0x40000058,
}

[Flags]
public enum KeyModifiers
{
    None = 0,
    Shift = 1,
    Control = 2,
    Alt = 4,
}
