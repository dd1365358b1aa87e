/*
 * Builds the bonus in which shells are opened one by one until the crab appears. Build lays out
 * the scene and ties it to events: the last roll sets the ground and restores opened shells, a
 * pick is stored in the backend and starts a round, and Show plays the answer and hands the round
 * on. Logic and painting share one number, the worth of a shell in whole bets, where
 * EskovalSheet.Crab stands for the crab.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>On the ground of the sea: shells to open, one after the other, until a crab comes out of one.</summary>
static class EskovalDive
{
    const int Columns = 4;

    public static void Build(BonusParts parts)
    {
        var (scene, rounds, own) = (parts.Scene, parts.Rounds, parts.Theme.Sounds.Own);
        var ground = scene.Child("Ground").Fill().Draw(EskovalCove.Ground(1));
        ground.GoesOn = true;
        var place = scene.Child("Place").At(0, 312, 700, 60).Write("", Styles.Title.Sized(46));
        var words = scene.Child("Words").At(0, 262, 900, 40).Write("", Styles.Golden.Sized(26)).Speak("eskoval.shells");
        var box = scene.Child("Won").At(500, 300, 230, 96).Draw(Look.Well).Owner;
        box.Child("Name").At(0, 24, 210, 26).Write("", Styles.Small.Sized(17)).Speak("slot.win");
        var won = box.Child("Value").At(0, -14, 210, 50).Write("0", Styles.Golden.Sized(38)).Counted();
        var source = scene.Child("Diver").Add(new AudioSource { Group = HouseSounds.SoundGroup });
        Button[] shells =
        [
            .. Enumerable
                .Range(0, EskovalSheet.Shells)
                .Select(at =>
                {
                    // Shell 5 is in column 1 of row 1, at x = (1 - 1.5) * 214 = -107 and y = 124 -
                    // 168 = -44. Its place in the array is also the number that the board, the
                    // backend and the record use, so the order matters.
                    var shell = scene.Child("Shell").At((at % Columns - (Columns - 1) / 2f) * 214, 124 - at / Columns * 168, 168, 168);
                    shell.Draw(Closed);
                    return shell.Add(new Button());
                }),
        ];
        var board = scene
            .Child("Board")
            .Add(
                new PickBoard
                {
                    ClockHeight = PickClock.BelowCorner,
                    Items = shells,
                    Face = Open,
                }
            );

        parts.LastRollEvent.To(lastRoll =>
        {
            var record = lastRoll.Map("symbolRecord").Map("bg");
            var spin = GameProxy.Instance.SlotModule_Response;
            // The recorded game goes first, then the one the current spin has won, then 1.
            var number = record.Int("game", spin is null ? 1 : Eskoval_ChoiceSymbolPlayer.FeatureOf(spin)?.FeatureGameNo ?? 1);
            // An unknown number falls back to the first dive, so there is a ground and a name in
            // any case.
            var dive = Array.Find(EskovalSheet.Dives, dive => dive.Number == number) ?? EskovalSheet.Dives[0];
            (ground.Sprite, place.Text) = (EskovalCove.Ground(dive.Number), Wording.Of(dive.Words));
            // With nothing opened yet, the ground and the name are already set and the shells stay
            // shut.
            if (record?.GetValueOrDefault("opened") is not List<object?> opened)
                return;
            // An entry is a shell's number and its worth: [5, 3] shows shell 5 with three bets,
            // without the motion.
            foreach (var shell in opened.OfType<List<object?>>())
                board.Run(board.Reveal(Convert.ToInt32(shell[0]), Convert.ToInt32(shell[1]), atOnce: true));
        });
        rounds._OnInit.To(won, (w, _) => w.Play(rounds.Won));
        rounds._OnWaitBeforeCallAPI.To(board, static (b, _) => b.Open());
        board.OnPick.To(at =>
        {
            // Must be set before Play, as Show reads the chosen shell back from here.
            parts.Backend.selectItem = at;
            rounds.Play();
        });
        rounds._OnPlay.To(bonus => board.Run(Show(bonus)));
        rounds._OnFinish.To(_ => parts.Finish());

        IEnumerator<Wait> Show(SlotModule_BonusResponse bonus)
        {
            // With a bet of 100 a prize of 250 is worth 2, as the fraction is cut off, and a prize
            // of 0 means the crab. The lower bound on the bet keeps a bet of zero from dividing.
            var (prize, at) = (bonus.BonusChooseData.Win, parts.Backend.selectItem);
            // Also a pearl that brings less than the bet is none of the crab's.
            var worth = prize > 0 ? Math.Max(1, (int)(prize / Math.Max(1, bonus.Bet))) : EskovalSheet.Crab;
            yield return Wait.For(board.Reveal(at, worth));
            // Only after the shell has turned, so that the sound doesn't give away what is inside.
            source.PlayOnce(own[worth == EskovalSheet.Crab ? "crab" : "pearl"]);
            if (worth == EskovalSheet.Crab)
            {
                words.Text = Wording.Of("eskoval.crab");
                yield return Wait.For(Motions.Shake(12).Over(shells[at].Owner, 0.6));
            }
            else
            {
                shells[at].Owner.Child("Coins").Add(new Burst(BurstStyles.Coins)).Emit(10 + worth * 2);
                board.Name(at, prize);
                won.Play(rounds.Won);
                yield return Wait.Seconds(0.4);
            }

            // The last shell stays in view a little longer before the bonus ends.
            if (bonus.BonusChooseData.Exit > 0)
                yield return Wait.Seconds(1.2);
            // Comes last, so that what follows doesn't cut short the motions and pauses above.
            rounds.NextRoundResult(bonus);
        }
    }

    static Sprite Closed => Look.Get("Eskoval shell", static () => Painting.Small(200, static canvas =>
            {
                // Shadow, rim and shell in this order: the shell covers the rim except for its
                // edge.
                canvas.Glow(SKRect.Create(-60, 34, 120, 20), 10, SKColors.Black.WithAlpha(110), 7);
                canvas.Rim(EskovalSymbols.Ink, EskovalSymbols.Closed);
                EskovalSymbols.Closed(canvas);
            }));

    /// <summary>With its pearl and what that is worth in bets, or with the crab.</summary>
    static Sprite Open(int worth) => Look.Get($"Eskoval shell {worth}", () => Painting.Small(200, canvas =>
            {
                // The shift and scale hold for all that follows, the crab and the text too: text
                // at 58 lands at 8 + 58 * 0.84, about 57.
                canvas.Translate(0, 8);
                canvas.Scale(0.84f);
                canvas.Rim(EskovalSymbols.Ink, static c => EskovalSymbols.Open(c));
                EskovalSymbols.Open(canvas);
                // Leaves before the text, since here the number is a mark and no amount.
                if (worth == EskovalSheet.Crab)
                {
                    canvas.Thing(0, 2, 0.62f, 0, EskovalSymbols.Ink, Crab);
                    return;
                }

                // The pearl grows with its worth up to 12 bets: size 25 for 3, and 34 from 12 on.
                EskovalSymbols.Pearl(canvas, 0, -2, 22 + Math.Min(12, worth));
                canvas.LargeText($"× {worth}", 0, 58, 34, EskovalSymbols.Ink, SKColors.White, Palette.Of(0xFFE08A));
            }));

    static void Crab(SKCanvas canvas)
    {
        SKColor[] red = [Palette.Of(0xFF9A6A), Palette.Of(0xE8402A), Palette.Of(0x9A1A1E)];
        // Legs, claw and eye stalk are given for one side only and left to Twice for the other.
        // They come before the body, which hides where they join it.
        canvas.Twice(c =>
        {
            for (var i = 0; i < 3; i++)
                c.Stroke($"M30 {8 + i * 10} C52 {2 + i * 12} 60 {14 + i * 12} 66 {30 + i * 12}", red[1], 7);
            c.Stroke("M32 -6 C54 -12 56 -28 50 -36", red[1], 9);
            c.Shape("M38 -34 C30 -58 46 -74 58 -66 L50 -54 L68 -58 C74 -42 62 -28 48 -28 Z", red);
            c.Stroke("M12 -20 L14 -40", red[1], 5);
        });
        canvas.Shape("M-46 6 C-46 -30 46 -30 46 6 C40 38 -40 38 -46 6 Z", red);
        canvas.Twice(static c =>
        {
            c.Ball(14, -42, 9, SKColors.White);
            c.Ball(13, -41, 4.5f, EskovalSymbols.Ink);
        });
        canvas.Stroke("M-14 14 C-6 22 6 22 14 14", EskovalSymbols.Ink, 4);
    }
}
