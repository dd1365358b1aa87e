/*
 * Builds the choice of a hall once and joins its parts by events; after Build only their handlers
 * run. Opening the panel refreshes the locks, and a click on a tile hands that hall's BetLevel to
 * LobbyHallPanel. HallManager asks the server, and its _OnChangeSuccess updates the ratio, marks
 * the new hall on the panel and closes it. The panel's arrays and the level events go by a hall's
 * place in _HallTypeBet, while names, ratios and clicks go by BetLevel. SignOf, EmojiOf and
 * PictureOf need no Build and serve other views too.
 */
using SkiaSharp;

/// <summary>A button that names the player's hall, and the panel on which he chooses another.</summary>
public sealed class HallChooser
{
    /// <summary>The names differ between languages: what is gold in one is a sky full of stars in another. The pictures go with all of them.</summary>
    static readonly (string Emoji, uint Top, uint Foot)[] Looks =
    [
        ("🌷", 0x58B368, 0x14532D),
        ("🪩", 0x8FA3C7, 0x2B3A5E),
        ("🌟", 0xF0A63A, 0x7A3E06),
        ("💎", 0xA06BFF, 0x3A1478),
    ];

    public required LobbyHallPanel Panel { get; init; }

    public required HallManager Manager { get; init; }

    public required Dialog Dialog { get; init; }

    public required Button Button { get; init; }

    /// <param name="showsBet">The button says the hall and its lowest bet, and opens the panel. Off, whoever wants a small one does both himself.</param>
    public static HallChooser Build(SceneObject scene, Managers managers, float x, float y, bool showsBet = true)
    {
        var item = scene.Child("Halls").Fill();
        var manager = item.Add(new HallManager { _RpcRequester = managers.Requester, _LoadingWaitPanel = WaitPanel.Build(item) });
        // For a player at a machine ChangeHallType only starts a room check and returns while
        // busy. EndCheck ends that state; if it stayed on, IsChanging would turn away later
        // changes.
        managers.Rooms._OnApiSuccessEvent.To(manager, static m => m.EndCheck());
        var panel = item.Add(new LobbyHallPanel());
        // The words around a lowest bet, fetched once and handed by event to each TextFormator
        // that shows one.
        var bets = item.Add(new MultiLanguageFetcher { _Key = "hall.from" })._OnFetch;
        var dialog = Dialog.Build(item.Parent!, "hall.choose", 920, 440);
        dialog.AddClose();
        panel._OpenLobbyHallPanel.To(dialog, static d => d.Open());
        panel._CloseLobbyHallPanel.To(dialog, static d => d.Close());
        // Both arrays must exist before the loop below fills them, and they share the order of
        // halls: entry i is the tile of halls[i].
        var halls = panel._HallTypeBetParameter._HallTypeBet;
        (panel.NowHallType, panel._TextFormator) = (new SceneObject[halls.Length], new TextFormator[halls.Length]);
        // The first hall has no level to reach, so there is one event fewer than halls. With four
        // halls there are three, and hall i listens to event i - 1.
        var levels = item.Add(new LockManagerProxy { _OnLevelEvent = [.. halls.Skip(1).Select(static _ => new IntEvent())] });
        managers.Visit.OnLockEvent.To(levels, static (l, all) => l.SetBetStatus(all));
        for (var i = 0; i < halls.Length; i++)
            (panel.NowHallType[i], panel._TextFormator[i]) = Hall(
                dialog.Panel,
                panel,
                halls[i],
                i,
                bets,
                i > 0 ? levels._OnLevelEvent[i - 1] : null
            );

        var button = showsBet ? item.Button("", Tone.Violet, x, y, 380, 50, 19) : item.Button("", Tone.Violet, x, y, 112, 32, 15);
        if (showsBet)
        {
            button.OnClick.To(panel, static p => p.OpenLobbyHallPanel());
            var name = button.Owner.Child("Hall").Fill(26, 4, 200, 4).Write("", Styles.Left.Sized(19));
            panel._OnCurRatioEvent.To(name, static (label, hall) => label.Text = HallTypeController.GetHallType((int)hall));
            var bet = LowestBet(button.Owner.Child("Bet").Fill(180, 4, 26, 4), Styles.Text.Sized(17) with { Across = Align.End }, bets);
            panel._OnBetLevel.To(bet, static (b, value) => b.Double = value);
        }

        // Above it runs the news.
        var corner = button.Owner.Size / 2;
        var ratio = button.Owner.Child("Ratio");
        // Half the button's size gives its corner. On the large button, 380 by 50, the badge sits
        // at (136, -25), on the lower edge; beside the small one, 112 wide, it sits at -88, left
        // of it.
        ShowRatio(showsBet ? ratio.At(corner.X - 54, -corner.Y, 60, 22) : ratio.At(-corner.X - 32, 0, 58, 22), new() { IsInit = true });
        // HallManager writes the new BetLevel before it raises this, so the handlers here already
        // find the player in the new hall.
        manager._OnChangeSuccess.To(static _ => GameRatioProxy.Instance.EnterRoom());
        // Nothing is changed at the start, but the panel is told the present hall in the same way
        // as after a change.
        managers.Starter.OnStart.To(panel, static p => p.ChangeTypeSuccess(PlayerProxy.Instance.BetLevel));
        manager._OnChangeSuccess.To(panel, static (p, hall) => p.ChangeTypeSuccess(hall));
        manager._OnChangeSuccess.To(panel, static p => p.CloseLobbyHallPanel());
        managers.Caller.OnChangeHallTypeEvent.To(manager, static (m, hall) => m.ChangeHallType(hall));
        return new HallChooser
        {
            Panel = panel,
            Manager = manager,
            Dialog = dialog,
            Button = button,
        };
    }

    /// <summary>Says how many times as much everything is there; nothing for the first hall.</summary>
    static void ShowRatio(SceneObject item, PlayerRatio ratio)
    {
        // The badge is a child of its own so that it can be switched off without switching off the
        // item that carries the PlayerRatio.
        var badge = item.Child("Badge").Fill();
        badge.Draw(Look.Badge);
        var label = badge.Child("Text").Fill().Write("", Styles.Text.Sized(15));
        // Hidden until a ratio other than "1" arrives: "5" shows ×5, and a later "1" hides it
        // again.
        badge.Active = false;
        item.Add(ratio)._OnRatioEvent.To(label, (l, text) => (l.Text, badge.Active) = ($"×{text}", text != "1"));
    }

    /// <summary>
    /// Two things meet in the TextFormator: the pattern comes from the format event, the amount
    /// from whoever holds the returned object and sets Double. _OnFormat then brings the finished
    /// text to the label.
    /// </summary>
    static TextFormator LowestBet(SceneObject item, TextStyle style, StringEvent format)
    {
        var (label, bet) = (item.Write("", style), item.Add(new TextFormator()));
        format.To(bet, static (b, text) => b.SetStringFormat(text));
        bet._OnFormat.To(label, static (l, text) => l.Text = text);
        return bet;
    }

    /// <summary>Returns the mark of the player's own hall, and what says the hall's lowest bet.</summary>
    static (SceneObject Mark, TextFormator Bet) Hall(
        SceneObject parent,
        LobbyHallPanel panel,
        HallTypeBetParameter.HallTypeBet hall,
        int place,
        StringEvent bets,
        IntEvent? level
    )
    {
        // 1.5 is the middle of four places, so they stand at -312, -104, 104 and 312. A tile is
        // 190 wide, which leaves 18 between two; a fifth would need other numbers here and a wider
        // dialog.
        var item = parent.Child($"Hall {hall.BetLevel}").At((place - 1.5f) * 208, -26, 190, 280);
        item.Draw(PictureOf(place));
        item.Child("Name").At(0, -18, 170, 40).Write("", Styles.Golden.Sized(23)).Speak($"hall{hall.BetLevel}");
        var bet = LowestBet(item.Child("Bets").At(0, -58, 170, 30), Styles.Text.Sized(17), bets);
        ShowRatio(item.Child("Ratio").At(-54, 118, 60, 24), new() { InitialByBetLevel = hall.BetLevel });
        if (level is not null)
            Lock(item, panel, hall, level);
        item.Add(new Button()).OnClick.To(panel, p => p.ChangeHallType(hall.BetLevel));
        // Off at first. Build puts it into NowHallType, through which the panel gets at it.
        var mark = item.Emoji("✅", 74, 120, 32);
        mark.Active = false;
        return (mark, bet);
    }

    /// <summary>Says what the player still lacks for the hall.</summary>
    static void Lock(SceneObject item, LobbyHallPanel panel, HallTypeBetParameter.HallTypeBet hall, IntEvent level)
    {
        var locks = item.Child("Locks").At(0, -110, 170, 52);
        locks.Add(new RowLayout { Upright = true });
        var (byLevel, text) = AddLock(LockManager.LockCheckType.LevelCheck);
        // The needed level is not known here. It comes through the hall's event, and the label is
        // written only when the lock answers with its words.
        level.To(byLevel, static (l, value) => l.SetUnLevel(value));
        byLevel._OnLockLevel.To(text, static (label, words) => label.Text = $"🔒 {words}");
        // A limit of 0 means no VIP row. This text is fixed, for the limit is known already.
        if (hall.MinVipLvLimit > 0)
            AddLock(LockManager.LockCheckType.VipCheck).Text.Text = $"🔒 VIP {hall.MinVipLvLimit}";

        (LockManager Lock, Label Text) AddLock(LockManager.LockCheckType kind)
        {
            var row = locks.Child($"{kind}").At(0, 0, 170, 24);
            var added = row.Add(new LockManager { checkType = kind, _unLockVip = hall.MinVipLvLimit });
            // Level and VIP can rise while the dialog is closed, so each opening tells the lock
            // both; checkType says which of them it is for.
            panel._OpenLobbyHallPanel.To(added, static l => l.SetLevel(PlayerProxy.Instance.Level));
            panel._OpenLobbyHallPanel.To(added, static l => l.SetVip(PlayerProxy.Instance.Vip));
            return (added, row.Write("", Styles.Small.Sized(16)));
        }
    }

    /// <summary>Its sign and its name, where there is no room for its picture.</summary>
    public static string SignOf(int hall) => $"{EmojiOf(hall)} {HallTypeController.GetHallType(hall)}";

    /// <summary>
    /// Numbers beyond the looks begin again: with four looks, hall 5 gets that of hall 1. A
    /// negative number would fall outside the array and throw.
    /// </summary>
    public static string EmojiOf(int hall) => Looks[hall % Looks.Length].Emoji;

    public static Sprite PictureOf(int hall)
    {
        var look = Looks[hall % Looks.Length];
        return Picture(look.Emoji, Palette.Of(look.Top), Palette.Of(look.Foot));
    }

    /// <summary>
    /// The key holds the emoji but not the colours, so each entry of Looks needs an emoji of its
    /// own.
    /// </summary>
    static Sprite Picture(string emoji, SKColor top, SKColor foot) => Look.Get($"hall {emoji}", () => new Sprite(190, 280, canvas =>
            {
                Look.PaintTile(canvas, top, foot, 190, 280);
                canvas.Emoji(emoji, 95, 82, 88);
            }) { Margin = 16 });
}
