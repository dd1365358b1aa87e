using Zelk.Sheets;

namespace SlotModule;

/// <summary>A thing from a basket: as it is found, and as it would have been.</summary>
public sealed record Ylvane_SymbolIdentity(int ResultID, Sprite LightSprite, Sprite BlackSprite);

/// <summary>All that baskets may hold.</summary>
public sealed record Ylvane_BonusParameter(params Ylvane_SymbolIdentity[] Symbol);

/// <summary>One basket, and what is in it.</summary>
public sealed class Ylvane_BonusASymbol : Component
{
    public required Ylvane_BonusParameter Parameter { get; init; }

    public required Image _itemImage { get; init; }

    /// <param name="picked">The player has opened it; otherwise he only sees what he has missed.</param>
    public void SetItemID(int item, bool picked)
    {
        if (Array.Find(Parameter.Symbol, symbol => symbol.ResultID == item) is { } found)
            _itemImage.Sprite = picked ? found.LightSprite : found.BlackSprite;
    }
}

/// <summary>The baskets in their row.</summary>
public sealed class YlvaneBaskets : PickBoard
{
    protected override IEnumerator<Wait> Turn(SceneObject item, int result, bool atOnce, bool isLeftOver)
    {
        yield return Wait.For(Motions.Shake(6, 3).Over(item, 0.25));
        item.Get<Ylvane_BonusASymbol>()!.SetItemID(result, picked: !isLeftOver);
        yield return Wait.For(Motions.Pop(0.2f).Over(item, 0.35));
    }
}

/// <summary>Baskets in the kitchen: one is opened at each pick, and the others show what they held.</summary>
public sealed class Ylvane_BonusAPlayer : MonoSingleton<Ylvane_BonusAPlayer>
{
    /// <summary>What the girl does when something was found, when it was wood, and when she has to go.</summary>
    public const string Dance = "Dec",
        Warm = "Reset",
        Leave = "Exit";

    public required PickBoard Baskets { get; init; }

    /// <summary>He looks in at the window, and comes nearer with every pick.</summary>
    public required SceneObject _wolfAnimator { get; init; }

    public required Character _girlsAnimator { get; init; }

    /// <summary>Below the pot; it burns higher with each piece of wood.</summary>
    public required SceneObject _potAnimator { get; init; }

    /// <summary>The baskets stand there, closed; and the server is asked what the chosen one holds.</summary>
    public readonly SceneEvent OnInit = new(),
        OnCallAPI = new();

    /// <summary>With what has been found.</summary>
    public readonly IntEvent OnClickStart = new();

    /// <summary>The basket is open, and so are the others.</summary>
    public readonly SlotModule_BonusResponseEvent OnClickStop = new();

    /// <summary>With the wood on the fire; and the soup is done.</summary>
    public readonly IntEvent OnWood = new();

    public readonly SceneEvent OnCollectFin = new();

    public readonly DoubleEvent OnScore = new();

    public readonly SlotModule_BonusResponseEvent OnPayResultStop = new();

    public int ClickIndex { get; private set; } = -1;

    /// <summary>Picks that have been made, and the wood that they have brought.</summary>
    public int GameState { get; private set; }

    public int[] CollectIndex { get; private set; } = [0];

    public void ReconnectInitial(Dictionary<string, object?> lastRoll) => Read(lastRoll.Map("bg_script"));

    public void Initial(Sprite closed)
    {
        WolfControl();
        PotControl();
        Baskets.Cover(closed);
        OnInit.Raise();
        Baskets.Open();
    }

    public void BasketClick(int index)
    {
        ClickIndex = index;
        OnCallAPI.Raise();
    }

    /// <summary>Opens the chosen basket, and then the others.</summary>
    /// <param name="script">What only this title tells of the pick.</param>
    public void Open(SlotModule_BonusResponse response, Dictionary<string, object?> script) => Run(Show(response, script));

    public void PayResult(SlotModule_BonusResponse response) => Run(Pay(response));

    public void WolfControl() => Run(Motions.Over(0.6, Grow(_wolfAnimator, 0.5f + GameState * 0.16f)));

    /// <summary>There is nothing left for him.</summary>
    public void WolfExit() => Run(Motions.Over(0.9, Grow(_wolfAnimator, 0)));

    public void GirlControl(int item, bool last) =>
        _girlsAnimator.Act(
            item == YlvaneSheet.Wood ? Warm
            : last ? Leave
            : Dance
        );

    public void PotControl() => Run(Motions.Over(0.5, Grow(_potAnimator, 0.4f + CollectIndex[0] * 0.3f)));

    static Action<float> Grow(SceneObject item, float size)
    {
        var from = item.LocalScale.X;
        return share => item.LocalScale = new Vector3(from + (size - from) * share);
    }

    void Read(Dictionary<string, object?>? script)
    {
        if (script is null)
            return;
        (GameState, CollectIndex) = (script.Int("rounds", 0), script.List<int>("item_collent") is { Length: > 0 } wood ? wood : [0]);
        OnWood.Raise(CollectIndex[0]);
    }

    IEnumerator<Wait> Show(SlotModule_BonusResponse response, Dictionary<string, object?> script)
    {
        var found = response.BonusChooseData;
        yield return Wait.For(Baskets.Reveal(ClickIndex, found.Result));
        OnClickStart.Raise(found.Result);
        Read(script);
        PotControl();
        yield return Wait.For(Baskets.RevealRest(found.RemainId.OrderBy(static _ => World.Current.Chance.Range(0f, 1f))));
        OnClickStop.Raise(response);
    }

    IEnumerator<Wait> Pay(SlotModule_BonusResponse response)
    {
        var found = response.BonusChooseData;
        var (soup, normal) = (found.sp.Number("collect_win", 0), found.sp.Number("normal_win", 0));
        // The server's word counts, whatever its parts come to.
        if (found.Win != Math.Truncate(soup + normal))
            Debug.LogErrorFormat("A basket pays {0}, and not {1} and {2}", found.Win, soup, normal);
        if (soup > 0)
        {
            OnCollectFin.Raise();
            yield return Wait.Seconds(1.6);
        }

        Baskets.Name(ClickIndex, found.Win);
        OnScore.Raise(found.Win);
        GirlControl(found.Result, last: found.Times == 0);
        if (found.Times == 0)
            WolfExit();
        yield return Wait.Seconds(found.Times > 0 ? 0.8 : 1.6);
        OnPayResultStop.Raise(response);
    }
}

/// <summary>A pick is shown first, and then paid.</summary>
public sealed class Ylvane_BonusGamePlayer : Component
{
    readonly Hold _show = new(),
        _pay = new();

    /// <summary>Each goes on when it is told that it has been seen.</summary>
    public readonly SlotModule_BonusResponseEvent OnStart = new(),
        OnPayResult = new();

    public readonly SlotModule_BonusResponseEvent OnStop = new();

    public void ShowFinish() => _show.Release();

    public void PayResultFinish() => _pay.Release();

    public void Play(SlotModule_BonusResponse response) => Run(Show(response));

    IEnumerator<Wait> Show(SlotModule_BonusResponse response)
    {
        yield return _show.Reach(OnStart, response);
        yield return _pay.Reach(OnPayResult, response);
        OnStop.Raise(response);
    }
}

/// <summary>Says whether another pick follows.</summary>
public sealed class Ylvane_BonusNextPlayer : Component
{
    public readonly SlotModule_BonusResponseEvent OnNext = new(),
        OnFinish = new();

    public void Play(SlotModule_BonusResponse response) => (response.BonusChooseData.Times < 1 ? OnFinish : OnNext).Raise(response);
}

/// <summary>The places of the wolf's ring, as bits.</summary>
[Flags]
public enum Ylvane_BonusRank
{
    One = 1,
    Two = 2,
    Three = 4,
    Five = 8,
    Ten = 16,
    Twenty = 32,
    Fifty = 64,
}

/// <summary>A turn of the wolf's ring: first the ring, then what stops within it, and what both pay.</summary>
public sealed class Ylvane_WheelPayResultPlayer : Component
{
    readonly Hold _ring = new(),
        _reel = new();

    public float _PayResultFinDelayTime = 1.2f;

    public readonly SlotModule_BonusResponseEvent OnStart = new(),
        OnStop = new();

    /// <summary>With the place of the ring, and with what is to stop within it.</summary>
    public readonly IntEvent OnRing = new(),
        OnReelStop = new();

    public readonly IntIntEvent OnWolfScore = new();

    public readonly DoubleEvent OnOuterPrize = new(),
        OnInnerPrize = new();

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
    public const string Big = "Big",
        Small = "Small",
        Leave = "Exit";

    public Ylvane_BonusRank _OuterCheck = Ylvane_BonusRank.Ten | Ylvane_BonusRank.Twenty | Ylvane_BonusRank.Fifty;

    public required Character _WolfAnimator { get; init; }

    /// <summary>With what he does.</summary>
    public readonly StringEvent OnWolf = new();

    public void WolfScoreAnimation(int outer, int inner)
    {
        var act =
            inner >= YlvaneSheet.Exit ? Leave
            : _OuterCheck.HasFlag((Ylvane_BonusRank)(1 << outer)) ? Big
            : Small;
        _WolfAnimator.Act(act);
        OnWolf.Raise(act);
    }
}
