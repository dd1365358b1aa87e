/*
 * Checks the wheel and card game of Ludrevan from the choice of flashes to the return of a player
 * who left. Most tests put the real players, producers and controllers on a stage, connect their
 * events by hand as a scene would, and write what they hear into a text or list. Time passes only
 * when the stage is run, so a step that waits needs a Run before its result is checked. The order
 * of the texts is part of what is compared.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class LudrevanTests
{
    /// <summary>Neighbours share a flash, numbers that lie apart have one each, and the star has its own.</summary>
    [Theory]
    [InlineData("112", 1, "1@0")]
    [InlineData("211", 1, "1@1")]
    [InlineData("121", 1, "0@0 0@2")]
    [InlineData("111", 1, "2@1")]
    [InlineData("123", 3, "0@2")]
    [InlineData("123", 10, "3@1")]
    [InlineData("123", 7, "")]
    public void Each_number_that_the_ring_meets_is_lit(string inner, int outer, string expected)
    {
        // Places whose inner digit equals the outer number. With 10 none can match a single digit,
        // so the star is chosen by the flag in the call below and not by this list.
        int[] met = [.. Enumerable.Range(0, 3).Where(place => inner[place] - '0' == outer)];
        // Written as flash@place. A run of neighbours takes the flash one below its length: "112"
        // with 1 meets places 0 and 1 and gives 1@0, its first place, while all three give 2@1,
        // the middle. Places 0 and 2 do not touch, so each gets flash 0.
        Assert.Equal(
            expected,
            string.Join(' ', WheelRewardPlayer.Flashes(met, outer == 10, 4).Select(static flash => $"{flash.Flash}@{flash.Place}"))
        );
    }

    [Fact]
    public void The_steps_tell_which_card_they_mean()
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        var (offer, own, told) = (stage.Show.Child("Offer"), stage.Show.Child("Own"), new List<string>());
        stage.Show.Add(new GameProxy { GameId = "" });
        var round = stage.Show.Add(
            new LudrevanRoundPlayer
            {
                _ludrevan = offer,
                _ludrevanCards = offer.Child("Face down"),
                _effectNames = [Effects.Sparkle],
            }
        );
        var swap = stage.Show.Add(
            new LudrevanSwapPlayer
            {
                _effectRoot = stage.Show,
                _cards = [own],
                _effectNames = [Effects.Sparkle],
            }
        );
        round._OnLudrevan.Add(card => told.Add(card.Name));
        swap._OnPlayerResult.Add(card => told.Add($"{card}"));
        // This event hands over the card object itself, here the single one in _cards, while
        // _OnPlayerResult gives the bare number.
        swap._OnPlayerCardTransform.Add(card => told.Add(card.Name));
        round.Test();
        swap.Play(new() { Result = 4 });
        stage.Stage.Run(1);
        // Both players write into the same list, so this also proves that the round speaks before
        // the swap.
        Assert.Equal(["Face down", "4", "Own"], told);
        Assert.False(round._ludrevanCards.Active); // it has been turned over
    }

    /// <summary>Those that have come with the spin are taken one by one, and the others asked for.</summary>
    [Theory, InlineData(false, "taken 7"), InlineData(true, "asked")]
    public void The_next_step_is_played_where_the_others_were(bool isAsked, string expected)
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        var told = "";
        stage.Show.Add(new GameProxy { GameId = "" }).BonusGameCurrentCount = 2;
        // One stored step with digit 7, which is what the case that does not ask has to take.
        stage.Show.Add(new GameProxyStorage()).SetBonusGameData("""[{"digit":7}]""");
        var producer = stage.Show.Add(new LudrevanPayTableProducer());
        // This link closes the chain: Next lets the engine proxy raise the raw data, the producer
        // turns it into a typed step, and _OnStop tells its digit. Without it the stored step
        // would reach nobody.
        RandEngineProxy.Instance.OnBonusGameRawData.Add(producer.GenerateRawData);
        // Both handlers append, so a controller that took the stored step and asked for one as
        // well would fail.
        producer._OnStop.Add(data => told += $"taken {data.Digit}");
        var controller = stage.Show.Add(new LudrevanController { BackendType = BackendType.Server, _inBonusGameCallAPI = isAsked });
        controller._GetBonusSpinAPI.Add(() => told += "asked");
        controller.Next(default);
        Assert.Equal(expected, told);
    }

    [Fact]
    public void The_game_is_held_until_somebody_lets_it_go_on()
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        var (hold, ends) = (stage.Show.Add(new LudrevanWait()), 0);
        hold._OnStop.Add(_ => ends++);
        hold.Play(default);
        // Three units of time go by without an end, so the hold does not run out by itself within
        // them; after EndWait exactly one end may come.
        stage.Stage.Run(3);
        Assert.Equal(0, ends);
        hold.EndWait();
        stage.Stage.Run(0.1);
        Assert.Equal(1, ends);
    }

    /// <summary>A card that was drawn but not decided on is shown again; what has been decided is not.</summary>
    [Theory]
    [InlineData("{}", "begin")]
    [InlineData(
        """{"bg_script":{"bg3":{"result":255,"digit":2}},"symbolRecord":{"bg":{"item":[7,-1],"selectedItemList":[0,1]}}}""",
        "card 2|taken 0,1|board 7,-1"
    )]
    [InlineData("""{"bg_script":{"bg3":{"result":4}}}""", "next|taken |board ")]
    public void Whoever_comes_back_finds_the_table_as_he_left_it(string lastRoll, string expected)
    {
        using var stage = new Stage();
        var told = new List<string>();
        // Both are filled inside the Show callback and used straight after it, so the callback
        // must have run by then.
        LudrevanReconnect memory = null!;
        LudrevanPayTableProducer producer = null!;
        stage.Show(scene =>
        {
            memory = scene.Add(new LudrevanReconnect());
            // The name has to match the key under bg_script in the test data, where the producer
            // finds its digit.
            producer = scene.Add(new LudrevanPayTableProducer { _dataObjectName = "bg3" });
        });
        memory._OnInit.Add(() => told.Add("begin"));
        memory._OnCallRound.Add(() => told.Add("next"));
        memory._OnSelectedItemList.Add(taken => told.Add($"taken {string.Join(',', taken)}"));
        memory._OnItem.Add(board => told.Add($"board {string.Join(',', board)}"));
        // The record only passes on raw data; the producer reads it and tells the card.
        memory._OnRoundData.Add(producer.GenerateRawData);
        producer._OnStop.Add(data => told.Add($"card {data.Digit}"));
        Assert.True(JsonText.TryRead(lastRoll, out var read));
        // A result of 255 brings the card back, and 4 leads to the next round. Where something was
        // recorded, the taken places and the board follow in that order, as empty lists if
        // symbolRecord is missing; an empty record gives only "begin".
        memory.InitState((Dictionary<string, object?>)read!);
        Assert.Equal(expected, string.Join('|', told));
    }

    /// <summary>Whoever has played the spin plays the table, too. A key opens the last place by itself, and other cards are laid on the board.</summary>
    [Theory, InlineData(4, "laid, shown"), InlineData(Zelk.Sheets.LudrevanSheet.KeyCard, "shown")]
    public void A_card_that_was_kept_goes_to_the_board(int card, string expected)
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        stage.Show.Add(new GameProxy { GameId = "" });
        var controller = stage.Show.Add(new LudrevanController());
        // The controller takes its BackendType from the response, which the last assertion checks.
        controller.Initialize(new SlotModule_SlotsResponse { _ResponseType = BackendType.Server });
        var (swap, told) = (
            stage.Show.Add(
                new LudrevanSwapPlayer
                {
                    _effectRoot = stage.Show,
                    _cards = [stage.Show.Child("Own")],
                    _effectNames = [Effects.Sparkle],
                }
            ),
            new List<string>()
        );
        // The swap waits here until EndWait is called. The handler does that one frame later, as
        // the scene would once the card is laid; for the key card this is not raised, and the swap
        // reaches "shown" without help.
        swap._OnWaitNormalMove.Add(_ =>
        {
            told.Add("laid");
            swap.Run(Wait.Frame.Then(swap.EndWait));
        });
        swap._OnShow.Add(() => told.Add("shown"));
        swap.Play(new() { Result = card });
        // Long enough for either way to finish.
        stage.Stage.Run(8);
        Assert.Equal(expected, string.Join(", ", told));
        Assert.Equal(BackendType.Server, controller.BackendType);
    }
}
