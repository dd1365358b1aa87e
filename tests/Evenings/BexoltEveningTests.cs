using System.Numerics;
using SlotModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class BexoltEveningTests
{
    /// <summary>His breath turns some of the goats into gongs, and after the free games the player finds the window as he left it.</summary>
    [Theory, InlineData("punch"), InlineData("breath")]
    public void A_gate_stands_around_each_goat_and_nowhere_else(string moment)
    {
        using var evening = new Evening().Sit("Bexolt");
        evening.Server.Wish = moment;
        evening.Spin();
        evening.Stage.Run(1);
        evening.WaitFor("the end", () => evening.IsIn("Bexolt_MainGame") && evening.IsReady, 600);
        evening.Stage.Run(2);
        var gates = evening.Stage.World.Scenes.FindAll<Image>().FindAll(static image => image is { Enabled: true, Owner.Name: "Gate" });
        Assert.All(SlotsMachine.Instance.SlotModule_GetWindowSymbols(), symbol =>
            Assert.Equal(
                symbol.Rank == SlotModule_SymbolRank.WildAll,
                gates.Exists(gate => Vector3.Distance(gate.Owner.Position, symbol.Owner.Position) < 5)
            )
        );
        Assert.Empty(evening.Stage.Errors);
    }
}
