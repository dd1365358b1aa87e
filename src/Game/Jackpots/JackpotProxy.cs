/// <summary>Shows one pool. Without an id of its own it is that of the game that the player sits at.</summary>
public sealed class JackpotProxy : Component, IFrame
{
    /// <summary>Seconds from one amount to the next while the pool climbs: what is quicker nobody can read.</summary>
    const double Pace = 0.1;

    string _Id = "",
        _IslandId = "";
    int _betLevel;
    double _next;

    /// <summary>With each new amount, in whole chips.</summary>
    public readonly DoubleEvent _OnScore = new();

    public readonly IntEvent _OnBetLevel = new();

    public string ID
    {
        get => _Id.Length > 0 || !PlayerProxy.IsExist() ? _Id : PlayerProxy.Instance._PlayerMachineInfo.GameId;
        set => _Id = value;
    }

    /// <summary>By default that of the island on which the player is. A lobby begins before he has left it.</summary>
    public string IslandID
    {
        get => _IslandId.Length > 0 || !PlayerProxy.IsExist() ? _IslandId : PlayerProxy.Instance._PlayerMachineInfo.islandId;
        set => _IslandId = value;
    }

    public double Score
    {
        get;
        set
        {
            field = Math.Floor(value);
            _OnScore.Raise(field);
        }
    }

    public int BetLevel
    {
        get => _betLevel;
        set
        {
            if (value == _betLevel)
                return;
            _betLevel = value;
            Score = Now;
            _OnBetLevel.Raise(value);
        }
    }

    double Now => JackpotUpdater.IsExist() ? JackpotUpdater.Instance.GetJackpotScore(BetLevel, ID, IslandID) : 0;

    public void EachFrame()
    {
        var now = Now;
        if (Math.Floor(now) == Score || (now > Score && Clock.Real < _next))
            return;
        (Score, _next) = (now, Clock.Real + Pace);
    }
}
