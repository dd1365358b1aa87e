namespace SlotModule;

public sealed class KELNOVARFeatureGamePlayer : FeatureGamePlayer;

public sealed class KELNOVARFreeGameController : FreeGameController;

/// <summary>Shows all wins of a free game together; the harder it hits, the longer it is heard.</summary>
public sealed class KELNOVARWinPlayer : WinPlayer;

/// <summary>
/// Shows one line after the other, blow by blow. A player in a hurry sees them all at once, and hears the rest in one.
/// </summary>
public sealed class KELNOVARLinePayResultsPlayer : LineStep
{
    /// <summary>For each line; many lines come quicker.</summary>
    public float LineTime = 0.9f,
        LongestTime = 3.6f;

    protected override IEnumerator<Wait> ShowLines(SlotModule_LinePayResult[] lines)
    {
        var (pause, told) = (Math.Min(LineTime, LongestTime / lines.Length) / Speed, 0.0);
        for (var index = 0; index < lines.Length && !Machine.Skip; index++)
        {
            ShowAlone(lines, index);
            told += lines[index].Prize;
            yield return Pause(pause);
        }

        if (!Machine.Skip)
            yield break;
        foreach (var line in lines)
            Draw(line);
        if (lines.Sum(static line => line.Prize) - told is > 0 and var rest)
            _OnLineWinPrize.Raise(rest);
        yield return Seen();
    }
}

/// <summary>A roll of drums while a large win is counted, and a blow at its end.</summary>
public sealed class KELNOVARHighScoreEffectPlayer : Component
{
    public required AudioSource ScoreAudioSource { get; init; }

    /// <summary>For the beginning, and for the end.</summary>
    public required AudioClip[] ScoreAudioClip { get; init; }

    public void Join(HighScoreEffect effect)
    {
        effect._OnCount.To(this, static (p, _) => p.ScoreAudioSource.PlayOnce(p.ScoreAudioClip[0]));
        effect._OnCounted.To(this, static (p, _) => p.ScoreAudioSource.PlayOnce(p.ScoreAudioClip[1]));
    }
}

/// <summary>Waits by the number of bells that the whole window will have: the more of them, the later it begins.</summary>
public sealed class KELNOVARReelListenPlayer : ReelListenPlayer
{
    public override bool[] CheckReelListen(SlotModule_SlotsResponse response)
    {
        var (counts, listens) = (response.GetCurSCRIPT_DATA_ST().scatter_count, new bool[SlotsMachine.Instance.SlotModule_ReelCount]);
        foreach (var (count, rule) in counts.Zip(ListenSymbolRankList))
        {
            if (count == 0 || count < rule.AtLeastScatterCount)
                continue;
            var first = (rule.ListenContinuou ? rule.AtLeastScatterCount : count) + rule.StartReelIndex;
            var last = rule.ListenContinuou ? count + rule.StartReelIndex : listens.Length - 1;
            for (var reel = first; reel <= last && reel < listens.Length; reel++)
                listens[reel] = true;
        }

        return listens;
    }
}

/// <summary>The ring's own lamp on the reel that is waited for.</summary>
public sealed class ListenHintFramePlayer : Component
{
    static readonly Controller Flicker = new Controller().State(
        "Flicker",
        new Clip(0.5f, loops: true).Move(Motions.Fade(0.5f, 0.25f)).Move(Motions.Scale(1, 1.05f))
    );

    public required SceneObject _ListenFrame { get; init; }

    public static ListenHintFramePlayer Build(SceneObject above)
    {
        var beam = above.Child("Beam").At(0, 0, 300, 700);
        var light = beam.Draw(Look.Light);
        (light.Color, light.IsLight) = (Palette.Of(0x58B0F0), true);
        beam.Add(new StateMachine { Controller = Flicker });
        beam.Active = false;
        return above.Add(new ListenHintFramePlayer { _ListenFrame = beam });
    }

    public void Play(int reelindex)
    {
        _ListenFrame.Position = SlotsMachine.Instance.SlotModule_Reels[reelindex].Owner.Position;
        _ListenFrame.Active = true;
    }

    public void Stop() => _ListenFrame.Active = false;
}
