/// <summary>Shows at a machine which jackpots belong to its room, and how near the chosen bet is to them.</summary>
public sealed class JpInSlotGameManager : Component
{
    public sealed record jpDataStruct(int level = -1, string id = "")
    {
        public BoolEvent jpObjectEvent { get; } = new();
    }

    /// <summary>By the rule of the chosen bet.</summary>
    public jpDataStruct[] _jpDataStructs = [];

    /// <summary>Who is told, by the player's room.</summary>
    public jpDataStruct[] _JpBetLevelEvents = [];

    public readonly IntEvent _JackpotBetLevel = new();

    /// <summary>For each bet of the room.</summary>
    public int[] jpRuleRecords { get; set; } = [];

    public void SetJackpotBetLevel(int betLevel) => _JackpotBetLevel.Raise(betLevel);

    public void CheckBet(int level)
    {
        if (level >= 0 && level < jpRuleRecords.Length)
            Tell(_jpDataStructs, jpRuleRecords[level]);
    }

    public void SetBetLevel() => SetBetLevel(PlayerProxy.Instance.BetLevel);

    public void SetBetLevel(int betLevel) => Tell(_JpBetLevelEvents, betLevel);

    static void Tell(jpDataStruct[] rows, int level) => Array.Find(rows, row => row.level == level)?.jpObjectEvent.Raise(true);
}
