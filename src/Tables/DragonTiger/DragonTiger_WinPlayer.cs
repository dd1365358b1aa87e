using Zelk.Sheets;

namespace BetGameModule;

/// <summary>The sound that belongs to a winning place.</summary>
public readonly record struct DragonTigerWinAudioInfo(int key, AudioClip audio);

/// <summary>Calls who has won, pays beside the stakes, and clears the table of chips.</summary>
public sealed class DragonTiger_WinPlayer : StakeShow
{
    /// <summary>Seconds before the words, until the figure, until both leave, and at the end without a win and after one.</summary>
    public required double _StartDelayTime,
        _WinEffectToSpineDelayTime,
        _WinEffectLoopDelayTime,
        _NoWinLoopDelayTime,
        _WinDelayTime;

    /// <summary>By place: where a payout lies beside its stake.</summary>
    public Vector2[] winTipSpaceXY = [];

    /// <summary>The effects that say who has won, and that show him.</summary>
    public string _WinEffectName = "",
        _WinSpineEffectName = "";

    public readonly SceneEvent _OnInit = new();
    public readonly DoubleEvent _OnTotalWin = new();

    /// <summary>With the place that has won.</summary>
    public readonly IntEvent _OnWinType = new();

    public readonly AudioClipEvent _OnWinEffectAudioEvent = new();
    public readonly DragonTigerGameResponseEvent _OnEffectStop = new(),
        _OnStop = new();

    readonly List<BetGameTipsItem> _paid = [];
    bool _isCardReturn;

    public required DragonTigerWinAudioInfo[] _WinAudioInfo { get; init; }

    public required SceneObject _EffectRoot { get; init; }

    /// <summary>Makes payouts.</summary>
    public required Pool _winTips { get; init; }

    /// <summary>Where they come from.</summary>
    public required SceneObject _originWinPosition { get; init; }

    /// <summary>The places to bet on, by their number.</summary>
    public required TableSpot[] Spots { get; init; }

    public void Play(DragonTigerGameResponse response)
    {
        if (!Show.Start(Pay(response)))
            Debug.LogError("[DragonTiger] WinPlayer Coroutine != null");
    }

    public void CardReturn() => _isCardReturn = true;

    public void OnInit() => _OnInit.Raise();

    /// <summary>
    /// Puts what each place has won beside its stake. Where half a stake comes back, the stake itself is made smaller.
    /// </summary>
    public IReadOnlyList<(SceneObject Payout, BetGameTipsItem Stake)> SetWinPosAndObj(DragonTigerGameResponse response)
    {
        var flights = new List<(SceneObject, BetGameTipsItem)>();
        for (var place = 0; place < response._BetWinCondition.Length; place++)
        {
            var win = response._BetWinCondition[place];
            if (win <= 0 || _TipsData[0].BetGameTipsItems.ElementAtOrDefault(place) is not { } stake)
                continue;
            if (stake.ShowValue / win == 2)
            {
                stake.SetValue(win);
                continue;
            }

            var payout = _winTips.Spawn(stake.Owner.Parent!).Get<BetGameTipsItem>()!;
            payout.Owner.Position = _originWinPosition.Position;
            payout.Owner.LocalScale = stake.Owner.LocalScale;
            payout.TipsIndex = _TipsData[0].SeatIndex;
            payout.TakeConditions(stake);
            payout.SetValue(win - stake.ShowValue);
            _paid.Add(payout);
            flights.Add((payout.Owner, stake));
        }

        return flights;
    }

    IEnumerator<Wait> Pay(DragonTigerGameResponse response)
    {
        _isCardReturn = false;
        ResetPosition();
        yield return Wait.Seconds(_StartDelayTime);
        var winner = Array.LastIndexOf(response._BetHitFlag, 1);
        if (winner >= 0)
        {
            _OnWinType.Raise(winner);
            if (Array.Find(_WinAudioInfo, info => info.key == winner).audio is { } call)
                _OnWinEffectAudioEvent.Raise(call);
        }

        var words = Call(_WinEffectName, winner);
        yield return Wait.Seconds(_WinEffectToSpineDelayTime);
        if (winner != DragonTigerSheet.Tie && winner >= 0)
            Call(_WinSpineEffectName, winner);
        yield return Wait.Seconds(_WinEffectLoopDelayTime);
        words.Animator.Trigger("Exit");
        yield return Reach(() => _EffectRoot.Find<AnimationEffect>() is null);
        var spot = Spots.ElementAtOrDefault(winner);
        if (spot is not null)
            spot.IsWinner = true;
        _OnEffectStop.Raise(response);
        if (winner < 0)
            yield return Wait.Seconds(_NoWinLoopDelayTime);
        else
            yield return Wait.For(MoveChips(response, spot));
        if (spot is not null)
            spot.IsWinner = false;
        Show.Stop();
        _OnStop.Raise(response);
    }

    IEnumerator<Wait> MoveChips(DragonTigerGameResponse response, TableSpot? spot)
    {
        var places = response._BetWinCondition.Index().ToLookup(static place => place.Item >= 1, static place => place.Index);
        var payouts = SetWinPosAndObj(response);
        if (payouts.Count > 0)
        {
            _OnChipFlyAudio.Raise();
            yield return Wait.For(_WinBetChipFly(payouts));
        }

        yield return Reach(() => _isCardReturn);
        if (spot is not null)
            spot.IsWinner = false;
        yield return Wait.For(BetFlyProcess(places[false], isWin: false));
        // What was paid goes with its stake.
        if (payouts.Count > 0)
            Run(Gather(_paid));
        yield return Wait.For(BetFlyProcess(places[true], isWin: true));
        ResetFlyObjDespawnGameObject(_paid);
        _OnTotalWin.Raise(response._TotalWin);
        yield return Wait.Seconds(response._TotalWin < 1 ? _NoWinLoopDelayTime : _WinDelayTime);
    }

    /// <summary>Each payout comes to rest beside its stake.</summary>
    IEnumerator<Wait> _WinBetChipFly(IReadOnlyList<(SceneObject Payout, BetGameTipsItem Stake)> payouts)
    {
        var starts = OriginStartPos(payouts.Select(static one => one.Payout));
        return Motions.Over(_BetChipFlyWinTime, share =>
        {
            foreach (var (i, (payout, stake)) in payouts.Index())
                payout.LocalPosition = Vector3.Lerp(
                    starts[i],
                    stake.Owner.LocalPosition + new Vector3(winTipSpaceXY.ElementAtOrDefault(stake.TipsIndex), 0),
                    Eases.Out(share)
                );
        });
    }

    AnimationEffect Call(string name, int winner)
    {
        var effect = (AnimationEffect)EffectPool.Instance.GetEffect(name, Vector3.Zero, Quaternion.Identity, _EffectRoot);
        effect.Animator.Set("Type", winner + 1);
        effect.Play();
        return effect;
    }
}
