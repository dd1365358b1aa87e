using SkiaSharp;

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

    /// <summary>With what the server has told of the reels, before it is read.</summary>
    public readonly DictionaryEvent _ReelEvent = new();

    /// <summary>The values have been stored.</summary>
    public readonly SceneEvent _SetScatterCount = new();

    static Counts Now => PlayerMemory.Of<Counts>();

    /// <summary>Rounds that were won within a round and are still to come.</summary>
    public static int HitTimes
    {
        get => Now.HitTimes;
        set => Now.HitTimes = value;
    }

    public int SetHitTimes
    {
        get => HitTimes;
        set => HitTimes = value;
    }

    /// <summary>The gloves of the present round, counted from 1.</summary>
    public static int WildIndex => Now.WildIndex;

    /// <summary>How many times the game's wins count.</summary>
    public static int WildMulti => Now.WildMulti;

    /// <summary>Games that a glove has added.</summary>
    public static int WildTimes => Now.WildTimes;

    /// <summary>Passes the reels of a reply on; those of the recording while one is being watched.</summary>
    public void Set(Dictionary<string, object?> Rpcresult)
    {
        if (Rpcresult.Map("reel") is not { } reel)
            return;
        if (GameProxyStorage.isReproduceMode)
            reel = GameProxyStorage.Instance.GetCurrentSpinData().Map("spinData").Map("reel") ?? [];
        _ReelEvent.Raise(reel);
    }

    public void Set(SCRIPT_DATA_ST[] ScriptST)
    {
        if (ScriptST is not [{ sp: var sp }, ..])
            return;
        Read(sp);
        Debug.LogFormat("{0}///{1}", sp.GetValueOrDefault("hit_times"), HitTimes);
    }

    /// <summary>For developers.</summary>
    public void Show()
    {
        Debug.LogFormat("PlayTimes {0}", HitTimes);
        Debug.LogFormat("Index {0}", WildIndex);
        Debug.LogFormat("Multi {0}", WildMulti);
        Debug.LogFormat("AddTimes {0}", WildTimes);
    }

    /// <summary>After a power cut nobody else remembers.</summary>
    public void Remember(Dictionary<string, object?> lastRoll)
    {
        if (Now.IsKnown)
            return;
        if (ReconnectProxy.Instance.ShownAgain is not { } again)
        {
            Read(Sp.Of(lastRoll, "fg"));
            return;
        }

        // The gloves were put on before that game. The bells that it brings are still to ring.
        var sp = Sp.Of(again, "fg");
        var bells = again
            .Map("symbolRecord")
            .Map("fg")
            .Maps("script")
            .SelectMany(static script => script.Map("prize").Maps("feature"))
            .Count(static feature => feature.Int("id") != SlotModule_FeatureGameResult.FreeGame);
        Read(new(sp) { ["hit_times"] = sp.Int("hit_times", 0) - bells });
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

/// <summary>Keeps which gloves the player has chosen, and lets the machine's wild symbol look, hit and win like them.</summary>
public sealed class WildChangeTexture : RecordKeeper<WildChangeTexture>
{
    public sealed class KelnovarData
    {
        public int WildIndex;
    }

    KelnovarData _KelnovarData = new();

    /// <summary>With the gloves that are on the reels from now on; 0 are those of the main game.</summary>
    public readonly IntEvent _WildIndex = new();

    public required SlotTheme Theme { get; init; }

    /// <summary>The gloves that were chosen last with an engine on this machine.</summary>
    public int Wild { get; set; }

    /// <summary>By the gloves' numbers.</summary>
    public Sprite[] WildTexture => [.. KELNOVARTheme.Gloves.Select((_, kind) => Theme.Symbol(LetterOf(kind)))];

    /// <summary>The gloves while the reels turn.</summary>
    public Sprite[] WildRollTexture => [.. KELNOVARTheme.Gloves.Select((_, kind) => Theme.Rolling(LetterOf(kind)))];

    public string[] WildHitName { get; } = [.. KELNOVARTheme.Gloves.Select(static (_, kind) => $"GloveHit {kind}")];

    public string[] WildWinName { get; } = [.. KELNOVARTheme.Gloves.Select(static (_, kind) => $"GloveWin {kind}")];

    public int WildIndex
    {
        get => _KelnovarData.WildIndex;
        set
        {
            Debug.LogFormat("Set WildIndex {0}", value);
            _KelnovarData.WildIndex = value;
            _SaveData();
        }
    }

    public void Initial()
    {
        LoadData();
        if (RandEngineProxy.Instance.GameSlotType == SlotType.FreeGame)
            SetFreeWild();
        else if (RandEngineProxy.Instance.GameSlotType == SlotType.MainGame)
            SetMainWild();
    }

    public void LoadData() => _KelnovarData = PlayerPrefsUtility.LoadData<KelnovarData>() ?? new();

    public override void _LoadData() => LoadData();

    public override void _SaveData() => PlayerPrefsUtility.SaveData(_KelnovarData);

    public override void ForgetAll() => _KelnovarData = new();

    public void SetMainWild() => SetWild(0);

    /// <summary>A player who comes from elsewhere gets some of them.</summary>
    public void SetFreeWild()
    {
        if (WildIndex < 1 || WildIndex >= KELNOVARTheme.Gloves.Length)
            WildIndex = World.Chance.Range(1, KELNOVARTheme.Gloves.Length);
        SetWild(WildIndex);
    }

    /// <summary>Adds what each pair of gloves plays when it lies on a line, and when all that has won is lit.</summary>
    public void AddEffects(SceneObject pool)
    {
        foreach (var (kind, color) in KELNOVARTheme.Gloves.Index())
        {
            Effects.Add(pool, WildHitName[kind], item => Punch(item, kind, color, Jab));
            Effects.Add(pool, WildWinName[kind], item => Punch(item, kind, color, Combination));
        }
    }

    static char LetterOf(int kind) => kind == 0 ? 'W' : (char)('0' + kind);

    void SetWild(int Number)
    {
        Debug.LogFormat("SetWildParameter :{0}", Number);
        _WildIndex.Raise(Number);
        var looks = SlotsMachine.Instance.SlotModule_SymbolIdentities;
        looks[SlotModule_SymbolRank.WildAll] = new(SlotModule_SymbolRank.WildAll, WildTexture[Number], WildRollTexture[Number])
        {
            HitEffectName = WildHitName[Number],
            WinEffectName = WildWinName[Number],
            HintEffectName = Effects.Sparkle,
        };
    }

    static readonly Controller Jab = Boxing(
        new Clip(0.7f)
            .Move("Star", Motions.Scale(0.2f, 1.1f), 0.1f, 0.2f)
            .Move("Star", Motions.Fade(1, 0), 0.35f, 0.3f)
            .Move("Symbol", Motions.Scale(1, 1.35f, Eases.Hump), 0, 0.45f)
            .At<Burst>(0.12f, static sparks => sparks.Emit(14))
    );

    static readonly Controller Combination = Boxing(
        new Clip(1.5f)
            .Move("Star", Motions.Scale(0.2f, 1.25f), 0.1f, 0.25f)
            .Move("Star", Motions.Spin(40))
            .Move("Star", Motions.Fade(1, 0), 1.1f, 0.35f)
            .Move("Symbol", Motions.Scale(1, 1.3f, Eases.Hump), 0, 0.4f)
            .Move("Symbol", Motions.Swing(16), 0.45f, 0.4f)
            .Move("Symbol", Motions.Scale(1, 1.45f, Eases.Hump), 0.9f, 0.5f)
            .At<Burst>(0.12f, static sparks => sparks.Emit(18))
            .At<Burst>(1.05f, static sparks => sparks.Emit(26))
    );

    /// <summary>Whoever asks it to exit sees it fade.</summary>
    static Controller Boxing(Clip clip) =>
        new Controller()
            .State("Play", clip, "Boost", static () => new EffectStateEnter())
            .State("Exit", new Clip(0.15f).Move(Motions.Fade(1, 0)), static () => new EffectStateExit())
            .State("Over", new Clip(0).Move(Motions.Fade(0, 0)))
            .On("Exit", from: "Play", to: "Exit")
            .AtEnd(from: "Play", to: "Exit")
            .AtEnd(from: "Exit", to: "Over");

    static void Punch(SceneObject item, int kind, SKColor color, Controller controller)
    {
        item.Size = SlotTheme.Cell;
        item.Child("Star").At(0, 0, 190, 190).Draw(Star(kind, color));
        var symbol = item.Child("Symbol").Fill(8, 8, 8, 8);
        item.Add(new SymbolPicture { Image = symbol.Add(new Image { KeepsShape = true }) });
        item.Child("Sparks").Add(new Burst(BurstStyles.Sparks));
        item.PlayOnce(new AnimationEffect(), controller);
    }

    static Sprite Star(int kind, SKColor color) => Look.Get($"KELNOVAR star {kind}", () => new Sprite(190, 190, canvas =>
            {
                canvas.Star(95, 95, 14, 94, 62, color.Darker(0.5f));
                canvas.Star(95, 95, 14, 86, 56, color);
                canvas.Star(95, 95, 14, 66, 42, color.Lighter(0.5f));
            }));
}
