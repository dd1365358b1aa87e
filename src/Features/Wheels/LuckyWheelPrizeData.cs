/// <summary>What lies on one field of a wheel.</summary>
public sealed record LuckyWheelPrizeData
{
    /// <summary>The field's place, counted from 0.</summary>
    public int index { get; init; }

    /// <summary>An amount, or the name of a gift's picture.</summary>
    public string title { get; init; } = "";

    /// <summary>Whoever wins it is told to others.</summary>
    public bool onBoard { get; init; }

    /// <summary>A gift. It covers two fields.</summary>
    public bool isSN { get; init; }

    /// <summary>The first of a gift's two fields.</summary>
    public bool isSNFirst { get; set; }

    public string id { get; init; } = "";

    /// <summary>1 for the greatest prize, 2 for the one after it.</summary>
    public int level { get; init; }

    public static LuckyWheelPrizeData Read(Dictionary<string, object?> prize) =>
        new()
        {
            title = prize.Text("title"),
            index = prize.Int("index"),
            onBoard = prize.Flag("onBoard"),
            isSN = prize.Flag("isSN"),
            id = prize.Text("id"),
            level = prize.Int("level", 0),
        };
}

/// <summary>One wheel, known by its cost and by whether it has gifts.</summary>
public sealed record LuckyWheelPrizeDataList
{
    public bool isSN { get; init; }

    /// <summary>What a turn costs, in diamonds.</summary>
    public int bet { get; init; }

    public List<LuckyWheelPrizeData> _dataList { get; init; } = [];
}

/// <param name="Type">The cost of the wheels that may be turned freely.</param>
public readonly record struct LuckyWheelFree(int Type, int Remaining);
