using System.Globalization;

namespace BetGameModule;

/// <summary>What a jackpot's result shows, besides its amount.</summary>
public sealed class JackpotResult : Component
{
    public required DoubleCounter Amount { get; init; }

    public Label? Winner { get; init; }

    /// <summary>Shown when the others get their shares.</summary>
    public SceneObject? Shared { get; init; }

    /// <summary>What the player himself gets of another's jackpot.</summary>
    public Label? Share { get; init; }

    /// <summary>With it the winner gives the others their parts. It is there only at tables that leave that to him.</summary>
    public Button? ShareButton { get; init; }
}

/// <summary>
/// The table's jackpot: a notice, the wheel of all who have bet, the winner, and an envelope for everybody else.
/// </summary>
public class BetJackpotPlayer : Component
{
    /// <summary>Seconds in which an envelope makes one step, and how near it has arrived.</summary>
    const float Step = 0.02f,
        Near = 0.01f;

    public SceneObject? _EffectRoot;
    public string JackPotTipsEffectName = TableEffects.JackpotNotice,
        JackPotPieEffectName = TableEffects.JackpotWheel;
    public string JackPotWinEffectName = TableEffects.JackpotWin,
        JackPotNoneEffectName = TableEffects.JackpotOfOther,
        RedEnvelopeName = TableEffects.Envelope;

    /// <summary>Where the envelope of each seat flies to, by the seat's place in the list.</summary>
    public SceneObject[] ShareTargetPoint = [];

    /// <summary>How far an envelope flies in one step at most.</summary>
    public int Speed;

    public readonly List<Effect> RedEnvelopeObject = [];
    public readonly SceneEvent _OnStart = new(),
        _OnPlay = new(),
        _OnStop = new(),
        _OnPass = new();
    public readonly DoubleEvent _OnJPWinAdd = new();

    /// <summary>The winner is shown.</summary>
    public readonly SceneEvent<JackpotResult> OnResult = new();

    /// <summary>The others get their parts.</summary>
    public readonly SceneEvent OnShared = new();

    readonly RoutineSlot _show;
    readonly List<Effect> _flying = [];
    Effect? Pieffect;

    public BetJackpotPlayer() => _show = new RoutineSlot(this);

    public bool IsRunning => _show.IsRunning;

    /// <summary>What each player gets, by the number of his seat.</summary>
    public int[] ShareScore { get; private set; } = [];

    /// <summary>What is shown of the winner at present.</summary>
    public JackpotResult? JackPotResult { get; private set; }

    public bool HasJackPot { get; set; }

    /// <summary>The envelopes of this show are on their way.</summary>
    public bool Share { get; private set; }

    /// <summary>The player himself has won.</summary>
    public bool Self { get; private set; }

    public JackpotWinData JackpotWinData
    {
        get => Seats._JackpotWinData;
        set => Seats._JackpotWinData = value;
    }

    static BetGamePlayerController Seats => BetGamePlayerController.Instance;

    SceneObject Root => _EffectRoot ?? Owner;

    public void Play()
    {
        _OnStart.Raise();
        (JackPotResult, Share) = (null, false);
        _flying.Clear();
        if (BetGameTableProxy.Instance.Status == TableStatus.jp)
            _show.Start(Show());
        else
            _OnPass.Raise();
    }

    /// <summary>What each seat gets, by its number. It is told before the result is seen, and waits for it.</summary>
    public void GetShareScore(int[] values)
    {
        ShareScore = values;
        RedEnvelopeFly();
    }

    public void RedEnvelopeFly()
    {
        if (JackPotResult is null || Share || ShareScore.Length == 0)
            return;
        Share = true;
        JackPotResult.ShareButton?.Owner.Active = false;
        var own = Seats.GetSelfBetGamePlayerItem() is { } self && !Self ? ShareScore.ElementAtOrDefault(self.Number) : 0;
        if (own > 0)
            JackPotResult.Share?.Text = Wording.Format("table.share", own.ToString("N0", CultureInfo.CurrentCulture));
        foreach (var (place, seat) in Seats.BetGamePlayerDatas.Index())
        {
            if (
                !seat.HasPerson
                || seat.Id == JackpotWinData.Id
                || ShareScore.ElementAtOrDefault(seat.Number) <= 0
                || ShareTargetPoint.ElementAtOrDefault(place) is not { } target
                || Get(RedEnvelopeName) is not { } envelope
            )
                continue;
            if (envelope.Owner.Find<Label>(hiddenToo: true) is { } text)
                text.Text = ShareScore[seat.Number].ToString("N0", CultureInfo.CurrentCulture);
            RedEnvelopeObject.Add(envelope);
            envelope.Play();
            _flying.Add(envelope);
            Run(Fly(envelope, target));
        }

        // Who has bet alone shares with nobody.
        JackPotResult.Shared?.Active = RedEnvelopeObject.Count > 0;
        OnShared.Raise();
    }

    public void RedEnvelopeStop()
    {
        RedEnvelopeObject.ForEach(static envelope => envelope.Despawn());
        RedEnvelopeObject.Clear();
        _flying.Clear();
    }

    public void StopJackpotPlayer()
    {
        // Who has not seen this one is not shown its parts with the next.
        (JackPotResult, ShareScore) = (null, []);
        if (!_show.IsRunning)
            return;
        Root.FindAll<Effect>().ForEach(static effect => effect.Despawn());
        Pieffect = null;
        RedEnvelopeObject.Clear();
        _flying.Clear();
        _show.Stop();
        _OnStop.Raise();
    }

    IEnumerator<Wait> Show()
    {
        _OnPlay.Raise();
        var (jackpot, winner) = (JackpotWinData, Seats.GetBetGamePlayerItem(JackpotWinData.Id)?.playerData);
        if (Get(JackPotTipsEffectName) is { } notice)
            yield return Wait.For(Played(notice));
        // A winner who has left has no wedge on the wheel.
        if (winner is not null && winner.BetChipList.Sum(static chip => chip.Value) > 0 && Get(JackPotPieEffectName) is { } wheel)
        {
            Pieffect = wheel;
            var (pie, isOver) = (wheel.Owner.Find<PieGraph>(hiddenToo: true)!, false);
            pie.EffectEnd.Add(() => isOver = true);
            wheel.Play();
            pie.ConversionAverage();
            pie.WinPlayerSet(winner.Number);
            yield return Wait.Until(() => isOver);
            pie.EffectEnd.RemoveAll();
            wheel.Despawn();
            Pieffect = null;
        }

        Self = jackpot.Id == PlayerProxy.Instance.Id;
        if (Self)
            _OnJPWinAdd.Raise(jackpot.WinScore);
        if (Get(Self ? JackPotWinEffectName : JackPotNoneEffectName) is { } result)
        {
            JackPotResult = result.Owner.Get<JackpotResult>();
            JackPotResult?.Winner?.Text = winner?.Name ?? "";
            result.Owner.Get<TableGameJackPotWin>()?.SendAvatarURL(winner?.Avatar ?? "");
            JackPotResult?.Shared?.Active = false;
            JackPotResult?.Share?.Text = "";
            JackPotResult?.Amount.Value = 0;
            JackPotResult?.Amount.Play(jackpot.WinScore);
            JackPotResult?.ShareButton?.Owner.Active = false;
            if (JackPotResult is not null)
                OnResult.Raise(JackPotResult);
            RedEnvelopeFly();
            yield return Wait.For(Played(result));
            // Who has thought about it for long still sees his envelopes arrive.
            yield return Wait.Until(() => _flying.Count == 0);
        }

        RedEnvelopeStop();
        // Nobody would put away what flew from now on.
        (JackPotResult, ShareScore) = (null, []);
        if (Self)
            BetGameSelfProxy.Instance.AddPlayerTotalWin(jackpot.WinScore);
        _show.Stop();
        _OnStop.Raise();
    }

    /// <summary>Straight to its seat, as long as nobody has put it away.</summary>
    IEnumerator<Wait> Fly(Effect envelope, SceneObject target)
    {
        while (_flying.Contains(envelope))
        {
            yield return Wait.Frame;
            var way = target.Position - envelope.Owner.Position;
            if (way.Length() <= Near)
                _flying.Remove(envelope);
            else
                envelope.Owner.Position += way * Math.Min(1, Speed * (float)Clock.Delta / Step / way.Length());
        }
    }

    /// <summary>Null where the scene has no such effect; then it counts as seen.</summary>
    Effect? Get(string name)
    {
        if (!EffectPool.IsExist() || !EffectPool.Instance.Has(name))
            return null;
        var effect = EffectPool.Instance.GetEffect(name, Owner, Root);
        effect.Owner.Get<JackpotWinEffectCtrl>()?.Initialize();
        return effect;
    }

    static IEnumerator<Wait> Played(Effect effect)
    {
        var isOver = false;
        effect.OnStop.Add(() => isOver = true);
        effect.Play();
        yield return Wait.Until(() => isOver || !effect.Owner.ActiveInTree);
    }
}
