/*
 * Plays a board of three things to pick against a BonusGameNewProxy that holds two server picks, a
 * prize of 60 and then the exit. Build makes the scene, joins the board's results to _heard and
 * only then hands over the picks, so a test starts with data in place. The tests call the board as
 * a player would, run the stage for as long as the effects need, and look at what is open and what
 * was told.
 */
using SkiaSharp;
using Zelk.Engine;

namespace SlotModule.Tests;

/// <summary>The board of a game of picks, and what lies on it.</summary>
public sealed class ChoiceBoardTests : IDisposable
{
    /// <summary>
    /// These numbers tie three lists together: the finds given to the board, its ItemResultCount
    /// and the result in the server's picks. They must agree for a pick to be matched with its
    /// find.
    /// </summary>
    const int Prize = 1,
        Exit = 2;

    readonly Stage _stage = new();
    readonly List<string> _heard = [];
    /// <summary>
    /// Build fills the scene and the proxy, so a test must call it before it touches either.
    /// </summary>
    SceneObject _scene = null!;
    BonusGameNewProxy _proxy = null!;

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_round_shows_what_was_picked_and_one_more_thing()
    {
        var board = Build([new(Prize, 0, new(ReflectionType.WinPrize, 1), null!), new(Exit, 0, new(ReflectionType.Exit, 0), null!)]);
        board.CreateBonusItem();
        Assert.True(board.GetNextIsSameRound());
        board.SelectResult(1);
        _stage.Run(0.8);
        Assert.Equal((true, false), (board.CheckAlreadyOpen(1), board.CheckAlreadyOpen(0)));
        var score = _scene.FindAll<ChoiceObjectEffect>()[0].Owner.Find<Label>()!;
        // The text is the win of the current server pick, and the two colours are those that Thing
        // gave to the ChoiceObject.
        Assert.Equal(("60", SKColors.Red, SKColors.Blue), (score.Text, score.Style.Color, score.Style.LowerColor));
        board.ShowRandomOtherResult();
        _stage.Run(1);
        // One place was picked and one more shown, so a single one of the three is left closed.
        Assert.Single(board.Closed);
        _proxy.GoNextRound();
        Assert.False(board.GetNextIsSameRound()); // the way out: nobody is shown what else there was
        board.ShowRandomOtherResult();
        _stage.Run(1);
        Assert.Single(board.Closed);
        board.DoRandSelectResult();
        board.BeginRound();
        Assert.Equal(3, board.Closed.Length);
        // Neither the places shown for comparison nor DoRandSelectResult have added a second
        // result.
        Assert.Equal(["found 1"], _heard);
        board.OnPick.To(place => _heard.Add($"picked {place is >= 0 and < 3}"));
        board.Open();
        board.AutoSelect();
        // Which place is taken is left open, so the listener checks just that it is one of the
        // three.
        Assert.Equal("picked True", _heard[^1]);
        Assert.Empty(_stage.Errors);
    }

    [Fact]
    public void A_board_without_finds_only_leads_on()
    {
        // With no finds the board has nothing to reveal, yet it must still report the place and go
        // on with the response it was given.
        var board = Build([]);
        SlotModule_BonusResponse next = new();
        board.SetResponse(next);
        board._OnNext.To(response => _heard.Add($"on {response == next}"));
        board.SelectResult(2);
        Assert.Equal(["found 2"], _heard);
        // The way on waits for _delayNextTime; the extra 0.1 second carries the clock past that
        // moment.
        _stage.Run(board._delayNextTime + 0.1);
        Assert.Equal(["found 2", "on True"], _heard);
    }

    ChoiceControl Build(ItemIdentity[] finds)
    {
        ChoiceControl board = null!;
        _stage.Show(scene =>
        {
            _scene = scene;
            scene.Add(new SystemProxy());
            Effects.Build(scene, SlotTheme.Cell, static root => ChoiceObjectEffect.Add(root, "Prize", BurstStyles.Sparks));
            _proxy = scene.Add(new BonusGameNewProxy { GameId = "1009", _BonusGameType = [BonusGameNewProxy.BonusGameType.ClickSelect] });
            board = scene.Add(
                new ChoiceControl
                {
                    Items = [.. Enumerable.Range(0, 3).Select(_ => Thing(scene))],
                    Face = static _ => Look.Mystery,
                    AutomaticAfter = 0,
                    _parameter = new(finds)
                    {
                        ItemObject =
                        [
                            .. Enumerable.Range(0, 3).Select(static place => new ItemObject(default, Look.Mystery) { Id = place }),
                        ],
                        ItemResultCount = [Prize, Prize, Exit],
                        EffectName = Effects.Sparkle,
                        EffectKindObj = [new("Prize", 100)],
                        Rule = new(PerRoundTimes: 2),
                    },
                }
            );
        });
        board._OnResult.To(result => _heard.Add($"found {result}"));
        // The map has the shape that a parsed script would have, lists of objects and nested maps,
        // and goes to game 0, the ClickSelect one.
        _proxy.SetBonusServerData(
            new()
            {
                ["data"] = new List<object?> { Pick(Prize, 60), Pick(Exit, 0) },
            },
            0
        );
        return board;
    }

    static Button Thing(SceneObject scene)
    {
        var item = scene.Child("Thing").At(0, 0, 100, 100);
        item.Draw(Look.Mystery);
        item.Add(new ChoiceObject { _numSelectColor = (SKColors.Red, SKColors.Blue) });
        // The board takes buttons as its items; the look and the ChoiceObject sit on the same
        // scene object as the button.
        return item.Add(new Button());
    }

    static Dictionary<string, object?> Pick(int result, int win) =>
        new()
        {
            ["result"] = new Dictionary<string, object?> { ["result"] = result, ["win"] = win },
        };
}
