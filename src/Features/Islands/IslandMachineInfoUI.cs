/// <summary>What there is to know of one machine of the island before the player. Each may have another game.</summary>
public sealed class IslandMachineInfoUI : MachineInfoUI
{
    /// <summary>None at the machine itself.</summary>
    public IslandMachineGroup? _IslandMachineGroup { get; init; }

    /// <summary>The games' signs.</summary>
    public SpriteParameter _GameLogoSpriteParameter { get; init; } = LobbyTables.Icons;

    /// <summary>With the machine's place among all islands, such as "3-2".</summary>
    public readonly StringEvent _gettingMachineID = new();

    public readonly SpriteEvent _SetGameSprite = new();

    /// <summary>By which the server knows the machine; its place on the island is another number.</summary>
    int _machineCurrentIndex = -1;

    static PlayerProxy.PlayerMachineInfo Player => PlayerProxy.Instance._PlayerMachineInfo;

    public static IslandMachineInfoUI Build(SceneObject scene, SeatHall hall, IslandMachineGroup island)
    {
        var info = new IslandMachineInfoUI { _IslandMachineGroup = island, _MachineHoldUI_05_1 = hall.Doors.Seat };
        MachineInfoWindow.Build(scene, hall.Managers, info);
        info.Owner.Parent!.Get<Dialog>()!.OnClose.To(info, static i => i.CloseIslandPanel());
        var logo = info.Owner.Child("Logo").At(-330, 0, 56, 56);
        logo.AnchoredPosition = new Vector2(-330, info._machineIndexText!.Owner.AnchoredPosition.Y);
        info._OpenPanel.To(info, static i => i.SetMax(i.View.Count));
        logo.Add(new Image()).Follow(info._SetGameSprite);
        return info;
    }

    protected override IReadOnlyList<SlotMachines> View =>
        [
            .. (_IslandMachineGroup?.GetAllSeatMachine() ?? []).Select(static seat => new SlotMachines
            {
                Number = seat.seatNumber,
                Status = seat.status,
                IsShut = seat.isShut,
                Uid = seat.playerInfo.uid,
                Avatar = seat.playerInfo.avatar,
                canBeHold = seat.canBeHold,
            }),
        ];

    protected override int Number => _machineCurrentIndex;

    protected override string Name => SeatTexts.OnIsland(_nowMachine.machineId);

    IslandMachineSeatData _nowMachine => _IslandMachineGroup?.GetNowSeatMachine(Place) ?? new();

    /// <summary>Its game becomes the player's: what is asked of the machine goes by that.</summary>
    protected override void Tell()
    {
        var seat = _nowMachine;
        _machineCurrentIndex = seat.number;
        // Without a game nobody is in any hall.
        if (seat.gameId.Length > 0)
            (Player.GameId, Player.islandMachineId) = (seat.gameId, seat.machineId);
        base.Tell();
        _gettingMachineID.Raise(seat.machineId);
        if (_GameLogoSpriteParameter.GetSpriteFromSpriteList(seat.gameId) is { } logo)
            _SetGameSprite.Raise(logo);
    }

    public override void OpenInGameSlotScene()
    {
        _machineCurrentIndex = Player.Number;
        base.OpenInGameSlotScene();
    }

    public override void OpenPlayerInfo()
    {
        ClosePanel();
        CloseIslandPanel();
        OpenProfile();
    }

    /// <summary>Whoever has not sat down is in the hall of all islands again.</summary>
    public void CloseIslandPanel()
    {
        if (!Player.island || SceneCheck.CheckInGameType((int)GameTypeSwitch.GameType.SlotGame))
            return;
        (Player.GameId, Player.islandMachineId) = (LobbyGame.Island, "");
    }
}
