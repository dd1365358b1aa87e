namespace SlotModule;

/// <summary>Reads lists of numbers. Short ones are filled up with 255.</summary>
public static class DimensionalArrayTool
{
    const int Filler = 255;

    /// <param name="getAllData">255 is a number like any other.</param>
    public static void DimensionalArrayData(List<object?> data, ref int[] array, bool getAllData)
    {
        array = JsonValueCheck.Array<int>(data);
        if (!getAllData)
            array = Array.FindAll(array, static number => number != Filler);
    }

    public static void DimensionalArrayData(List<object?> data, ref int[][] array) =>
        array = [.. data.Select(static inner => JsonValueCheck.Array<int>(inner!))];

    public static void DimensionalArrayData(List<object?> data, ref int[][][] array) =>
        array = [
            .. JsonValueCheck
                .Array<List<object?>>(data)
                .Select(static inner => JsonValueCheck.Array<List<object?>>(inner).Select(JsonValueCheck.Array<int>).ToArray()),
        ];
}
