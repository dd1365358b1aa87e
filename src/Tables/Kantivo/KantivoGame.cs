/*
 * Runs a game of suitcases in which the player buys a map, opens cells and may take the win before
 * dynamite ends it. Build creates the parts and joins them by events: a press goes through Ask to
 * the machine, the reserved result goes to reveal, then to state, and End closes the step. The
 * flags isAsked and isHidden, shared by the local functions, block further presses and keep a
 * result secret until it has been shown. Tell redraws buttons and labels from these flags and the
 * map, so it has to follow a change to them.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>Suitcases on a night train. Who stops in time takes the gold with him.</summary>
public sealed class KantivoGame : SoloGame
{
    const float Field = 424;

    /// <summary>Seconds in which one reads what a map has come to.</summary>
    const double Read = 0.8;

    public override MachineSheet Sheet => KantivoSheet.Sheet;

    protected override Palette Palette => Palette.Wine;

    protected override AudioClip Music => KantivoSounds.Music;

    protected override (string, AudioClip)[] Sounds => KantivoSounds.All;

    protected override void PaintPlace(SKCanvas canvas) => KantivoLook.Paint(canvas);

    protected override void PaintFigure(SKCanvas canvas)
    {
        // The luggage rack.
        canvas.FillDown(SKRect.Create(-400, 46, 800, 10), 3, Palette.Of(0xFFE0A0), Palette.Of(0xA8702A));
        canvas.Cover(KantivoLook.Cell(0), SKRect.Create(-92, -40, 100, 100));
        // Type 5 has no case of its own in Cell and falls to the default, the gold.
        canvas.Cover(KantivoLook.Cell(5), SKRect.Create(-4, -46, 92, 92));
        canvas.Emoji("🧨", 62, 34, 50);
    }

    protected override void Build(SoloParts parts)
    {
        var scene = parts.Scene;
        var game = scene.Child("Mines").Fill();
        var manager = game.Add(new Kantivo_MinesweeperManager());
        var backend = game.Add(new Kantivo_ServerPlayBackend { RpcRequester = parts.Managers.Requester, _minesweeperManager = manager });
        // The backend listens to its own event, so raising it with an index and a bet leads to
        // GetSpinAPI.
        backend._CallAPIEvent.To(backend, static (b, index, bet) => b.GetSpinAPI(index, bet));
        var panel = scene.Child("Map").At(0, 16, Field + 28, Field + 28);
        panel.AsPanel(Palette);
        var (reveal, state) = (
            game.Add(new Kantivo_MinesweeperPayResultPlayer { _preOpenWait = 0.45f }),
            game.Add(new Kantivo_MinesweeperStatePlayer { _waitTime = 0.15f })
        );
        var (gold, presents) = (Counter(scene, "💰", "mines.found", 150), Counter(scene, "🎁", "mines.bonus", 54));
        // What each of them has brought so far.
        Bring(state._OnWin, gold.Value);
        Bring(state._OnBonusWin, presents.Value);
        var finds = scene.Child("Finds").Fill();
        // The finds lie over the whole scene, so they must not take the clicks meant for the
        // suitcases.
        finds.Add(new Group { Layer = 5, Touchable = false });
        var pool = finds.Add(new Pool { Template = "Find", Build = static item => item.At(0, 0, 62, 62).Add(new Image()) });
        // The position in this array is the type given to MinesAndType below and compared in
        // OnInit, so the order of KantivoSheet.Maps decides which grid belongs to which type.
        var maps = KantivoSheet.Maps.Select(map => Cells(panel, map, gold.Sign, presents.Sign, pool)).ToArray();
        // An unknown bet level falls back to the first room. Zip ends with the shorter list, so a
        // map without a bet gets no BetData.
        var machine = game.Add(
            new Kantivo_MinesweeperMachine
            {
                _backendType = LocalResults.AreOn ? BackendType.Dll : BackendType.Server,
                Manager = manager,
                PayTableParameter = new()
                {
                    GameId = Sheet.Id,
                    // Not every server tells them.
                    Bets =
                    [
                        .. Sheet
                            .BetsIn(Rooms.Find(PlayerProxy.Instance.BetLevel) ?? Rooms.All[0])
                            .Zip(KantivoSheet.Maps, static (bet, map) => new BetData(bet, map.Type)),
                    ],
                },
                _minesAndTypes = [.. maps.Select(static (cells, type) => new Kantivo_MinesweeperMachine.MinesAndType(type, cells))],
            }
        );
        foreach (var map in machine._minesAndTypes)
            map.OnInit.To(type =>
            {
                // Only the grid of the given type stays active. The grid is reached as the parent
                // of its first cell, so a map needs at least one.
                foreach (var (other, cells) in maps.Index())
                    cells[0].Owner.Parent!.Active = other == type;
            });
        game.Add(new BetRandEngineProxy { Engine = LocalResults.EngineOf(Sheet.Id) });
        LocalResults.AddPage(scene);
        // A result arrives here and goes on through _OnPlay to reveal, which is joined further
        // down.
        manager._OnReserved.To(machine._OnPlay.Raise);
        // The power may fail while a suitcase opens that ends the map.
        var last = game.Add(new LastPlay { GameId = Sheet.Id });
        var bets = Bets(scene);
        MinesPaper.Build(scene);
        // A map that is laid out tells what it has brought already.
        machine._OnTotalMoneyBag.To(_ =>
        {
            state._OnWin.Raise(manager.Map.Win);
            state._OnBonusWin.Raise(manager.Map.BonusWin);
        });
        Count(machine._OnMoneyBag, machine._OnTotalMoneyBag, machine._OnMoneyBagCompleted, gold.Value);
        Count(machine._OnBonus, machine._OnTotalBonus, machine._OnBonusCompleted, presents.Value);
        machine._OnBonusObj.To(presents.Sign, static (sign, kind) =>
            sign.Get<Image>()!.Sprite = Look.Emoji(KantivoLook.PresentOf(kind), 44)
        );
        // All that he would have then, with the presents that he has found.
        var (next, withNext) = (Counter(scene, "🧳", "mines.next", -42).Value, 0.0);
        // The sum is only stored here, and Tell writes it once the result may be seen. With a next
        // win of 500 and presents worth 200 it is 700; without a next win it is 0, which shows as
        // a dash.
        manager._OnPassWin.To(win => withNext = win > 0 ? win + manager.Map.BonusWin : 0);
        // Beside the suitcases: whoever has lost wants to see where. Below them others talk.
        var words = scene.Child("Words").At(440, -146, 300, 70);
        words.Add(new Group { Layer = 6, Touchable = false });
        words.Draw(TableLook.Plate);
        var call = words.Child("Text").Fill(10, 2, 10, 2).Write("", Styles.Golden.Sized(30));
        words.Active = false;
        var button = parts.Bar.Button("mines.start", Tone.Red, 420, 0, 300, 72, 27);
        button.Key = Key.Space;
        // From a press until its result has been shown no other counts: it could buy the next map.
        var (isAsked, isHidden) = (false, false);
        parts.IsBusy = () => isHidden;
        // This pattern is the test for a running map wherever presses are judged. It also fails
        // when Map is null.
        parts.CanWait = () => manager.Map is { State: > 0, IsOver: false };

        foreach (var bet in bets)
            bet._OnType.To(Show);
        foreach (var cell in maps.SelectMany(static map => map))
            cell.Owner.Get<Button>()!.OnClick.To(cell, Pick);
        parts.Entry.OnGameEntryRawData.To(entry =>
        {
            // The bets may stand in three places of the entry, and a missing one gives null. They
            // are set before the buttons are shown and before Show reads machine.Bets.
            machine.InitBet([
                entry.GetValueOrDefault("betList"),
                entry.Map("betList")?.GetValueOrDefault("bet"),
                entry.GetValueOrDefault("gameBetList"),
            ]);
            foreach (var bet in bets)
            {
                bet.ShowBet();
                bet.Owner.Active = bet.betData.Bet > 0;
            }

            // The closed map of the chosen bet is laid out before ReconnectMap gets the entry. The
            // other way round, Show could forget what had just been restored, unless that map was
            // still running.
            Show(machine.Bets[PlayerProxy.Instance.ChildBetLevel].Size);
            manager.ReconnectMap(entry);
            last.BetGameLastSpin(entry.Map("lastRoll"));
        });
        manager._OnInitialized.To(_ => Tell(manager.Map));
        // One button has two uses: it takes the win of a running map, or buys a new map when none
        // is running.
        button.OnClick.To(() =>
        {
            if (isAsked)
                return;
            if (manager.Map is { State: > 0, IsOver: false })
            {
                // Here -1 stands in place of a cell's index and means taking the win. While
                // nothing has been won, the press does nothing.
                if (manager.Map.TotalWin > 0)
                    Play(-1);
                return;
            }

            words.Active = false;
            parts.Win.PlayUp(0);
            // Clears the last choice, or Tell would frame that cell again while the new map is
            // being asked for.
            reveal.SelectedIndex = -1;
            Ask(() => machine.Init(machine.Bets[PlayerProxy.Instance.ChildBetLevel].Size));
            // IsPlay tells whether Init has started something. If not, the flags that Ask raised
            // must be lowered here, or button and cells would stay blocked.
            if (machine.IsPlay)
                return;
            // There was nothing to pay with.
            isAsked = isHidden = false;
            Tell(manager.Map);
        });
        machine._OutOfCoinsEvent.To(() =>
        {
            // With bets of 100 and 500, a credit of 50 can't pay for any and leads to NoChipsLeft.
            // A credit of 300 only fails for the larger one, so an alert is enough.
            if (PlayerProxy.Instance.PlayerScoreCredit < machine.Bets.Min(static bet => bet.Bet))
                NoChipsLeft.Tell();
            else
                WindowManager.Instance.Alert(Wording.Of("05020a"));
        });
        machine._OnInit.To(type =>
        {
            // Buying a map has no outcome to hide, so both flags fall at once and the purse is
            // shown here rather than in End. They fall before Tell, which reads them.
            isAsked = isHidden = false;
            // Ask has called Asked on the same object; Seen follows with the id from the answer,
            // here for a bought map and in End for an opened cell.
            last.Seen(backend.APIResult.Text("spinId"));
            PlayerProxy.Instance.ShowPurse();
            machine.InitializeMap(type);
            parts.Sounds.PlayCustomizedAudio("chip");
            Tell(manager.Map);
        });
        machine._OnPlay.To(reveal, static (r, map) => r.Play(map));
        reveal._OnPlay.To(_ => parts.Sounds.PlayCustomizedAudio("turn"));
        // Whether reveal ends with a stop or a pass, the map goes on to state, whose own stop then
        // calls End.
        foreach (var shown in (ReservedEvent[])[reveal._OnStop, reveal._OnPass])
            shown.To(state, static (s, map) => s.Play(map));
        state._OnFinalTotalWin.To(parts.Win, static (w, win) => w.PlayUp(win));
        state._OnStop.To(End);
        // After an error End won't come to lower the flags, so it happens here, and the player can
        // press again.
        backend.ApiError.To(() => machine.IsPlay = isAsked = isHidden = false);
        backend.ApiError.To(() => Tell(manager.Map));
        backend.OnLost.To(() =>
        {
            // Presses stay blocked while the game is entered anew, since the state of the map is
            // uncertain until then.
            isAsked = true;
            Tell(manager.Map);
            parts.Managers.ShortCuter.EnterAgain(Sheet.Id);
        });

        // A press on a cell counts only if no answer is awaited, a map is running and the cell is
        // still closed. Without a running map it points to the start button instead.
        void Pick(Kantivo_MinesItem cell)
        {
            if (isAsked)
                return;
            if (manager.Map is not { State: > 0, IsOver: false })
            {
                // Nothing is at stake yet: that comes first.
                button.Run(Motions.Pulse(0.12f).Over(button.Owner, 0.5));
                (call.Text, words.Active) = (Wording.Format("mines.first", Wording.Of("mines.start")), true);
            }
            else if (cell.IsClosed)
                Play(cell.Index);
        }

        // The index is set before machine.Play, so that reveal knows the cell even if the answer
        // comes at once. Tell, called at the end of Ask, then frames it.
        void Play(int index) =>
            Ask(() =>
            {
                reveal.SelectedIndex = index;
                machine.Play(index);
            });

        // Both flags go up before the call. An answer that came within the call would lower them,
        // and raising them afterwards would block the game for good.
        void Ask(Action ask)
        {
            isAsked = isHidden = true;
            last.Asked();
            // The purse gets a function and not a value, so it can notice later that isHidden has
            // fallen.
            PlayerProxy.Instance.HoldPurse(() => isHidden);
            ask();
            Tell(manager.Map);
        }

        // Lays out the closed map of another bet. It refuses while a map is running or an answer
        // is awaited, since Forget would drop the map in play.
        void Show(int type)
        {
            if (isAsked || manager.Map is { State: > 0, IsOver: false })
                return;
            manager.Forget(type);
            manager.SetMapSetting(type);
            machine.InitializeMap(type);
            Tell(manager.Map);
        }

        // With the map still running both flags fall and the next cell can be picked at once. With
        // the map over, isAsked stays up until Rest lowers it, while isHidden falls, so that the
        // result can be told.
        void End(Reserved map)
        {
            (isAsked, isHidden) = (map.IsOver, false);
            last.Seen(backend.APIResult.Text("spinId"));
            Tell(map);
            if (!map.IsOver)
            {
                parts.Sounds.PlayCustomizedAudio("gold");
                return;
            }

            manager.Run(Rest());

            manager.SetPlayRecord();
            PlayerProxy.Instance.ShowPurse();
            parts.Sounds.PlayCustomizedAudio(map.TotalWin > 0 ? "win" : "boom");
            if (map.TotalWin > 0)
                state.SetTotalWin();
            // Cells of 1 to 10 are finds, gold or a present; 0 is closed, and 11 and 12 are
            // dynamite. With a SpaceCount of 20 and a BonusNum of 2, 22 finds give the text for
            // all, and 21 the ordinary one.
            var hasAll =
                map.CurrentRoll.Sum(static row => row.Rolls.Count(static cell => cell is > 0 and <= 10)) == map.SpaceCount + map.BonusNum;
            call.Text =
                map.TotalWin > 0 ? Wording.Format(hasAll ? "mines.all" : "mines.won", $"{map.TotalWin:N0}") : Wording.Of("mines.lost");
            words.Active = true;
            call.Run(map.TotalWin > 0 ? Motions.Pop().Over(words, 0.35) : Motions.Shake(14).Over(words, 0.5));
        }

        // Whoever presses TAKE twice doesn't mean the next map.
        IEnumerator<Wait> Rest()
        {
            // End has left isAsked up for these 0.8 seconds. The Tell that follows makes the start
            // and bet buttons usable again.
            yield return Wait.Seconds(Read);
            isAsked = false;
            Tell(manager.Map);
        }

        // Changes only what is seen, not the flags or the map. The frame around the chosen cell
        // lasts as long as its result is hidden.
        void Tell(Reserved map)
        {
            foreach (var cell in machine.GetCurrentMinesItems())
                cell.Chosen.Active = isHidden && cell.Index == reveal.SelectedIndex;
            // Not before the suitcase is open: it would tell what is in it.
            if (!isHidden)
                next.Text = withNext > 0 ? $"{withNext:N0}" : "–";
            var isOpen = map is { State: > 0, IsOver: false };
            foreach (var bet in bets)
            {
                var own = bet.Owner.Get<Button>()!;
                own.Usable = !isOpen && !isAsked;
                own.TextOf().Color = bet._index == PlayerProxy.Instance.ChildBetLevel ? Palette.Gold : SKColors.White;
            }

            // On a running map with nothing won the button asks for a pick and can't be pressed.
            // With 300 won it offers to take them, and without a running map it starts one.
            button.Usable = !isAsked && (!isOpen || map.TotalWin > 0);
            button.TextOf().Text =
                !isOpen ? Wording.Of("mines.start")
                : map.TotalWin > 0 ? Wording.Format("mines.take", $"{map.TotalWin:N0}")
                : Wording.Of("mines.pick");
        }
    }

    /// <summary>
    /// Puts a small label into the box that holds the given one, so that label must be a direct
    /// child of its box, as Counter makes it. A win of 250 reads +250, and zero empties the label.
    /// </summary>
    static void Bring(DoubleEvent won, Label beside)
    {
        var amount = beside.Owner.Parent!.Child("Won").At(91, -12, 66, 30).Write("", Styles.Text.Sized(15).Colored(Palette.Of(0x8CFFB0)));
        won.To(amount, static (label, win) => label.Text = win > 0 ? $"+{win:N0}" : "");
    }

    static Kantivo_MinesItem[] Cells(SceneObject panel, MineMap map, SceneObject gold, SceneObject presents, Pool finds)
    {
        var grid = panel.Child($"Map {map.Type}").Fill();
        grid.Active = false;
        // The field is shared out evenly: a map of 5 by 5 gets steps of 84.8, and cells of 78.8
        // with a gap of 6 between them.
        var step = Field / map.Size;
        return
        [
            .. Enumerable
                .Range(0, map.Cells)
                .Select(i =>
                {
                    // The remainder gives the column and the whole division the row, both counted
                    // from the middle of the grid. At size 5, cell 0 lies at (-169.6, 169.6), and
                    // cell 7, in column 2 of row 1, at (0, 84.8).
                    var item = grid.Child($"Cell {i}")
                        .At((i % map.Size - (map.Size - 1) / 2f) * step, ((map.Size - 1) / 2f - i / map.Size) * step, step - 6, step - 6);
                    var picture = item.Child("Picture").Fill().Add(new Image());
                    var gate = item.Child("Gate").Fill();
                    gate.Draw(KantivoLook.Cell(0));
                    // The frame hangs on the gate, so it can be seen only while the gate is.
                    var chosen = gate.Child("Chosen").Fill();
                    chosen.Draw(Look.WinFrame);
                    chosen.Active = false;
                    var number = item.Child("Number").At(step * 0.24f, step * -0.24f, 34, 28).Write("", Styles.Golden.Sized(21));
                    var cell = item.Add(
                        new Kantivo_MinesItem
                        {
                            Picture = picture,
                            Gate = gate,
                            Chosen = chosen,
                            _numberText = number,
                            _moneyBagEffectRoot = gold,
                            _bonusEffectRoot = presents,
                            Finds = finds,
                        }
                    );
                    // What an end brings to light are mines only: gold and presents have just been found.
                    cell._OnOpenTypeEvent.To(cell, static (c, value) =>
                    {
                        // Values above 10 are dynamite and fall through without an effect.
                        if (value < 10)
                            c.MoneyBagEffect();
                        else if (value == 10)
                            c.BonusEffect();
                    });
                    // Build fetches this button from the cell's owner to join it to Pick, so each
                    // cell must have one.
                    item.Add(new Button());
                    return cell;
                }),
        ];
    }

    static Kantivo_BetItem[] Bets(SceneObject scene) =>
        [
            .. KantivoSheet.Maps.Select(
                (_, i) =>
                {
                    var button = scene.Button(" ", Tone.Violet, -440, 168 - i * 96, 250, 82);
                    var bet = button.Owner.Add(new Kantivo_BetItem { _index = i });
                    var words = button.TextOf();
                    bet._OnBet.To(words, (label, value) =>
                    {
                        // The map is found by the type in the bet's Size, not by the button's
                        // position, so the text follows the bet data. A type that isn't in Maps
                        // would fail on the next line.
                        var map = Array.Find(KantivoSheet.Maps, map => map.Type == bet.betData.Size)!;
                        label.Text = $"{value:N0}   {map.Size}×{map.Size}   💣 {map.Mines}";
                    });
                    button.OnClick.To(bet, static b => b.Click());
                    return bet;
                }
            ),
        ];

    /// <summary>
    /// Both numbers are kept between events, because each event brings only one of them and
    /// rewrites the whole text. After 8 for all and 3 for found it reads 3/8.
    /// </summary>
    static void Count(IntEvent found, IntEvent all, BoolEvent isComplete, Label label)
    {
        var (count, total) = (0, 0);
        found.To(now => label.Text = $"{count = now}/{total}");
        all.To(now => label.Text = $"{count}/{total = now}");
        isComplete.To(label, static (l, isSo) => l.Color = isSo ? Palette.Of(0x8CFFB0) : SKColors.White);
    }

    /// <summary>
    /// The key names the box in the scene and is also the key of its caption. The label that is
    /// returned lies directly in the box, which Bring needs.
    /// </summary>
    static (SceneObject Sign, Label Value) Counter(SceneObject scene, string emoji, string key, float y)
    {
        var box = scene.Child(key).At(440, y, 250, 82);
        box.Draw(TableLook.Plate);
        var sign = box.Emoji(emoji, -92, 0, 44);
        box.Child("Name").At(26, 20, 180, 24).Write("", Styles.Small.Sized(16)).Speak(key);
        return (sign, box.Child("Value").At(26, -12, 180, 38).Write("", Styles.Golden.Sized(28)));
    }
}
