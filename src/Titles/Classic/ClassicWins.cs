using static SlotsResponse.ProcessState;

namespace SlotModule;

/// <summary>Joins the steps that show the wins of an older machine.</summary>
static class ClassicWins
{
    /// <summary>From so many bets on, a win sounds like a large one.</summary>
    const double Large = 5;

    /// <summary>
    /// Small wins have been seen long enough when they have been counted. So have three scatters, which pay two bets, and dance when
    /// their games are told.
    /// </summary>
    public const double Danced = 2.5;

    /// <summary>By the size of a whole win.</summary>
    public static WinPlayer.WinBetAudioClipPair[] Sounds(SlotParts parts) =>
        [new(0, parts.Theme.Sounds.Win), new(Large, parts.Theme.Sounds.LargeWin)];

    /// <summary>A window that is won as a whole is told in large letters.</summary>
    public static void AnnounceWindows(SlotParts parts)
    {
        var (chain, game, show) = (parts.Chain, parts.Machine.Owner, parts.Window.Show);
        var banner = game.Add(
            new AllOfKindEffectPlayer
            {
                _effectRoot = show.EffectRoot,
                Clip = parts.Theme.Sounds.LargeWin,
                _PayTableParameter = PayTableParameter.Of(parts.Sheet),
                IsSilent = shown => parts.Machine.Skip && chain.All<CommonWinPlayer>().Any(dance => dance.SpeaksFor(shown)),
            }
        );
        var (one, mixed) = (
            game.Add(new AllOfAKindPayResultPlayer { Show = show }),
            game.Add(new MixedKindPayResultsPlayer { Show = show })
        );
        chain.Replace<KindOfKindPayResultPlayer>(one);
        chain.Replace<KindOfKindEffectControl>(mixed);
        foreach (var window in (AllOfAKindPayResultPlayer[])[one, mixed])
        {
            window._OnAllOfKindEffect.To(banner.Play);
            banner._OnEffectDespawn.To(window, static w => w.Stop());
        }
    }

    /// <summary>The steps keep account of what they have done, and the bar counts what they show.</summary>
    public static void Join(SlotParts parts)
    {
        foreach (var step in parts.Chain.All<ShowStep>())
            step.ProcessState = StateOf(step);
        foreach (var lines in parts.Chain.All<ClassicLineStep>())
            Count(parts, lines);
        foreach (var dance in parts.Chain.All<CommonWinPlayer>())
        {
            parts.Bridge.OnPayResultSpeed.To(dance, static (d, speed) => d.Speed = speed);
            dance._OnAudio.To(parts.Audio.AddSource("Whole win", HouseSounds.SoundGroup), static (source, clip) => source.PlayOnce(clip));
        }
    }

    static SlotsResponse.ProcessState StateOf(ShowStep step) =>
        step switch
        {
            SpinPlayer => Spin,
            PayTableProducer => SlotsResponse.ProcessState.PayTable,
            JackpotPlayer => JackpotPayResult,
            MixedKindPayResultsPlayer => MixedKindResult,
            AllOfAKindPayResultPlayer => AllOfAKindResult,
            CasinoWinPlayer or CommonWinPlayer => Win,
            LineStep => LinePayResults,
            ScatterPayResultsPlayer => ScatterPayResults,
            _ => step.ProcessState,
        };

    /// <summary>Each line is heard and counted by itself. For whoever hurries the bar counts all at once, and takes nothing back.</summary>
    static void Count(SlotParts parts, ClassicLineStep lines)
    {
        var bridge = parts.Bridge;
        lines.HasOwnSound = true;
        lines._OnPlayLineAudio.To(parts.Audio, static (a, line) => a.PlayLineAudio(line));
        var shown = 0.0;
        lines._OnClearScoreValue.To(value =>
        {
            var counter = lines._chipPoolFrame!.Get<DoubleCounter>()!;
            shown = counter.Value;
            counter.Value = value;
        });
        bridge.OnSkipAnimation.To(lines, static l => l.StopAllEffect());
        lines._OnSkip.To(bridge.DynamicEffectPlayerPlay);
        lines._OnSkip.To(bridge.DoubleCounterPlayAdd);
        lines._OnSkip.To(_ => lines._chipPoolFrame!.Get<DoubleCounter>()!.BeginAt(shown));
        // Where all dance afterwards, the win is heard with that.
        lines._OnSkip.To(parts.Audio, (a, win) =>
        {
            var shown = GameProxy.Instance.ShownResponse!;
            // The blow has said how much it is.
            if (lines is CasinoPayResultsPlayer && shown.LinePayResults.Length > 0)
                return;
            if (parts.Chain.All<CommonWinPlayer>().Any(dance => dance.SpeaksFor(shown)))
                a.PlayLineAudio(0);
            else
                a.PlayWinAudio(win >= Large * shown.Bet);
        });
    }
}
