using System.Globalization;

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
    public readonly IntEvent _OnRatioEvent = new();
    public GameMachineRatioParameter _RatioParameter = GameTables.Ratios;

    public GameRatioData GameRatioData { get; private set; } = new();

    GameMachineRatioParameterInfomation? OfGame =>
        PlayerProxy.Instance._PlayerMachineInfo.GameId is { Length: > 0 } id
            ? Array.Find(_RatioParameter.GameMachineRatioParameterInfo, row => row.gameId == id)
            : null;

    public int GetRatio(int room)
    {
        var ratio = OfGame is { } game
            ? Array.Find(game.ratioInfo, pair => pair.room == room).ratio
            : GameRatioData.Ratios.Find(r => r.key == $"room{room}")?.ratio ?? 0;
        if (ratio != 0)
            return ratio;
        Debug.LogErrorFormat("[Error] GameRatioProxy GetRatio room = {0}", room);
        return 1;
    }

    public string GetRatioFormat() => OfGame?.format ?? _RatioParameter.DefaultFormat;

    public void Initialize(GameRatioData gameRatio)
    {
        GameRatioData = gameRatio;
        SetGameRatioInfo(GetRatio(PlayerProxy.Instance.BetLevel), GetRatioFormat());
    }

    public void SetGameRatioInfo(int ratio, string format)
    {
        _OnRatioEvent.Raise(ratio);
        foreach (var label in World.Scenes.FindAll<PlayerRatio>())
            label.Initialize(ratio, format);
    }
}

/// <summary>Shows the ratio of the player's room, or of one room for good.</summary>
public sealed class PlayerRatio : Component
{
    public bool IsInit;
    public int InitialByBetLevel = -1;
    public readonly StringEvent _OnRatioEvent = new();
    public readonly StringEvent _OnRatioFormatEvent = new();

    public void Initialize(int ratio, string format = "")
    {
        if (IsInit)
            GameRatio(ratio, format);
        if (InitialByBetLevel != -1)
            SetRatio(InitialByBetLevel, format);
    }

    public void GameRatio(int ratio, string format = "")
    {
        _OnRatioFormatEvent.Raise(format);
        _OnRatioEvent.Raise(ratio.ToString(CultureInfo.CurrentCulture));
    }

    public void SetRatio(int room, string format = "") => GameRatio(GameRatioProxy.Instance.GetRatio(room), format);
}

public sealed class AssetRatioText : Component
{
    public string[] format = ["{0:N0}", "{0:N1}", "{0:N1}", "{0:N1}"];
    public readonly StringEvent _OnRatioFormatEvent = new();

    public void Initialize(int room) => _OnRatioFormatEvent.Raise(format[Math.Clamp(room, 0, format.Length - 1)]);
}

public sealed class PlayerUID : Component
{
    public readonly StringEvent _OnUIDEvent = new();

    protected override void Started() => _OnUIDEvent.Raise(PlayerProxy.IsExist() ? PlayerProxy.Instance.Id : "");
}
