namespace SlotModule;

/// <summary>What a place brings on which a light stops, or which is chosen.</summary>
public enum ReflectionType
{
    WinPrize,
    Exit,
    FreeGame,
    Lucky,
    Wild,
}

/// <param name="Value">In whole bets, or how many rounds.</param>
/// <param name="Value2">What a whole set of them brings, where they are collected.</param>
public readonly record struct Reflection(ReflectionType Type, int Value, int Value2 = 0);

/// <summary>What a round has brought.</summary>
/// <param name="Value">Chips or rounds, as the kind has it.</param>
public readonly record struct MaryPrize(ReflectionType Type, double Value);
