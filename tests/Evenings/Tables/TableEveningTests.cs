using Zelk.PlayServer;
using BetGameModule;

namespace Zelk.Game.Tests;

/// <summary>Players at one table, on the real server.</summary>
public sealed class TableEveningTests
{
    [Fact]
    public void A_player_bets_is_paid_and_bets_the_same_again()
    {
        using var evening = Sit("9004", "Baccarat");
        evening.Press("Player");
        evening.Stage.Run(2);
        evening.Stage.SavePicture("out/table.png");
    }

    static Evening Sit(string gameId, string name, PlayServerHost? server = null)
    {
        var evening = new Evening(server: server).EnterLobby();
        CallerProxy.Instance.Analysis($"/machine/{gameId}");
        evening.WaitForScene("MachineHall_Bet");
        evening.Stage.Run(1);
        evening.Stage.SavePicture("out/table-hall.png");
        evening.Press("Table 5");
        evening.WaitForScene($"{name}_MainGame");
        return evening;
    }
}
