/*
 * Builds a bonus hall in which the player looks into mirrors, together with the pictures it needs.
 * Build makes the mirrors, the two figures at the sides and one of two board players, chosen by
 * the hall's number, and ties them to the rounds by events. A pick goes from board to mirror, from
 * there to rounds.Play, and back to the board, which shows what was in the mirror. Then a figure
 * reacts, and GoOn asks for the next round until the rounds report their end. The chosen index is
 * held by both board and backend, and is set before each round is played.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The halls of mirrors, and those who live in them.</summary>
static class SandevoHall
{
    /// <summary>
    /// These name the acts given to Character.Build in Figure, and must match what Build asks the
    /// figures to do.
    /// </summary>
    const string Look_ = "Look",
        Cheer = "Cheer",
        Turn = "Turn";

    /// <summary>
    /// Who is the base in which a face is coded, so the number of a person has to stay below 10.
    /// </summary>
    const int Columns = 5,
        Who = 10;

    public static Sprite Closed =>
        Look.Get("Sandevo closed", static () =>
            Painting.Small(230, static canvas =>
                canvas.Thing(0, 4, 0.94f, 0, SandevoSymbols.Ink, static c => SandevoSymbols.Mirror(c, null))
            )
        );

    public static Sprite Door => Look.Get("Sandevo door", static () => new Sprite(430, 460, static canvas =>
            {
                canvas.FillDown(SKRect.Create(430, 460), 36, Palette.Of(0xE8FDFF), SandevoSymbols.Ice, Palette.Of(0x2E9AC8));
                canvas.FillDown(SKRect.Create(13, 13, 404, 434), 26, Palette.Of(0x985072), Palette.Of(0x3E1A2C));
                canvas.Save();
                // Keeps the rays inside the inner panel. Restore lifts the clip again before the
                // pale outline is drawn along that same edge.
                canvas.ClipRect(SKRect.Create(20, 20, 390, 420));
                canvas.Rays(215, 170, 22, 300, 0.06f, SandevoSymbols.Ice.WithAlpha(50));
                canvas.Restore();
                canvas.Line(SKRect.Create(20, 20, 390, 420), 21, SKColors.White.WithAlpha(120), 2);
            }) { Margin = 10 });

    /// <summary>
    /// Packs two numbers into one: person 2 with 3 bets is 32, and Face takes it apart again as 32
    /// % 10 and 32 / 10.
    /// </summary>
    public static int FaceOf(int who, int bets) => bets * Who + who;

    /// <summary>A mirror with somebody in it, by <see cref="FaceOf"/>.</summary>
    public static Sprite Face(int face) => Look.Get($"Sandevo face {face}", () => Painting.Small(230, canvas =>
            {
                var (who, bets) = (face % Who, face / Who);
                // Anyone who is neither queen nor princess leaves only the dunes to be seen.
                canvas.Thing(0, 4, 0.94f, 0, SandevoSymbols.Ink, c => SandevoSymbols.Mirror(
                        c,
                        who switch
                        {
                            SandevoSheet.Queen => SandevoSymbols.Queen,
                            SandevoSheet.Princess => SandevoSymbols.Princess,
                            _ => Dunes,
                        }
                    ));
                // With zero bets no multiplier is written.
                if (bets > 0)
                    canvas.LargeText($"×{bets}", 0, 62, 36, SandevoSymbols.Ink, SKColors.White, Palette.Of(0xFFD86A));
            }));

    public static void Build(BonusParts parts, int number)
    {
        var (scene, rounds, own) = (parts.Scene, parts.Rounds, parts.Theme.Sounds.Own);
        scene.FindObject("Backdrop")!.Get<Image>()!.Sprite = SandevoPalace.Hall(number);
        scene.Child("Title").At(-60, 306, 760, 60).Write("", Styles.Title.Sized(44)).Speak($"sandevo.hall{number}");
        var words = scene.Child("Words").At(-60, 256, 800, 36).Write("", Styles.Golden.Sized(26)).Speak("sandevo.look");
        var box = scene.Child("Won").At(500, 294, 230, 96).Draw(Look.Well).Owner;
        box.Child("Name").At(0, 24, 210, 26).Write("", Styles.Small.Sized(17)).Speak("slot.win");
        var won = box.Child("Value").At(0, -14, 210, 50).Write("0", Styles.Golden.Sized(38)).Counted();
        var source = scene.Child("Voice").Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        // The position in this array is the mirror's place, the same number that picks, items and
        // backend use.
        Button[] mirrors = [.. Enumerable.Range(0, SandevoSheet.Mirrors[number]).Select(place => Place(scene, place, number))];
        var (queen, princess) = (Figure(scene, isQueen: true), Figure(scene, isQueen: false));
        var hall = scene.Child("Mirrors");
        // Hall 0 gets the one player and any other hall the second. What they have in common is
        // wired through SandevoMirrors.
        SandevoMirrors board =
            number == 0
                ? hall.Add(
                    new Sandevo_BonusGamePlayer
                    {
                        ClockHeight = PickClock.BelowCorner,
                        Items = mirrors,
                        Face = Face,
                        QueenLookAroundProb = 0.5f,
                        WaitMriiorOpenTime = 1.1f,
                        WaitQueenAudioTime = 0.7f,
                    }
                )
                : hall.Add(
                    new Sandevo_BonusGame2Player
                    {
                        ClockHeight = PickClock.BelowCorner,
                        Items = mirrors,
                        Face = Face,
                        _QueenLookAroundProb = 0.5f,
                        _PrincessLookAroundProb = 0.5f,
                    }
                );
        // Exactly one of these is null, and the null checks below decide which hall's own events
        // are wired.
        var (queens, princesses) = (board as Sandevo_BonusGamePlayer, board as Sandevo_BonusGame2Player);
        var pay = hall.Add(new Sandevo_BonusGamePayResultPlayer());
        pay._OnDoubleWinPrize.To(won, static (w, total) => w.Play(total));
        // The response has to be handed over before its win can be added. This shows what was
        // already won when the bonus opens.
        rounds._OnInit.To(pay, static (p, bonus) =>
        {
            p.InitBonusGameResponse(bonus);
            p.WinAddToTotalWin();
        });
        rounds._OnWaitBeforeCallAPI.To(board, static (b, _) => b.ButtonMaskActive(false));
        // The pick only tells the mirror's item. The round starts when that item answers with
        // _NextRoundResult.
        board.OnPick.To(place => mirrors[place].Get<Sandevo_BonusGameItem>()!.SelectObj());
        foreach (var mirror in mirrors)
            mirror
                .Get<Sandevo_BonusGameItem>()!
                ._NextRoundResult.To(place =>
                {
                    // Both are set before rounds.Play: the backend needs the place for its answer,
                    // and the board to know which mirror to open.
                    board.selectItemIndex = parts.Backend.selectItem = place;
                    source.PlayOnce(own["look"]);
                    rounds.Play();
                });
        rounds._OnPlay.To(board, static (b, _) => b.PlaySelectObj());
        // By now ChooseData holds the round just played. The coins fly from the chosen mirror and
        // the win is added in either hall.
        board.OnSeen.To(() =>
        {
            var round = rounds.ChooseData;
            mirrors[board.selectItemIndex].Owner.Child("Coins").Add(new Burst(BurstStyles.Coins)).Emit(14);
            pay.WinAddToTotalWin();
            // Here the sound depends on Exit: below 1 the princess, otherwise sand. The win is
            // written later, when _Score is raised, hence the early return.
            if (princesses is not null)
            {
                source.PlayOnce(own[round.Exit < 1 ? "princess" : "sand"]);
                princesses.SetSelectScore();
                return;
            }

            board.Name(board.selectItemIndex, round.Win);
        });
        if (queens is not null)
        {
            queens._ResetMirror.To(queens, static q => q._ResetTrigger());
            var seen = queens._AfterSelectItem;
            seen._SelectQueenAudio.To(source, s => s.PlayOnce(own["queen"]));
            seen._SelectPrincessAudio.To(source, s => s.PlayOnce(own["princess"]));
            seen._SelectQueen.To(() => board.Run(React(queen, Cheer)));
            // The princess doesn't go through React: after her cheer Leave calls
            // ResetTriggerOrEnd, without QueenEffectState.
            seen._SelectPrincess.To(() => board.Run(Leave()));

            // With her the hall closes, and nobody waits for those beside the mirrors.
            IEnumerator<Wait> Leave()
            {
                yield return Wait.For(princess.Acted(Cheer));
                queens.ResetTriggerOrEnd();
            }
        }

        if (princesses is not null)
        {
            parts.LastRollEvent.To(princesses, static (p, lastRoll) => p.ReStartInit(lastRoll));
            // The princess answers both results, cheering for the one and shaking for the other;
            // React then lets the board go on.
            princesses._AfterSelectItem._SelectGoog.To(() => board.Run(React(princess, Cheer)));
            princesses._AfterSelectItem._SelectBad.To(() => board.Run(React(princess, Turn)));
            // The win appears twice, at the mirror and in the line of words, where it stays until
            // _ResetScore brings the invitation back.
            princesses._ShowScoreAndExit._Score.To(win =>
            {
                board.Name(board.selectItemIndex, win);
                words.Text = $"+{win:N0}";
            });
            princesses._ResetScore.To(words, static label => label.Text = Wording.Of("sandevo.look"));
            // A second listener on this event: besides the mask being lifted, the old score is
            // cleared before the next choice.
            rounds._OnWaitBeforeCallAPI.To(princesses, static (p, _) => p.ResetScore());
            princesses._ShowScoreAndExit._Exit.To(queen, static q => q.Act(Turn));
            princesses._PrincessRandState._PrincessLookAround.To(princess, static p => p.Act(Look_));
        }

        board._QueenRandState._QueenLookAround.To(queen, static q => q.Act(Look_));
        board.Run(Idle());
        // GoOn starts only when the board reports that the effect of the look has stopped.
        board._SelectObjEffectOnStop.To(() => board.Run(GoOn()));
        rounds._OnFinish.To(_ => parts.Finish());

        // What the last look has shown is looked at for a while.
        IEnumerator<Wait> GoOn()
        {
            // An Exit above 0 holds the hall for 1.2 seconds more; otherwise the next step follows
            // at once.
            if (rounds.ChooseData.Exit > 0)
                yield return Wait.Seconds(1.2);
            rounds.NextRoundResult();
        }

        IEnumerator<Wait> React(Character figure, string act)
        {
            yield return Wait.For(figure.Acted(act));
            // Called after the princess's acts too, since it is the board's signal that the figure
            // is done.
            board.QueenEffectState(true);
        }

        // Those at the sides look around now and then.
        IEnumerator<Wait> Idle()
        {
            // Endless by intent. Each round waits between 4 and 8 seconds in all, 3.4 to 6 before
            // the queen's turn and 0.6 to 2 before the princess's.
            while (true)
            {
                yield return Wait.Seconds(World.Current.Chance.Range(3.4f, 6));
                // A figure in the middle of an act is passed over, so that looking around doesn't
                // cut off a cheer.
                if (!queen.IsActing)
                    board.QueenRandTrigger();
                yield return Wait.Seconds(World.Current.Chance.Range(0.6f, 2));
                // In hall 0 princesses is null, and there she doesn't look around.
                if (!princess.IsActing)
                    princesses?.PrincessRandTrigger();
            }
        }
    }

    static Button Place(SceneObject scene, int place, int number)
    {
        // Other halls have rows of five: place 7 is column 2 of row 1, at x 0 and y -98, the
        // division being whole. Hall 0 has one fixed height, so a sixth mirror would cover the
        // first.
        var (size, y) = number == 0 ? (296f, -52f) : (212f, 108f - place / Columns * 206);
        var mirror = scene.Child($"Mirror {place}").At((place % Columns - (Columns - 1) / 2f) * (number == 0 ? 196 : 180), y, size, size);
        mirror.Draw(Closed);
        // Build fetches either kind as Sandevo_BonusGameItem, so the item of the other halls must
        // also be found under that type.
        mirror.Add(
            number == 0 ? new Sandevo_BonusGameItem { _selectItemIndex = place } : new Sandevo_BonusGame2Item { _selectItemIndex = place }
        );
        return mirror.Add(new Button());
    }

    /// <summary>She stands at the side, looks around now and then, and takes part.</summary>
    static Character Figure(SceneObject scene, bool isQueen)
    {
        // The queen stands on the left and the princess on the right, equally far from the middle.
        var item = scene.Child(isQueen ? "Queen" : "Princess").At(isQueen ? -552 : 552, -168, 190, 340);
        item.Draw(SandevoLadies.Picture(isQueen));
        return Character.Build(
            item,
            new Clip(3, loops: true).Move(Motions.Slide(0, 0, 0, 5, Eases.Hump)),
            (Look_, new Clip(1.4f).Move(Motions.Swing(6))),
            (Cheer, new Clip(1.1f).Move(Motions.Slide(0, 0, 0, 46, Eases.Hump), length: 0.5f).Move(Motions.Pulse(0.16f), 0.5f)),
            (Turn, new Clip(1.2f).Move(Motions.Shake(10)))
        );
    }

    static void Dunes(SKCanvas canvas)
    {
        // Painted from back to front: sky, far dune, near dune. Both dunes reach down to 80, past
        // the sky's end at 70, so no gap shows below.
        canvas.FillDown(SKRect.Create(-60, -80, 120, 150), 0, Palette.Of(0xF8D08A), Palette.Of(0xE8A860));
        canvas.Shape("M-60 0 C-30 -24 0 10 60 -14 V80 H-60 Z", Palette.Of(0xFFDCA0), Palette.Of(0xC87A3A));
        canvas.Shape("M-60 30 C-20 10 20 40 60 20 V80 H-60 Z", Palette.Of(0xF0B468), Palette.Of(0x9A5426));
    }
}
