/*
 * Plays slot machines from the hall to the last win against a play server and checks that what is
 * written on held coins outlasts respins, free games, a new bet, a voucher and a power cut. A test
 * that plays seats a player, steers the coming rounds by a wish, an order or a reworded reply,
 * spins, and waits for a named state before it asserts. State is read through static instances, so
 * it is asked for anew after each return. Coins takes a picture of the window as one string per
 * cell, hashed by Painted, and two such pictures are compared.
 */
using SkiaSharp;
using Zelk.Engine;
using Zelk.Game.Tests;
using Zelk.PlayServer;

namespace SlotModule.Tests;

/// <summary>Coins that are worth something, where they lie.</summary>
public sealed class CoinEveningTests
{
    /// <summary>
    /// Each title serves twice: as the name to sit down at and as the front of scene names such as
    /// Sunolet_MainGame. A new one has to fit both uses, and adds one run to each of the two
    /// theories.
    /// </summary>
    public static readonly TheoryData<string> Titles = ["Sunolet", "Velmira", "Orbisel", "Kelvoro"];

    [Theory, MemberData(nameof(Titles))]
    public void Coins_that_were_spun_keep_their_worth(string title)
    {
        var evening = new Evening().Sit(title);
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Server.Wish = "respins and free games";
        evening.Spin();
        evening.WaitFor("the wish", () => evening.Server.Granted > 0);
        evening.WaitFor("the respins", static () => HoldSpinReels.Instance.IsPlayed);
        var coins = Coins();
        // A cell without a written sprite yields an empty string, so only cells with a worth are
        // counted here.
        Assert.InRange(coins.Count(static coin => coin.Length > 0), 6, 15);
        var (jackpots, asked) = (evening.Stage.World.Scenes.FindAll<HoldSpinJackpot>(), 0);
        // Listening begins when the wished round has already been asked for, so the count holds
        // only what is announced from here on.
        SlotsMachine.Instance.Backend._CallAPIEvent.To(_ => asked++);
        // A jackpot counts once if one of its labels begins with a digit. The length is tested
        // first, because indexing an empty text would throw.
        Assert.Equal(
            5,
            jackpots.Count(static jackpot =>
                jackpot.Owner.FindAll<Label>().Exists(static label => label.Text.Length > 0 && char.IsDigit(label.Text[0]))
            )
        );

        evening.WaitFor("the free games", () => evening.Scene.EndsWith("FreeGame", StringComparison.Ordinal), 400);
        Assert.InRange(asked, 2, 100); // each respin is announced like a spin
        evening.WaitFor("the first of them", static () => GameProxy.IsInSloting);
        Assert.False(evening.Sees("interrupted")); // he has seen what the coins have paid
        evening.WaitFor("the machine after them", () => evening.IsIn($"{title}_MainGame") && evening.IsReady, 400);
        // The arrays are compared cell by cell, empty strings included: no coin may vanish, appear
        // or be painted with another worth.
        Assert.Equal(coins, Coins());
        // The coins belong to a round that was played at the old bet, so a higher level must not
        // reprice them.
        BetLevelAPI.Instance.BetSet(BetLevelAPI.Instance.SubBetLevel + 1);
        Assert.Equal(coins, Coins());

        // The variable takes the evening that is handed back, and the waits below capture that
        // variable. A using variable cannot be reassigned, hence the Dispose by hand at the end.
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitFor("the machine again", () => evening.IsIn($"{title}_MainGame") && evening.IsReady, 400);
        Assert.Equal(coins, Coins());
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>Also by whoever comes back in their middle; the last of the free games owes them no less than the first.</summary>
    [Theory, MemberData(nameof(Titles))]
    public void Coins_are_held_in_free_games_too(string title)
    {
        var folder = Directory.CreateTempSubdirectory("coins").FullName;
        var evening = new Evening(folder, Evening.StartServer(folder, hasTools: true)).Sit(title);
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Order("fg", "respins");
        // Both orders stand before the single spin: the round in the main game leads to free
        // games, and a round in there leads to respins.
        evening.Order("mg", "free games");
        evening.Spin();
        // IsExist is asked first, so Instance is touched only once there is one.
        evening.WaitFor("the first respins", static () => HoldSpinReels.IsExist() && HoldSpinReels.Instance.IsPlayed, 400);
        Assert.Equal($"{title}_FreeGame", evening.Scene);
        // Without this the remaining free games would go on bringing respins, and the last one
        // could not be told from the others.
        evening.Order("fg", "nothing");
        evening.Order("mg", "nothing");
        evening.Stage.Run(4);

        evening = evening.ComeBackAfterPowerCut();
        evening.WaitFor("the respins again", () => evening.IsIn($"{title}_FreeGame") && HoldSpinReels.Instance.IsPlayed, 400);
        Assert.NotEmpty(HoldSpinReels.Instance.GameMagnificationInfo); // what lies there passes by on the open cells
        evening.WaitFor("the end of the respins", static () => !HoldSpinReels.Instance.IsPlayed, 400);
        // The count runs down, so 1 with an idle backend means that the next request is the one
        // for the last free game. An order given now meets just that game; given earlier, it could
        // fall to the one before. The count of 0 below confirms it.
        evening.WaitFor(
            "the answer to the last free game but one",
            static () => GameProxy.Instance.FreeGameCurrentCount == 1 && !SlotsMachine.Instance.Backend.IsBusy,
            400
        );
        evening.Order("fg", "respins");
        evening.WaitFor("the last respins", static () => HoldSpinReels.Instance.IsPlayed, 400);
        Assert.Equal(0, GameProxy.Instance.FreeGameCurrentCount);

        evening = evening.ComeBackAfterPowerCut();
        evening.WaitFor("the last respins again", () => evening.IsIn($"{title}_FreeGame") && HoldSpinReels.Instance.IsPlayed, 400);
        var (told, paid) = (0.0, 0.0);
        evening.WaitFor(
            "the machine after them",
            () =>
            {
                // The win is noted at each look while the free games last, so what remains is the
                // last amount shown before the scene changed.
                if (evening.Scene.EndsWith("FreeGame", StringComparison.Ordinal))
                    told = GameProxy.Instance.FeatureGameWin;
                return evening.IsIn($"{title}_MainGame") && evening.IsReady;
            },
            400
        );
        // All wins in the player's book are added up, or 0 if there are none. He has spun only
        // once himself, so the sum must equal what that one feature told him.
        evening.Server.House.Do(turn =>
            paid = turn.Store.One<long>(
                $"SELECT COALESCE(SUM(change), 0) FROM book WHERE uid = {PlayerProxy.Instance.Id} AND reason LIKE {"win %"}"
            )
        );
        Assert.Equal(paid, told);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    [Fact]
    public void Whoever_left_before_the_curtains_finds_them_closed()
    {
        var evening = new Evening().Sit("Velmira");
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Server.Wish = "three more rounds";
        evening.Spin();
        evening.WaitFor("the curtains", AreThere, 400);

        evening = evening.ComeBackAfterPowerCut();
        evening.WaitFor("the curtains again", AreThere, 60);
        // Other servers go on saying what lay behind them.
        evening.Server.Faults.Plan(
            "/api/game/slot/play",
            Fault.Reword(static reply => reply["spinData"]!["bg_script"]!["script"]![0]!["sp"]!["added_times"] = 3),
            times: 3
        );
        evening.WaitFor("a round that lay there", static () => HoldSpinData.Instance is { Times: > 0, Added_Times: > 0 });
        // The reply on entry carries the round under lastRoll, not spinData, so it needs a plan of
        // its own, made before the return that asks for it.
        evening.Server.Faults.Plan(
            "/api/game/slot/entry",
            Fault.Reword(static reply => reply["lastRoll"]!["bg_script"]!["script"]![0]!["sp"]!["added_times"] = 3)
        );
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitFor("the end", () => evening.IsIn("Velmira_MainGame") && evening.IsReady && !GameProxy.IsInSloting, 400);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();

        // An empty list does not match, so this can be polled before the curtains exist.
        bool AreThere() => evening.Stage.World.Scenes.FindAll<Velmira_BonusGameTimeAddSelectPlayer>() is [{ Stage.Active: true }, ..];
    }

    [Fact]
    public void A_theatre_s_pay_table_begins_with_the_bill_of_its_hall()
    {
        using var evening = new Evening().Sit("Velmira");
        var (data, page) = (
            (Velmira_BetLevelData)HoldSpinData.Instance,
            evening.Stage.World.Scenes.FindAll<PayTableUIControl>()[0].Pages.Content.Children[0].Get<Image>()!
        );
        Assert.Same(data.velmiraPayTable[0].roomPayTable, page.Sprite);
        // The only entry now carries the third picture, so the page can match it only if
        // SetPayTable reads the list anew.
        data.velmiraPayTable = [new(0, data.velmiraPayTable[2].roomPayTable)];
        data.SetPayTable();
        Assert.Same(data.velmiraPayTable[0].roomPayTable, page.Sprite);
        var bet = data.Bet;
        data.SubBetLevel++;
        Assert.Equal(bet, data.Bet); // until the bar tells it
        // With no entry to choose from, the page must still show some picture.
        data.velmiraPayTable = [];
        data.SetPayTable();
        Assert.NotNull(page.Sprite);
        // Both kinds of Chinese write the first name alike, and the second one not.
        SystemProxy.Instance.LanguageCode = "TW";
        var traditional = new VelmiraTheme().PayTablePictures[0];
        SystemProxy.Instance.LanguageCode = "CN";
        Assert.NotSame(traditional, new VelmiraTheme().PayTablePictures[0]);
    }

    /// <summary>Every respin tells of the voucher, too.</summary>
    [Fact]
    public void Held_coins_keep_their_worth_while_a_voucher_pays()
    {
        using var evening = new Evening().EnterLobby();
        evening.Server.House.Do(static turn =>
            Vouchers.Give(turn, PlayerProxy.Instance.Id, new Voucher(Voucher.AnyRoom, Voucher.AllGames, "betStage4", 1, 1))
        );
        evening.EnterHall("Kelvoro").Press("05");
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Press("Free spins");
        evening.Press("Use");
        evening.Server.Wish = "respins";
        evening.Spin();
        evening.WaitFor("the respins", static () => HoldSpinReels.Instance.IsPlayed);
        // Other servers tell a round that turns the reels as any spin.
        evening.Server.Faults.Plan(
            "/api/game/slot/play",
            Fault.Reword(static reply =>
            {
                var spin = reply["spinData"]!.AsObject();
                // A JSON node can have only one parent, so the script is cloned before it is hung
                // in a second place; the old place is removed afterwards.
                spin["reel"] = spin["bg_script"]!.DeepClone();
                spin.Remove("bg_script");
            }),
            times: 2
        );
        var coins = Coins();
        for (var seconds = 0; HoldSpinReels.Instance.IsPlayed; seconds++)
        {
            Assert.InRange(seconds, 0, 200);
            // The first picture stays the measure. A cell that was empty then may gain a coin, but
            // one that had a coin must look the same until the respins end.
            Assert.All(coins.Zip(Coins()), static cell => Assert.True(cell.First.Length == 0 || cell.First == cell.Second));
            evening.Stage.Run(1);
        }
    }

    /// <summary>What is written on each cell, as it is painted.</summary>
    static string[] Coins() =>
        [
            .. SlotsMachine
                .Instance.SlotModule_GetWindowSymbols()
                .Select(static symbol => symbol.SymbolAttach?.Sprite is { } written ? Painted(written) : ""),
        ];

    /// <summary>
    /// Sprites are compared by their pixels, not as objects, so equal pictures match even when they
    /// were loaded anew after a power cut.
    /// </summary>
    static string Painted(Sprite sprite)
    {
        using var bitmap = new SKBitmap(146, 46);
        using var canvas = new SKCanvas(bitmap);
        using var paint = new SKPaint();
        // Clearing to transparent makes the pixels that the sprite leaves uncovered alike in each
        // hash.
        canvas.Clear();
        sprite.Draw(canvas, SKRect.Create(146, 46), paint);
        canvas.Flush();
        return Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(bitmap.Bytes));
    }
}
