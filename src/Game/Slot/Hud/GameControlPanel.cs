namespace SlotModule;

/// <summary>Lets the player stake what he has just won, and books what comes of it.</summary>
public sealed class GameControlPanel : Component
{
    public required ServerPlatformBackend ServerPlatformBackend { get; init; }

    public required ServerSlotsMachineBackend Backend { get; init; }

    /// <summary>Whether there is a win to stake now.</summary>
    public readonly BoolEvent OnOffer = new();

    /// <summary>With the colour that was drawn, and what is won now.</summary>
    public readonly SceneEvent<int, double> OnResult = new();

    static GameProxy Game => GameProxy.Instance;

    /// <summary>What is staked.</summary>
    public double Win => ServerPlatformBackend.Data.allTotalWin;

    public bool CanDoubleGame => ServerPlatformBackend.Data.CanDoubleGame && Win > 0;

    public void ShowNormalButton() => OnOffer.Raise(CanDoubleGame && !AutoSpiner.Instance.isInAutoSpinState);

    public void HideNormalButton() => OnOffer.Raise(false);

    public void ClickNormalGambleButton(int colour)
    {
        if (Backend.IsBusy || Game.HasUnresolvedSpin) return;
        if (!CanDoubleGame)
        {
            WindowManager.Instance.Alert(Refusals.Text("a139"));
            return;
        }

        Game.SpinSent();
        Backend.GetDoubleGameAPI(colour);
    }

    public void Take(Dictionary<string, object?> spin)
    {
        var stake = JsonValueCheck.Getdouble(spin, "bet");
        ServerPlatformBackend.SetPlayerCredit();
        ServerPlatformBackend.SetGameDataRecord(Win, stake);
        End();
        OnResult.Raise(JsonValueCheck.GetInt(spin, "selectResult"), Win);
        ShowNormalButton();
    }

    /// <summary>The game has been seen to its end, or there was none.</summary>
    public void End()
    {
        if (Game.SlotModule_Response is { } response && ServerPlatformBackend.Data.spinId.Length > 0) response.SpinId = ServerPlatformBackend.Data.spinId;
        Game.SpinEnded();
    }
}
