namespace SlotModule;

/// <summary>What the last game has told of hits and gloves, from scene to scene.</summary>
public sealed class KELNOVARStore : Component
{
    sealed class Counts
    {
        public bool IsKnown;
        public int HitTimes,
            WildIndex,
            WildMulti,
            WildTimes;
    }

    /// <summary>The values have been stored.</summary>
    public readonly SceneEvent _SetScatterCount = new();

    static Counts Now => PlayerMemory.Of<Counts>();

    /// <summary>Rounds that were won within a round and are still to come.</summary>
    public static int HitTimes
    {
        get => Now.HitTimes;
        set => Now.HitTimes = value;
    }

    /// <summary>The gloves of the present round, counted from 1.</summary>
    public static int WildIndex => Now.WildIndex;

    /// <summary>How many times the game's wins count.</summary>
    public static int WildMulti => Now.WildMulti;

    /// <summary>Games that a glove has added.</summary>
    public static int WildTimes => Now.WildTimes;

    public void Set(SCRIPT_DATA_ST[] scripts)
    {
        if (scripts is [var first, ..])
            Read(first.sp);
    }

    /// <summary>After a power cut nobody else remembers.</summary>
    public void Remember(Dictionary<string, object?> lastRoll)
    {
        if (!Now.IsKnown)
            Read(Sp.Of(lastRoll, "fg"));
    }

    void Read(Dictionary<string, object?> sp)
    {
        var now = Now;
        (now.IsKnown, now.HitTimes, now.WildIndex, now.WildMulti, now.WildTimes) = (
            true,
            sp.Int("hit_times", 0),
            sp.Int("wild_index", 0),
            sp.Int("wild_multi", 0),
            sp.Int("wild_times", 0)
        );
        _SetScatterCount.Raise();
    }
}

/// <summary>Keeps which gloves the player has chosen, and lets the machine's wild symbol look like them.</summary>
public sealed class WildChangeTexture : MonoSingleton<WildChangeTexture>
{
    public sealed class KelnovarData
    {
        public int WildIndex;
    }

    /// <summary>With the gloves that are on the reels from now on; 0 are those of the main game.</summary>
    public readonly IntEvent _WildIndex = new();

    public required SlotTheme Theme { get; init; }

    public int WildIndex
    {
        get => PlayerPrefsUtility.LoadData<KelnovarData>()?.WildIndex ?? 0;
        set => PlayerPrefsUtility.SaveData(new KelnovarData { WildIndex = value });
    }

    public void Initial()
    {
        if (RandEngineProxy.Instance.GameSlotType == SlotType.FreeGame)
            SetFreeWild();
        else
            SetMainWild();
    }

    public void SetMainWild() => SetWild(0);

    /// <summary>A player who comes from elsewhere gets some of them.</summary>
    public void SetFreeWild()
    {
        if (WildIndex < 1 || WildIndex >= KELNOVARTheme.Gloves.Length)
            WildIndex = World.Chance.Range(1, KELNOVARTheme.Gloves.Length);
        SetWild(WildIndex);
    }

    void SetWild(int number)
    {
        var letter = number == 0 ? 'W' : (char)('0' + number);
        SlotsMachine.Instance.SlotModule_SymbolIdentities[SlotModule_SymbolRank.WildAll] = new(
            SlotModule_SymbolRank.WildAll,
            Theme.Symbol(letter),
            Theme.Rolling(letter)
        );
        _WildIndex.Raise(number);
    }
}
