/// <summary>
/// Finds the factor for the player's room and the format that goes with it, and hands both to the
/// scene. A new list or a change of room leads through EnterRoom to SetGameRatioInfo, which raises
/// the event and then sets up the labels it finds.
/// </summary>
public sealed class RatioStruct
{
    public string key = "";
    public int ratio = 1;
}

public sealed class GameRatioData
{
    public List<RatioStruct> Ratios = [];
}

public class GameRatioDataEvent : SceneEvent<GameRatioData>;

/// <summary>By how much each room multiplies its amounts.</summary>
public sealed class GameRatioProxy : MonoSingleton<GameRatioProxy>
{
    /// <summary>With the ratio of the player's room.</summary>
    public readonly IntEvent _OnRatioEvent = new();
    public GameMachineRatioParameter _RatioParameter = GameTables.Ratios;

    public GameRatioData GameRatioData { get; private set; } = new();

    GameMachineRatioParameterInfomation? OfGame =>
        PlayerProxy.Instance._PlayerMachineInfo.GameId is { Length: > 0 } id
            ? Array.Find(_RatioParameter.GameMachineRatioParameterInfo, row => row.gameId == id)
            : null;

    public int GetRatio(int room)
    {
        // A game with a row of its own goes by that row alone; the list from Initialize counts
        // only without one, where room 2 is looked up as "room2".
        var ratio = OfGame is { } game
            ? Array.Find(game.ratioInfo, pair => pair.room == room).ratio
            : GameRatioData.Ratios.Find(r => r.key == $"room{room}")?.ratio ?? 0;
        // A ratio of 0 counts as missing: it is logged, and 1 leaves amounts as they are.
        if (ratio != 0)
            return ratio;
        Debug.LogErrorFormat("[Error] GameRatioProxy GetRatio room = {0}", room);
        return 1;
    }

    public string GetRatioFormat() => OfGame?.format ?? _RatioParameter.DefaultFormat;

    public void Initialize(GameRatioData gameRatio)
    {
        // Stored first, because EnterRoom reads it through GetRatio.
        GameRatioData = gameRatio;
        EnterRoom();
    }

    /// <summary>The player is in another room.</summary>
    public void EnterRoom() => SetGameRatioInfo(GetRatio(PlayerProxy.Instance.BetLevel), GetRatioFormat());

    public void SetGameRatioInfo(int ratio, string format)
    {
        _OnRatioEvent.Raise(ratio);
        foreach (var label in World.Scenes.FindAll<PlayerRatio>())
            label.Initialize(ratio, format);
    }
}
