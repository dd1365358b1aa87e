/*
 * Builds what the mountain rescue adds to a slot: a row of barrels in the crown, a dog that digs
 * one out, and a bonus game with barrels of its own. Build serves both the normal and the free
 * game: events fill the barrels with prizes, and a won prize runs Dig and then Open before the
 * chain of results goes on. BuildBonus wires the same kind of row to the search. A barrel's kind
 * counts from 1, with the great barrel first, while the snow arrays count from 0. Each dig has to
 * end in EndWait, or the game stays waiting.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

public sealed class BrisvaneHeroes_GetJP : PrizeRow;

public sealed class BrisvaneHeroes_SpecifyJackpotPlayer : WonPrizePlayer;

public sealed class BrisvaneHeroes_BonusGameSpecifyJackpotPlayer : BonusWonPrizePlayer;

/// <summary>What only the mountain rescue has: barrels above the window, and a dog that digs one out.</summary>
public sealed class BrisvaneHeroesTitle : SlotTitle
{
    /// <summary>
    /// AddEffects stores the running dog under this name and Dig fetches it by the same one.
    /// </summary>
    const string Rescue = "BrisvaneRescue";

    /// <summary>How a barrel looks that has been dug out.</summary>
    const int Open = 0;

    /// <summary>The great barrel stands first.</summary>
    static ValueLook[] Casks =>
        [
            .. BrisvaneHeroesSheet.Barrels.Select(
                static (_, place) => new ValueLook("", Barrel(place == 0 ? 3 : 1), Palette.Of(0xFFB04A), SKColors.White)
            ),
        ];

    static readonly BurstStyle Snow = BurstStyles.Sparks with
    {
        Sprite = Look.Light,
        Colors = [SKColors.White, Palette.Of(0xD4ECFF)],
        Size = 26,
        Life = 0.8f,
        Speed = 330,
        Gravity = -800,
        Spread = 90,
        StaysBehind = true,
    };

    public override SlotSheet Sheet => BrisvaneHeroesSheet.Sheet;

    public override float Crown => 78;

    protected override SlotTheme MakeTheme() => new BrisvaneHeroesTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        // Painted from back to front: the slope, the dog, and last a drift of snow before its
        // chest that fades out at its foot.
        canvas.Cover(BrisvaneHeroesSlope.Picture(false), width, height, 0.4f);
        canvas.ToFigure(width, height);
        canvas.Thing(0, 0, 1.3f, 0, BrisvaneHeroesSymbols.Night, BrisvaneHeroesSymbols.Dog);
        canvas.Shape(
            "M-200 122 C-130 76 -50 100 0 94 C60 84 130 76 200 122 C110 150 -110 150 -200 122 Z",
            SKColors.White,
            SKColors.White,
            SKColors.White.WithAlpha(0)
        );
    }

    public override void Build(SlotParts parts)
    {
        var (item, above, own) = (parts.Scene.Child("Rescue"), parts.Window.Show.EffectRoot, parts.Theme.Sounds.Own);
        // Only the free game has the avalanche. Its scene must hold an object called Backdrop,
        // since the result of the search is used without a check for null.
        if (parts.IsFreeGame)
            parts.Scene.FindObject("Backdrop")!.Child("Avalanche").At(506, -66).Add(new Burst(BrisvaneHeroesSlope.Rolling)).Stream(9);
        var (crown, source) = (parts.Window.Crown, item.Add(new AudioSource { Group = HouseSounds.SoundGroup }));
        // The row is 70 high and belongs to a Crown of 78, so the two heights should change
        // together.
        var jackpots = InGameJackpotPlayer.Build(parts, crown.Child("Barrels").At(0, 2, crown.Size.X - 12, 70), Casks);
        var barrels = jackpots.inGame_JpInfomations;
        // One burst for each barrel in the same order, so that snow[kind - 1] belongs to the
        // barrel of that kind.
        Burst[] snow = [.. barrels.Select(static barrel => barrel.Owner.Child("Snow").Add(new Burst(Snow)))];
        // The invokes follow the order of the barrels, as do the prizes made by Fill. Fill gives
        // the first prize type 3 and the others type 2 in the free game or 1 outside it; its score
        // is the sheet's number times the bet, so 50 at a bet of 2 gives 100, and the free game
        // multiplies that by FreeGameTimes.
        var prizes = item.Add(
            new BrisvaneHeroes_GetJP
            {
                _saveData = true,
                _loadData = true,
                // The jackpot grows by itself.
                _prizeInvokes = [.. barrels.Select(static barrel => Display(barrel, isWorthShown: barrel.Index > 1))],
            }
        );

        parts.Managers.Starter.OnStart.To(prizes, static p => p.LoadData());
        // The free game has one fixed bet and can fill the barrels from it at once. Outside it the
        // last roll is restored only if its bet is still the chosen one, as its prizes would not
        // fit another.
        if (parts.IsFreeGame)
            parts.Reconnect.OnShown.To(prizes, static p => Fill(p, GameProxy.Instance.FreeGameBet, true));
        else
            parts.Reconnect.LastRollEvent.To(prizes, static (p, lastRoll) =>
            {
                // The player may have chosen another bet since.
                if (lastRoll.Number("bet") == PayTable.Instance.Bet)
                    p.ReconnectPrizeList(lastRoll);
            });
        // Does nothing where the machine has no BetLevelAPI.
        parts.Machine.Owner.Get<BetLevelAPI>()?.OnBet.To(prizes, static (p, bet) => Fill(p, bet, false));

        // What a spin has won is seen until the next one begins.
        parts.Machine._OnAsked.To(prizes, p =>
        {
            jackpots.ClearBonusScore();
            // Open clears this flag for the great barrel, so it has to be set again for every
            // spin.
            parts.Score.WaitBigEffect = true;
            // Filling anew also gives the barrel opened by the last spin its closed type back.
            Fill(p, parts.IsFreeGame ? GameProxy.Instance.FreeGameBet : PayTable.Instance.Bet, parts.IsFreeGame);
        });

        var player = item.Add(new BrisvaneHeroes_SpecifyJackpotPlayer { HasOwnSound = true });
        parts.Chain.After<ScatterPayResultsPlayer>(player);
        player._OnPass.To(prizes, static (p, response) => p.SetPrizeList(response));
        // What _OnWin passes is not used for the dig, so _OnStart keeps the response for it. The
        // empty response only stands in until the first start.
        var (shown, dog) = (new SlotModule_SlotsResponse(), new CellEffects());
        player._OnStart.To(response => shown = response);
        player._OnWin.To(_ => player.Run(Dig(shown)));
        // Ends the wait after the great barrel, whose win is shown by HighScore. The other barrels
        // end it through Seen.
        parts.HighScore.OnEnd.To(player, static p => p.EndWait());
        player._OnWin.To(source, (s, _) => s.PlayOnce(own["bark"]));
        AddEffects(parts.EffectPool);

        IEnumerator<Wait> Dig(SlotModule_SlotsResponse response)
        {
            dog.Play(EffectPool.Instance.GetEffect(Rescue, above, above));
            // The digging begins only when the dog has run across the screen.
            yield return dog.Ended;
            // Made to count from 0 here, so kind 3 becomes index 2; Open reads the kind afresh and
            // counts from 1.
            var kind = response.sp.Int("kind") - 1;
            source.PlayOnce(own["dig"]);
            snow[kind].Emit(16);
            yield return Wait.For(Motions.Shake(5, 9).Over(barrels[kind].Owner, parts.Machine.Skip ? 0.3 : 0.6));
            Open(response);
        }

        void Open(SlotModule_SlotsResponse response)
        {
            var (kind, win) = (response.sp.Int("kind"), response.sp.Amount("win"));
            prizes.SetPrizeList(response);
            jackpots.Win(kind, win);
            player.Count();
            snow[kind - 1].Emit(30);
            source.PlayOnce(own[kind == 1 ? "great" : "open"]);
            if (kind == 1)
            {
                jackpots.SetBonusPauseScore(); // it begins anew
                parts.Score.WaitBigEffect = false; // it is celebrated here, and not once more with the whole spin
                parts.HighScore.Play(win, new BigWinEvent("brisvane.great", 1, 8, Rank: 4));
            }
            else
                player.Run(Seen(player));
        }
    }

    /// <summary>The search by night: a light goes round the slope, and the dogs dig where it stops.</summary>
    public override void BuildBonus(BonusParts parts, int number)
    {
        var (item, own) = (parts.Scene.Child("Search").Fill(), parts.Theme.Sounds.Own);
        var mari = item.Add(new BonusMari { Look = BrisvaneHeroesSearch.Look(own) });
        mari.Build(parts);
        var source = item.Child("Dogs").Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        var row = ValueRow<InGameJpItemInfomation>.Build(item.Child("Barrels").At(0, 122, 570, 54), Casks, gap: 4);
        Burst[] snow = [.. row.Items.Select(static barrel => barrel.Owner.Child("Snow").Add(new Burst(Snow)))];
        // The list shows what the barrels hold, and the pay player holds up the bonus game while
        // one is dug out. Here Display shows the worth of every barrel, the first included.
        var (list, pay) = (
            item.Add(new BrisvaneHeroes_GetJP { _prizeInvokes = [.. row.Items.Select(static barrel => Display(barrel))] }),
            item.Add(new BrisvaneHeroes_BonusGameSpecifyJackpotPlayer())
        );
        parts.LastRollEvent.To(list, static (l, lastRoll) => l.ReconnectPrizeList(lastRoll));
        pay._OnPass.To(list, static (l, bonus) => l.SetBonusPrizeList(bonus));
        pay._OnStart.To(source, (s, _) => s.PlayOnce(own["bark"]));
        mari.JoinPrizes(parts, pay, (kind, win) => pay.Run(Dig(kind, win)));

        IEnumerator<Wait> Dig(int kind, double win)
        {
            // The row is asked with the kind itself, the snow array with kind - 1.
            var barrel = row[kind]!;
            yield return Wait.Seconds(0.5);
            source.PlayOnce(own["dig"]);
            snow[kind - 1].Emit(16);
            yield return Wait.For(Motions.Shake(5, 9).Over(barrel.Owner, 0.6));
            list.SetBonusPrizeList(GameProxy.Instance.SlotModule_BonusGameResponse!);
            // Set after the prize list, because Display lets that list change the picture on the
            // same plate.
            PlateOf(barrel).Sprite = Barrel(Open);
            row.Win(kind, win);
            snow[kind - 1].Emit(30);
            source.PlayOnce(own["open"]);
            yield return Wait.Seconds(1.4);
            row.Reset();
            PlateOf(barrel).Sprite = Barrel(1);
            // Comes last, so that the search goes on only when the row has been cleared.
            pay.EndWait();
        }
    }

    /// <summary>What the barrels hold at a bet.</summary>
    static void Fill(PrizeRow prizes, double bet, bool isFreeGame) =>
        prizes.LoadData([
            .. BrisvaneHeroesSheet.Barrels.Select(
                (bets, place) =>
                    new PrizeRow.Prize
                    {
                        Score = bets * bet * (isFreeGame ? BrisvaneHeroesSheet.FreeGameTimes : 1),
                        Type =
                            place == 0 ? 3
                            : isFreeGame ? 2
                            : 1,
                    }
            ),
        ]);

    /// <summary>
    /// Ties one prize to one barrel: a new type changes the picture on its plate and a new score
    /// the number. With isWorthShown false the score is not bound, and the number is left to
    /// whoever else sets it.
    /// </summary>
    static PrizeRow.PrizeInvoke Display(ValueItem barrel, bool isWorthShown = true)
    {
        var display = new PrizeRow.PrizeInvoke();
        display.OnType.To(PlateOf(barrel), static (image, type) => image.Sprite = Barrel(type));
        if (isWorthShown)
            display.OnScore.To(barrel, static (b, worth) => b.JPScore = worth);
        return display;
    }

    static Image PlateOf(ValueItem barrel) => barrel.Owner.FindObject("Plate")!.Get<Image>()!;

    static IEnumerator<Wait> Seen(WonPrizePlayer player)
    {
        yield return player.Pause(1.1, atLeast: 0.7);
        player.EndWait();
    }

    static void AddEffects(SceneObject pool) => Effects.Add(pool, Rescue, static item =>
        {
            var runner = item.Child("Runner").At(0, 0, 280, 280);
            runner.Add(new Burst(Snow with { Area = new Vector2(170, 40) })).Stream(80);
            runner.Child("Dog").Fill().Draw(Runner);
            // The runner crosses the screen in 1.4 seconds while the dog inside it makes three
            // hops, from 0, 0.45 and 0.9, the last lasting 0.5 to end with the clip. Hops and
            // crossing add up because they move different objects. The clip finds both by name, so
            // the names must match the children above.
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(1.4f)
                        .Move("Runner", Motions.Cross(-950, -195, 950, 315))
                        .Move("Dog", Motions.Slide(0, 0, 0, 46, Eases.Hump), 0, 0.45f)
                        .Move("Dog", Motions.Slide(0, 0, 0, 46, Eases.Hump), 0.45f, 0.45f)
                        .Move("Dog", Motions.Slide(0, 0, 0, 46, Eases.Hump), 0.9f, 0.5f)
                )
            );
        });

    static Sprite Runner => Look.Get("Brisvane runner", static () => new Sprite(280, 280, static canvas =>
            {
                canvas.Thing(140, 120, 1.5f, 8, BrisvaneHeroesSymbols.Night, BrisvaneHeroesSymbols.Dog);
                // The snow flies where he runs.
                using var snow = SKPath.ParseSvgPathData("M44 218 C90 206 190 206 236 218 M30 236 C90 246 190 246 250 236");
                canvas.Foam(snow, 48, SKColors.White, Palette.Of(0xB4D0EA), 6);
            }) { Margin = 40 });

    /// <summary>
    /// The type is part of the name, so that each look is kept as a sprite of its own.
    /// </summary>
    static Sprite Barrel(int type) => Look.Get($"Brisvane barrel {type}", () => new Sprite(150, 80, canvas =>
            {
                canvas.Glow(SKRect.Create(8, 12, 134, 66), 26, SKColors.Black.WithAlpha(140), 5);
                canvas.Thing(75, 40, 1, 0, BrisvaneHeroesSymbols.Night, c => BrisvaneHeroesSymbols.Cask(c, type));
                // Golden digits are not read on gold.
                if (type == 3)
                    canvas.Fill(SKRect.Create(8, 20, 134, 40), 18, BrisvaneHeroesSymbols.Night.WithAlpha(170));
            }) { Margin = 8 });
}
