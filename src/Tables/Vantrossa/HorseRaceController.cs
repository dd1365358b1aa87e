namespace BetGameModule;

/// <summary>Leads through a race that has been decided already: the opening, the field's order, the finish, the call.</summary>
public sealed class HorseRaceController : Component, IFrame
{
    public struct HorseTrackData
    {
        public int number,
            rank,
            track;
    }

    public const double SlowMotion = 0.2;

    const double Still = 0.75;

    /// <summary>Seconds of the opening: the multiple, the word before the start, and the gate.</summary>
    const double Multiple = 3,
        Ready = 1.5,
        Gate = 0.25;

    /// <summary>Names in the pool of effects.</summary>
    public string ReadyEffectName = "",
        BonudEffectName = "",
        CallEffectName = "";

    public readonly SceneEvent OnPlay = new(),
        OnStop = new(),
        OnSettle = new(),
        OnReload = new(),
        OnPause = new(),
        OnEffect = new();

    /// <summary>With the horses' numbers, the first one first. The list is the same one every time.</summary>
    public readonly IntArrEvent OnRankArray = new();

    public HorseTrackData[] trackDatas = [.. Enumerable.Range(1, 6).Select(static number => new HorseTrackData { number = number })];

    readonly RoutineSlot _steps;
    int[] _order = [];

    public HorseRaceController() => _steps = new RoutineSlot(this);

    public required VantrossaAudioManager audioManager { get; init; }

    public required TimesControl Time { get; init; }

    public required SceneObject EffectRoot { get; init; }

    /// <summary>The start gate; it stands still until the start.</summary>
    public required StateMachine RaillingAnimator { get; init; }

    /// <summary>By number; during a race as they run.</summary>
    public required HorsePlayer[] HorsePlayers { get; init; }

    public int[] HorseEndRankings { get; set; } = [];

    public bool IsRace { get; set; }

    /// <summary>The player has seen what he has won.</summary>
    public bool EffectFinal { get; set; }

    /// <summary>What the race pays more than usually: 0, or 2 to 5.</summary>
    public int HasBonus { get; set; }

    public AnimationEffect? bonusEffect { get; private set; }

    /// <summary>From the call to the post until the field is off.</summary>
    public double OpeningTime => audioManager.GetClipLength("Opening") + (HasBonus >= 2 ? Multiple : 0) + Ready + Gate;

    public void Play() => _steps.Replace(Open());

    /// <summary>For who has missed the opening: the field is off already.</summary>
    public void Join()
    {
        EffectFinal = false;
        RaillingAnimator.Enabled = true;
        if (HasBonus >= 2)
            ShowBonus();
        LetGo();
    }

    /// <summary>The race is over; now it is settled.</summary>
    public void Stop() => _steps.Replace(Settle());

    /// <summary>From now on every horse tells when it passes the post.</summary>
    public void StartFinishStage() => Array.ForEach(HorsePlayers, static horse => horse.FinishStage());

    /// <summary>With the places at each checkpoint, by the horses' numbers. The end must be known by then.</summary>
    public void SetHoresRanking(List<int[]> rankings)
    {
        ResetOrder();
        var lanes = GetRankingTrriger(rankings[1]);
        for (var i = 0; i < HorsePlayers.Length; i++)
        {
            var horse = HorsePlayers[i];
            horse.Rankings = [.. rankings.Select(places => places[i])];
            horse.EndRankings = Array.IndexOf(HorseEndRankings, horse.HorseNumber) + 1;
            horse.InCurve = lanes[i] - 1;
        }

        foreach (var (place, horse) in HorsePlayers.OrderBy(static horse => horse.InCurve).Index())
            horse.OutCurve = place;
    }

    /// <summary>
    /// In the bend a horse moves in past all inner neighbours that are not beside it.
    /// </summary>
    /// <returns>The lane of each horse, from 1.</returns>
    public int[] GetRankingTrriger(int[] places)
    {
        for (var i = 0; i < places.Length; i++)
        {
            var lane = trackDatas[i].number;
            for (var inner = Math.Max(0, i - 1); inner >= 0 && Math.Abs(places[i] - places[inner]) >= 2; inner--)
                lane = inner + 1;
            (trackDatas[i].rank, trackDatas[i].track) = (places[i], lane);
        }

        return Array.ConvertAll(trackDatas, static data => data.track);
    }

    /// <summary>A lane for each horse alone, by number. The first to come has the first choice.</summary>
    public int[] GetTrackArray()
    {
        var taken = new int[trackDatas.Length];
        foreach (var data in trackDatas.OrderBy(static data => data.rank))
        {
            var track = data.track;
            while (taken.Contains(track))
                track++;
            taken[data.number - 1] = track;
        }

        return taken;
    }

    public void EachFrame()
    {
        if (IsRace)
            CheckCurrentRanking();
    }

    public void CheckCurrentRanking()
    {
        if (_order.Length != HorsePlayers.Length)
            _order = new int[HorsePlayers.Length];
        // Whoever was behind goes first where two are level.
        Array.Reverse(HorsePlayers);
        for (var i = 1; i < HorsePlayers.Length; i++)
        {
            var (horse, place) = (HorsePlayers[i], i);
            for (; place > 0 && ZOf(HorsePlayers[place - 1]) < ZOf(horse); place--)
                HorsePlayers[place] = HorsePlayers[place - 1];
            HorsePlayers[place] = horse;
        }

        for (var i = 0; i < _order.Length; i++)
            _order[i] = HorsePlayers[i].HorseNumber;
        OnRankArray.Raise(_order);

        static float ZOf(HorsePlayer horse) => horse.Owner.LocalPosition.Z;
    }

    /// <summary>Time itself stands still for a moment at the line, and then creeps.</summary>
    public void CheckTimeSpeed(float speed)
    {
        StopRoutines();
        Time.Times = speed;
        if (speed > 0)
            return;
        OnPause.Raise();
        Run(Wait.RealSeconds(Still).Then(() => Time.Times = SlowMotion));
    }

    /// <summary>Only who has won by it has a reason to look at the multiple.</summary>
    public void CheckBonusEffectStatus()
    {
        if (HasBonus >= 2 && BetGameProxy.Instance.SelfRandResultPrize() is { total_win: > 0 })
            bonusEffect?.End();
    }

    public void ReloadEffects()
    {
        if (EffectRoot.Find<VantrossaCall>() is null)
            Call();
        OnReload.Raise();
    }

    public void ResetAllData()
    {
        _steps.Stop();
        StopRoutines();
        Time.Times = 1;
        ResetOrder();
        Array.Sort(trackDatas, static (one, other) => one.number - other.number);
        IsRace = false;
        bonusEffect = null;
        EffectRoot.FindAll<AnimationEffect>().ForEach(static effect => effect.Despawn());
    }

    void ResetOrder() => Array.Sort(HorsePlayers, static (one, other) => one.HorseNumber - other.HorseNumber);

    AnimationEffect Effect(string name)
    {
        var effect = (AnimationEffect)EffectPool.Instance.GetEffect(name, EffectRoot, EffectRoot);
        effect.Play();
        return effect;
    }

    AnimationEffect Call()
    {
        var effect = Effect(CallEffectName);
        if (HorseEndRankings is [var first, var second, ..])
            effect.Get<VantrossaCall>()!.CheckRankSprite(first - 1, second - 1);
        return effect;
    }

    IEnumerator<Wait> Open()
    {
        EffectFinal = false;
        audioManager.PlayCustomizedAudio("Opening");
        yield return Wait.Seconds(audioManager.GetClipLength("Opening"));
        var running = new Underway();
        if (HasBonus >= 2)
        {
            ShowBonus().OnAnimationEnd.Add(running.Begin());
            yield return Wait.Seconds(Multiple);
        }

        Effect(ReadyEffectName).OnStop.Add(running.Begin());
        yield return running.AllOver;
        RaillingAnimator.Enabled = true;
        audioManager.PlayCustomizedAudio("Railling");
        yield return Wait.Seconds(Gate);
        LetGo();
    }

    void LetGo()
    {
        OnPlay.Raise();
        foreach (var horse in HorsePlayers)
            horse.StartRace();
    }

    AnimationEffect ShowBonus()
    {
        bonusEffect = Effect(BonudEffectName);
        bonusEffect.Get<VantrossaBonus>()!.CheckMutli(HasBonus);
        return bonusEffect;
    }

    IEnumerator<Wait> Settle()
    {
        OnSettle.Raise();
        var isOver = false;
        Call().OnAnimationEnd.Add(() => isOver = true);
        yield return Wait.Until(() => isOver);
        OnEffect.Raise();
        yield return Wait.Until(() => EffectFinal);
        yield return Wait.Seconds(2);
        OnStop.Raise();
    }
}
