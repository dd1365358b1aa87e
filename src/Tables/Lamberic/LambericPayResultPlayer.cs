namespace BetGameModule;

/// <summary>Pays lamp by lamp: each shows its share of what its place has won.</summary>
public sealed class LambericPayResultPlayer : MonoSingleton<LambericPayResultPlayer>
{
    /// <summary>Seconds that a lamp of a row has for itself.</summary>
    public float _ScoreDelay = 0.5f;

    public readonly DoubleEvent _OnScore = new();

    public required LambericWheelGameParameter _WheelGameParameter { get; init; }

    /// <summary>The chips of one lamp. What is left over when they are shared is not shown here.</summary>
    public static double ShareOf(LambericGameResponse response, int symbol) =>
        response._PrizeData is var prize && prize.IsHit(symbol) ? Math.Floor(prize.At(symbol) / prize.hit_flag[symbol]) : 0;

    public void PayResult(LambericGameResponse response, Effect? effect, int symbol)
    {
        LampRing.Tell(effect, "Win");
        if (ShareOf(response, symbol) is > 0 and var share)
            _OnScore.Raise(share);
    }

    public static void TrainPayResult(IEnumerable<Effect> effectList)
    {
        foreach (var effect in effectList)
            LampRing.Tell(effect, "Win");
    }

    /// <summary>Pays a row of lamps, but for the one that the first run has paid.</summary>
    public IEnumerator<Wait> _TrainPayResult(LambericGameResponse response, int index, List<Effect> effectList)
    {
        var lamps = response._ResultData;
        return Pay(
            response,
            effectList,
            Enumerable
                .Range(0, lamps.CountOf(index))
                .Select(i => (Lamp: lamps.free_lamp_pos[index][i], Symbol: lamps.free_lamp[index][i]))
                .Where(pair => pair.Lamp != lamps.cur_lamp_pos)
        );
    }

    /// <summary>Pays two trains as one row. A lamp that both have reached counts once.</summary>
    public IEnumerator<Wait> _DoubleTrainPayResult(LambericGameResponse response, List<Effect> effectList)
    {
        var lamps = response._ResultData;
        return Pay(
            response,
            effectList,
            lamps
                .free_lamp_pos[1]
                .Take(lamps.CountOf(1))
                .Reverse()
                .Concat(lamps.free_lamp_pos[0].Take(lamps.CountOf(0)))
                .Distinct()
                .Select(lamp => (lamp, _WheelGameParameter.PayIndexOf(lamp)))
        );
    }

    IEnumerator<Wait> Pay(LambericGameResponse response, List<Effect> effectList, IEnumerable<(int Lamp, int Symbol)> row)
    {
        foreach (var (lamp, symbol) in row)
        {
            if (ShareOf(response, symbol) is not (> 0 and var share))
                continue;
            _OnScore.Raise(share);
            var effect = effectList.Find(light => light.Zorder == lamp);
            effect?.OnStop.RemoveAll();
            LampRing.Tell(effect, "Win");
            yield return Wait.Seconds(_ScoreDelay);
            LampRing.Tell(effect, "Exit");
        }
    }
}
