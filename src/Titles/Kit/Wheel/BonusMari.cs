using Zelk.Sheets;

namespace SlotModule;

/// <summary>How a title's ring looks and sounds.</summary>
public sealed record WheelLook
{
    public required WheelSheet Wheel { get; init; }

    /// <summary>The whole screen below the ring.</summary>
    public required Sprite Table { get; init; }

    /// <summary>Where each place of the ring lies, from the middle of the screen.</summary>
    public required Func<int, Vector2> PlaceOf { get; init; }

    /// <summary>A place of the ring, dark and lit. Its symbol is laid on it.</summary>
    public required Sprite Plate { get; init; }

    public required Sprite LitPlate { get; init; }

    /// <summary>What a reel within turns over.</summary>
    public required Sprite Cell { get; init; }

    /// <summary>Lies on a symbol within that belongs to more than a row of its kind: to a treasure, or a jackpot.</summary>
    public Sprite Token { get; init; } = global::Look.Emoji("💰", 42, shadow: true);

    /// <summary>Behind what the symbols bring, and what was won.</summary>
    public required Sprite PaysPanel { get; init; }

    public required Sprite WinPanel { get; init; }

    public Vector2 Middle { get; init; }

    public float CellGap { get; init; } = 8;

    /// <summary>Between the middle of the screen and that of the panels.</summary>
    public float PanelX { get; init; } = 545;

    public TextStyle Words { get; init; } = Styles.Small.Sized(16);

    public TextStyle Amounts { get; init; } = Styles.Golden;

    /// <inheritdoc cref="SlotModule_MaryParameter.LinkPrizeIconPosition"/>
    public LinkPrizePosition[] Links { get; init; } = [];

    /// <summary>For each place that the light runs over; for an exit, and a light that stays.</summary>
    public required AudioClip Tick { get; init; }

    public required AudioClip Exit { get; init; }

    public required AudioClip Match { get; init; }

    /// <summary>Makes one of the reels within; titles whose reels have a name of their own give it here.</summary>
    public Func<Func<int, Sprite>, int, SmallReel> MakeReel { get; init; } =
        static (face, faces) => new WheelReel { Face = face, Faces = faces };
}

/// <summary>
/// The bonus game with two rings: the light runs round and stops on a symbol, the reels within stop on theirs, and what is equal wins.
/// It asks for no rounds: whoever does hands them to <see cref="Play"/>, and goes on at <see cref="_OnRoundEnd"/>.
/// </summary>
public class BonusMari : Component
{
    public required WheelLook Look { get; init; }

    /// <inheritdoc cref="WheelPayResultPlayer._innerFirst"/>
    public bool IsInnerFirst { get; init; }

    public readonly SlotModule_BonusResponseEvent _OnRoundEnd = new();

    /// <summary>The game is over, and its win can be counted.</summary>
    public readonly SceneEvent _End = new();

    /// <summary>What each paying symbol brings, as it stands beside the ring.</summary>
    Dictionary<SlotModule_SymbolRank, SceneObject> RateImage { get; } = [];
    Image[] _lights = [];
    AudioSource _tips = null!;
    SlotSounds _sounds = null!;

    /// <summary>What three equal ones side by side within bring, and four.</summary>
    SceneObject[] _rows = [];
    DoubleCounter _won = null!;
    Label _left = null!,
        _bet = null!;
    double _shown;
    int _wildRuns;
    WheelResult _last;

    /// <summary>By the reels within: what lies on their symbols, and what is coming to lie there.</summary>
    SceneObject[] _tokens = [];
    SlotModule_SymbolAndAttachementRank[] _coming = [];

    public SlotModule_WheelRunPlayer Light { get; private set; } = null!;

    public WheelPayResultPlayer Pays { get; private set; } = null!;

    public RotaryPayResultPlayer Rotary { get; private set; } = null!;

    /// <inheritdoc cref="BonusGameController.OpenTestMode"/>
    public static bool BackDoorGet
    {
        get => BonusGameController.OpenTestMode;
        set => BonusGameController.OpenTestMode = value;
    }

    /// <summary>From left to right.</summary>
    public SmallReel[] ReelInside { get; private set; } = [];

    WheelPayTableProducer Producer { get; set; } = null!;

    /// <summary>Begins a round, as soon as it has been read.</summary>
    public void StartPlay(SlotModule_BonusResponse response) => Producer.Play(response);

    /// <summary>Reads a round as it was told.</summary>
    public void GetBonusGameResult(string text) => Producer.GenerateRawData(text);

    /// <summary>The last round has been shown.</summary>
    public void End() => _End.Raise();

    /// <summary>Adds a prize to what the player sees.</summary>
    public void Win(double prize) => _won.Play(_shown += prize);

    public void Build(BonusParts parts)
    {
        var (sheet, scene) = (parts.Sheet, Owner);
        _sounds = parts.Theme.Sounds;
        var engine = parts.Rounds.Get<RandEngineProxy>()!;
        scene.Child("Table").Fill().Draw(Look.Table).GoesOn = true;
        var ring = SlotModule_MaryParameter.Of(sheet, Look.Wheel, Look.PlaceOf, Look.Links);
        var ranks = RandEngineProxy.ServerSymbolRank(sheet);
        Sprite Picture(SlotModule_SymbolRank rank) => parts.Theme.Symbol(sheet.Symbols[Array.IndexOf(ranks, rank)].Letter);
        _lights = [.. ring.IndexAndPosition.Select(grid => Place(scene, grid, parts.Theme))];

        ReelInside = BuildReels(scene, parts.Theme);
        _tokens = [.. ReelInside.Select(reel => BuildToken(scene, reel))];
        SceneObject[] cells = [.. ReelInside.Select(static reel => reel.Owner)];
        var band = scene.Child("Band").Draw(global::Look.WinFrame).Owner;
        band.Active = false;
        _rows = [.. ((string[])["wheel.row", "wheel.rowOfFour"]).Select((words, place) => BuildRow(scene, words, place))];
        BuildPrizes(scene, parts);
        ring.RankPrizeIconPosition =
        [
            .. RateImage.Select(static prize => new BetIconPosition(
                prize.Key,
                // On its picture, so that its prize can be read.
                prize.Value.Parent!.AnchoredPosition
                    + prize.Value.AnchoredPosition
                    + prize.Value.FindObject("Symbol")!.AnchoredPosition
            )),
        ];
        BuildWin(scene);
        var above = scene.Child("Above").Fill();

        Producer = scene.Add(new WheelPayTableProducer());
        Light = scene.Add(
            new SlotModule_WheelRunPlayer
            {
                Places = ring.IndexAndPosition.Length,
                _maryParameter = ring,
                GetsBrisk = true,
                _runingNextTime = 0.03f,
                _roundTimes = 3,
                // It sets out hesitantly, and creeps to its goal.
                StartPauses = [0.6, 0.4, 0.3, 0.1],
                _lastCount = 5,
                LastPauses = [0.3, 0.4, 0.6, 0.8, 0.1],
            }
        );
        Pays = scene.Add(
            new WheelPayResultPlayer
            {
                _maryParameter = ring,
                Cells = cells,
                Picture = Picture,
                IsBrisk = () => Light.IsBrisk,
                _effectRoot = above,
                _redTimePosition = _left.Owner,
                _exitWait = 0.3f,
                _needCheckInnerWin = true,
                _innerFirst = IsInnerFirst,
            }
        );
        Rotary = scene.Add(new RotaryPayResultPlayer());
        var same = scene.Add(
            new WheelInnerSameCheck
            {
                _maryParameter = ring,
                _attachSymbolRankParameter = engine.AttachSymbolRankParameter,
                Cells = cells,
                Band = band,
                // The more symbols are tied together, the more is made of it.
                EffectNames = new Dictionary<int, string>
                {
                    [3] = Effects.Sparkle,
                    [4] = Effects.CoinBurst,
                    [5] = Effects.Confetti,
                },
            }
        );
        var score = scene.Add(new WheelScorePlayer { _nextWaitSec = 0.4f });
        _tips = scene.Child("Steps").Add(new AudioSource { Group = HouseSounds.SoundGroup });

        parts.Rounds._OnInit.To(bonus =>
        {
            _won.Value = _shown = parts.Rounds.Won;
            bonus.WheelResultData = _last;
        });
        engine.OnBonusGameRawData.To(GetBonusGameResult);
        Producer._OnSlotsResponse.To(Pays, static (p, _) => p.InnerStart());
        Producer._OnSlotsResponse.To(response => Light.Run(Spin(response)));
        Producer._OnBonusResponse.To(Round);

        Light.Tick(Look.Tick);
        Light.OnPlace.To(place => Lit(place, true));
        Light.OnLeave.To(place => Lit(place, Light.IsKept(place)));
        Light._OnFadeOut.To(place => Lit(place, false));
        Light._OnEndRolling.To(() =>
        {
            if (ring.EffectAt(Light.Place, Light._isRotary) is { Length: > 0 } effect)
                EffectPool.Instance.GetEffect(effect, _lights[Light.Place].Owner, above).Play();
        });
        Light._WheelStop.To(Check);
        foreach (var way in (SlotModule_BonusResponseEvent[])[Rotary._OnWin, Rotary._OnExit])
            way.To(Pays, static (p, bonus) => p.Play(bonus));
        Light._OnItemAnimation.To((place, state) => Light.Run(OuterLight(null, place, state == SlotModule_WheelRunPlayer.Loop ? 12 : 3)));
        if (DeveloperTools.AreOn)
            scene.Child("Tests").Add(new ToolPage { Title = "tools.tests", Fill = FillTests });
        Pays._OnWild.To(RoundWild);
        Pays._OnOuterRank.To(PointOut);
        Pays._gettingOuterPrize.To(Win);
        Pays._gettingInnerPrize.To(Win);
        Pays._gettingOuterPrize.To(_ =>
        {
            if (_wildRuns == 0)
            {
                WinSound(Look.Match);
                return;
            }

            WinWildSound(_wildRuns - 1);
            PointOut(Bonus.WheelResultData.OuterWildObj[_wildRuns - 1]);
        });
        Pays._gettingInnerPrize.To(_ =>
        {
            WinSound(_sounds.Win);
            // Not every server says where the row lies.
            if (_rows.ElementAtOrDefault(Bonus.WheelResultData.InnerPos.Count(cell => cell < ReelInside.Length) - 3) is { } row)
                Light.Run(InnerLight(row));
        });
        Pays._gettingWild.To(_tips, (s, _) => s.PlayOnce(Look.Match));
        Pays._WildPlayStart.To(Light, static l => l.PlayWheelItemAnimation(SlotModule_WheelRunPlayer.Once));
        Pays._gettingExit.To(_ =>
        {
            _tips.PlayOnce(Look.Exit);
            _left.Text = $"{GameProxy.Instance.BonusGameCurrentCount - 1}";
            Light.Run(OuterLight(_left.Owner, Light.Place));
        });
        Pays._OuterPrizeEnd.To(Light, l =>
        {
            if (l.Kept == 0)
                return;
            l.ClearOtherSymbolEffectAndUsedRank();
            _tips.PlayOnce(Look.Tick); // the first light is back
        });
        if (IsInnerFirst)
            Pays._OnPlay.To(same, static (s, _) => s.Play());
        else
            Pays._OuterPrizeEnd.To(same, static s => s.Play());
        Pays._OnStop.To(same, static (s, _) => s.EffectEnd());
        Pays._OnStop.To(Rotary, static (r, _) => r.EndWait());
        Rotary._OnStop.To(score, static (s, bonus) => s.Play(bonus));
        score._OnStop.To(_OnRoundEnd.Raise);
        _End.To(parts.Finish);
        parts.LastRollEvent.To(Stand);

        void PointOut(SlotModule_SymbolRank rank) => Light.Run(OuterLight(RateImage.GetValueOrDefault(rank), Light.Place));
    }

    /// <summary>One step of the light; the same at full speed, and of a further one.</summary>
    public void Run() => Light.Run();

    public void RunFast() => Light.RunFast();

    public void RunFastWild() => Light.RunFastWild();

    /// <summary>A place where the symbol of this number stands, for the light and for a further one. The wild symbol also goes by 0.</summary>
    public int RandomObjectPositionSelect(int Number) =>
        Light.RandomObjectPositionSelect(Number == 0 ? SlotModule_SymbolRank.WildAll : ReelTool.TransFormToSymbolRank(Number));

    public int RandomWildObjectPositionSelect(int Number) => Light.RandomWildObjectPositionSelect(ReelTool.TransFormToSymbolRank(Number));

    /// <inheritdoc cref="SlotModule_WheelRunPlayer.SpecialCalc"/>
    public int SpecialCalc(int Number) => Light.SpecialCalc(Number);

    /// <summary>The light sets out.</summary>
    public void Round(SlotModule_BonusResponse response)
    {
        _wildRuns = 0;
        Light.Go(response);
    }

    /// <summary>The wild symbol sends another one.</summary>
    public void RoundWild(SlotModule_BonusResponse response)
    {
        _wildRuns++;
        Light.CreateNewAndRun(response);
    }

    /// <summary>A light has stopped: what does it bring?</summary>
    public void Check(SlotModule_BonusResponse response)
    {
        if (Pays.IsShowing)
        {
            Light.CheckOtherEffect();
            Pays.WildCountPlus();
        }
        else
            Rotary.Play(response);
    }

    /// <summary>A round that brings much sounds like it.</summary>
    /// <param name="small">For any other.</param>
    public void WinSound(AudioClip small) => Tip(Bonus.WheelResultData.Win, small);

    /// <summary>Each light that the wild symbol adds tells what it has won.</summary>
    public void WinWildSound(int i) => Tip(Bonus.WheelResultData.OuterWildWin[i], Look.Match);

    static SlotModule_BonusResponse Bonus => GameProxy.Instance.SlotModule_BonusGameResponse!;

    void Tip(double win, AudioClip small)
    {
        const int great = 50;
        var bets = win / Bonus.Bet;
        _tips.PlayOnce(
            bets > great ? _sounds.BigWins[0]
            : bets > WheelPayResultPlayer.Large ? _sounds.LargeWin
            : small
        );
    }

    /// <summary>Lets these two lead from round to round, in place of the scene's own. What lies between a round's end and the next one, the title joins.</summary>
    public void Lead(BonusParts parts, WheelGameController rounds, WheelNextPlayer next)
    {
        parts.Rounds.IsFirstApi = false;
        parts.Rounds._OnInit.To(rounds, static (r, bonus) => r.Initialize(bonus));
        rounds._OnBet.To(this, static (m, bet) => m.ShowRates(bet));
        rounds._OnTimes.To(_left, static (label, left) => label.Text = $"{left}");
        rounds._OnSlotMachine.To(this, static (m, last) => m.ShowInside(last));
        rounds._OnPlay.To(this, static (m, bonus) => m.StartPlay(bonus));
        next._OnNext.To(rounds, static (r, bonus) => r.CheckNextResult(bonus));
        foreach (var end in (SlotModule_BonusResponseEvent[])[next._OnFinish, rounds._OnFinish])
            end.To(this, static (m, _) => m.End());
    }

    /// <summary>Joins the light to the rounds, where nothing lies between.</summary>
    /// <param name="prizes">Where the title's rounds may win one more thing.</param>
    public void Join(BonusParts parts, WheelGameController rounds, WheelNextPlayer next, BonusWonPrizePlayer? prizes = null)
    {
        Lead(parts, rounds, next);
        if (prizes is null)
        {
            _OnRoundEnd.To(next, static (n, bonus) => n.Play(bonus));
            return;
        }

        _OnRoundEnd.To(prizes, static (p, bonus) => p.Play(bonus));
        foreach (var seen in (SlotModule_BonusResponseEvent[])[prizes._OnStop, prizes._OnPass])
            seen.To(next, static (n, bonus) => n.Play(bonus));
    }

    /// <summary>Joins a row of prizes, of which a round may win one besides.</summary>
    /// <param name="show">With its number, and what it pays; the game goes on with <see cref="BonusWonPrizePlayer.EndWait"/>.</param>
    public void JoinPrizes(BonusParts parts, BonusWonPrizePlayer prizes, Action<int, double> show)
    {
        var kind = 0;
        prizes._OnKind.To(won => kind = won);
        prizes._OnWin.To(win =>
        {
            Win(win);
            show(kind, win);
        });
        Join(parts, Owner.Add(new WheelGameController { Backend = parts.Backend }), Owner.Add(new WheelNextPlayer()), prizes);
    }

    /// <summary>Light and reels are where the last round has left them, or anywhere before the first.</summary>
    void Stand(Dictionary<string, object?> lastRoll)
    {
        Light.InitializeByDictionary(lastRoll);
        Light.Initialize();
        _last = lastRoll.Map("bg_script") is { } round ? WheelResult.Read(round) : default;
        foreach (var reel in ReelInside)
            reel.Initialize(World.Chance.Range(0, RateImage.Count));
    }

    void ShowInside(SlotModule_SlotsResponse last)
    {
        foreach (var (reel, symbol) in ReelInside.Zip(last.WindowTopSymbolAndAttachementRanks))
            reel.Initialize(FaceOf(symbol.Rank));
    }

    void ShowRates(double bet)
    {
        _bet.Text = $"{bet:N0}";
        foreach (var (rank, prize) in RateImage)
            prize.Find<Label>()!.Text = (Light._maryParameter[rank]!.Reflection.Value * bet).ToString("N0");
    }

    /// <summary>
    /// Lets the reels within turn until the light is on its way, and stops them from left to right.
    /// </summary>
    public IEnumerator<Wait> Spin(SlotModule_SlotsResponse response)
    {
        if (response.WindowSymbolAndAttachementRanks.Length == 0)
        {
            Pays.InnerStop();
            yield break;
        }

        _coming = response.WindowSymbolAndAttachementRanks;
        foreach (var (reel, cell) in ReelInside.Zip(_coming))
        {
            _tokens[reel._OrderIndex].Active = false;
            reel.FinalSymbols = [FaceOf(cell.Rank)];
            reel.StartSpin();
            yield return Wait.Seconds(0.06);
        }

        yield return Light.Pause(Light.IsBrisk ? 0.4 : 4);
        foreach (var reel in ReelInside)
        {
            reel.StopSpin();
            yield return Light.Pause(Light.IsBrisk ? 0.15 : 0.2);
        }

        yield return Wait.Until(() => !Array.Exists(ReelInside, static reel => reel.IsSpin));
        // The light may still be under way: a row is greeted as soon as it lies there.
        if (Bonus.WheelResultData.InnerWin >= 1)
        {
            yield return Light.Pause(0.2);
            _tips.PlayOnce(_sounds.Scatters[0]);
        }

        Pays.InnerStop();
    }

    int FaceOf(SlotModule_SymbolRank rank) => Array.IndexOf([.. RateImage.Keys], rank);

    void Lit(int place, bool isLit)
    {
        var light = _lights[place];
        if (isLit)
            light.Alpha = 1;
        else
            Light.Run(Motions.Over(Light.HasTrail ? 0.3 : 0.1, share => light.Alpha = Light.Place == place ? 1 : 1 - share));
    }

    /// <summary>What developers can try without playing for it.</summary>
    void FillTests(SceneObject page)
    {
        Press("tools.wheelRound", 90, Producer.PlayTestData);
        Press("tools.wheelOnce", 20, Light.TestPlayOnceAnimation);
        Press("tools.wheelLoop", -50, Light.TestPlayLoopAnimation);
        Press("tools.wheelLight", -120, Light.TestOtherSix);

        void Press(string key, float y, Action press) => page.Button(key, Tone.Indigo, 0, y, 420, 56, 20).OnClick.To(press);
    }

    /// <summary>What a row of the reels within brings is pointed out.</summary>
    public static IEnumerator<Wait> InnerLight(SceneObject prize) => Motions.Pulse(0.25f).Over(prize, 0.8);

    /// <summary>The place of the ring where a light has stopped throbs among sparks, and what it brings with it.</summary>
    public IEnumerator<Wait> OuterLight(SceneObject? prize, int place, int times = 3)
    {
        if (prize is not null)
            Light.Run(Motions.Pulse(0.35f).Over(prize, 0.8));
        var tile = _lights[place].Owner.Parent!;
        tile.Child("Sparks").Add(new Burst(BurstStyles.Sparks)).Emit(24);
        for (var i = 0; i < times; i++)
            yield return Wait.For(Motions.Pulse(0.22f).Over(tile, 0.26));
    }

    Image Place(SceneObject scene, WheelIndexAndPosition grid, SlotTheme theme)
    {
        var letter = Look.Wheel.Ring[grid.GridIndex];
        var item = scene.Child($"Place {letter}").At(grid.Pos.X, grid.Pos.Y, Look.Plate.Size.X, Look.Plate.Size.Y);
        item.Draw(Look.Plate);
        var light = item.Child("Light").Fill().Draw(Look.LitPlate);
        light.Alpha = 0;
        var (width, height) = (Look.Plate.Size.X * 0.8f, Look.Plate.Size.X * 0.8f / SlotTheme.Cell.X * SlotTheme.Cell.Y);
        item.Child("Symbol").At(0, 0, width, height).Draw(theme.Symbol(letter));
        return light;
    }

    SmallReel[] BuildReels(SceneObject scene, SlotTheme theme)
    {
        var (pays, size) = (Look.Wheel.Pays, Look.Cell.Size);
        return
        [
            .. Enumerable
                .Range(0, Look.Wheel.Reels)
                .Select(place =>
                {
                    var x = Look.Middle.X + (place - (Look.Wheel.Reels - 1) / 2f) * (size.X + Look.CellGap);
                    scene.Child("Ground").At(x, Look.Middle.Y, size.X, size.Y).Draw(Look.Cell);
                    var reel = Look.MakeReel(face => theme.Symbol(pays[face].Letter), pays.Length);
                    reel = scene.Child("Reel").At(x, Look.Middle.Y, size.X - 12, size.Y - 12).Add(reel);
                    reel._OrderIndex = place;
                    reel._OnFeatureEvent.To(
                        reel.Owner.Add(new AudioSource { Group = HouseSounds.SoundGroup, Pan = (place - 1.5f) / 3 }),
                        (s, _) => s.PlayOnce(theme.Sounds.ReelStop)
                    );
                    return reel;
                }),
        ];
    }

    /// <summary>Seen as soon as its reel lies still.</summary>
    SceneObject BuildToken(SceneObject scene, SmallReel reel)
    {
        var (place, size) = (reel.Owner.AnchoredPosition, reel.Owner.Size);
        var token = scene.Child("Token").At(place.X + size.X * 0.3f, place.Y - size.Y * 0.28f);
        token.Draw(Look.Token);
        token.Active = false;
        reel._OnFeatureEvent.To(token, (t, stopped) =>
        {
            t.Active = _coming[stopped].AttachementRank != default;
            if (t.Active)
                Light.Run(Motions.Pop().Over(t, 0.35));
        });
        return token;
    }

    SceneObject BuildRow(SceneObject scene, string words, int place)
    {
        var row = scene.Child("Row").At(Look.Middle.X, Look.Middle.Y - Look.Cell.Size.Y / 2 - 26 - place * 25, 460, 28);
        row.Write(Wording.Format(words, Look.Wheel.RowTimes[place]), Styles.Text.Sized(18));
        return row;
    }

    /// <summary>What each symbol brings, from the best down.</summary>
    void BuildPrizes(SceneObject scene, BonusParts parts)
    {
        var panel = scene.Child("Pays").At(-Look.PanelX, 0, Look.PaysPanel.Size.X, Look.PaysPanel.Size.Y);
        panel.Draw(Look.PaysPanel);
        var (count, top) = (Look.Wheel.Pays.Length, Look.PaysPanel.Size.Y / 2);
        panel.Child("Words").At(0, top - 36, Look.PaysPanel.Size.X - 30, 30).Write("", Look.Words).Speak("wheel.pays");
        var step = (Look.PaysPanel.Size.Y - 84) / count;
        var ranks = RandEngineProxy.ServerSymbolRank(parts.Sheet);
        foreach (var (place, (letter, _)) in Look.Wheel.Pays.Index())
        {
            var row = panel.Child("Prize").At(0, top - 62 - (place + 0.5f) * step, Look.PaysPanel.Size.X - 30, step);
            row.Child("Symbol").At(-row.Size.X / 2 + step * 0.48f, 0, step * 0.8f, step * 0.74f).Draw(parts.Theme.Symbol(letter));
            row.Child("Amount").At(step * 0.44f, 0, row.Size.X - step * 0.8f, step).Write("", Look.Amounts.Sized(22));
            RateImage[ranks[parts.Sheet.NumberOf(letter) - 1]] = row;
        }
    }

    void BuildWin(SceneObject scene)
    {
        var panel = scene.Child("Won").At(Look.PanelX, 0, Look.WinPanel.Size.X, Look.WinPanel.Size.Y);
        panel.Draw(Look.WinPanel);
        var width = Look.WinPanel.Size.X - 26;
        panel.Child("Left words").At(0, 108, width, 26).Write("", Look.Words).Speak("wheel.left");
        _left = panel.Child("Left").At(0, 68, width, 54).Write("", Look.Amounts.Sized(46));
        panel.Child("Win words").At(0, 12, width, 26).Write("", Look.Words).Speak("slot.win");
        _won = panel.Child("Win").At(0, -24, width, 46).Write("0", Look.Amounts.Sized(32)).Counted();
        panel.Child("Bet words").At(0, -72, width, 24).Write("", Look.Words).Speak("slot.bet");
        _bet = panel.Child("Bet").At(0, -102, width, 34).Write("", Look.Amounts.Sized(23));
    }
}
