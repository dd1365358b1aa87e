using Zelk.Sheets;

namespace SlotModule;

/// <summary>Baskets in the kitchen: one is opened at each pick, and the others show what they held.</summary>
public sealed class Ylvane_BonusAPlayer : MonoSingleton<Ylvane_BonusAPlayer>
{
    readonly RoutineSlot _pick;

    public Ylvane_BonusAPlayer() => _pick = new RoutineSlot(this);

    public required PickBoard Baskets { get; init; }

    /// <summary>The baskets stand there, closed; and the server is asked what the chosen one holds.</summary>
    public readonly SceneEvent OnInit = new(), OnCallAPI = new();

    /// <summary>With what has been found.</summary>
    public readonly IntEvent OnClickStart = new();

    /// <summary>With the wood on the fire; and the soup is done.</summary>
    public readonly IntEvent OnWood = new();

    public readonly SceneEvent OnCollectFin = new();

    public readonly DoubleEvent OnScore = new();

    public readonly SlotModule_BonusResponseEvent OnPayResultStop = new();

    public int ClickIndex { get; private set; } = -1;

    /// <summary>Picks that have been made, and the wood that they have brought.</summary>
    public int GameState { get; private set; }

    public int[] CollectIndex { get; private set; } = [0];

    public void ReconnectInitial(Dictionary<string, object?> lastRoll)
    {
        if (lastRoll.Map("bg_script") is { } script) Read(script.Int("rounds", 0), script.List<int>("item_collent"));
    }

    public void Initial(Sprite closed)
    {
        Baskets.Cover(closed);
        OnInit.Raise();
        Baskets.Open();
    }

    public void BasketClick(int index)
    {
        ClickIndex = index;
        OnCallAPI.Raise();
    }

    /// <summary>The answer is there.</summary>
    public void PayResult(SlotModule_BonusResponse response, Dictionary<string, object?> script) =>
        _pick.Replace(Show(response, script));

    void Read(int rounds, int[] wood)
    {
        (GameState, CollectIndex) = (rounds, wood.Length > 0 ? wood : [0]);
        OnWood.Raise(CollectIndex[0]);
    }

    IEnumerator<Wait> Show(SlotModule_BonusResponse response, Dictionary<string, object?> script)
    {
        var found = response.BonusChooseData;
        yield return Wait.For(Baskets.Reveal(ClickIndex, found.Result));
        OnClickStart.Raise(found.Result);
        Read(script.Int("rounds", 0), script.List<int>("item_collent"));
        var (soup, normal) = (found.sp.Number("collect_win", 0), found.sp.Number("normal_win", 0));
        if (found.Win != Math.Truncate(soup + normal)) Debug.LogErrorFormat("A basket pays {0}, and not {1} and {2}",
            found.Win, soup, normal);
        if (soup > 0)
        {
            OnCollectFin.Raise();
            yield return Wait.Seconds(1.6);
        }

        OnScore.Raise(found.Win);
        yield return Wait.For(Baskets.RevealRest(found.RemainId.OrderBy(static _ => World.Current.Chance.Range(0f,
            1f))));
        yield return Wait.Seconds(found.Times > 0 ? 0.6 : 1.4);
        OnPayResultStop.Raise(response);
    }
}

/// <summary>The places of the wolf's ring, as bits.</summary>
[Flags]
public enum Ylvane_BonusRank { One = 1, Two = 2, Three = 4, Five = 8, Ten = 16, Twenty = 32, Fifty = 64 }

/// <summary>A turn of the wolf's ring: first the ring, then what stops within it, and what both pay.</summary>
public sealed class Ylvane_WheelPayResultPlayer : Component
{
    readonly Hold _ring = new(), _reel = new();

    public float _PayResultFinDelayTime = 1.2f;

    public readonly SlotModule_BonusResponseEvent OnStart = new(), OnStop = new();

    /// <summary>With the place of the ring, and with what is to stop within it.</summary>
    public readonly IntEvent OnRing = new(), OnReelStop = new();

    public readonly SceneEvent<int, int> OnWolfScore = new();

    public readonly DoubleEvent OnOuterPrize = new(), OnInnerPrize = new();

    public void RingStop() => _ring.Release();

    public void WheelReelStop() => _reel.Release();

    public void Play(SlotModule_BonusResponse response) => Run(Show(response));

    IEnumerator<Wait> Show(SlotModule_BonusResponse response)
    {
        var wheel = response.WheelResultData;
        var inner = wheel.InnerResults is [var first, ..] ? first : YlvaneSheet.Exit;
        OnStart.Raise(response);
        yield return _ring.Reach(OnRing, wheel.OuterResult);
        OnOuterPrize.Raise(wheel.OuterWin);
        yield return _reel.Reach(OnReelStop, inner);
        OnWolfScore.Raise(wheel.OuterResult, inner);
        OnInnerPrize.Raise(wheel.Win);
        yield return Wait.Seconds(_PayResultFinDelayTime);
        GameProxy.Instance.BonusGameCurrentCount = wheel.Times;
        OnStop.Raise(response);
    }
}

/// <summary>What the wolf makes of it: he howls loudly for a great place, softly for others, or runs off.</summary>
public sealed class Ylvane_BonusBPlayer : Component
{
    public const string Big = "Big", Small = "Small", Leave = "Exit";

    public Ylvane_BonusRank _OuterCheck = Ylvane_BonusRank.Ten | Ylvane_BonusRank.Twenty | Ylvane_BonusRank.Fifty;

    public required Character _WolfAnimator { get; init; }

    /// <summary>With what he does.</summary>
    public readonly StringEvent OnWolf = new();

    public void WolfScoreAnimation(int outer, int inner)
    {
        var act = inner >= YlvaneSheet.Exit ? Leave : _OuterCheck.HasFlag((Ylvane_BonusRank)(1 << outer)) ? Big : Small;
        _WolfAnimator.Act(act);
        OnWolf.Raise(act);
    }
}
