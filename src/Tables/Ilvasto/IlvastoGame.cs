using SkiaSharp;
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>A harbour at night, seen from below: eight kinds of fish under a boat, and one net.</summary>
public sealed class IlvastoGame : BetMachineGame
{
    const int Row = 4;

    /// <summary>The lantern goes round: to the right above, and back below.</summary>
    static readonly int[] Way = [0, 1, 2, 3, 7, 6, 5, 4];

    static readonly Note Drop = new(0, 0.12f, 0)
    {
        Ratio = 1,
        Bend = 1.6f,
        Attack = 0.002f,
        Decay = 26,
        Volume = 0.5f,
    };

    public override MachineSheet Sheet => IlvastoSheet.Sheet;

    protected override Palette Palette => Palette.Night;

    protected override string Go => "machine.cast";

    protected override AudioClip Music { get; } = Synth.Music("ilvasto", 24, Round, Loud.Music);

    protected override (string, AudioClip)[] Sounds =>
        [
            ("drop", Synth.Clip("ilvasto drop", 0.25f, [Drop with { Pitch = 700 }], Loud.Press)),
            (
                "catch",
                Synth.Clip("ilvasto catch", 1.1f, [.. Synth.Tune("3 8 12 15", 0.07f, Drop with { Length = 0.6f, Decay = 6 })], Loud.Accent)
            ),
        ];

    protected override SpotPlace[] Spots =>
        [
            .. IlvastoSheet.Sheet.Spots.Select(
                static (_, i) => new SpotPlace((i % Row - 1.5f) * 252, i < Row ? 108 : -96, 236, 188, 0x2A8AB8, " ")
            ),
        ];

    protected override void PaintFigure(SKCanvas canvas)
    {
        canvas.Emoji("🐠", -40, 12, 104);
        canvas.Emoji("🐙", 48, -22, 84);
    }

    protected override void PaintPlace(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(1280, 720), 0, Palette.Of(0x2A8AB0), Palette.Of(0x0E4A78), Palette.Of(0x041A38));
        canvas.Rays(640, -60, 11, 900, 9, Palette.Of(0xBFF0FF).WithAlpha(34));
        // The keel of the boat, with its lamp.
        canvas.FillDown(SKRect.Create(360, -70, 560, 150), 70, Palette.Of(0x5A3A2A), Palette.Of(0x2A1810));
        canvas.Glow(SKRect.Create(560, 40, 160, 120), 60, Palette.Of(0xFFD890).WithAlpha(120), 40);
        var chance = new Random(7);
        for (var i = 0; i < 46; i++)
        {
            var size = chance.Next(4, 15);
            canvas.Line(SKRect.Create(chance.Next(1280), chance.Next(90, 600), size, size), size / 2f, SKColors.White.WithAlpha(70), 1.5f);
        }

        canvas.FillDown(SKRect.Create(-60, 598, 1400, 240), 110, Palette.Of(0xC8A86A), Palette.Of(0x5A4426));
        for (var i = 0; i < 16; i++)
            canvas.Emoji(
                i % 4 == 3 ? "🐚"
                    : i % 4 == 1 ? "🪸"
                    : "🌿",
                30 + i * 82,
                596 + i % 3 * 10,
                40 + i % 5 * 8
            );
    }

    protected override void Build(BetMachineParts parts)
    {
        var rules = parts.Frame.Scene.Child("Fish").Fill();
        rules.Add(new IlvastoGameController());
        SceneObject[] fish = [.. parts.Spots.Select(static (spot, i) => Fish(spot.Owner, i))];
        var net = rules.Add(
            new IlvastoNet
            {
                Parts = parts,
                Fish = fish,
                Way = Way,
            }
        );
        Dictionary<string, object?> round = [];
        parts.Results.OnMainGameResult.To(result => round = result ?? []);
        parts.Machine._BetModule_OnSpin.To(net, n => n.Cast(round));
    }

    static SceneObject Fish(SceneObject spot, int index)
    {
        var (fish, info) = (spot.Child("Fish").At(-44, 38, 100, 100), spot.Child("Info").At(70, 72, 84, 34));
        var button = spot.Add(new IlvastoBetButton { _FishIndex = index });
        button._FishSprite.To(fish.Add(new Image { KeepsShape = true }), static (image, picture) => image.Sprite = picture);
        button._FishInfoSprite.To(info.Add(new Image()), static (image, picture) => image.Sprite = picture);
        return fish;
    }

    static IEnumerable<Note> Round(int round)
    {
        const float Beat = 0.75f;
        var reed = new Note(0, 1.3f, 0)
        {
            Wave = Wave.Saw,
            Attack = 0.08f,
            Decay = 0.8f,
            Dull = 1200,
            Volume = 0.12f,
            Sway = 0.005f,
            Release = 0.2f,
        };
        string[] tunes =
        [
            "0 . 3 . 7 . 5 3 2 . . . 0 . . . -2 . 2 . 5 . 3 2 0 . . . . . . .",
            "",
            "12 . 10 . 7 . . 8 7 . 5 . 3 . . . 5 . 7 . 5 3 2 . 0 . . . . . . .",
        ];
        return
        [
            .. Synth.Tune(tunes[round % tunes.Length], Beat, reed),
            .. Synth.Tune(
                "-24 . . . -17 . . . -19 . . . -24 . . . -14 . . . -22 . . . -17 . . . -24 . . .",
                Beat,
                reed with
                {
                    Wave = Wave.Pluck,
                    Attack = 0.002f,
                    Length = 2,
                    Volume = 0.4f,
                    Dull = 700,
                }
            ),
            .. Enumerable
                .Range(0, 8)
                .Select(static i => new Note(i * 3, 3, 0)
                {
                    Wave = Wave.Noise,
                    Attack = 1.2f,
                    Decay = 0.9f,
                    Thin = 200,
                    Dull = 700,
                    Volume = 0.09f,
                    Release = 0.5f,
                    Pan = i % 2 == 0 ? -0.4f : 0.4f,
                }),
        ];
    }
}

/// <summary>The lantern runs over the fish, slows down, and the net comes up with one of them.</summary>
public sealed class IlvastoNet : ShowStep
{
    const int Rounds = 2;

    const double Fastest = 0.05,
        Slowest = 0.34,
        HoldTime = 0.9;

    int _at;

    public required BetMachineParts Parts { get; init; }

    public required SceneObject[] Fish { get; init; }

    public required int[] Way { get; init; }

    public void Cast(Dictionary<string, object?> round) => Show.Start(Run(round.Int("fish", 0), round.Map("prize").Number("total_win", 0)));

    /// <summary>What was won is in the purse already.</summary>
    protected override void Pause()
    {
        if (!Show.IsRunning)
            return;
        base.Pause();
        foreach (var spot in Parts.Spots)
            spot.IsWinner = false;
        Parts.OnShown(0);
    }

    IEnumerator<Wait> Run(int fish, double win)
    {
        var steps = Rounds * Way.Length + (Array.IndexOf(Way, fish) - _at + Way.Length) % Way.Length;
        for (var i = 1; i <= steps; i++)
        {
            Parts.Spots[Way[_at]].Over(false);
            _at = (_at + 1) % Way.Length;
            Parts.Spots[Way[_at]].Over(true);
            Parts.Frame.Sounds.PlayCustomizedAudio("drop");
            var left = (double)(steps - i) / Way.Length;
            yield return Wait.Seconds(left > 1 ? Fastest : Fastest + (Slowest - Fastest) * (1 - left) * (1 - left));
        }

        var spot = Parts.Spots[fish];
        spot.Over(false);
        spot.IsWinner = true;
        Parts.Frame.Sounds.PlayCustomizedAudio(win > 0 ? "win" : "catch");
        if (win > 0)
            this.Rise(spot.Owner, $"+{win:N0}", 40);
        yield return Wait.For(Motions.Bounce(60).Over(Fish[fish], HoldTime));
        spot.IsWinner = false;
        // One still sees which it was.
        spot.Over(true);
        Parts.OnShown(win);
    }
}
