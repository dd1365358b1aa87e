/*
 * Wires the title together: Build creates the effect players for one scene and connects them by
 * events, and they then run without further calls from here. Landing scatters go through the hints
 * to the lamps and their sounds, planes bring wild columns, and in the base game columns can spin
 * again. BuildRunway must come before BuildReSpin, which feeds new symbols back into the same
 * hints. The free games get the backdrop flight instead of the re-spin.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// The airfield: scatters light the lamps of the runway, planes turn columns wild, two columns start again, and mail lies on
/// the grass.
/// </summary>
sealed class KorviTitle : SlotTitle
{
    public override SlotSheet Sheet => KorviSheet.Sheet;

    protected override SlotTheme MakeTheme() => new KorviTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height) => KorviField.PaintPicture(canvas, width, height);

    public override void BuildBonus(BonusParts parts, int number) => KorviMail.Build(parts);

    public override void Build(SlotParts parts)
    {
        var source = parts.Audio.AddSource("Airfield", HouseSounds.SoundGroup);
        // Puts the plane effects into the pool before the players that ask for them by name are
        // built.
        KorviPlanes.Add(parts.EffectPool);
        parts.Listen.StopReelOnes = parts.Sheet.Rows;
        var hints = BuildRunway(parts, source);
        BuildPlanes(parts, source);
        if (parts.IsFreeGame)
            KorviPlanes.FlyAlong(parts.Scene.FindObject("Backdrop")!);
        else
            BuildReSpin(parts, source, hints);
    }

    /// <summary>
    /// Builds the chain for S and B symbols: a reel's feature event calls Play on the hints, which
    /// tell the lamps the rank and column, and the lamps report a count that picks the sound. The
    /// hints are returned so that the re-spin can replay them.
    /// </summary>
    static Korvi_HintSpecialEffectPlayer BuildRunway(SlotParts parts, AudioSource source)
    {
        var (above, own) = (parts.Window.Show.EffectRoot, parts.Theme.Sounds.Own);
        var (free, mail) = (parts.RankOf('S'), parts.RankOf('B'));
        var lamps = Korvi_HintSpecialEffectLightPlayer.Build(parts, free, mail);
        var hints = lamps.Owner.Add(
            new Korvi_HintSpecialEffectPlayer
            {
                HintSpecialEffectIdentify =
                [
                    new()
                    {
                        Rank = free,
                        HintEffectName = KorviPlanes.LightUp,
                        EffectRoot = above,
                    },
                    new()
                    {
                        Rank = mail,
                        HintEffectName = KorviPlanes.LightDown,
                        EffectRoot = above,
                    },
                ],
            }
        );
        // Both players keep data from the last round, so both are cleared as soon as a new one is
        // asked for.
        parts.Machine._OnAsked.To(lamps, static l => l.ClearData());
        parts.Machine._OnAsked.To(hints, static h => h.ClearData());
        parts.Spin._OnStart.To(hints, static (h, _) => h._CheckHintEffectNum());
        parts.Spin._OnStop.To(hints, static (h, _) => h.CheckHintEffectStop());
        foreach (var reel in parts.Machine.SlotModule_Reels)
            reel._OnFeatureEvent.To(hints, static (h, place) => h.Play(place));
        hints._OnStartLightEfftect.To(lamps, static (l, rank, column) => l.Play(rank, column));
        // Exactly three lamps play the full runway; a count of 1, 2 or 4 plays the single lamp.
        lamps._OnLighting.To(source, (s, count) => s.PlayOnce(own[count == 3 ? "runway" : "lamp"]));
        return hints;
    }

    /// <summary>
    /// Sets up the planes for either mode. GiveWildReelPlayer_V2 decides when an effect starts, and
    /// its entries pass the work on: to middle in the free games, to ways in the base game. When
    /// that fade-in ends, the player is told through OtherEffectStop.
    /// </summary>
    static void BuildPlanes(SlotParts parts, AudioSource source)
    {
        var (item, above, own) = (parts.Scene.Child("Planes"), parts.Window.Show.EffectRoot, parts.Theme.Sounds.Own);
        var ways = item.Add(new Korvi_RandomGiveWildPlayer { EffectIndex = [1, 2, 3], FadeinEffectRoot = above });
        var middle = item.Add(new Korvi_Wild3ChangeRoot { SchemeCheck = Scheme.Wild_Row, FadeinEffectRoot = above });
        // The free games have one entry for each count from 1 to 3, while the base game has a
        // single entry without a count.
        EffectEvents[] entries = parts.IsFreeGame
            ?
            [
                .. Enumerable
                    .Range(1, 3)
                    .Select(static count => new EffectEvents
                    {
                        _EffectName = KorviPlanes.Formation,
                        _Count = count,
                        _SpawnSingleEffect = true,
                        _WaitOtherEffect = true,
                        _effectDelayTime = 0.8f,
                        _WaitAllStopReel = true,
                    }),
            ]
            :
            [
                new()
                {
                    _EffectName = KorviPlanes.Column,
                    _SpawnSingleAndMoreEffect = true,
                    _WaitOtherEffect = true,
                    _DelayTime = 0.5f,
                    _effectDelayTime = 0.6f,
                    _WaitAllStopReel = true,
                },
            ];
        var planes = item.Add(
            new GiveWildReelPlayer_V2
            {
                _EffectNames = entries,
                _EffectRoot = above,
                CanSkipAnimation = true,
            }
        );
        // The entries are set to wait for another effect, and these two calls report that it has
        // ended. Both helpers are connected, though one mode starts only one of them.
        ways._OnFadeinEffectStop.To(planes, static p => p.OtherEffectStop());
        middle._OnFadeinEffectStop.To(planes, static p => p.OtherEffectStop());
        foreach (var entry in entries)
        {
            // Two events with similar names do different jobs: _OnEffectStart launches the sun or
            // shadow fade-in, and _OnStartEffect hands over the effect itself and plays the
            // passing plane.
            if (parts.IsFreeGame)
                entry._OnEffectStart.To(middle, static (m, _) => m.FadeinPlayer(KorviPlanes.Sun));
            else
                entry._OnEffectStart.To(ways, static (w, _) => w.FadeinPlayer(KorviPlanes.Shadow));
            entry._OnStartEffect.To(effect =>
            {
                source.PlayOnce(own["pass"]);
                if (parts.IsFreeGame)
                    middle.Play(effect);
                else
                    ways.Play(effect);
            });
        }

        parts.Machine._OnAsked.To(ways, static w => w.ClearData());
        var listen = item.Add(
            new Korvi_ReelListenWildPlayer
            {
                _wildReelCount = 2,
                _reelMulti = 1.6f,
                _ListenDuration = 0.8f,
                _StopSpinDuration = 0.13f,
            }
        );
        listen._OnOneLintenReelStart.To(parts.Window, static window =>
        {
            var machine = SlotsMachine.Instance;
            // Takes the first reel that is still turning and marks the reels of its whole column
            // as awaited. The event must therefore come while at least one reel spins, or there
            // would be nothing to find.
            var next = Array.Find(machine.SlotModule_Reels, static reel => reel.IsSpin)!;
            foreach (var reel in machine.ReelsOf(machine.ColumnOf(next)))
                window.Await(reel.OrderIndex, true);
        });
        listen._OnOneLintenReelStart.To(parts.Audio, static a => a.Play(GameAudioList.ListenReel));
        // The listening sound runs from start to stop of one reel, so it has to be ended here
        // before the closing sound plays.
        listen._OnOneLintenReelStop.To(parts.Audio, static a => a.Stop(GameAudioList.ListenReel));
        listen._OnOneLintenReelStop.To(source, s => s.PlayOnce(parts.Theme.Sounds.ListenStop));
        listen._OnLintenReelAllStop.To(listen, static l => l.IsListenReelIsStopState(true));
        parts.WhileTurning(planes, listen);
    }

    /// <summary>
    /// Lets columns start again in the base game. It needs the hints from BuildRunway, since
    /// symbols that arrive in the re-spin must be counted anew.
    /// </summary>
    static void BuildReSpin(SlotParts parts, AudioSource source, Korvi_HintSpecialEffectPlayer hints)
    {
        var own = parts.Theme.Sounds.Own;
        // SymbolType joins the ranks of S and B with a bitwise or, so one value stands for both
        // scatters.
        var again = parts
            .Scene.Child("Engines")
            .Add(
                new Korvi_ReSpinEffectPlayer
                {
                    ReReelEffectRoot = parts.Window.Show.EffectRoot,
                    FadeinEffectName = "KorviStart",
                    ReSpinEffectName = ["KorviReReel", "KorviReReelUp"],
                    ReReelFrameEffectName = "KorviReReelFrame",
                    SingleSymbolFrameEffectName = "KorviHope",
                    SymbolType = parts.RankOf('S') | parts.RankOf('B'),
                    ReelKeepSpeed = 22,
                    FirstStopTime = 0.9f,
                    FirstStopTimeDiff = 0.35f,
                    SecStopTime = 0.45f,
                    ThirdStopTime = 0.45f,
                    StopReelTime = 0.4f,
                }
            );
        again.AddEffects(parts);
        // Places the re-spin ahead of the WindowChangePlayer in the chain.
        parts.Chain.Before<WindowChangePlayer>(again);
        // The roar has a source of its own, so stopping it when the re-spin ends does not touch
        // the clips playing on the shared one.
        var engines = again.Owner.Child("Roar").Add(new AudioSource { Group = HouseSounds.SoundGroup });
        again._BeforeStart.To(source, s => s.PlayUnhurried(own["start"]));
        again._BeforeReSpinReelsStart.To(engines, (e, _) => e.PlayOnce(own["roll"]));
        again._OnStop.To(engines, static (e, _) => e.Stop());
        again._BeforeReSpinReelsStart.To(again, static (a, _) => a.SymbolFrameEffectPlayer());
        // What has come down now may light a lamp, too.
        again._WindowSymbolChange.To(hints, static (h, response) =>
        {
            // Clearing comes first, so the replay does not add to hints from the earlier window.
            h.ClearData();
            // The reel_id values count columns from 1 and ColumnOf counts from 0, hence the + 1
            // below: a list of 2 and 4 replays the reels in columns 1 and 3.
            var (machine, columns) = (SlotsMachine.Instance, response.sp.List<int>("reel_id"));
            foreach (var reel in machine.SlotModule_Reels)
                if (columns.Contains(machine.ColumnOf(reel) + 1))
                    h.Play(reel.OrderIndex);
        });
    }
}
