/*
 * Opens four padlocks and then a safe in one bonus game, with a power cut after the second lock
 * and another before the safe. WaitForTurn stands before each choice: it waits until a board with
 * the expected number of things can be used, and returns it with the number of keys left. Boards
 * must be fetched anew after a cut, since the old ones belong to the evening that is gone.
 */
using SlotModule;

namespace Zelk.Game.Tests;

public sealed class DrustelEveningTests
{
    /// <summary>The server has paid what was opened. Whoever comes back finds neither a lock shut again nor a key more.</summary>
    [Fact]
    public void Padlocks_stay_open_and_the_safes_wait()
    {
        var evening = new Evening().Sit("Drustel");
        evening.Server.Wish = "four keys";
        evening.Press("SPIN");
        for (var opened = 0; opened < 4; opened++)
        {
            var (locks, keys) = WaitForTurn(evening, things: 12);
            Assert.Equal((12 - opened, 4 - opened), (locks.Closed.Length, keys));
            // Takes the locks 3, 4, 5 and 6 in turn, so none is tried twice. The cut after the
            // second means that the third turn must find 10 locks shut and 2 keys.
            evening.Press(locks.Items[3 + opened].Owner.Position);
            evening.WaitFor("the lock", () => !locks.Closed.Contains(3 + opened));
            if (opened == 1)
                evening = evening.ComeBackAfterPowerCut();
        }

        WaitForTurn(evening, things: 4);
        evening = evening.ComeBackAfterPowerCut();
        var (safes, _) = WaitForTurn(evening, things: 4);
        // Read before the safe is opened, because the safe multiplies this very total.
        var found = GameProxy.Instance.SlotModule_BonusGameResponse!.TotalScore;
        evening.Press(safes.Items[2].Owner.Position);
        evening.WaitFor("the safe", () => safes.Closed.Length < 4);
        var bonus = GameProxy.Instance.SlotModule_BonusGameResponse!;
        Assert.Equal(found * bonus.BonusChooseData.Multi, bonus.TotalScore);
        evening.WaitFor("the machine", () => evening.IsIn("Drustel_MainGame") && evening.IsReady);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    static (Drustel_ChooseGamePlayer Board, int Keys) WaitForTurn(Evening evening, int things)
    {
        Drustel_ChooseGamePlayer? board = null;
        // The number of things tells the boards apart, 12 padlocks or 4 safes. The last thing must
        // be usable too, or a press could come before the board listens.
        evening.WaitFor("the player's turn", () =>
            evening.IsIn("Drustel_BonusGame")
            && (board = evening.Stage.World.Scenes.FindAll<Drustel_ChooseGamePlayer>().Find(static board => board.Owner.Active))!
                .Items
                .Length == things
            && board.Items[^1].Usable
        );
        // Gives the keys time to come to rest, since their places are checked next.
        evening.Stage.Run(0.25);
        var keys = evening.Stage.World.Scenes.FindAll<Drustel_BonusItemInit>()[0].keySprite.Where(static key => key.Owner.Active).ToArray();
        Assert.All(keys, static key => Assert.Equal(key.Owner.Position, key.Owner.ToWorld(default))); // on its hook
        return (board!, keys.Length);
    }
}
