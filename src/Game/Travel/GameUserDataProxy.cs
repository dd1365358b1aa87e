/// <summary>Counters that belong to the player's visit: free chips, and the small games that may be played.</summary>
public sealed class GameUserDataProxy : MonoSingleton<GameUserDataProxy>
{
    public sealed class GameUserData
    {
        public int getFbChip,
            getChipTotal,
            getChipTimes,
            ticketTip,
            isTicketTip,
            isBox,
            isAchievement,
            isAccountment,
            littleMaryCd;
        public float getChipSec;
        public int[] lvBet = [];
        public bool GamblingNew;
    }

    public readonly IntEvent OnGetFbChip = new(),
        OnGetChipTotal = new(),
        OnGetChipTimes = new(),
        OnTicketTip = new(),
        OnIsTicketTip = new();
    public readonly IntEvent OnIsBox = new(),
        OnIsAchievement = new(),
        OnIsAccountment = new(),
        OnLittleMary = new();
    public readonly FloatEvent OnGetChipSec = new();
    public readonly IntArrEvent OnLockEvent = new();
    public readonly BoolEvent OnGamblingNew = new();

    /// <summary>
    /// Starts with zeros and an empty lvBet; the object stays the same, and replies overwrite its
    /// fields.
    /// </summary>
    public GameUserData Data { get; } = new();

    /// <summary>
    /// GameStarter passes the whole profile reply here before it lets the scene's own work start.
    /// Only littleMaryCd and gamblingNew are raised at once; the other values are stored until
    /// Initialize raises them.
    /// </summary>
    public void SetGameUserData(Dictionary<string, object?> reply)
    {
        // Without the key the last value stands and is still raised below: after
        // ResetLittleMaryPermision that is -1.
        if (reply.ContainsKey("littleMaryCd"))
            Data.littleMaryCd = reply.Int("littleMaryCd");
        // These four counters sit one level down, under "data"; without that map they all keep
        // their earlier values.
        if (reply.Map("data") is { } player)
        {
            Data.getChipTotal = player.Int("getChipTotal");
            Data.getChipSec = (float)player.Number("getChipSec");
            Data.getChipTimes = player.Int("getChipTimes");
            Data.getFbChip = player.Int("getFbChip", 0);
        }

        if (reply.ContainsKey("lvBet"))
            GetBetsStatus(reply.List<int>("lvBet"));
        OnLittleMary.Raise(Data.littleMaryCd);
        Data.GamblingNew = reply.Flag("gamblingNew");
        OnGamblingNew.Raise(Data.GamblingNew);
    }

    /// <summary>Takes over the levels that open the bets.</summary>
    public void GetBetsStatus(int[] levels) => Data.lvBet = levels;

    /// <summary>Tells every counter as it is now.</summary>
    public void Initialize()
    {
        // Raises what Data holds now and asks no server, so a call before the first reply tells
        // the starting values. OnLittleMary and OnGamblingNew are not repeated here.
        OnGetFbChip.Raise(Data.getFbChip);
        OnGetChipTotal.Raise(Data.getChipTotal);
        OnGetChipSec.Raise(Data.getChipSec);
        OnGetChipTimes.Raise(Data.getChipTimes);
        OnTicketTip.Raise(Data.ticketTip);
        OnIsTicketTip.Raise(Data.isTicketTip);
        OnIsBox.Raise(Data.isBox);
        OnIsAchievement.Raise(Data.isAchievement);
        OnIsAccountment.Raise(Data.isAccountment);
        OnLockEvent.Raise(Data.lvBet);
    }

    public void ResetLittleMaryPermision()
    {
        // Stored as well as raised, so a later reply without littleMaryCd tells -1 again, while
        // one that carries 30 replaces it.
        Data.littleMaryCd = -1;
        OnLittleMary.Raise(-1);
    }
}
