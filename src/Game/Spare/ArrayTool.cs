/*
 * Tests for an array without elements by one pattern, which null fails just as length zero does.
 */
namespace SlotModule;

public static class ArrayTool
{
    public static bool IsNullOrEmpty<T>(T[]? array) => array is not { Length: > 0 };
}
