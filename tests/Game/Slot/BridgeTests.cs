/*
 * Checks the two bridges between a game and the bar around it by writing what their events say
 * into a list and comparing its order. The first test calls the machine's bridge and lets stage
 * time run until wins have reached the counter. The second fills a scene with the proxies and
 * requesters that the table's bridge works with, then presses its buttons and sends its commands.
 */
using BetGameModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>What the machine and the bar around it say to each other.</summary>
public sealed class BridgeTests
{
    [Fact]
    public void Each_side_hears_the_other_in_the_order_of_things()
    {
        using var stage = new Stage();
        var heard = new List<string>();
        var bridge = stage
            .Show(static scene =>
                scene.Add(
                    new ZelkPlusModuleProxy
                    {
                        RpcRequester = null!,
                        MarqueeRpcRequester = null!,
                        SpinResetSlotsMachineSkip = true,
                    }
                )
            )
            .Get<ZelkPlusModuleProxy>()!;
        bridge.ChipPoolFrame = bridge.Owner;
        bridge.Owner.Add(new DynamicEffectPlayer());
        var counter = bridge.Owner.Add(new DoubleCounter());
        bridge.OnSlotsMachineSpin.Add(() => heard.Add("spin"));
        bridge.OnSlotsMachineSkip.Add(skip => heard.Add($"skip {skip}"));
        bridge.ButtonSwitcherState.Add(heard.Add);
        bridge.RefreshButtonSwitcherState.Add(state => heard.Add($"again {state}"));
        // The chained assignment runs the setter twice with True, and both are heard, so an
        // unchanged value is still told.
        bridge.SlotsMachineSkip = bridge.SlotsMachineSkip = true;
        // With SpinResetSlotsMachineSkip set, a spin is told first and then turns the skip off,
        // which gives "spin" and "skip False".
        bridge.SlotsMachineSpin();
        // The second "Spin" changes nothing, so it is told once more as a state and then as a
        // refresh. "Stop" is a change and brings no refresh.
        foreach (var state in (string[])["Spin", "Spin", "Stop"])
            bridge.SetButtonSwitcherState(state);
        Assert.Equal(["skip True", "skip True", "spin", "skip False", "Spin", "Spin", "again Spin", "Stop"], heard);

        // A win is counted when it has flown there.
        bridge.DoubleCounterPlayAdd(50);
        // After 0.9 seconds the 50 are still on their way and the counter shows 0. The 70 set out
        // before the first have landed, and the sum of 120 shows that neither win replaces the
        // other.
        stage.Run(0.9);
        Assert.Equal(0, counter.GetCurrentValue());
        bridge.DoubleCounterPlayAdd(70);
        stage.Run(2.1);
        Assert.Equal(120, counter.GetCurrentValue());
    }

    /// <summary>Without a line of its own, a table's buttons lead to its commands.</summary>
    [Fact]
    public void A_table_s_buttons_reach_its_game()
    {
        using var stage = new Stage();
        var heard = new List<string>();
        stage.Show(static scene =>
        {
            scene.Add(new SystemProxy());
            scene.Add(new PlayerProxy());
            scene.Add(new SharedInformationProxy());
            scene.Add(new WebRequester());
            var requester = scene.Add(new RpcRequester());
            scene.Add(
                new ZelkPlusBetModuleProxy
                {
                    Says = null!,
                    BetReady = scene.Add(new BetGameReady { RpcRequester = requester }),
                    BetCancelReady = scene.Add(new BetGameReady { RpcRequester = requester }),
                    BetStatusReady = scene.Add(new BetGameReady { RpcRequester = requester }),
                }
            );
        });
        var bridge = ZelkPlusBetModuleProxy.Instance;
        foreach (
            var (name, told, press) in (ReadOnlySpan<(string, SceneEvent, Action)>)
                [
                    ("ready", bridge.OnBetReadyClickEvent, bridge.BetReadyClickEvent),
                    ("not ready", bridge.OnBetCancelReadyClickEvent, bridge.BetCancelReadyClickEvent),
                    ("history", bridge.OnGameHistroyEvent, bridge.GameHistroyEvent),
                    ("seat", bridge.OnSeatEndRefreshEvent, bridge.SeatEndRefreshEvent),
                ]
        )
        {
            // The handler has to be there before the press, as the event is heard only by those
            // who already listen. The name belongs to its own pass of the loop, so a wrongly wired
            // button would add nothing or another word.
            told.Add(() => heard.Add(name));
            press();
        }

        bridge.OnButtonGroupEvent.Add(isUsable => heard.Add($"{isUsable}"));
        bridge.ButtonGroupEvent(true);
        Assert.Equal(["ready", "not ready", "history", "seat", "True"], heard);

        BetGameReady[] senders = [bridge.BetReady, bridge.BetCancelReady, bridge.BetStatusReady];
        // Senders and commands are paired by position, so both lists must keep the same order. A
        // sender must be idle before its command and busy after it; a command that also started a
        // later sender would fail at that sender's first check.
        foreach (
            var (sender, send) in senders.Zip<BetGameReady, Action<string>>([
                bridge.SendBetReady,
                bridge.SendBetCancelReady,
                bridge.SendBetStatusReady,
            ])
        )
        {
            Assert.False(sender.IsBusy);
            send("bet");
            Assert.True(sender.IsBusy);
        }
    }
}
