using SkiaSharp;

/// <summary>A button that names the player's hall, and the panel on which he chooses another.</summary>
public static class HallChooser
{
    static readonly (string Emoji, uint Top, uint Foot)[] Looks = [("🌷", 0x58B368, 0x14532D), ("🥈", 0x8FA3C7, 0x2B3A5E), ("🏆", 0xF0A63A, 0x7A3E06), ("💎", 0xA06BFF, 0x3A1478)];

    public static LobbyHallPanel Build(SceneObject scene, Managers managers, float x, float y)
    {
        var item = scene.Child("Halls").Fill();
        var manager = item.Add(new HallManager { _RpcRequester = managers.Requester, _LoadingWaitPanel = WaitPanel.Build(item) });
        var panel = item.Add(new LobbyHallPanel());
        var dialog = Dialog.Build(item, "hall.choose", 920, 440);
        dialog.AddClose();
        panel._OpenLobbyHallPanel.To(dialog, static d => d.Open());
        panel._CloseLobbyHallPanel.To(dialog, static d => d.Close());
        panel.NowHallType = [.. GameTables.Halls._HallTypeBet.Select((hall, i) => Hall(dialog.Panel, panel, hall, i))];
        var button = item.Button("", Tone.Violet, x, y, 380, 50, 19);
        button.OnClick.To(panel, static p => p.OpenLobbyHallPanel());
        managers.Starter.OnStart.To(button, static b => b.TextOf().Text = OwnHall());
        panel._OnCurRatioEvent.To(button, static b => b.TextOf().Text = OwnHall());
        manager._OnChangeSuccess.To(panel, static (p, hall) => p.ChangeTypeSuccess(hall));
        managers.Caller.OnChangeHallTypeEvent.To(manager, static (m, hall) => m.ChangeHallType(hall));
        return panel;
    }

    static string OwnHall()
    {
        var hall = GameTables.Halls.GetHallTypeBet(PlayerProxy.Instance.BetLevel);
        return $"{HallTypeController.GetHallType(hall.BetLevel)} · {LowestBet(hall)}";
    }

    static string LowestBet(HallTypeBet hall) => Refusals.Format("hall.from", $"{hall.AtLeastBet:N0}");

    /// <summary>Returns the mark of the player's own hall.</summary>
    static SceneObject Hall(SceneObject parent, LobbyHallPanel panel, HallTypeBet hall, int place)
    {
        var look = Looks[place % Looks.Length];
        var item = parent.Child($"Hall {hall.BetLevel}").At((place - 1.5f) * 208, -26, 190, 280);
        item.Draw(Picture(look.Emoji, Palette.Of(look.Top), Palette.Of(look.Foot)));
        item.Child("Name").At(0, -18, 170, 40).Write("", Styles.Golden.Sized(23)).Speak($"hall{hall.BetLevel}");
        var bets = item.Child("Bets").At(0, -58, 170, 30).Write("", Styles.Text.Sized(17));
        var wants = item.Child("Wants").At(0, -108, 170, 30).Write("", Styles.Small.Sized(16));
        panel._OpenLobbyHallPanel.To(bets, label => label.Text = LowestBet(hall));
        panel._OpenLobbyHallPanel.To(wants, label => label.Text = Wanted(hall));
        item.Add(new Button()).OnClick.To(panel, p => p.ChangeHallType(hall.BetLevel));
        var mark = item.Emoji("✅", 74, 120, 32);
        mark.Active = false;
        return mark;
    }

    /// <summary>What the player still lacks for the hall.</summary>
    static string Wanted(HallTypeBet hall)
    {
        var player = PlayerProxy.Instance;
        var level = hall.VipMinLv is [var first, ..] ? first.MinLevelLimit : 0;
        var lacks = new List<string>();
        if (player.Level < level) lacks.Add($"LV {level}");
        if (player.Vip < hall.MinVipLvLimit) lacks.Add($"VIP {hall.MinVipLvLimit}");
        return lacks.Count > 0 ? $"🔒 {string.Join(" · ", lacks)}" : "";
    }

    static Sprite Picture(string emoji, SKColor top, SKColor foot) => Look.Get($"hall {emoji}", () => new Sprite(190, 280, canvas =>
    {
        Look.PaintTile(canvas, top, foot, 190, 280);
        canvas.Emoji(emoji, 95, 82, 88);
    })
    { Margin = 16 });
}
