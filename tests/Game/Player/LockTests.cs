/*
 * Drives a LockManager through a written list of steps and compares the events it raises, in
 * order, with the expected words. A level or vip step calls the lock itself, while a room step
 * goes through LockManagerProxy, whose second event is wired to SetUnLevel. The lock asks for vip
 * 3 throughout.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class LockTests
{
    [Theory]
    [InlineData(LockManager.LockCheckType.LevelCheck, "level 5", "")]
    [InlineData(LockManager.LockCheckType.LevelCheck, "level 5, room 10", "locked")]
    [InlineData(LockManager.LockCheckType.LevelCheck, "level 5, room 10, level 10", "locked open")]
    [InlineData(LockManager.LockCheckType.VipCheck, "vip 3", "")]
    [InlineData(LockManager.LockCheckType.VipCheck, "level 1, vip 2, vip 3", "locked open")]
    [InlineData(LockManager.LockCheckType.BothCheck, "vip 2, level 5, room 10", "locked")]
    [InlineData(LockManager.LockCheckType.BothCheck, "vip 0, level 12, room 10", "open")]
    public void A_lock_opens_once_all_is_known_and_enough_is_reached(LockManager.LockCheckType kind, string steps, string expected)
    {
        using var stage = new Stage();
        var told = new List<string>();
        LockManager gate = null!;
        LockManagerProxy rooms = null!;
        stage.Show(scene =>
        {
            gate = scene.Child("Lock").Add(new LockManager { checkType = kind, _unLockVip = 3 });
            rooms = scene.Add(new LockManagerProxy { _OnLevelEvent = [new(), new()] });
        });
        gate._lock.To(() => told.Add("locked"));
        gate._unLockEvent.To(() => told.Add("open"));
        // With level 5 and room 10 the lock answers "locked", so it is the last number given to
        // SetBetStatus that arrives here as the level.
        rooms._OnLevelEvent[1].To(gate, static (g, level) => g.SetUnLevel(level));
        foreach (var step in steps.Split(", "))
        {
            var value = int.Parse(step.Split(' ')[1]);
            if (step.StartsWith("level"))
                gate.SetLevel(value);
            else if (step.StartsWith("vip"))
                gate.SetVip(value);
            else
                rooms.SetBetStatus([0, 1, value]);
        }

        Assert.Equal(expected, string.Join(' ', told));
        // EndsWith also covers "locked open"; an empty result means the object must still be
        // active.
        Assert.Equal(!expected.EndsWith("open"), gate.Owner.Active);
    }
}
