/*
 * Builds the hall where tables are shown six to a page, draws its pictures and opens the window
 * about one table. TableHall.Build joins a TableRoomList to a SeatHall: pushes from the hall go
 * into the list, clicks on a tile go to the list, and a selection raised by the list opens the
 * window. TableTiles and TableDetail create the visible parts and tie them by events to
 * TableRoomUI and TableRoomHistoryController, which hold the logic. TableHallLook supplies the
 * sprites for both, each under a key that names its variant. The games must have put their views
 * into TableHistories.All before the first table is selected, because the window reads it once,
 * when it is built.
 */
using SkiaSharp;

/// <summary>The hall of a game at tables: who sits where, and a free chair at each.</summary>
public static class TableHall
{
    /// <summary>
    /// The index in _HallTypeBet serves as the room number, and Place is the same function that
    /// Build gives to the hall, so both ask for the same backdrop keys.
    /// </summary>
    public static void Prepare() => Sprite.Prepare(Enumerable.Range(0, GameTables.Halls._HallTypeBet.Length).Select(TableHallLook.Place));

    public static void Build(SceneObject scene)
    {
        var list = new TableRoomList();
        var hall = SeatHall.Build(
            scene,
            list,
            TableRoomList.ListPath,
            root => TableTiles.Page(root, list),
            TableHallLook.Place,
            HallSounds.Club
        );
        hall.Seats.OnTableRoomDataEvent.To(list, static (l, table) => l.RealTimeTableRoomValueChanged(table));
        // Built at the first selection and kept by the handler below. TableDetail.Build subscribes
        // to the list and the hall, so a second build would leave two windows answering the same
        // events.
        TableRoomHistoryController? detail = null;
        list._selectingMachine.To(
            (number, tableId) =>
            {
                // The count, number and id have to be set before the request: GetTableRoomDetail
                // sends the number or id, and the window it opens sets its arrows by number and
                // count.
                detail ??= TableDetail.Build(scene, hall, list);
                detail.SetTableRoomCount(list.AllRoom.Count);
                detail.SetTableNumber(number, tableId);
                detail.GetTableRoomDetail();
            }
        );
        Effects.Build(scene, TableTiles.Size);
    }
}

/// <summary>The looks of the tables in their hall.</summary>
static class TableTiles
{
    /// <summary>
    /// MostSeats must not exceed the length of Chairs, which is indexed with it.
    /// </summary>
    const int Rows = 2,
        Columns = 3,
        MostSeats = 6;

    public static readonly Vector2 Size = new(370, 226);

    /// <summary>Where the seats are drawn around a small table: four stand at its long sides, the ends come last.</summary>
    static readonly Vector2[] Chairs = [new(-74, -62), new(74, 52), new(-74, 52), new(74, -62), new(-148, -6), new(148, -6)];

    /// <summary>
    /// One controller serves each page. Its prefix and count fit the children that Page names
    /// "Table 0" to "Table 5".
    /// </summary>
    static readonly Controller Arriving = SeatPages.Arriving("Table", Rows * Columns, 0.04f);

    public static SeatPage<TableRoom> Page(SceneObject root, TableRoomList list)
    {
        var item = root.Child("Group").At(0, 0);
        // The page is handed back inactive; nothing here switches it on.
        item.Active = false;
        for (var i = 0; i < Rows * Columns; i++)
        {
            // Fills row by row, with the middle column at x = 0: tile 0 lies at (-392, 122) and
            // tile 4 at (0, -118). With tiles of 370 by 226 this leaves gaps of 22 and 14.
            var tile = Tile(item.Child($"Table {i}").At((i % Columns - 1) * 392, 122 - i / Columns * 240, Size.X, Size.Y));
            tile._selecting.To(list, static (l, number, tableId) => l.SelectMachine(number, tableId));
        }

        item.Add(new StateMachine { Controller = Arriving });
        return item.Add(new TableRoomGroup());
    }

    /// <summary>
    /// TableRoomUI only raises events; the labels, chairs and badges made here listen to them, so a
    /// tile can be given another table without being rebuilt.
    /// </summary>
    static TableRoomUI Tile(SceneObject item)
    {
        var tile = item.Add(
            new TableRoomUI
            {
                BackGround = item.Child("Table").Fill().Add(new Image()),
                SpriteParameter = TableHallLook.SmallTables,
                _bigWinEffect = Effects.CoinBurst,
                LimitTipsImage = item.Child("Lamp").At(-48, -13, 22, 22).Add(new Image()),
                LimitTipsSprite = TableHallLook.Lamps,
            }
        );
        item.Add(new Button()).OnClick.To(tile, static t => t.SelectedMachine());
        // ToArray runs the Select once, so the six chairs are created here and the handler below
        // only changes them.
        var players = Enumerable
            .Range(0, MostSeats)
            .Select(i => item.Child($"Chair {i}").At(Chairs[i].X, Chairs[i].Y + 4, 40, 40).Add(new Image()))
            .ToArray();
        tile.OnPlayers.To(
            (count, seats) =>
            {
                // With 2 players at 4 seats, chairs 0 and 1 are drawn taken, 2 and 3 free, and 4
                // and 5 are hidden. The filled chairs tell how many sit there, not which seats
                // they have.
                for (var i = 0; i < MostSeats; i++)
                {
                    players[i].Owner.Active = i < seats;
                    players[i].Sprite = TableHallLook.Chair(i < count);
                }
            }
        );

        var number = item.Child("Number").At(0, 18, 190, 36).Write("", Styles.Golden.Sized(27));
        tile.OnName.To(number, static (label, name) => label.Text = name);
        var count = item.Child("Count").At(0, -13, 160, 26).Write("", Styles.Text.Sized(18));
        tile.OnPlayers.To(count, static (label, players, seats) =>
        {
            label.Text = $"{players}/{seats}";
            // Greenish while a seat is free and reddish once players reach seats, so "0/0" is
            // shown as full too.
            label.Color = players < seats ? Palette.Of(0xB8FFC8) : Palette.Of(0xFF9A8A);
        });
        var lowest = item.Child("Lowest").At(118, -Size.Y / 2 + 22, 120, 24);
        lowest.Draw(Look.Pill);
        var bet = lowest.Child("Bet").Fill(8, 0, 8, 0).Write("", Styles.Small.Sized(15));
        // _OnInitial hides the pill and only a minimum bet brings it back, so a tile does not keep
        // the bet of the table it showed before.
        tile._OnInitial.To(lowest, static l => l.Active = false);
        tile._SetMinBetEvent.To(lowest, static (l, _) => l.Active = true);
        // Grouped without decimals by the current culture, for example 1500 as "≥ 1,500".
        tile._SetMinBetEvent.To(bet, static (label, value) => label.Text = $"≥ {value:N0}");
        var vip = item.Child("VIP").At(Size.X / 2 - 36, Size.Y / 2 - 22, 52, 26).Add(new Image());
        // Hidden at first like the lowest bet, and shown together with the icon that the event
        // brings.
        tile._OnInitial.To(vip, static image => image.Owner.Active = false);
        tile._SetVipEvent.To(vip, static (image, icon) => (image.Sprite, image.Owner.Active) = (icon, true));
        tile._bigWinEffectRoot = item.Child("Win").Fill();
        // The effect's root fills the whole tile, so it must not take the touches meant for the
        // tile's button.
        tile._bigWinEffectRoot.Add(new Group { Layer = 10, Touchable = false });
        return tile;
    }
}

/// <summary>A club with a fireplace, and its tables in pools of light.</summary>
public static class TableHallLook
{
    /// <summary>The trim is that of the bet's hall, so that one always sees what one plays for.</summary>
    static readonly uint[] Trims = [0xFFE9A0, 0xF2F8FF, 0xFFC24A, 0x8CF6FF];

    /// <summary>
    /// Rooms outside the list take the nearest trim: -1 gives the first, 7 the last.
    /// </summary>
    public static SKColor Trim(int room) => Palette.Of(Trims[Math.Clamp(room, 0, Trims.Length - 1)]);

    /// <summary>
    /// Painted from back to front: wall, panels, rail, floor, fireplace, armchairs, and a veil over
    /// it all. A changed order would cover what should stand in front.
    /// </summary>
    public static Sprite Place(int room) => Look.Get($"table hall {room}", () => new Sprite(1280, 720, canvas =>
            {
                var trim = Trim(room);
                canvas.FillDown(SKRect.Create(1280, 470), 0, Palette.Of(0x1A3A2C), Palette.Of(0x2A5A44));
                // Ten panels, each 112 wide in a step of 128, which leaves 8 at either side.
                for (var x = 0; x < 1280; x += 128)
                {
                    var panel = SKRect.Create(x + 8, 90, 112, 330);
                    canvas.FillDown(panel, 5, Palette.Of(0x34694F), Palette.Of(0x1C4030));
                    canvas.Line(panel, 5, Palette.Of(0x12281E), 4);
                    canvas.Line(SKRect.Inflate(panel, -7, -7), 3, trim.WithAlpha(90), 2);
                }

                // The rail runs from 424 to 446, where the floor begins. Together they cover the
                // lower end of the wall, which was painted down to 470.
                canvas.FillDown(SKRect.Create(0, 424, 1280, 22), 0, Palette.Of(0x7A4A26), Palette.Of(0x3A2010));
                canvas.FillDown(SKRect.Create(0, 446, 1280, 274), 0, Palette.Of(0x4A2416), Palette.Of(0x24100C));
                Fireplace(canvas, 640, trim);
                foreach (var x in (float[])[80, 1200])
                    Armchair(canvas, x);
                // Comes last so that it shades the furniture too, with the least darkness in the
                // middle of the height.
                canvas.FillDown(
                    SKRect.Create(1280, 720),
                    0,
                    SKColors.Black.WithAlpha(80),
                    SKColors.Black.WithAlpha(20),
                    SKColors.Black.WithAlpha(110)
                );
            }));

    /// <summary>By the games that have halls with tables.</summary>
    public static readonly SpriteParameter SmallTables = new()
    {
        SpriteList = GameFaces
            .All.Where(static face => GameTables.Games.Find(face.GameId)?.GameType == (int)GameTypeSwitch.GameType.TableGame)
            .ToDictionary(static face => face.GameId, SmallTable),
    };

    /// <summary>
    /// The table is 134 high, so a radius of 67 makes its ends half circles. Each inner outline
    /// takes its inset off the radius (67 - 8 = 59, 67 - 11 = 56, 67 - 18 = 49), which keeps the
    /// rims parallel; change the two together.
    /// </summary>
    static Sprite SmallTable(GameFace face) =>
        Look.Get($"small table {face.GameId}", () => new Sprite(TableTiles.Size.X, TableTiles.Size.Y, canvas =>
            {
                canvas.Glow(SKRect.Create(34, 34, 302, 154), 77, Palette.Of(0xFFD890).WithAlpha(110), 16);
                var area = SKRect.Create(44, 44, 282, 134);
                canvas.Glow(SKRect.Create(46, 58, 278, 136), 67, SKColors.Black.WithAlpha(180), 10);
                canvas.FillDown(area, 67, Palette.Of(0xB87440), Palette.Of(0x5A2E16));
                canvas.GoldEdge(SKRect.Inflate(area, -8, -8), 59, 2.5f);
                canvas.FillDown(SKRect.Inflate(area, -11, -11), 56, face.TopColor, face.FootColor);
                canvas.Line(SKRect.Inflate(area, -18, -18), 49, Palette.PaleGold.WithAlpha(110), 1.5f);
            }) { Margin = 20 });

    /// <summary>
    /// The key holds the flag, so the free and the taken chair are two separate sprites.
    /// </summary>
    public static Sprite Chair(bool isTaken) => Look.Get($"small chair {isTaken}", () => new Sprite(40, 40, canvas =>
            {
                canvas.Glow(SKRect.Create(4, 8, 32, 32), 16, SKColors.Black.WithAlpha(150), 3);
                canvas.FillDown(
                    SKRect.Create(3, 3, 34, 34),
                    17,
                    Palette.Of(isTaken ? 0xE8A03Cu : 0x5A4A44u),
                    Palette.Of(isTaken ? 0x8A4A10u : 0x2A201Eu)
                );
                canvas.Line(SKRect.Create(3, 3, 34, 34), 17, isTaken ? Palette.PaleGold : Palette.Of(0x8A7A70), 1.5f);
                // Only a taken chair gets the figure, a head and shoulders.
                if (!isTaken)
                    return;
                canvas.Fill(SKRect.Create(14, 9, 12, 12), 6, Palette.Of(0xFFF3D8));
                canvas.Fill(SKRect.Create(10, 22, 20, 11), 6, Palette.Of(0xFFF3D8));
            }));

    /// <summary>Green while there is a free chair, red with a bar when all are taken.</summary>
    public static Sprite[] Lamps => [Lamp(isFull: false), Lamp(isFull: true)];

    /// <summary>
    /// Lamps puts the free lamp at index 0 and the full one at 1, and SetRoomPlayer picks by that
    /// order.
    /// </summary>
    static Sprite Lamp(bool isFull) => Look.Get($"table lamp {isFull}", () => new Sprite(22, 22, canvas =>
            {
                var (top, foot) = isFull ? (0xFF8A7Au, 0xB01818u) : (0xB8FFC0u, 0x1E9A3Cu);
                canvas.Glow(SKRect.Create(4, 4, 14, 14), 7, Palette.Of(top).WithAlpha(150), 3);
                canvas.FillDown(SKRect.Create(3, 3, 16, 16), 8, Palette.Of(top), Palette.Of(foot));
                canvas.Line(SKRect.Create(3, 3, 16, 16), 8, Palette.PaleGold, 1.2f);
                // Centred in the 22 by 22 sprite: 6 + 10 / 2 and 9.5 + 3 / 2 both give 11.
                if (isFull)
                    canvas.Fill(SKRect.Create(6, 9.5f, 10, 3), 1.5f, SKColors.White);
            }));

    /// <summary>
    /// The x is the middle of the fireplace; heights are fixed to the backdrop, with the floor at
    /// 446.
    /// </summary>
    static void Fireplace(SKCanvas canvas, float x, SKColor trim)
    {
        canvas.Glow(SKRect.Create(x - 260, 190, 520, 330), 150, Palette.Of(0xFF8A2A).WithAlpha(120), 60);
        canvas.FillDown(SKRect.Create(x - 150, 210, 300, 240), 6, Palette.Of(0xD8C8B0), Palette.Of(0x8A7860));
        canvas.FillDown(SKRect.Create(x - 170, 196, 340, 24), 5, Palette.Of(0xF0E4D0), Palette.Of(0x9A8870));
        // Fire draws around the origin, so the origin is moved to the foot of the hearth. Without
        // the Restore the candles below would be shifted as well.
        canvas.Save();
        canvas.Translate(x, 446);
        Fire(canvas);
        canvas.Restore();
        foreach (var side in (float[])[-130, 130])
        {
            // The flame starts at 164 and the candle, painted after it, at 162, so its foot is
            // hidden. The candle ends at 162 + 34 = 196, the top of the mantel.
            canvas.Flames(new(x + side - 4, 164), new(x + side + 4, 164), new(0, -26), 1, 2);
            canvas.FillDown(SKRect.Create(x + side - 5, 162, 10, 34), 3, trim, Palette.DeepGold);
        }
    }

    /// <summary>Logs burn under an arch.</summary>
    static void Fire(SKCanvas canvas)
    {
        // The sides rise to -104 and the chord of 192 is twice the radius of 96, so the arc is a
        // full half ellipse with its top at -104 - 88 = -192. In the hall that is 446 - 192 = 254,
        // below the mantel, which ends at 220.
        using var arch = SKPath.ParseSvgPathData("M-96 0 V-104 A96 88 0 0 1 96 -104 V0 Z");
        canvas.FillPath(arch, Palette.Of(0x140806), Palette.Of(0x3A140A), Palette.Of(0x7A2A0E));
        // Keeps the clip to this stretch, so that glow, flames and logs stay inside the arch.
        canvas.Save();
        canvas.ClipPath(arch, antialias: true);
        canvas.Glow(SKRect.Create(-80, -110, 160, 110), 50, Palette.Of(0xFF7A1A).WithAlpha(150), 26);
        canvas.Flames(new(-68, -26), new(68, -26), new(0, -140), 6, 4);
        // Middle and turn in degrees of each log; the last one is painted over the other two and
        // lies lowest.
        foreach (var (x, y, turn) in (ReadOnlySpan<(float, float, float)>)[(-20, -32, -8), (24, -30, 9), (-2, -15, 0)])
        {
            // Without a Save and Restore for each log, the moves and turns would add up from one
            // to the next.
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(turn);
            canvas.FillDown(SKRect.Create(-54, -11, 108, 22), 11, Palette.Of(0xB8642E), Palette.Of(0x6A3418), Palette.Of(0x2A120A));
            // The lighter cut end, over the right 18 of the log's 108.
            canvas.FillDown(SKRect.Create(36, -11, 18, 22), 9, Palette.Of(0xF8C880), Palette.Of(0xB87838));
            canvas.Line(SKRect.Create(41, -5, 8, 10), 4, Palette.Of(0x8A5228), 1.5f);
            canvas.Restore();
        }

        // The clip has to go before the edge is drawn, or the outer half of the 6 wide stroke
        // would be cut off.
        canvas.Restore();
        canvas.StrokePath(arch, Palette.Of(0x5A4834), 6);
    }

    /// <summary>
    /// The x is the middle of the chair. At 80 and 1200 the arms reach 20 beyond the picture's
    /// edge.
    /// </summary>
    static void Armchair(SKCanvas canvas, float x)
    {
        canvas.Glow(SKRect.Create(x - 90, 640, 180, 70), 30, SKColors.Black.WithAlpha(170), 12);
        canvas.FillDown(SKRect.Create(x - 82, 470, 164, 220), 56, Palette.Of(0x8A2A2E), Palette.Of(0x3A0E14));
        // The middle row is moved by 14, which sets the buttons in a staggered pattern.
        for (var row = 0; row < 3; row++)
        for (var i = 0; i < 4; i++)
            canvas.Fill(SKRect.Create(x - 58 + i * 34 + row % 2 * 14, 510 + row * 42, 7, 7), 3.5f, Palette.Of(0x2A0A0E));
        // The arms cover -100 to -62 and 62 to 100, the same on both sides.
        foreach (var side in (float[])[-100, 62])
            canvas.FillDown(SKRect.Create(x + side, 570, 38, 134), 18, Palette.Of(0x9A3236), Palette.Of(0x4A1418));
    }
}

/// <summary>Builds the window about one table.</summary>
static class TableDetail
{
    /// <summary>
    /// Has to fit the six events in _TableRoomPlayerInfo: each seat is tied to the event of its
    /// index, and a seventh would throw.
    /// </summary>
    const int Seats = 6;

    public static TableRoomHistoryController Build(SceneObject scene, SeatHall hall, TableRoomList list)
    {
        // Asked once, as the title stays with the window for as long as it is kept.
        var hasTables = GameTables.TableRooms.GameID.Contains(PlayerProxy.Instance._PlayerMachineInfo.GameId);
        var dialog = Dialog.Build(scene, hasTables ? "table.about" : "table.aboutRoom", 900, 560);
        var close = dialog.AddClose();
        var panel = dialog.Panel;
        var number = panel.Child("Number").At(0, 168, 280, 44).Write("", Styles.Golden.Sized(29));
        var players = panel.Child("Players").At(320, 168, 110, 34).Write("", Styles.Text.Sized(20));
        var lamp = panel.Child("Lamp").At(270, 168, 22, 22).Add(new Image());
        var (left, right) = (panel.Arrow(toLeft: true, -180, 168, 48), panel.Arrow(toLeft: false, 180, 168, 48));
        // Subtracting 2.5 centres the row: the middles run from -295 to 295 in steps of 118.
        var seats = Enumerable.Range(0, Seats).Select(i => Seat(panel.Child($"Seat {i}").At((i - 2.5f) * 118, 92, 78, 78))).ToArray();
        var wait = panel.Emoji("⏳", 0, -60, 44);
        // The order in ChangeButton counts: ChangeButtonCheck treats the first as the way back and
        // the second as the way on.
        var detail = panel.Add(
            new TableRoomHistoryController
            {
                _rpcRequester = hall.Managers.Requester,
                Seats = seats,
                ChangeButton = [left, right],
                LimitTipsImage = lamp,
                LimitTipsSprite = TableHallLook.Lamps,
            }
        );
        foreach (var (place, seat) in seats.Index())
        {
            detail._TableRoomPlayerInfo[place].To(seat, static (s, player) => s.GetPlayerInfo(player));
            // His page takes this window's place, as in all other halls.
            seat._SendUID.To(detail, static (d, _) => d.Close());
            seat._SendUID.To(static uid => OtherProfileWindow.Open(uid));
        }

        detail.OnName.To(number, static (label, name) => label.Text = name);
        detail.OnPlayers.To(players, static (label, text) => label.Text = text);
        detail._TableRoomLoadingStart.To(wait, static w => w.Active = true);
        detail._TableRoomLoadingStop.To(wait, static w => w.Active = false);
        detail.OnOpen.To(dialog, static d => d.Open());
        detail.OnClose.To(dialog, static d => d.Close());
        close.OnClick.To(detail, static d => d.Close());
        left.OnClick.To(detail, static d => d.TableRoomChange(right: false));
        right.OnClick.To(detail, static d => d.TableRoomChange(right: true));
        // The arrows only report the new number to the list. The table's id and details follow
        // through the handler in TableHall.Build when the list raises the selection.
        detail._TableRoomChangeEvent.To(list, static (l, table) => l.SelectMachine(table));
        list._SendTableNumber.To(detail, static (d, value) => d.SetTableRoomNumber(value));
        list._SendTablePlayerCount.To(detail, static (d, text) => d.SetRoomPlayer(text));
        list._SendTableCount.To(detail, static (d, count) => d.SetTableRoomCount(count));
        hall.Seats.OnTableRoomDataEvent.To(detail, static (d, table) => d.RealTimeTableRoomValueChanged(table));
        var enter = SeatFrame.AddWayIn(dialog);
        // The hall's doors must hold a TableRoomEntry for table games; an entry of another type
        // makes the cast throw here.
        var entry = (TableRoomEntry)hall.Doors.Entries.Of((int)GameTypeSwitch.GameType.TableGame)!;
        // Number and id are read at the click, not now, and must reach the entry before Entry()
        // uses them.
        enter.OnClick.To(entry, e => e.SetTableNumber(detail.TableNumber, detail.TableID));
        enter.OnClick.To(entry, static e => e.Entry());
        // That the last table was full says nothing about this one.
        detail._TableRoomLoadingStart.To(enter, static b => b.Usable = true);
        // Raised by CanEnterGame, which does not count a table as full for a player who sits there
        // already.
        detail._TableRoomFull.To(enter, static b => b.Usable = false);
        detail._TableRoomNotFull.To(enter, static b => b.Usable = true);
        // What was drawn at one table is not seen under the name of the next.
        var drawn = panel.Child("Drawn").At(0, -68, 800, 220).Add(new Group());
        detail._TableRoomLoadingStart.To(drawn, static d => (d.Alpha, d.Touchable) = (0, false));
        // The views fill the same space; the controller picks one by its game id.
        foreach (var (gameId, history) in TableHistories.All)
        {
            var game = history(drawn.Owner.Child($"History {gameId}").Fill(), gameId);
            // Only a history that arrives shows the space again, so a reply without one leaves it
            // hidden.
            game._SendHistory.To(drawn, static (d, _) => (d.Alpha, d.Touchable) = (1, true));
            detail._TableRoomEvent.Add(game);
        }

        return detail;
    }

    static TableRoomPlayerInfo Seat(SceneObject item)
    {
        item.Draw(Look.Well);
        var face = item.Child("Face").Fill(4, 4, 4, 4);
        face.Add(new Group { Clips = true, Rounding = 12 });
        var photo = face.Child("Photo").Fill();
        photo.Add(new Image());
        // Both signs lie on the same spot; PlayerInfoUpdate shows one of them at most.
        var (own, other) = (item.Emoji("🔑", 0, 0, 34), item.Emoji("🔒", 0, 0, 34));
        var seat = item.Add(new TableRoomPlayerInfo { KeepRoomSelf = own, KeepRoom = other });
        seat._SendAvatarURL.To(
            photo.Add(new PhotoSticker { canCancelLastRequest = true, SpriteBasicPicture = Look.Emoji("👤", 64) }),
            static (p, url) => p.PhotoStickerUrl = url
        );
        // PlayerInfoUpdate looks for this button on the seat and turns it off while the seat is
        // kept.
        item.Add(new Button()).OnClick.To(seat, static s => s.OpenPlayerInfo());
        return seat;
    }
}

/// <summary>How each game shows in its hall what was drawn at a table. The games put their own in.</summary>
public static class TableHistories
{
    /// <summary>By the game's id: builds its view, which gets the history from the entry that is returned.</summary>
    public static readonly Dictionary<string, Func<SceneObject, string, TableRoomHistoryController.TableRoomEvent>> All = [];
}
