/// <summary>The sound of a floor.</summary>
public readonly record struct GoldenVR_SceneInfo(int key, AudioClip? audio);

/// <summary>What is done when a choice is taken.</summary>
public sealed class GoldenVorrishSelectGameEvent
{
    /// <summary>The choice's place, as a text.</summary>
    public string indexTitle = "";

    public readonly SceneEvent indexEvent = new();
}

/// <summary>How a thing looks by its result.</summary>
public sealed class GoldenVorrishBGAItemInfo
{
    /// <summary>The result, as a text.</summary>
    public string index = "";

    public Image[] _images = [];

    public readonly SceneEvent indexEvent = new();
}

/// <summary>What three paths bring. The first of each is the player's, the others follow in their order.</summary>
public sealed record GoldenVRBGDPlayerDataInfo
{
    public int _path_obj_value { get; init; }

    public int[] _path_multi { get; init; } = [];

    public double[] _path_real_win { get; init; } = [];

    public double[] _path_win { get; init; } = [];

    public int[] _path_step_1_count { get; init; } = [];

    public int[] _path_step_2_count { get; init; } = [];

    public int[] _path_total_count { get; init; } = [];
}

/// <summary>A look for each multiplier.</summary>
public readonly record struct GoldenVorrishBGDItemInfo(int index, Sprite? image);

/// <summary>What the golden beans of a spin hold.</summary>
public readonly record struct GoldenVorrishSpecialGameInfo(
    int beans_Count,
    double beans_Real_Win,
    double[] beans_Sequence,
    double beans_Win
);
