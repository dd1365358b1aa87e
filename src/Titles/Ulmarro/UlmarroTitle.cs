/*
 * Sets up what happens in this title beyond the common game. Build runs the wiring: it places the
 * whale and jellyfish, registers the diver effect, and joins players for wilds, waiting reels and
 * wins to the sounds of the theme. One audio source carries the dive, the listening sounds and the
 * choir, and the wild and win players share one effect root. GoDown builds each diver's objects,
 * and the Diving clip then moves them by name.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the diving boat has: divers who turn columns wild, a whale that passes and sings, and wins that are heard
/// one by one when the lamps are out.
/// </summary>
sealed class UlmarroTitle : SlotTitle
{
    /// <summary>
    /// Both the pool and the wild player's event use this name, so they have to agree on it.
    /// </summary>
    const string Diver = "Diver";

    /// <summary>
    /// "Line" and "Light" are the children that GoDown makes, and have to keep those names. The
    /// light is full at 0.9, just as the line stops sliding and begins to swing. The reel effect
    /// ends at 1.2, before the fade starts at 1.3.
    /// </summary>
    static readonly Controller Diving = Effects.Once(
        new Clip(1.5f)
            .Move("Line", Motions.Slide(0, 560, ease: Eases.Out), length: 0.9f)
            .Move("Line", Motions.Swing(2), 0.9f)
            .Move("Light", Motions.Fade(0, 1), 0.5f, 0.4f)
            .At(0.1f, Bubble)
            .At(0.5f, Bubble)
            .At(0.9f, Bubble)
            .At<AnimationEffect>(1.2f, ReelEffect.End)
            .Move(Motions.Fade(1, 0), 1.3f)
    );

    /// <summary>
    /// The whale is 330 wide, so at 860 from the middle its near edge is at 695, outside the 640 of
    /// half a screen. That hides the jump when the clip starts again.
    /// </summary>
    static readonly Controller Passing = new Controller().State(
        "Pass",
        new Clip(46, loops: true).Move(Motions.Cross(860, -70, -860, 90, Eases.Linear))
    );

    static readonly Controller Floating = new Controller().State(
        "Float",
        new Clip(7, loops: true).Move(Motions.Slide(0, 0, 0, 22, Eases.Hump)).Move(Motions.Swing(3))
    );

    static readonly BurstStyle Bubbles = new()
    {
        Sprite = UlmarroDiver.Bubble,
        Size = 26,
        Life = 1.5f,
        Speed = 260,
        Spread = 22,
        Gravity = 220,
        Area = new(130, 60),
    };

    public override SlotSheet Sheet => UlmarroSheet.Sheet;

    protected override SlotTheme MakeTheme() => new UlmarroTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height) => UlmarroPicture.Paint(canvas, width, height);

    public override void Build(SlotParts parts)
    {
        TestPanel.Build<Ulmarro_TextBtn>(parts.Scene);
        var (item, sounds, above) = (parts.Scene.Child("Deep"), parts.Theme.Sounds, parts.Window.Show.EffectRoot);
        var voice = item.Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        PassBy(parts.Scene, parts.IsFreeGame);
        // The boat's wall lies over the reels, and these over the wall.
        parts.Window.Lines[0].Parent!.Add(new Group { Layer = SlotWindow.LargeLayer });
        foreach (var light in parts.Window.Lights)
            light.Add(new Group { Layer = SlotWindow.LargeLayer });

        // Has to be in the pool under this name before the wild player can ask for it.
        Effects.Add(parts.EffectPool, Diver, GoDown);
        var dives = new EffectEvents
        {
            _EffectName = Diver,
            _SpawnSingleAndMoreEffect = true,
            _WaitAllStopReel = true,
            _DelayTime = 0.45f,
            _effectDelayTime = 0.3f,
        };
        parts.WhileTurning(
            item.Add(
                new GiveWildReelPlayer_V2
                {
                    _EffectNames = [dives],
                    _EffectRoot = above,
                    CanSkipAnimation = true,
                }
            )
        );
        dives._OnStartEffectOutputIndex.To(voice, (source, _) => source.PlayOnce(sounds.Own["dive"]));

        parts.Listen.StopReelOnes = parts.Sheet.Rows;
        // The order matters: songs 0, 1 and 2 belong to the letters L, H and D, here and in both
        // lookups below.
        AudioClip[] songs = [sounds.Own["song 0"], sounds.Own["song 1"], sounds.Own["song 2"]];
        var listen = item.Add(
            new Ulmarro_ReelListenAudioController
            {
                _scartterReelListenClip = songs,
                _reelSkipClip = sounds.Own["hurry"],
                _reelSource = voice,
                _spinPlayer = parts.Spin,
            }
        );
        parts.Listen._ReelListenPlay.To(listen.ReelListenPlay);
        parts.Spin._OnPlayLoopBeforeSpecialEffect.To(listen.Play);

        // Each song is matched to the letter at its place in "LHD", so a fourth song would need a
        // fourth letter, or the index runs past the end. Other symbols have no entry and are left
        // to the default clip.
        var wins = new WinPlayer
        {
            _EffectRoot = above,
            _IsWinPlayAlone = parts.IsFreeGame,
            _WinPlayType = WinPlayer.WinPlayType.SortDescend,
            Sounds = new()
            {
                _DefaultClip = sounds.Win,
                _SortDescends = new()
                {
                    _SymbolAudios =
                    [
                        .. songs.Index().Select(song => new SymbolRankAudioClipPair(parts.RankOf("LHD"[song.Index]), song.Item)),
                    ],
                },
            },
        };
        parts.ShowWinsBy(wins);
        // For a full window the letter is looked up the other way round: H is at 1 and gets song
        // 1, while P is not found, gives -1 and falls back to the common win sound.
        var whole = parts.Chain.Get<KindOfKindPayResultPlayer>();
        (whole.PlayEffectTime, whole._effectDelayTime) = (3, 0.3f);
        // The deep sings with each turn. A window of one symbol pays in place of its lines, so nothing else is heard of these.
        whole._SymbolAudios =
        [
            .. parts.Sheet.OneSymbolKinds.Select(one => new IntAudioClipPair(
                one.Kind,
                "LHD".IndexOf(one.Symbol.Letter) is >= 0 and var song ? songs[song] : sounds.Win
            )),
        ];
        // Needs both the full window's player and the win player, so it is made after them.
        var choir = item.Add(
            new Ulmarro_CheckAllword
            {
                _KindPayResultPlayer = whole,
                _WinPlayer = wins,
                _DelayTimeAudio = 1.7f,
            }
        );
        // The clip may be null, and then the voice stays silent.
        choir._OnAudio.To(voice, static (source, clip) =>
        {
            if (clip is not null)
                source.PlayOnce(clip);
        });
        // Puts the choir ahead of the full window's player in the chain.
        parts.Chain.Before<KindOfKindPayResultPlayer>(choir);
    }

    /// <summary>A whale far behind the boat, and jellyfish before it.</summary>
    static void PassBy(SceneObject scene, bool isFreeGame)
    {
        var whale = scene.Child("Whale").At(0, 120, 330, 190);
        whale.Draw(UlmarroSea.Shadow).Alpha = 0.5f;
        whale.SiblingIndex = 1;
        whale.Add(new StateMachine { Controller = Passing });
        foreach (var (x, y, size, turn) in UlmarroSea.Jellyfish(isFreeGame))
        {
            var jellyfish = scene.Child("Jellyfish").At(x, y, 150 * size, 150 * size);
            // The key holds the size but not the lean. That works because no two entries in the
            // jellyfish lists share a size, so a new one needs a size of its own.
            jellyfish.Draw(
                Look.Get($"Ulmarro jellyfish {size}", () =>
                    Painting.Small(150 * size, canvas => canvas.Thing(0, 0, 1, turn, Palette.Of(0x04202E), UlmarroSymbols.Jellyfish))
                )
            );
            jellyfish.SiblingIndex = 2;
            // Small ones bob faster: size 1 runs at 0.9 and takes about 7.8 seconds, 0.45 at 1.175
            // and takes about 6. So they don't move in step.
            jellyfish.Add(new StateMachine { Controller = Floating, Speed = 1.4f - size / 2 });
        }
    }

    /// <summary>Made on the top cell of a column, and as tall as all of it.</summary>
    static void GoDown(SceneObject item)
    {
        // Three cells tall and centred one cell below the item, so it covers the top cell and the
        // two under it. It fits a window of three rows.
        var column = item.Child("Column").At(0, -SlotTheme.Cell.Y, SlotTheme.Cell.X, SlotTheme.Cell.Y * 3);
        column.Add(new Group { Clips = true, Rounding = 40 });
        // Two cells down is the bottom cell. The burst hangs on the item and not on the column, so
        // the column's clip doesn't cut the bubbles.
        item.Child("Bubbles").At(0, -SlotTheme.Cell.Y * 2).Add(new Burst(Bubbles));
        var light = column.Child("Light").At(0, 0, 190, 620).Draw(Look.Light);
        (light.Color, light.IsLight) = (Palette.Of(0xF4A83E), true);
        column.Child("Line").At(0, 0, 162, 450).Draw(UlmarroDiver.Picture);
        // Started last, when the children that the clip moves are in place.
        item.PlayOnce(new AnimationEffect(), Diving);
    }

    /// <summary>
    /// The clip calls this three times, so a dive gives 42 bubbles. Without a burst on the item
    /// nothing happens.
    /// </summary>
    static void Bubble(SceneObject item) => item.Find<Burst>()?.Emit(14);
}
