using Zelk.Sheets;

namespace SlotModule;

/// <summary>A thing from a basket: as it lies there, as it shines when it is found, and as it would have been.</summary>
public sealed record Ylvane_SymbolIdentity(int ResultID, Sprite NormalSprite, Sprite LightSprite, Sprite BlackSprite)
{
    /// <summary>Played on a basket that held it, for whoever has found it and for whoever has missed it. An empty name is none.</summary>
    public string WinEffecrt { get; init; } = "";

    public string BlackEffect { get; init; } = "";
}

/// <summary>All that baskets may hold.</summary>
public sealed record Ylvane_BonusParameter(params Ylvane_SymbolIdentity[] Symbol);

/// <summary>One basket, and what is in it.</summary>
public sealed class Ylvane_BonusASymbol : Component
{
    public required Image _itemImage { get; init; }

    public int _buttonIndex { get; init; }

    /// <summary>With its number, when it has been touched.</summary>
    public readonly IntEvent OnClick = new();

    Ylvane_SymbolIdentity? _item;

    public void Click() => OnClick.Raise(_buttonIndex);

    /// <summary>The basket opens, and one sees what is in it.</summary>
    public void OpenAni() => Ylvane_BonusAPlayer.Instance.CheckBasket(_buttonIndex);

    /// <param name="picked">The player has opened it; otherwise he only sees what he has missed.</param>
    public void SetItemID(int item, bool picked)
    {
        _item = Array.Find(Ylvane_BonusAPlayer.Instance.ylvane_BonusParameters.Symbol, symbol => symbol.ResultID == item);
        if (_item is not { } found)
            return;
        _itemImage.Sprite = picked ? found.LightSprite : found.BlackSprite;
        var effect = picked ? found.WinEffecrt : found.BlackEffect;
        if (effect.Length > 0)
            EffectPool.Instance.GetEffect(effect, Owner, Owner).Play();
    }

    /// <summary>What was in the basket has shone long enough.</summary>
    public void SHineOver() => _itemImage.Sprite = _item?.NormalSprite ?? _itemImage.Sprite;
}

/// <summary>The baskets in their row.</summary>
public sealed class YlvaneBaskets : PickBoard
{
    protected override void LeaveToChance() => Ylvane_BonusAPlayer.Instance.RandButtonClick();

    protected override IEnumerator<Wait> Turn(SceneObject item, int result, bool atOnce, bool isLeftOver)
    {
        var basket = item.Get<Ylvane_BonusASymbol>()!;
        yield return Wait.For(Motions.Shake(6, 3).Over(item, 0.25));
        if (isLeftOver)
            Ylvane_BonusAPlayer.Instance.RandSetItemID(basket);
        else
        {
            basket.SetItemID(result, picked: true);
            Ylvane_BonusAPlayer.Instance.InterfaceScore(result);
            Ylvane_BonusAPlayer.Instance.CollectInfo();
        }

        yield return Wait.For(Motions.Pop(0.2f).Over(item, 0.35));
        basket.OpenAni();
        if (isLeftOver)
            yield break;
        yield return Wait.Seconds(0.25);
        basket.SHineOver();
    }
}

/// <summary>Baskets in the kitchen: one is opened at each pick, and the others show what they held.</summary>
public sealed class Ylvane_BonusAPlayer : MonoSingleton<Ylvane_BonusAPlayer>
{
    /// <summary>What the girl does when something was found, when it was wood, and when she has to go.</summary>
    public const string Dance = "Dec",
        Warm = "Reset",
        Leave = "Exit";

    /// <summary>No figure is waited for longer.</summary>
    const double Patience = 3;

    readonly List<int> _remainIds = [],
        _boxOpenCount = [];
    bool _isInit,
        _isClick,
        _isBasketSetFinish,
        _isFire,
        _isPayResultFinish,
        _isSoupDone;

    public required Ylvane_BonusParameter ylvane_BonusParameters { get; init; }

    public required PickBoard Baskets { get; init; }

    public required Sprite ClosedBasket { get; init; }

    /// <summary>The wolf looks in at the window, and comes nearer with every pick.</summary>
    public required SceneObject _wolfAnimator { get; init; }

    public required Character _girlsAnimator { get; init; }

    /// <summary>Below the pot. It has four fires, each higher than the one before.</summary>
    public const string Fire = "Fire";

    const int Fires = 4;

    public required StateMachine _potAnimator { get; init; }

    /// <summary>For each thing, what it is worth. The one that has been found is lit.</summary>
    public required StateMachine[] _interfaceAnimator { get; init; }

    /// <summary>Wood has been laid on, the fire goes out, and something good to eat has been found.</summary>
    public required AudioClip[] _audioClips { get; init; }

    public readonly AudioClipEvent _Audio = new();

    /// <summary>The baskets are set down; and they can be opened.</summary>
    public readonly SceneEvent OnBasketInit = new(),
        OnInit = new();

    /// <summary>The server is asked what the chosen basket holds; it opens; and so do the others.</summary>
    public readonly SlotModule_BonusResponseEvent OnCallAPI = new(),
        OnClickStart = new(),
        OnClickStop = new();

    /// <summary>With the wood on the fire; and the soup is done.</summary>
    public readonly IntEvent OnWood = new();

    public readonly SceneEvent OnCollectFin = new();

    public readonly DoubleEvent OnScore = new();

    public readonly SlotModule_BonusResponseEvent OnPayResultStop = new();

    /// <summary>The basket that the player opens. Until that has been paid, no other one can be.</summary>
    public int ClickIndex
    {
        get;
        set
        {
            if (_isClick)
                return;
            (_isClick, field) = (true, value);
            BasketClick(value);
        }
    } = -1;

    /// <summary>The server's answer, once it has come.</summary>
    public SlotModule_BonusResponse bonusAResponse { get; set; } = new();

    public bool IsApiDone { get; set; }

    /// <summary>Picks that are left.</summary>
    public int Left { get; private set; } = YlvaneSheet.Picks;

    /// <summary>Picks that have been made, and the wood that they have brought.</summary>
    public int GameState { get; set; }

    public int[] CollectIndex { get; set; } = [0];

    /// <summary>The pick that comes next, once one has been paid.</summary>
    public int GameBackState { get; set; }

    /// <summary>What the server tells of a pick.</summary>
    public string BonusJsonData
    {
        get;
        set
        {
            field = value;
            if (JsonText.TryRead(value, out var told) && (told as Dictionary<string, object?>).Map("bg_script") is { } script)
                Dic = script;
        }
    } = "";

    public Dictionary<string, object?> Dic
    {
        get;
        set
        {
            field = value;
            Left = value.Int("times", 0);
            if (value.ContainsKey("rounds"))
                GameState = value.Int("rounds", 0);
            if (value.List<int>("item_collent") is { Length: > 0 } wood)
                CollectIndex = wood;
        }
    } = [];

    public void ReconnectInitial(Dictionary<string, object?> lastRoll)
    {
        if (lastRoll.Map("bg_script") is not { } script)
            return;
        Dic = script;
        (GameBackState, _isSoupDone) = (GameState + 1, IsSoupDone);
        WolfControl();
        CollectInfo();
        if (CollectIndex[0] > 0)
            _potAnimator.Play($"{Fire}{Math.Clamp(GameState, 2, Fires)}");
    }

    bool IsSoupDone => CollectIndex[0] >= YlvaneSheet.WoodNeeded;

    /// <summary>Shows the wood that lies on the fire. The soup is done once.</summary>
    public void CollectInfo()
    {
        OnWood.Raise(CollectIndex[0]);
        if (_isSoupDone || !IsSoupDone)
            return;
        _isSoupDone = true;
        OnCollectFin.Raise();
    }

    /// <summary>The player may open one of the baskets, which are closed.</summary>
    public void Initial(SlotModule_BonusResponse response)
    {
        bonusAResponse = response;
        Run(Begin());
    }

    /// <summary>All baskets are closed again.</summary>
    public void InitButtonAni() => Baskets.Cover(ClosedBasket);

    /// <summary>Sets the baskets down. Until they stand, none can be opened.</summary>
    public void InitButton()
    {
        _isBasketSetFinish = false;
        ButtonInteractable(false);
        OnBasketInit.Raise();
        Run(SetDown());
    }

    public void ButtonSetFinish() => _isBasketSetFinish = true;

    public void ButtonInteractable(bool may)
    {
        if (may)
            Baskets.Open();
        else
            Baskets.Close();
    }

    /// <summary>As if the player had touched one of the baskets.</summary>
    public void RandButtonClick() => Baskets.PickByChance();

    public void BasketClick(int index) => Run(Open(index));

    /// <summary>The other baskets show what they held, in any order.</summary>
    public void OpenOtherSymbol(int index)
    {
        _remainIds.Clear();
        _remainIds.AddRange(bonusAResponse.BonusChooseData.RemainId);
        foreach (var place in Baskets.Closed.Where(place => place != index))
            Run(Baskets.Reveal(place, 0, isLeftOver: true));
    }

    public void RandSetItemID(Ylvane_BonusASymbol basket)
    {
        if (_remainIds.Count == 0)
            return;
        var place = World.Chance.Range(0, _remainIds.Count);
        basket.SetItemID(_remainIds[place], picked: false);
        _remainIds.RemoveAt(place);
    }

    /// <summary>A basket is open.</summary>
    public void CheckBasket(int number) => _boxOpenCount.Add(number);

    public void PayResult(SlotModule_BonusResponse response) => Run(Pay(response));

    public void WolfControl() => Run(Motions.Over(0.6, Grow(_wolfAnimator, 0.5f + GameState * 0.16f)));

    /// <summary>The wolf has yet to come.</summary>
    public void WolfReset() => _wolfAnimator.LocalScale = Vector3.Zero;

    /// <summary>There is nothing left for the wolf, and he goes.</summary>
    public void WolfExit() => Run(Motions.Over(0.9, Grow(_wolfAnimator, 0)));

    public void GirlControl(int item, bool last) =>
        _girlsAnimator.Act(
            item == YlvaneSheet.Wood ? Warm
            : last ? Leave
            : Dance
        );

    /// <summary>Wood lets the fire burn higher. Without any, it goes out when the last basket is open.</summary>
    public void PotControl(int item, bool last)
    {
        if (item == YlvaneSheet.Wood)
        {
            _Audio.Raise(_audioClips[0]);
            var fire = GameBackState == 0 ? GameState + 1 : GameBackState;
            _potAnimator.Play($"{Fire}{Math.Clamp(fire, 1, Fires)}");
        }
        else if (last)
        {
            _Audio.Raise(_audioClips[1]);
            _potAnimator.Play(Leave);
        }
    }

    public void InterfaceScore(int item) => _interfaceAnimator.ElementAtOrDefault(item)?.Play("Score");

    public void InterfaceReset(int item) => _interfaceAnimator.ElementAtOrDefault(item)?.Play("End");

    /// <summary>She has laid the wood down.</summary>
    public void FireFinish() => _isFire = true;

    /// <summary>She has done what she does of it.</summary>
    public void PayResultFinish() => _isPayResultFinish = true;

    static Action<float> Grow(SceneObject item, float size)
    {
        var from = item.LocalScale.X;
        return share => item.LocalScale = new Vector3(from + (size - from) * share);
    }

    IEnumerator<Wait> Begin()
    {
        if (_isInit)
            InitButtonAni();
        else
        {
            _isInit = true;
            WolfControl();
        }

        _boxOpenCount.Clear();
        InitButton();
        yield return Wait.Until(() => _isBasketSetFinish);
        ButtonInteractable(true);
        OnInit.Raise();
    }

    IEnumerator<Wait> SetDown()
    {
        foreach (var basket in Baskets.Items)
        {
            Run(Motions.Bounce(60).Over(basket.Owner, 0.3));
            yield return Wait.Seconds(0.05);
        }

        yield return Wait.Seconds(0.3);
        ButtonSetFinish();
    }

    IEnumerator<Wait> Open(int index)
    {
        IsApiDone = false;
        OnCallAPI.Raise(bonusAResponse);
        yield return Wait.Until(() => IsApiDone);
        OnClickStart.Raise(bonusAResponse);
        yield return Wait.For(Baskets.Reveal(index, bonusAResponse.BonusChooseData.Result));
        OpenOtherSymbol(index);
        OnClickStop.Raise(bonusAResponse);
    }

    IEnumerator<Wait> Pay(SlotModule_BonusResponse response)
    {
        var found = response.BonusChooseData;
        var (soup, normal, isLast) = (found.sp.Number("collect_win", 0), found.sp.Number("normal_win", 0), found.Times == 0);
        (_isFire, _isPayResultFinish) = (false, false);
        // The server's word counts, whatever its parts come to.
        if (found.Win != Math.Truncate(soup + normal))
            Debug.LogErrorFormat("A basket pays {0}, and not {1} and {2}", found.Win, soup, normal);
        Baskets.Name(ClickIndex, found.Win);
        OnScore.Raise(found.Win);
        yield return Wait.Until(() => _boxOpenCount.Count >= Baskets.Items.Length);
        if (soup > 0)
            yield return Wait.Seconds(1.6);
        if (isLast)
            WolfExit();
        else
        {
            if (found.Result != YlvaneSheet.Wood)
                _Audio.Raise(_audioClips[2]);
            WolfControl();
        }

        var latest = Clock.Now + Patience;
        GirlControl(found.Result, isLast);
        yield return Wait.Until(() => _isFire || found.Result != YlvaneSheet.Wood || Clock.Now >= latest);
        PotControl(found.Result, isLast);
        yield return Wait.Until(() => _isPayResultFinish || Clock.Now >= latest);
        GameBackState = GameState + 1;
        InterfaceReset(found.Result);
        _isClick = false;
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

/// <summary>A turn of the wolf's ring: first the ring, then what stops within it, and what both pay.</summary>
public sealed class Ylvane_WheelPayResultPlayer : Component
{
    readonly Hold _ring = new(),
        _reel = new();

    /// <summary>After the ring, before what turns within it stops; and when all has been told.</summary>
    public float _WheelStopDelayTime,
        _PayResultFinDelayTime;

    /// <summary>What the ring pays is told before the rest.</summary>
    public bool _isPayResult;

    public readonly SlotModule_BonusResponseEvent OnStart = new(),
        OnStop = new();

    /// <summary>With the place of the ring, and with what is to stop within it.</summary>
    public readonly IntEvent OnRing = new(),
        OnReelStop = new();

    /// <summary>With both; and with what has stopped within alone.</summary>
    public readonly IntIntEvent OnWolfScore = new();

    public readonly IntEvent OnWolfInnerScore = new();

    public readonly DoubleEvent OnOuterPrize = new(),
        OnInnerPrize = new();

    public void RingStop() => _ring.Release();

    public void WheelReelStop() => _reel.Release();

    /// <summary>The ring lies as the server has it.</summary>
    public void ChangeSymbolRank(int rank) { }

    public void Play(SlotModule_BonusResponse response) => Run(Show(response));

    IEnumerator<Wait> Show(SlotModule_BonusResponse response)
    {
        var wheel = response.WheelResultData;
        var inner = wheel.InnerResults is [var first, ..] ? first : YlvaneSheet.Exit;
        OnStart.Raise(response);
        yield return _ring.Reach(OnRing, wheel.OuterResult);
        OnOuterPrize.Raise(_isPayResult ? wheel.OuterWin : 0);
        yield return Wait.Seconds(_WheelStopDelayTime);
        yield return _reel.Reach(OnReelStop, inner);
        OnWolfScore.Raise(wheel.OuterResult, inner);
        OnWolfInnerScore.Raise(inner);
        OnInnerPrize.Raise(_isPayResult ? wheel.Win - wheel.OuterWin : wheel.Win);
        yield return Wait.Seconds(_PayResultFinDelayTime);
        GameProxy.Instance.BonusGameCurrentCount = wheel.Times;
        OnStop.Raise(response);
    }
}

/// <summary>What the wolf makes of it: he howls loudly for a great place, softly for others, or runs off.</summary>
public sealed class Ylvane_BonusBPlayer : Component
{
    /// <summary>The places of the ring, as bits.</summary>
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

    public const string Big = "Big",
        Small = "Small",
        Come = "Reset",
        Leave = "Exit";

    /// <summary>Until he is there.</summary>
    public float _onInitWaitTime;

    /// <summary>The great places.</summary>
    public Ylvane_BonusRank _OuterCheck = Ylvane_BonusRank.One;

    /// <summary>Between two of his voices.</summary>
    const double VoiceTime = 0.5;

    double _voice;
    bool _isGreat;

    public required Character _WolfAnimator { get; init; }

    /// <summary>What turns within the ring.</summary>
    public required SmallReel _ReelAnimator { get; init; }

    /// <summary>When it stops on a number, and when he runs off.</summary>
    public required AudioClip[] _AudioClip { get; init; }

    /// <summary>His voice for a great place, and for others.</summary>
    public required AudioClip[] _wolfClip { get; init; }

    public readonly AudioClipEvent _Audio = new(),
        _WolfAudio = new();

    /// <summary>The wolf is there, and he has gone.</summary>
    public readonly SceneEvent OnInit = new(),
        OnLeave = new();

    /// <summary>What has stopped within, counted from 1; 0 before the first turn.</summary>
    public int InnerObj { get; set; }

    /// <summary>Says after a while that the game may begin.</summary>
    public void OnInitWait() => Run(Begin());

    public void WolfResetAni() => _WolfAnimator.Act(Come);

    /// <summary>Nothing has stopped within yet.</summary>
    public void ReelResetAni() => InnerObj = 0;

    /// <summary>When he has gone, it turns no more.</summary>
    public void ReelStartSpin(SlotModule_BonusResponse response)
    {
        if (InnerObj > YlvaneSheet.Exit)
            return;
        _ReelAnimator.StartSpin();
        InnerObj = (response.WheelResultData.InnerResults is [var inner, ..] ? inner : YlvaneSheet.Exit) + 1;
    }

    public void ReelStopSpin(int key) => _ReelAnimator.StopAt(key);

    /// <summary>The reel shows by itself what it has stopped on.</summary>
    public void ChangeSymbolRank(int rank) { }

    public void ReelX1X2Audio() => _Audio.Raise(_AudioClip[0]);

    public void WolfScoreAnimation(int outer, int inner) => Act(inner, _OuterCheck.HasFlag((Ylvane_BonusRank)(1 << outer)));

    /// <summary>For whoever does not tell him what the ring has found.</summary>
    public void WolfInnerScoreAnimation(int inner) => Act(inner, World.Chance.Range(0, 2) == 0);

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Seconds(_onInitWaitTime);
        OnInit.Raise();
    }

    void Act(int inner, bool isGreat)
    {
        if (inner >= YlvaneSheet.Exit)
        {
            _WolfAnimator.Act(Leave);
            _Audio.Raise(_AudioClip[1]);
            OnLeave.Raise();
            return;
        }

        _isGreat = isGreat;
        _WolfAnimator.Act(isGreat ? Big : Small);
        WolfAudio();
    }

    /// <summary>One hears what the wolf does.</summary>
    public void WolfAudio()
    {
        if (Clock.Now < _voice)
            return;
        _voice = Clock.Now + VoiceTime;
        _WolfAudio.Raise(_wolfClip[_isGreat ? 0 : 1]);
    }
}
