/*
 * Turns a voucher's data into events that fill the ticket, hall, place, bet and count on a card in
 * a dialog. Build makes the card and ties it to the request's voucher event, so each voucher that
 * comes is written to that same card before the dialog opens. Show has to run before
 * SetFreeSpinData, as it hangs the listeners on the events. The place and the count are worded
 * from _shown as well as from the event's number, so that field is set before anything is raised.
 */
using Zelk.Sheets;

/// <summary>Shows a voucher that came by mail.</summary>
public sealed class MailFreeSpin : Component
{
    /// <summary>The games' tickets, by their ids.</summary>
    public FreeSpinGameInfoParameter _GameParameter { get; init; } = FreeSpinBoxItem.Games;

    /// <summary>What stands for each hall, by its number.</summary>
    public FreeSpinGameInfoParameter _RoomParameter { get; init; } =
        new()
        {
            FreeSpinGameData =
            [
                .. Rooms.All.Select(static room => new FreeSpinGameData(
                    $"{room.Number}",
                    $"hall{room.Number}",
                    Look.Emoji(HallChooser.EmojiOf(room.Number), 44)
                )),
            ],
        };

    /// <summary>Each kind of voucher has a look of its own.</summary>
    public readonly SceneEvent _OnFreeSpinTypeReset = new();

    /// <summary>
    /// Indexed by the number of the type that TypeOf gives, and coloured in the order of
    /// FreeSpinBoxItem.Kinds: both must agree, and a type of 4 or more would throw.
    /// </summary>
    public readonly SceneEvent[] _OnFreeSpinType = [new(), new(), new(), new()];

    public readonly SpriteEvent _OnGameTypeSprite = new(),
        _OnRoomTypeSprite = new();

    /// <summary>In which game it pays, and at which bet.</summary>
    public readonly StringEvent OnGame = new(),
        OnBet = new();

    /// <summary>With the hall's number; then with the spins that are left, and with all that there were.</summary>
    public readonly IntEvent _OnRoomTypeName = new(),
        _OnCurTime = new(),
        _OnMaxTime = new();

    public static void Build(SceneObject scene, MailRequest request)
    {
        var dialog = Dialog.Build(scene, "mail.got", 560, 460);
        var card = dialog.Panel.Add(new MailFreeSpin());
        card.Show(dialog.Panel);
        dialog.Panel.Button("quest.great", Tone.Green, 0, -168, 220, 54).AsOnlyAnswer().OnClick.To(dialog, static d => d.Close());
        request._OnCollectFreeSpinData.To(card, (c, voucher) => PrizeTurns.Take(dialog.Owner, () =>
            {
                c.SetFreeSpinData(voucher);
                dialog.Open();
            }));
    }

    public static string GetHallType(int hallType) => FreeSpinBoxItem.RoomOf(hallType);

    /// <summary>Shows a voucher of which only the place and the spins are told. Its hall has a picture.</summary>
    public void SetFreeSpinData(Dictionary<string, object?> data)
    {
        SetFreeSpinData(
            new FreeSpinPlayInfo
            {
                gameType = data.Text("gameId"),
                roomType = data.Int("roomId"),
                remaining = data.Int("remaining"),
                total = data.Int("total"),
            }
        );
        // Comes after the other overload, whose reset takes the hall's picture away; raised
        // earlier, the picture would be lost.
        _OnRoomTypeSprite.Raise(_RoomParameter.GetSpite(data.Text("roomId")));
    }

    FreeSpinPlayInfo _shown = new();

    public void SetFreeSpinData(FreeSpinPlayInfo data)
    {
        _shown = data;
        _OnFreeSpinTypeReset.Raise();
        _OnFreeSpinType[(int)FreeSpinBoxItem.TypeOf(data)].Raise();
        _OnGameTypeSprite.Raise(_GameParameter.GetSpite(data.gameType));
        OnGame.Raise(FreeSpinBoxItem.GameOf(data));
        _OnRoomTypeName.Raise(data.roomType);
        // Raised even without a bet, so that the former voucher's text does not stay.
        OnBet.Raise(data.bet.Length > 0 ? FreeSpinBoxItem.BetOf(data) : "");
        _OnCurTime.Raise(data.remaining);
        _OnMaxTime.Raise(data.total);
    }

    void Show(SceneObject panel)
    {
        var light = panel.Glow("Light", 380, 260, Palette.Gold, 0, 56).Get<Image>()!;
        foreach (var (type, color) in FreeSpinBoxItem.Kinds.Index())
            _OnFreeSpinType[type].To(light, l => l.Color = color);
        panel.Child("Ticket").At(0, 56, 225, 144).Add(new Image()).Follow(_OnGameTypeSprite);
        var hall = panel.Child("Hall").At(104, 0, 44, 44).Add(new Image());
        // Only one overload of SetFreeSpinData raises a hall picture. Without this, a card used
        // again would still show the former voucher's hall.
        _OnFreeSpinTypeReset.To(hall, static h => h.Sprite = null);
        hall.Follow(_OnRoomTypeSprite);
        panel
            .Child("Place")
            .At(0, -44, 460, 34)
            .Write("", Styles.Text.Sized(22))
            .Follow(_OnRoomTypeName, room => $"{FreeSpinBoxItem.GameOf(_shown)} · {GetHallType(room)}");
        panel.Child("Bet").At(0, -76, 460, 26).Write("", Styles.Small.Sized(17)).Follow(OnBet);
        // With 10 left of 10 the count reads 10, with 3 left of 10 it reads 3/10.
        panel
            .Child("Count")
            .At(0, -110, 470, 34)
            .Write("", Styles.Golden.Sized(21))
            .Follow(_OnMaxTime, all =>
                Wording.Format("voucher.got", all > _shown.remaining ? $"{_shown.remaining}/{all}" : _shown.remaining)
            );
    }
}
