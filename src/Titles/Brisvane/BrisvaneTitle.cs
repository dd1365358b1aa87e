/*
 * Assembles the kitchen title from shared slot parts: Build fits out a game scene, and BuildBonus
 * sets up the table where a light runs round the plates. In Build, main and free games share the
 * win shows, voices and fire, while free games add a finish and a stream of plates and the main
 * game adds the stake. The double game is only prepared there, as a callback that builds its table
 * later. The sprites for the bonus table are painted in code.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the inn's kitchen has: a table where a light runs round the plates, and sugar to stake a win on.</summary>
sealed class BrisvaneTitle : SlotTitle
{
    const float Tile = 84;

    /// <summary>
    /// The three pulses follow one another without a gap: 0 to 0.5, 0.5 to 0.85 and 0.85 to 1.3,
    /// which is the clip's length. If one duration changes, the later starts and the length must
    /// follow.
    /// </summary>
    static readonly Controller Flickering = new Controller().State(
        "Flicker",
        new Clip(1.3f, loops: true)
            .Move(Motions.Pulse(0.09f), 0, 0.5f)
            .Move(Motions.Pulse(0.14f), 0.5f, 0.35f)
            .Move(Motions.Pulse(0.06f), 0.85f, 0.45f)
    );

    public override SlotSheet Sheet => BrisvaneSheet.Sheet;

    protected override SlotTheme MakeTheme() => new BrisvaneTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height) => BrisvaneKitchen.PaintPicture(canvas, width, height);

    public override void Build(SlotParts parts)
    {
        TestPanel.Build<BrisveneBackdoor>(parts.Scene);
        var (item, sounds) = (parts.Scene.Child("Kitchen"), parts.Theme.Sounds);
        FullScreen.Join(
            parts,
            item.Add(new AllHandle { KindOfKindPayResultPlayer = parts.Chain.Get<KindOfKindPayResultPlayer>() }),
            sounds.LargeWin,
            sounds.BigWins[0]
        );
        FullScreen.JoinTurns(parts, sounds.Own["match"]);
        // The range [..4] needs at least four scatter sounds.
        FullScreen.JoinLines(
            parts,
            item.Add(
                new RandomLineAudios
                {
                    AudioSource = item.Child("Lines").Add(new AudioSource { Group = HouseSounds.SoundGroup }),
                    LineAudioClip = sounds.Scatters[..4],
                }
            )
        );
        if (parts.IsFreeGame)
        {
            FullScreen.JoinFinish(parts, item.Add(new BrisvaneFeatureGameFinish { HighScoreEffect = parts.HighScore }));
            parts.Scene.FindObject("Backdrop")!.Child("Plates").At(0, -400).Add(new Burst(BrisvaneKitchen.Plates)).Stream(4);
        }
        else
        {
            var stake = item.Add(new BrisvaneStakePlayer { Score = parts.Score, Platform = parts.Platform });
            // GameProxy must already sit on the machine's owner when Build gets here. The callback
            // is static and receives the stake as an argument, so it captures nothing.
            parts.Machine.Owner.Get<GameProxy>()!.MainGameCheckOtherFeatureGame.To(stake, static (s, _) => s.IsBack = true);
            parts.End.Add(stake);
        }

        AddVoices(parts, item);
        // One check object serves twice: the game gets it through DoubleCheck, and the callback
        // below holds on to it, so that the high score music is stopped before the table is built.
        var check = new BrisvaneDoubleGameCheckPlayer();
        parts.DoubleCheck = check;
        parts.DoubleTable = game =>
        {
            check.HighScoreBGMStop();
            return BrisvaneDoubleGame.Build(parts, game);
        };
        var fire = parts.Scene.Child("Fire").At(538, -230, 520, 520).Draw(Look.Light);
        (fire.Color, fire.IsLight, fire.Owner.SiblingIndex) = (Palette.Of(0xFF7A1E), true, 1);
        fire.Owner.Add(new StateMachine { Controller = Flickering });
    }

    /// <summary>For wins that have no show of their own, and for what brings games.</summary>
    static void AddVoices(SlotParts parts, SceneObject item)
    {
        var sounds = parts.Theme.Sounds;
        var source = item.Child("Voices").Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        // The feature clips begin with the match sound and go on with the scatter sounds from
        // index 2, so four scatter sounds give the list match, 2, 3.
        FullScreen.JoinVoices(
            parts,
            item.Add(
                new ZELKScoreAudioPlayer
                {
                    _allWord = sounds.LargeWin,
                    _allWordSource = source,
                    _BigWin = [new("match", 2, new()), new("cheer 0", 5, new())],
                }
            ),
            item.Add(
                new WaterPlayEffectAudio
                {
                    Audio = parts.Scene.Child("FeatureGamePlayer").Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true }),
                    AudioClip = [sounds.Own["match"], .. sounds.Scatters[2..]],
                }
            )
        );
    }

    public override void BuildBonus(BonusParts parts, int number)
    {
        var item = parts.Scene.Child("Table").Fill();
        var mari = item.Add(new BrisvaneBonusMari { Look = Plates(parts.Theme.Sounds), IsInnerFirst = true });
        mari.Build(parts);
        mari.Light._stopWaitTime = 0.5f;
        mari.Join(
            parts,
            item.Add(new BrisvaneBonusGameController { Backend = parts.Backend, _addTimesSec = 1 }),
            item.Add(new BrisvaneBonusNextPlayer())
        );
    }

    /// <summary>
    /// The oval gets as many places as the sheet's ring is long, so a longer ring needs no change
    /// here.
    /// </summary>
    static WheelLook Plates(SlotSounds sounds) =>
        new()
        {
            Wheel = BrisvaneSheet.Table,
            Table = BrisvaneKitchen.Table,
            PlaceOf = SlotModule_MaryParameter.Oval(BrisvaneSheet.Table.Ring.Length, 800, 560),
            Plate = Plate(false),
            LitPlate = Plate(true),
            Cell = Pan,
            PaysPanel = Slate(176, 590),
            WinPanel = Slate(176, 280),
            Words = Styles.Text.Sized(16).Colored(Palette.Of(0xFFE8C8)),
            Tick = sounds.Own["tick"],
            Exit = sounds.Own["exit"],
            Match = sounds.Own["match"],
            MakeReel = static (face, faces) => new Brisvane_SlotModule_Reel { Face = face, Faces = faces },
        };

    static Sprite Plate(bool isLit) => Look.Get($"Brisvane plate {isLit}", () => new Sprite(Tile, Tile, canvas =>
            {
                // The area is 84 less 2 on either side, thus 80, and a corner radius of 40 makes
                // it round. The inner line does the same with 64 and 32, and the lit glow with 88
                // and 44, so another Tile needs other radii.
                var area = SKRect.Create(2, 2, Tile - 4, Tile - 4);
                if (isLit)
                    canvas.Glow(SKRect.Inflate(area, 4, 4), 44, Palette.Of(0xFFB02E), 10);
                else
                    canvas.Glow(SKRect.Create(4, 9, Tile - 8, Tile - 6), 40, SKColors.Black.WithAlpha(160), 5);
                // The u keeps the choice unsigned: a lone constant int converts to uint by itself,
                // but a conditional between two ints does not.
                canvas.FillDown(area, 40, SKColors.White, Palette.Of(isLit ? 0xFFE89Au : 0xC4D0DCu));
                canvas.Line(SKRect.Inflate(area, -8, -8), 32, Palette.Of(isLit ? 0xE8601Eu : 0x5A86C0u), 3);
            }) { Margin = 18 });

    static Sprite Pan => Look.Get("Brisvane pan", static () => new Sprite(130, 142, static canvas =>
            {
                var area = SKRect.Create(130, 142);
                canvas.Glow(SKRect.Create(0, 6, 130, 142), 22, SKColors.Black.WithAlpha(170), 7);
                canvas.FillDown(area, 22, BrisvaneSymbols.Copper);
                // The two equal colours in the middle keep the centre of the pan even and leave
                // the shading to its ends.
                canvas.FillDown(
                    SKRect.Inflate(area, -8, -8),
                    15,
                    Palette.Of(0xE0B880),
                    Palette.Of(0xFFF6E0),
                    Palette.Of(0xFFF6E0),
                    Palette.Of(0xD0A068)
                );
            }) { Margin = 20 });

    /// <summary>
    /// The name holds only the height, which tells the slates apart because both are 176 wide.
    /// </summary>
    static Sprite Slate(float width, float height) => Look.Get($"Brisvane slate {height}", () => new Sprite(width, height, canvas =>
            {
                var area = SKRect.Create(width, height);
                canvas.Glow(SKRect.Create(2, 8, width, height), 12, SKColors.Black.WithAlpha(170), 8);
                canvas.FillDown(area, 12, Palette.Of(0xC8864A), Palette.Of(0x6A3618));
                canvas.FillDown(SKRect.Inflate(area, -9, -9), 6, Palette.Of(0x3E4A44), Palette.Of(0x1E2622));
            }) { Margin = 24 });
}
