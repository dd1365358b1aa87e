/*
 * Checks that the dialog of a chosen seat and the card of a held one pass the player on to the
 * SeatEntry of the right kind. Both share one SeatEntries whose sole member is FishEntry, which
 * enters no game but notes each call as text, so one list shows the order of all entries.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>The dialog of a chosen seat and the card of a held one lead to games of any kind.</summary>
public sealed class SeatDialogTests
{
    sealed class FishEntry : SeatEntry
    {
        public List<string> Asked { get; } = [];

        public override GameTypeSwitch.GameType Kind => GameTypeSwitch.GameType.FishGame;

        public override void RandomEntry(string info) => Asked.Add($"any {info}");

        /// <summary>
        /// Notes nothing, so a release would not show in Asked.
        /// </summary>
        public override void Release(MachineCountDownTimer held) { }

        public override void Return() => Asked.Add("return");

        public override void Enter(PlayerProxy.HoldMachineInfo held) => Asked.Add($"held {held.TableId}/{held.Number}");

        /// <summary>
        /// Without a password the text ends in a space, as in "105/2 ".
        /// </summary>
        public override void Enter(string tableId, int number, string passWord) => Asked.Add($"{tableId}/{number} {passWord}");
    }

    [Fact]
    public void A_seat_is_entered_by_the_way_of_its_kind_and_only_with_its_own_password()
    {
        using var stage = new Stage();
        FishEntry entry = null!;
        MachineHoldUI_05_1 dialog = null!;
        MachineHoldUI_03 card = null!;
        stage.Show(
            scene =>
            {
                entry = scene.Add(new FishEntry { _rpcRequester = Managers.Build(scene, isOnline: false).Requester });
                var entries = new SeatEntries { All = [entry] };
                dialog = scene.Add(new MachineHoldUI_05_1 { Entries = entries });
                card = scene.Add(new MachineHoldUI_03 { Entries = entries });
            },
            "Boot"
        );
        var player = PlayerProxy.Instance;
        (player.GetGameType, player._PlayerMachineInfo.TableId) = (2, "104");
        // Held under kind 2, the fish games; the seatNumber 4 comes back as the Number of the held
        // seat.
        player.SetPlayerHoldData(
            new()
            {
                ["gameId"] = "7001",
                ["tableId"] = "203",
                ["seatNumber"] = 4,
            },
            2
        );

        dialog.EnterMachine("105", 1, "reserve");
        // The seat is reserved and no password is given yet, so this must enter nothing.
        dialog.Enter();
        dialog.PassWord = "open";
        dialog.Enter();
        // A free seat is entered at once, and the "open" of the seat before must not be carried
        // over.
        dialog.EnterMachine("105", 2, "free");
        // Only a seat is given, so the table is the player's current one, 104.
        dialog.ChangeFishMachineSeat(3);
        card.OpenPanel(2);
        card.GoToBundleName();
        // Nothing is held under kind 1, so the card leads nowhere and adds no entry.
        card.OpenPanel(1);
        card.GoToBundleName();
        dialog.Entries.ChangeSeat(4);
        Assert.Equal(["105/1 open", "105/2 ", "104/3 ", "held 203/4", "104/4 "], entry.Asked);
    }
}
