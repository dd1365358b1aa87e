/*
 * Runs the game in which face-down prints are turned over one by one, mainly by joining events. A
 * pick goes from the board to the proxy, the answer comes back through rounds to the board, and
 * its result and prize are then shown. After that, next either lets the proxy continue or makes
 * the board show all prints, which leads to the end. A result is an index into
 * WenkiroSheet.Pictures, so pictures, sounds and triggers must keep that order; 0 is the black
 * print.
 */
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// Twelve prints hang face down on two lines. The player turns over one after the other, until the second black one.
/// </summary>
static class WenkiroPrints
{
    const int Across = 6;

    const float Step = 172;

    public static void Build(BonusParts parts)
    {
        var (scene, rounds, sounds) = (parts.Scene, parts.Rounds, parts.Theme.Sounds);
        scene.Child("Title").At(0, 314, 1000, 62).Write("", Styles.Title.Sized(42)).Speak("wenkiro.turn");
        // There are as many prints as the counts in the sheet add up to. Place 0 hangs at -430,
        // 154 and place 7 at -258, -52. Only two rows exist, so a place of 12 would fall on that
        // of 6.
        Button[] prints =
        [
            .. Enumerable
                .Range(0, WenkiroSheet.Pictures.Sum(static picture => picture.Count))
                .Select(place => Print(scene, (place % Across - (Across - 1) / 2f) * Step, place < Across ? 154 : -52)),
        ];
        // Each line is 84 above the middle of its row, half the height of a print, and so runs
        // along the upper edges.
        foreach (var y in (float[])[238, 32])
            scene.Child("Line").At(0, y, 1720, 40).Draw(WenkiroPictures.Line(Across, Step));
        // The three lists are read by result number. An empty trigger means that the picture sets
        // off no flash; those that pay 5 times or more do.
        rounds._BonusData = new([
            .. WenkiroSheet.Pictures.Select(static (_, result) => new ChooseId(result, WenkiroPictures.Print(result))),
        ])
        {
            _Audio = [.. WenkiroSheet.Pictures.Select((_, result) => sounds.Own[result == 0 ? "spoiled" : "prize"])],
            _AnimatorTrigger = [.. WenkiroSheet.Pictures.Select(static picture => picture.Times >= 5 ? WenkiroLight.Win : "")],
        };
        var board = scene
            .Child("Board")
            .Add(
                new BonusChooseImagePlayer
                {
                    _resultAndCounts =
                    [
                        .. WenkiroSheet.Pictures.Select(
                            static (picture, result) => new BonusChooseImagePlayer.ResultAndCount(result, picture.Count)
                        ),
                    ],
                    Items = prints,
                    Face = rounds._BonusData.PictureOf,
                }
            );
        var (info, next) = (board.Owner.Add(new Wenkiro_BonusInitInfo()), board.Owner.Add(new Wenkiro_BonusNextPlayer()));
        var source = scene.Child("Steps").Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var bet = scene.Child("Bet").At(424, -330, 300, 36).Write("", Styles.Text.Sized(26));
        var bracket = ClickGameController.Build(parts, new(0, -280));
        var (total, proxy) = (bracket.Total, parts.Machine.Owner.Get<BonusGameNewProxy>()!);
        proxy.Join(parts);
        Image[] black = [.. Enumerable.Range(0, WenkiroSheet.BlackOnes).Select(place => Black(scene, -480 + place * 76))];
        var (lamp, flash) = (WenkiroLight.Hang(scene), WenkiroLight.Flash(scene, source, sounds.Own["light"]));
        // Counts the black prints laid down so far, and is also the index of the next free place.
        var spoiled = 0;
        scene.Child("Black").At(-440, -330, 360, 30).Write("", Styles.Small.Sized(18)).Speak("wenkiro.black");

        parts.LastRollEvent.To(board, static (b, lastRoll) => b.InitState(lastRoll));
        parts.LastRollEvent.To(board, static (b, lastRoll) => b.InitBonusWin(lastRoll));
        board._OnBonusPrize.To(total, static (t, won) => t.Value = GameProxy.Instance.FeatureGameWin + won);
        // Black prints already found are laid down again one at a time: result 0 with a count of 1
        // fills one place. Other results need nothing here.
        board._Init.To(
            (result, count) =>
            {
                if (result == 0)
                    for (var i = 0; i < count; i++)
                        Spoil();
            }
        );
        rounds._OnInit.To(info.Init);
        // The text has to be a readable number, as double.Parse throws otherwise. It is shown
        // without decimals.
        info._OnBet.To(bet, static (label, text) => label.Text = $"{Wording.Of("slot.bet")} {double.Parse(text):N0}");
        info._OnTotalWin.To(total, static (t, won) => t.Value = won);
        proxy._OnNext.To(board, static (b, _) => b.Open());
        // The place has to be stored in the proxy before BonusSelect is called.
        board._OnCallAPI.To(place =>
        {
            proxy.BonusGameSelect = place;
            board.Show(place);
            proxy.BonusSelect();
        });
        board.OnTurn.To(source, (s, _) => s.PlayOnce(sounds.Own["turn"]));
        rounds._OnPlay.To(response =>
        {
            // The answer is handed over before the board is told that it is there; the other way
            // round, the board could go on without it.
            board.SetResponse(response);
            board.IsApiDone = true;
        });
        board._OnShowIndex.To(board, static (b, place) => b.AnimatorSelect(place));
        board._OnShow.To(() =>
        {
            board.ShowResult();
            board.ShowPrize();
            next.Play(rounds.Bonus);
        });
        board._OnResult.To(result =>
        {
            source.PlayOnce(rounds._BonusData._Audio[result]);
            if (result == 0)
            {
                Spoil();
                // The warning runs beside the game for a second and does not hold up what follows.
                board.Run(WenkiroLight.Warn(lamp));
            }
            else if (rounds._BonusData._AnimatorTrigger[result] is { Length: > 0 } trigger)
                flash(trigger);
        });
        // A print without a prize changes nothing. Otherwise the sum is added to the total, and
        // the text pops up over the print picked last, if the pool gives an effect of the fitting
        // type.
        board._OnPrize.To(win =>
        {
            if (win <= 0)
                return;
            total.PlayAdd(win);
            total.Owner.Find<Burst>()!.Emit(20);
            if (EffectPool.Instance.GetEffect(Effects.PopText, prints[parts.Backend.selectItem].Owner, scene) is DynamicEffect text)
                text.Play(win);
        });
        next.OnNext.To(proxy, static (p, _) => p.PlayContinue());
        next.OnNoNext.To(board, static (b, _) => b.ShowAll());
        board._OnShowAll.To(() => proxy.PlayEnd(rounds.Bonus));
        proxy._OnFinish.To(bracket.PlayEnd);

        void Spoil()
        {
            // Once the places are full, further calls do nothing, which keeps the index within the
            // array. The count goes up only in the last line, so sprite and animation meet the
            // same place.
            if (spoiled == black.Length)
                return;
            black[spoiled].Sprite = WenkiroPictures.Print(0);
            board.Run(Motions.Pop(0.3f).Over(black[spoiled++].Owner, 0.4));
        }
    }

    static Button Print(SceneObject scene, float x, float y)
    {
        var item = scene.Child("Print").At(x, y, 150, 168);
        item.Draw(WenkiroPictures.Back);
        return item.Add(new Button());
    }

    /// <summary>Where a black print will lie.</summary>
    static Image Black(SceneObject scene, float x)
    {
        // The pale paper stays visible as an empty place. The image returned lies over it and has
        // no sprite until Spoil gives it one.
        var place = scene.Child("Spoiled").At(x, -272, 62, 70);
        place.Draw(WenkiroPictures.Blank).Alpha = 0.35f;
        return place.Child("Print").Fill().Add(new Image());
    }
}
