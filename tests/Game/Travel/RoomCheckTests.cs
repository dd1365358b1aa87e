/*
 * Checks which events RoomCheckProxy raises for a player who may enter a room and for one who may
 * not. The local Ask empties the list, makes the call, waits for "end", which comes after a
 * refusal too, and compares the whole list, so an extra event fails as well.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class RoomCheckTests
{
    [Fact]
    public void Who_may_enter_goes_on_and_who_may_not_reads_why()
    {
        using var evening = new Evening().EnterLobby();
        var told = new List<string>();
        var check = RoomCheckProxy.Instance;
        check._OnSuccessEvent.To(info => told.Add($"go {info}"));
        check._OnOtherSuccessEvent.To(() => told.Add("other"));
        check._OnApiSuccessEvent.To(() => told.Add("end"));

        Ask(() => check.RoomCheckToSlotGame("1011_0"), "go 1011_0", "end");
        Ask(() => check.RoomCheck("1011", 0, "0", useOtherSuccess: true), "other", "end");
        Ask(() => check.RoomCheck("1011", 0, "1"), "end");
        Ask(() => check.RoomCheck("1011", 3, "0"), "end");
        evening.WaitFor("You need VIP 3 and level 50");

        void Ask(Action call, params string[] expected)
        {
            told.Clear();
            call();
            evening.WaitFor("the answer", () => told.Contains("end"));
            Assert.Equal(expected, told);
        }
    }
}
