/*
 * Puts the circus game together from shared slot parts and its own lanterns, cannons and prizes.
 * Build hangs the lanterns, puts the cannons into the chain of steps, and joins the pieces by
 * events: responses, reconnects and bets drive the prize list, which hands its lists to the
 * lanterns. In free games it returns early, so bets and lines are wired in the main game only.
 * PaintPicture stands apart and draws a still picture with the main game's backdrop.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the circus has: lanterns above the reels, and cannons that shoot them down.</summary>
public sealed class HulmazeTitle : SlotTitle
{
    public override SlotSheet Sheet => HulmazeSheet.Sheet;

    public override float Crown => 88;

    protected override SlotTheme MakeTheme() => new HulmazeTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Theme.Backdrop(false), width, height, 0.5f);
        canvas.ToFigure(width, height);
        new Lamp(0, -10, 150, HulmazeSymbols.Cream).Paint(canvas, 190);
        canvas.Thing(-24, 138, 1, 0, HulmazeSymbols.Night, Podium);
        canvas.Thing(-4, 10, 1.22f, 0, HulmazeSymbols.Night, HulmazeSymbols.Cannon);

        static void Podium(SKCanvas canvas)
        {
            canvas.Shape("M-58 -50 H58 L70 52 H-70 Z", Palette.Of(0xF05A60), Palette.Of(0xB01E34), Palette.Of(0x6A1226));
            // Two rims, at the top and the foot, each reaching 6 past the podium's own edge: 64
            // against 58, and 76 against 70.
            foreach (var (y, half) in (ReadOnlySpan<(float, float)>)[(-56, 64), (44, 76)])
                canvas.FillDown(SKRect.Create(-half, y, half * 2, 13), 5, Palette.Of(0xFFF0B0), Palette.Of(0xD8901E));
            for (var i = -1; i < 2; i++)
                canvas.Star(i * 38, 2, 5, 15, 6.5f, HulmazeSymbols.Cream);
        }
    }

    public override void Build(SlotParts parts)
    {
        var (item, own, isFree) = (parts.Scene.Child("Circus"), parts.Theme.Sounds.Own, parts.IsFreeGame);
        HulmazeTent.LetAcrobatFly(parts.Scene.FindObject("Backdrop")!);
        var source = parts.Audio.AddSource("Circus", HouseSounds.SoundGroup);
        var run = HangLanterns(parts.Window.Crown, out var lanterns);
        run.OnLantern.To(source, (s, _) => s.PlayOnce(own["tick"]));

        var cannons = item.Add(new HulmazeCannonPlayer { _EffectRoot = parts.Window.Show.EffectRoot, HasOwnSound = true });
        // The cannons take the place of the scatter pay step, so it is their _OnStop and _OnPass,
        // bound below, that pass the response on to the prize list.
        parts.Chain.Replace<ScatterPayResultsPlayer>(cannons);
        HulmazeShots.Build(parts, cannons, run, lanterns);
        parts.Spin._OnStart.To(run, static (r, _) => r.ClearShinedLists());

        // isFree doesn't change after this, so just one of the two prize events is bound to the
        // lanterns.
        var prizes = item.Add(new Hulmaze_GetPrizeList { _fg = isFree });
        (isFree ? prizes._OnFgPrizeListEvent : prizes._OnMgPrizeListEvent).To(lanterns, static (l, lists) => l.SetPrizeList(lists));
        parts.Reconnect.LastRollEvent.To(prizes, static (p, lastRoll) =>
        {
            // A last roll without a symbolRecord map gives the prizes nothing to start from, so
            // they fall back to SetMgAllPrizeList.
            if (lastRoll.Map("symbolRecord") is null)
                p.SetMgAllPrizeList();
            else
                p.InitServerPrizeList(lastRoll);
        });
        cannons._OnStop.To(prizes, static (p, response) => p.SetAllPrizeList(response));
        cannons._OnPass.To(prizes, static (p, response) => p.SetAllPrizeList(response));
        if (isFree)
        {
            parts.Scene.FindObject("Backdrop")!.Child("Flowers").At(0, 380).AtEdge(0.5f, 1).Add(new Burst(HulmazeTent.Flowers)).Stream(9);
            return;
        }

        // Makes a voice that remembers its own last index, so bets and lines are compared
        // separately. StepsDown lists the falls: three choices give 1 to 0, 2 to 0 and 2 to 1. A
        // rise finds no entry and ends in _OnDefaultChange, which plays "more". The first index a
        // voice hears is only remembered and makes no sound.
        Hulmaze_CustomizedRandEngine Voice(int choices)
        {
            var voice = item.Add(
                new Hulmaze_CustomizedRandEngine
                {
                    _betLines = HulmazeSheet.BetLines,
                    _indexAndSounds = Hulmaze_CustomizedRandEngine.StepsDown(choices),
                }
            );
            voice._OnDefaultChange.To(source, s => s.PlayOnce(own["more"]));
            foreach (var less in voice._indexAndSounds)
                less.OnChange.To(source, s => s.PlayOnce(own["fewer"]));
            return voice;
        }

        var bets = parts.Machine.Owner.Get<BetLevelAPI>()!;
        bets.OnBet.To(prizes, static (p, _) => p.ChangePrizeList());
        bets.OnSubBetLevelEvent.To(lanterns, static (l, bet) => l.CheckBetIndex(bet));
        lanterns._OnBetIndex.To(Voice(Sheet.Bets.Length), static (v, bet) => v.SoundCheck(bet));
        var lines = HulmazeLines.Build(parts);
        // Unlike the voice for bets, which only gets SoundCheck, this one gets InitRandEngine,
        // which may raise _OnInit. The prizes are bound before OnChoice, so they hear of the first
        // choice that comes through it.
        var voice = Voice(HulmazeSheet.BetLines.Length);
        voice._OnInit.To(prizes, static (p, told) => p.GetInitPrizeListData(told));
        lines.OnChoice.To(voice, static (v, choice) => v.InitRandEngine(choice));
    }

    static Hulmaze_LanternRun HangLanterns(SceneObject crown, out Hulmaze_LanternController controller)
    {
        const int count = HulmazeSheet.Lanterns;
        var (step, items, glows) = (crown.Size.X / count, new Hulmaze_LanternItem[count], new SceneObject[count]);
        crown.Child("String").At(0, crown.Size.Y / 2 - 4, crown.Size.X, 5).Draw(HulmazeTent.Rope);
        for (var place = 0; place < count; place++)
            items[place] = Hulmaze_LanternItem.Build(Place("Lantern", place, 82), HulmazeSheet.KindOf(place));

        for (var place = 0; place < count; place++)
        {
            var glow = (glows[place] = Place("Glow", place, 170)).Draw(Look.Light);
            (glow.IsLight, glow.Color, glow.Owner.Active) = (true, HulmazeSymbols.Cream, false);
        }

        controller = crown.Add(new Hulmaze_LanternController { _lanternItems = items });
        return crown.Add(
            new Hulmaze_LanternRun
            {
                _lanternGlows = glows,
                _loopCount = count,
                _glowWait = 0.055f,
            }
        );

        // Spreads the places evenly about the middle: four of them would lie at -1.5, -0.5, 0.5
        // and 1.5 steps. Dividing by 2f keeps the halves, without which an even count would hang
        // to one side.
        SceneObject Place(string name, int place, float size) => crown.Child(name).At((place - (count - 1) / 2f) * step, -2, size, size);
    }
}
