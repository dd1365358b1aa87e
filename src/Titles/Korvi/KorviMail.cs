/*
 * Runs the mail sack bonus, in which the player opens sacks until the response tells him to stop.
 * KorviMail.Build makes the scene and joins its parts by events, so control passes from one to the
 * next mostly through those handlers. A pick goes from board to sack, then to the backend and the
 * rounds; the answer comes back as PlaySelectObj, which opens the sack, counts what it says and
 * either asks for the next round or ends the game. The parts share the bonus response held by
 * GameProxy, so code that reads it must run after a response has come.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>How many bets a letter brings.</summary>
public readonly record struct KorviBonusGameInfo(int key, int magnification);

/// <summary>What can be in the sacks, and how it sounds.</summary>
/// <param name="_AudioSelect">A letter with an amount.</param>
/// <param name="_AudioSelectMultipy">A telegram.</param>
public sealed record Korvi_BonusGameDataParameter(AudioClip _AudioSelect, AudioClip _AudioSelectMultipy)
{
    public KorviBonusGameInfo[] magnificationArray { get; init; } = [];

    /// <summary>The music of the game.</summary>
    public AudioClip? _AudioBGM { get; init; }

    /// <summary>
    /// An id that is not in the array yields a default struct and so 0 bets, not an exception. That
    /// makes its score 0, which ReconnectItem shows as an empty label.
    /// </summary>
    public int BetsOf(int id) => Array.Find(magnificationArray, info => info.key == id).magnification;

    public AudioClip SoundOf(int id) => IsTelegram(id) ? _AudioSelectMultipy : _AudioSelect;

    /// <summary>
    /// Found and PlayCountAndMultiplyAlter name these ids again, so a new telegram has to be added
    /// there as well.
    /// </summary>
    public static bool IsTelegram(int id) => id is KorviSheet.FiveTimes or KorviSheet.Twice or KorviSheet.OneMore;
}

/// <summary>What stands beside the sacks.</summary>
public sealed record BonusGameLayoutInfo(Label PlayCount, Label MultiplyNum, Label BetScore, DoubleCounter WinScoreText);

/// <summary>A mail sack on the grass, and what has come out of it.</summary>
public sealed class Korvi_BonusGameItem : Component
{
    /// <summary>
    /// True while nothing is being opened, so Seen lets a waiting caller pass at once. PlaySelect
    /// and PlayNonSelect clear it, and Open sets it again at its end.
    /// </summary>
    bool _EffectStop = true;

    /// <summary>The item's place on the board.</summary>
    public required int _selectItemIndex { get; init; }

    public required Image Picture { get; init; }

    /// <summary>
    /// Its owner must also carry a Group, because ReconnectItem dims the text through it.
    /// </summary>
    public required Label Score { get; init; }

    public required AudioSource Audio { get; init; }

    public required Korvi_BonusGameDataParameter Data { get; init; }

    /// <summary>The board on which it lies.</summary>
    public Korvi_BonusGamePlayer _BonusGamePlayer => field ??= Owner.FindUp<Korvi_BonusGamePlayer>()!;

    /// <summary>What lay in it, for when all are seen.</summary>
    public (int Id, double Score) LeftOver { get; set; }

    /// <summary>The player wants this one.</summary>
    public readonly IntEvent _NextRoundResult = new();

    /// <summary>What he has found has been seen.</summary>
    public readonly SceneEvent _OnStop = new();

    /// <summary>Until what came out of it has been seen.</summary>
    public Wait Seen => Wait.Until(() => _EffectStop);

    /// <summary>
    /// Opens nothing by itself. The handler in Build notes the place and starts the round, and the
    /// sack opens once the rounds raise _OnPlay.
    /// </summary>
    public void SelectObj() => _NextRoundResult.Raise(_selectItemIndex);

    /// <summary>Opens it on what the last round has found.</summary>
    public void PlaySelect()
    {
        // The win is taken from the response and not worked out from the bets in Data, so a
        // response must be there before this is called.
        var found = GameProxy.Instance.SlotModule_BonusGameResponse!.BonusChooseData;
        // Cleared before the coroutine starts, since Turn waits on Seen right after this call and
        // would otherwise go on with the sack still closed.
        _EffectStop = false;
        Run(Open(found.Id, found.Win));
    }

    /// <summary>Shows what nobody has found. Telegrams are heard, from afar.</summary>
    public void PlayNonSelect()
    {
        _EffectStop = false;
        Run(Open(LeftOver.Id, LeftOver.Score, isLeftOver: true));
    }

    public void EffectStop() => _EffectStop = true;

    /// <summary>Shows what was in it. What nobody has opened is only seen.</summary>
    public void ReconnectItem(int id, double score, bool isLeftOver = false)
    {
        (Picture.Sprite, Picture.Alpha) = (KorviMail.Found(id), isLeftOver ? 0.5f : 1);
        // N0 rounds to whole numbers and groups the digits, so 1500 reads "1,500" where the
        // culture uses commas. A score of 0 shows nothing rather than "0".
        Score.Text = score > 0 ? score.ToString("N0") : "";
        Score.Owner.Get<Group>()!.Alpha = isLeftOver ? 0.7f : 1;
    }

    /// <summary>
    /// The closed sack shakes, the sound starts, the picture changes and then pops. That takes
    /// about 0.65 seconds for a chosen sack and 0.45 for a leftover. Leftovers do not raise
    /// _OnStop, so a telegram among them changes neither the picks nor the multiplier.
    /// </summary>
    IEnumerator<Wait> Open(int id, double score, bool isLeftOver = false)
    {
        yield return Wait.For(Motions.Shake(6, 8).Over(Owner, isLeftOver ? 0.1 : 0.3));
        if (!isLeftOver)
            Audio.PlayOnce(Data.SoundOf(id));
        else if (Korvi_BonusGameDataParameter.IsTelegram(id))
            Audio.PlayOnce(Data._AudioSelectMultipy, _BonusGamePlayer._NonSelectItemAudioVolume);
        // Comes after the shake, so that the content stays hidden until then, and before the pop,
        // so that it is the content that pops.
        ReconnectItem(id, score, isLeftOver);
        yield return Wait.For(Motions.Pop(0.5f).Over(Owner, 0.35));
        EffectStop();
        if (!isLeftOver)
            _OnStop.Raise();
    }
}

/// <summary>The sacks on the grass: how many may still be opened, and how many times all mail counts.</summary>
public sealed class Korvi_BonusGamePlayer : PickBoard
{
    /// <summary>How loud are the sacks that nobody has opened.</summary>
    public float _NonSelectItemAudioVolume;

    /// <summary>
    /// Select clears it and then waits for it. Count sets it through SelectObjEffectState once the
    /// find has been counted.
    /// </summary>
    bool _SelectObjEffectStop;
    /// <summary>
    /// The bet of the roll that is being restored. Turn uses it for sacks shown at once, so
    /// ReconnectInit sets it before revealing any.
    /// </summary>
    double _keptBet;

    /// <summary>With how many sacks may still be opened.</summary>
    public readonly IntEvent _PlayCountAlter = new();

    /// <summary>With how many times all mail counts.</summary>
    public readonly IntEvent _MultiplyNumAlter = new();

    public readonly SceneEvent _PlayCountAddAnimationPlay = new(),
        _PlayMultiplyAddAnimationPlay = new(),
        _SelectObjEffectOnStop = new();

    /// <summary>With what was found before the player came back.</summary>
    public readonly DoubleEvent _OnReconnectWin = new();

    /// <summary>
    /// Must be in the same order as Items: a place from OnPick or Reveal stands for the same sack
    /// in both.
    /// </summary>
    public required Korvi_BonusGameItem[] _ListKorvi_BonusGameItem { get; init; }

    public required Korvi_BonusGameDataParameter _BonusGameDataParameter { get; init; }

    /// <summary>
    /// Stays -1 until the first pick. The sack's handler sets it together with the backend's
    /// selectItem, and Select reads it when the answer is played.
    /// </summary>
    public int selectItemIndex { get; set; } = -1;

    public int CurrectPlayCount { get; private set; }

    static SlotModule_BonusResponse Bonus => GameProxy.Instance.SlotModule_BonusGameResponse!;

    /// <summary>Opens the sack that was chosen. It has been seen when <see cref="SelectObjEffectState"/> says so.</summary>
    public void PlaySelectObj() => Run(Select());

    public void SelectObjEffectState(bool state) => _SelectObjEffectStop = state;

    /// <summary>
    /// The count is stored before the listeners hear of it, so they may read CurrectPlayCount.
    /// Change the count through here, or the label and StartPlayCount fall behind.
    /// </summary>
    public void PlayCountAlter(int AfterReduceCount) => _PlayCountAlter.Raise(CurrectPlayCount = AfterReduceCount);

    /// <summary>
    /// Adds nothing itself: Times is the new count and replaces the one shown. If Select has gone
    /// from 5 to 4 and the telegram brings Times 5, the label returns to 5.
    /// </summary>
    public void PlayCountAdd() => PlayCountAlter(Bonus.BonusChooseData.Times);

    /// <summary>
    /// Multi is shown as it comes, as the whole multiplier and not as a factor to apply to the one
    /// on display.
    /// </summary>
    public void MultiplyTextAdd() => _MultiplyNumAlter.Raise(Bonus.BonusChooseData.Multi);

    public void PlayCountAndMultiplyAlter()
    {
        // A letter matches no case, so nothing is cheered for it; its win is added later, when
        // _SelectObjEffectOnStop is raised.
        switch (Bonus.BonusChooseData.Id)
        {
            case KorviSheet.FiveTimes or KorviSheet.Twice:
                _PlayMultiplyAddAnimationPlay.Raise();
                break;
            case KorviSheet.OneMore:
                _PlayCountAddAnimationPlay.Raise();
                break;
        }
    }

    public void ButtonInteractable(bool Bool)
    {
        if (Bool)
            Open();
        else
            Close();
    }

    public void AutoChoose() => PickByChance();

    /// <summary>After the last sack: what was in the others.</summary>
    public IEnumerator<Wait> NonSelectPlayer() => RevealRest(Bonus.BonusChooseData is { Exit: > 0 } last ? last.RemainId : []);

    /// <summary>The last round tells a sum that has been multiplied.</summary>
    public static void CheckTotalScore(SlotModule_BonusResponse BGResponse) =>
        BGResponse.TotalScore = Math.Max(BGResponse.TotalScore, BGResponse.BonusChooseData.TotalWin);

    /// <summary>
    /// Rebuilds the board from the last roll. The restored sum reaches the screen through Init, so
    /// this has to run before Init for the sum to be shown.
    /// </summary>
    public void ReconnectInit(Dictionary<string, object?> lastRoll)
    {
        var sum = 0d;
        _keptBet = lastRoll.Amount("bet");
        // The index in the list is the sack's place and the value is the id found there. Take
        // drops entries beyond the sacks on the board.
        foreach (var (place, id) in lastRoll.Map("symbolRecord").Map("bg").List<int>("selectedItemList").Take(Items.Length).Index())
        {
            // A negative id marks a sack still closed: in a list that begins with -1, sack 0 stays
            // shut and adds nothing to the sum.
            if (id < 0)
                continue;
            // The sum is not multiplied here. With a bet of 10 and letters of 3 and 5 bets it
            // comes to 80, whatever the multiplier.
            sum += _keptBet * _BonusGameDataParameter.BetsOf(id);
            // With atOnce, Turn just shows the content, without sound or _OnStop, so no telegram
            // is counted a second time.
            Run(Reveal(place, id, atOnce: true));
        }

        // Without this map the method ends before _OnReconnectWin. The opened sacks stay visible,
        // but TotalWin is left alone and Init falls back on the response's TotalScore.
        var last = lastRoll.Map("bg_script");
        if (last is not { Count: > 0 })
            return;
        // A missing or zero count keeps the one already set, and the same goes for the multiplier
        // below.
        if (last.Int("times", 0) is > 0 and var times)
            PlayCountAlter(times);
        if (last.Int("multi", 0) is > 0 and var multi)
            _MultiplyNumAlter.Raise(multi);
        _OnReconnectWin.Raise(sum);
    }

    protected override void LeaveToChance() => AutoChoose();

    protected override IEnumerator<Wait> Turn(SceneObject item, int result, bool atOnce, bool isLeftOver)
    {
        var sack = item.Get<Korvi_BonusGameItem>()!;
        // A restored sack is valued by the bet of its own roll, others by the current spin's. A
        // sack the player has just opened ignores this score, as PlaySelect takes the win from the
        // response.
        var score = (atOnce ? _keptBet : GameProxy.Instance.SlotModule_Response!.Bet) * _BonusGameDataParameter.BetsOf(result);
        if (atOnce)
        {
            sack.ReconnectItem(result, score);
            yield break;
        }

        if (isLeftOver)
        {
            // Set first, because PlayNonSelect reads the content from LeftOver.
            sack.LeftOver = (result, score);
            sack.PlayNonSelect();
        }
        else
            sack.PlaySelect();

        yield return sack.Seen;
    }

    IEnumerator<Wait> Select()
    {
        // Still true from the pick before. Left so, the wait below would end at once and the next
        // round could start over the opening sack.
        _SelectObjEffectStop = false;
        // Drops as soon as the sack opens; PlayCountAdd later puts the response's own count in its
        // place.
        PlayCountAlter(CurrectPlayCount - 1);
        // Not waited for here. The flag comes later than the end of the reveal, because Count also
        // leaves time for the telegram to be seen.
        Run(Reveal(selectItemIndex, Bonus.BonusChooseData.Id));
        yield return Wait.Until(() => _SelectObjEffectStop);
        _SelectObjEffectOnStop.Raise();
    }
}

/// <summary>What the head of the game shows at its beginning.</summary>
public sealed class Korvi_BonusGameInit : Component
{
    public readonly DoubleEvent _InitBet = new(),
        _InitTotalWin = new();

    public readonly IntEvent _InitPlayCount = new();

    /// <summary>The game may begin.</summary>
    public readonly SceneEvent _InitTimer = new();

    /// <summary>Plays the board's music.</summary>
    public AudioSource? BGM_AudioClip { get; init; }

    public Korvi_BonusGamePlayer? BonusGamePlayer { get; init; }

    /// <summary>
    /// Begins as the number of picks in the sheet and then follows the board's count, so Init
    /// announces a restored count instead of a full one.
    /// </summary>
    public required int StartPlayCount { get; set; }

    /// <summary>What was found before the player came back.</summary>
    public double TotalWin { get; set; }

    public void Init(SlotModule_BonusResponse Bresponse)
    {
        _InitBet.Raise(Bresponse.Bet);
        // A sum from ReconnectInit has precedence; the response's score is used when there is
        // none.
        if (TotalWin <= 0)
            TotalWin = Bresponse.TotalScore;
        _InitTotalWin.Raise(Math.Truncate(TotalWin));
        _InitPlayCount.Raise(StartPlayCount);
        _InitTimer.Raise();
        // Where the scene has begun with it, it goes on.
        if (
            BGM_AudioClip is not { } music
            || BonusGamePlayer?._BonusGameDataParameter._AudioBGM is not { } tune
            || music.IsPlaying && music.Clip == tune
        )
            return;
        (music.Loops, music.Clip) = (true, tune);
        music.Play();
    }
}

/// <summary>Sees to it that the multiplied sum counts.</summary>
public sealed class Korvi_BonusGameTotalScoreCheck : Component
{
    public readonly SlotModule_BonusResponseEvent _OnCheckStop = new();

    /// <summary>
    /// Raises TotalScore to TotalWin if it is lower and never reduces it: 300 against 900 becomes
    /// 900. The response itself is changed, and then handed to the counter and to the result
    /// player.
    /// </summary>
    public void CheckTotalScore(SlotModule_BonusResponse BGResponse)
    {
        Korvi_BonusGamePlayer.CheckTotalScore(BGResponse);
        _OnCheckStop.Raise(BGResponse);
    }
}

/// <summary>Tells what all mail has come to, together with the spin that has brought it.</summary>
public sealed class Korvi_BonusPayResultPlayer : Component
{
    public readonly IntEvent _OnWinPrize = new();

    public readonly DoubleEvent _OnDoubleWinPrize = new();

    public readonly SlotModule_BonusResponseEvent _OnStop = new();

    /// <summary>
    /// Filled by _OnCheckStop, so the check must have run before Play.
    /// </summary>
    public SlotModule_BonusResponse GameResponse { get; set; } = new();

    public void Play()
    {
        var won = GameResponse.BonusChooseData.TotalWin;
        GameProxy.Instance.SlotModule_BonusGameResponse?.TotalScore = won;
        // Just the spin's part loses its fraction: 12.7 from the spin and 300 from the mail give
        // 312.
        var sum = Math.Truncate(GameProxy.Instance.FeatureGameWin) + won;
        // An int cannot hold a larger sum, so 3,000,000,000 is told here as 2,147,483,647. The
        // double event carries it whole.
        _OnWinPrize.Raise((int)Math.Min(int.MaxValue, sum));
        _OnDoubleWinPrize.Raise(sum);
        _OnStop.Raise(GameResponse);
    }
}

/// <summary>The runway full of mail sacks, and the boards beside it.</summary>
static class KorviMail
{
    const float Left = -160,
        Column = 456;

    public static void Build(BonusParts parts)
    {
        var (scene, rounds, sounds) = (parts.Scene, parts.Rounds, parts.Theme.Sounds);
        // Shared by the sacks and by the large win sound at the end.
        var source = scene.Child("Steps").Add(new AudioSource { Group = HouseSounds.SoundGroup });
        scene.Child("Title").At(Left, 308, 820, 66).Write("", Styles.Title.Sized(46)).Speak("korvi.pick");
        var grass = scene.Child("Grass").At(Left, -34, 840, 580);
        grass.Draw(Board(grass.Size, true));
        var data = new Korvi_BonusGameDataParameter(sounds.Own["sack"], sounds.Own["telegram"])
        {
            _AudioBGM = sounds.FreeMusic,
            magnificationArray = [.. KorviSheet.Sacks.Select(static sack => new KorviBonusGameInfo(sack.Id, sack.Bets))],
        };
        // The sheet gives the number of sacks, but its order does not say what lies where; that
        // comes with the response.
        Korvi_BonusGameItem[] sacks = [.. Enumerable.Range(0, KorviSheet.Sacks.Length).Select(place => Sack(grass, place, data, source))];
        var board = grass.Add(
            new Korvi_BonusGamePlayer
            {
                _ListKorvi_BonusGameItem = sacks,
                _BonusGameDataParameter = data,
                _NonSelectItemAudioVolume = 0.3f,
                Items = [.. sacks.Select(static sack => sack.Owner.Get<Button>()!)],
            }
        );
        // Heights and positions belong together. The first panel ends at 196 - 66 = 130 and the
        // next begins at 48 + 66 = 114, which leaves a gap of 16. A taller panel means moving its
        // neighbours.
        var layout = new BonusGameLayoutInfo(
            Panel(scene, "korvi.picks", 196, 132).Write($"{KorviSheet.Picks}", Styles.Title.Sized(74)),
            Panel(scene, "korvi.times", 48, 132).Write("×1", Styles.Title.Sized(74)),
            Panel(scene, "slot.bet", -82, 92).Write("", Styles.Golden.Sized(32)),
            Panel(scene, "korvi.mail", -226, 164).Write("0", Styles.Golden.Sized(48)).Counted()
        );
        var (picks, times, bet, won) = layout;
        var start = scene
            .Child("Start")
            .Add(
                new Korvi_BonusGameInit
                {
                    StartPlayCount = KorviSheet.Picks,
                    BonusGamePlayer = board,
                    BGM_AudioClip = scene.Find<AudioManager>()?._CustomizedAudios.Find(static sound => sound.Key == "Music")?.AudioSource,
                }
            );
        var (check, result) = (start.Owner.Add(new Korvi_BonusGameTotalScoreCheck()), start.Owner.Add(new Korvi_BonusPayResultPlayer()));

        start._InitBet.To(bet, static (b, amount) => b.Text = amount.ToString("N0"));
        start._InitTotalWin.To(won, static (w, total) => w.Value = total);
        start._InitPlayCount.To(board, static (b, count) => b.PlayCountAlter(count));
        // Closes a ring with the line before the last, but does not loop, since setting
        // StartPlayCount raises nothing.
        board._PlayCountAlter.To(start, static (s, count) => s.StartPlayCount = count);
        board._PlayCountAlter.To(picks, static (p, count) => p.Text = $"{count}");
        board._MultiplyNumAlter.To(times, static (t, count) => t.Text = $"×{count}");
        board._PlayCountAddAnimationPlay.To(board, b => b.Run(Cheer(picks.Owner)));
        board._PlayMultiplyAddAnimationPlay.To(board, b =>
        {
            b.MultiplyTextAdd();
            b.Run(Cheer(times.Owner));
        });
        board._OnReconnectWin.To(start, static (s, sum) => s.TotalWin = sum);
        parts.LastRollEvent.To(board, static (b, lastRoll) => b.ReconnectInit(lastRoll));
        rounds._OnInit.To(start, static (s, bonus) => s.Init(bonus));
        rounds._OnWaitBeforeCallAPI.To(board, static (b, _) => b.ButtonInteractable(true));
        board.OnPick.To(board, static (b, place) => b._ListKorvi_BonusGameItem[place].SelectObj());
        foreach (var sack in sacks)
        {
            sack._NextRoundResult.To(place =>
            {
                // Both are set before the round is played: the backend needs the place for its
                // request, and Select needs it to open the right sack.
                board.selectItemIndex = parts.Backend.selectItem = place;
                rounds.Play();
            });
            sack._OnStop.To(board, static b => b.Run(Count(b)));
        }

        // Hangs on _OnPlay and not on the pick, because Select reads what the response says was
        // found.
        rounds._OnPlay.To(board, static (b, _) => b.PlaySelectObj());
        board._SelectObjEffectOnStop.To(board, b =>
        {
            var last = rounds.ChooseData;
            if (last.Win > 0)
                won.PlayAdd(last.Win);
            // An Exit above 0 marks the last sack. NonSelectPlayer makes the same test before it
            // reads RemainId.
            if (last.Exit > 0)
                b.Run(End());
            else
                rounds.NextRoundResult();
        });
        check._OnCheckStop.To(won, static (w, bonus) => w.Play(bonus.TotalScore));
        check._OnCheckStop.To(result, static (r, bonus) => r.GameResponse = bonus);
        result._OnDoubleWinPrize.To(won, static (w, sum) =>
        {
            // The counter sits on the panel's Value, and its heading is the sibling called Name,
            // hence the way through the parent.
            w.Owner.Parent!.FindObject("Name")!.Get<Label>()!.Speak("FeatureGame Win");
            w.Play(sum);
        });

        // What a telegram says is counted before the next sack.
        static IEnumerator<Wait> Count(Korvi_BonusGamePlayer board)
        {
            // Runs for letters too, where just the count is renewed. Setting the state at the end
            // is what releases Select; without it the game would stand still after the first sack.
            board.PlayCountAndMultiplyAlter();
            board.PlayCountAdd();
            yield return Wait.Seconds(0.35);
            board.SelectObjEffectState(true);
        }

        // The others are seen, and then all mail is counted as often as it was found out.
        IEnumerator<Wait> End()
        {
            yield return Wait.Seconds(0.5);
            yield return Wait.For(board.NonSelectPlayer());
            yield return Wait.Seconds(0.5);
            if (rounds.ChooseData.Multi > 1)
            {
                source.PlayOnce(sounds.LargeWin);
                yield return Wait.For(Motions.Fly(won.Owner, 60).Over(times.Owner, 0.5));
                won.Owner.Child("Sparks").Add(new Burst(BurstStyles.Sparks)).Emit(60);
            }

            // Must come before result.Play, which works on the response that this hands over. It
            // also sets the counter going towards the final score.
            check.CheckTotalScore(rounds.Bonus);
            yield return Wait.For(Motions.Pulse(0.4f).Over(won.Owner, 1.2));
            // Without an earlier win the sum would equal what the counter already shows, so this
            // step is passed over.
            if (GameProxy.Instance.FeatureGameWin > 0)
            {
                result.Play();
                yield return Wait.Seconds(1);
            }

            parts.Finish();
        }

        // Has no yield of its own, so the sparks fly as soon as it is called, and just the pulse
        // is left for Run.
        IEnumerator<Wait> Cheer(SceneObject what)
        {
            what.Child("Sparks").Add(new Burst(BurstStyles.Sparks)).Emit(30);
            return Motions.Pulse(0.5f).Over(what, 0.6);
        }
    }

    /// <summary>A letter with an amount, or a telegram that says something else.</summary>
    public static Sprite Found(int id) => Look.Get($"Korvi mail {id}", () => new Sprite(150, 164, canvas =>
            {
                // Puts the origin in the middle of the 150 by 164 picture; the coordinates below
                // count from there.
                canvas.Translate(75, 82);
                var isTelegram = id is KorviSheet.FiveTimes or KorviSheet.Twice or KorviSheet.OneMore;
                if (isTelegram)
                    canvas.Rays(0, 0, 14, 82, 0.1f, Palette.Of(0xFFE68A).WithAlpha(190));
                canvas.Rim(KorviSymbols.Ink, Letter);
                Letter(canvas);
                if (id == KorviSheet.OneMore)
                {
                    // Keeps the shift and scale of the small sack from reaching the "+1" drawn
                    // after it.
                    canvas.Save();
                    canvas.Translate(-24, 6);
                    canvas.Scale(0.6f);
                    canvas.Rim(KorviSymbols.Ink, KorviSymbols.Sack);
                    KorviSymbols.Sack(canvas);
                    canvas.Restore();
                    canvas.LargeText("+1", 34, 24, 52, KorviSymbols.Ink, SKColors.White, Palette.Of(0x8AF08A), Palette.Of(0x1E9A3A));
                }
                else if (isTelegram)
                    canvas.LargeText(
                        id == KorviSheet.FiveTimes ? "×5" : "×2",
                        0,
                        24,
                        72,
                        KorviSymbols.Ink,
                        SKColors.White,
                        KorviSymbols.Amber,
                        Palette.Of(0xE0501E)
                    );

                void Letter(SKCanvas canvas)
                {
                    canvas.FillDown(
                        SKRect.Create(-67, -52, 134, 104),
                        5,
                        isTelegram ? [Palette.Of(0xFFF2B8), Palette.Of(0xF4CE6A)] : [SKColors.White, Palette.Of(0xE4E8E4)]
                    );
                    // The stripes run from -64 to 64, as the last starts at -64 + 121 = 57 and is
                    // 7 wide. They lie along the top and bottom edges, at -52 and 44.
                    for (var i = 0; i < 12; i++)
                        foreach (var y in (float[])[-52, 44])
                            canvas.Fill(SKRect.Create(-64 + i * 11, y, 7, 8), 0, i % 2 == 0 ? KorviSymbols.Red[1] : Palette.Of(0x2A5AA8));
                    if (isTelegram)
                        return;
                    canvas.Fill(SKRect.Create(36, -38, 24, 28), 1, Palette.Of(0x4A9AC8));
                    canvas.Stroke("M-56 -30 H10 M-56 -20 H-4", Palette.Of(0x9AAEB4), 2.5f);
                }
            }) { Margin = 8 });

    static Korvi_BonusGameItem Sack(SceneObject grass, int place, Korvi_BonusGameDataParameter data, AudioSource audio)
    {
        // Rows of five, filled from the top left. Place 0 lies at (-320, 182), place 7 at (0, -2)
        // and place 14 at (320, -186).
        var item = grass.Child($"Sack {place}").At((place % 5 - 2) * 160, (1 - place / 5) * 184 - 2, 150, 164);
        var picture = item.Draw(Closed);
        // Build collects these buttons as the board's Items and counts on finding one on every
        // sack.
        item.Add(new Button());
        var score = item.Child("Score").At(0, -10, 128, 50);
        score.Add(new Group());
        return item.Add(
            new Korvi_BonusGameItem
            {
                _selectItemIndex = place,
                Data = data,
                Audio = audio,
                Picture = picture,
                Score = score.Write(
                    "",
                    Styles.Title.Sized(38) with
                    {
                        Color = Palette.Of(0xFFE890),
                        LowerColor = KorviSymbols.Amber,
                        Outline = 4.5f,
                    }
                ),
            }
        );
    }

    /// <summary>
    /// Returns the Value object and not the panel, so callers write straight into it. At a height
    /// of 132 the name covers 27 to 53 and the value -52 to 24, so they do not touch.
    /// </summary>
    static SceneObject Panel(SceneObject scene, string name, float y, float height)
    {
        var panel = scene.Child("Panel").At(Column, y, 320, height);
        panel.Draw(Board(panel.Size, false));
        panel.Child("Name").At(0, height / 2 - 26, 280, 26).Write("", Styles.Small.Sized(19)).Speak(name);
        return panel.Child("Value").At(0, -14, 280, height - 56);
    }

    static Sprite Closed => Look.Get("Korvi closed sack", static () => new Sprite(150, 164, static canvas =>
            {
                canvas.Glow(SKRect.Create(20, 134, 110, 18), 9, SKColors.Black.WithAlpha(130), 6);
                canvas.Thing(75, 84, 1.04f, 0, KorviSymbols.Ink, KorviSymbols.Sack);
            }));

    /// <summary>
    /// The key holds the size but not isGrass. The grass is 840 by 580 and the panels are 320 wide,
    /// so their keys differ, while two panels of one height have the same key.
    /// </summary>
    static Sprite Board(Vector2 size, bool isGrass) => Look.Get($"Korvi board {size}", () => new Sprite(size.X, size.Y, canvas =>
            {
                var area = SKRect.Create(size.X, size.Y);
                canvas.Glow(SKRect.Create(0, 6, size.X, size.Y), 16, SKColors.Black.WithAlpha(150), 9);
                canvas.FillDown(area, 16, KorviSymbols.Wood);
                var inside = SKRect.Inflate(area, -11, -11);
                canvas.FillDown(
                    inside,
                    9,
                    isGrass ? [Palette.Of(0xA8BC78), Palette.Of(0x5E7C42)] : [Palette.Of(0x3E5256), Palette.Of(0x1E2A2E)]
                );
                if (isGrass)
                {
                    // The fixed seed puts the blades in the same places whenever the board is
                    // drawn.
                    var chance = new Random(3);
                    // Roots keep 16 from the sides and 30 from the top, and a blade leans at most
                    // 3 and rises 9, so it stays inside the frame, which is 11 wide.
                    for (var i = 0; i < 1300; i++)
                        canvas.Stroke(
                            $"M{chance.Next(16, (int)size.X - 16)} {chance.Next(30, (int)size.Y - 14)} l{chance.Next(-3, 4)} -9",
                            (i % 2 == 0 ? Palette.Of(0xD8E49A) : Palette.Of(0x365426)).WithAlpha(90),
                            1.6f
                        );
                }

                canvas.Line(inside, 9, KorviSymbols.Ink.WithAlpha(150), 2.5f);
                foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(9, 9), (size.X - 9, 9), (9, size.Y - 9), (size.X - 9, size.Y - 9)])
                    canvas.Ball(x, y, 4.5f, KorviSymbols.Metal[0]);
            }) { Margin = 18 });
}
