/*
 * Builds the seats of a table and joins each player's data to what is seen of him. Build makes
 * fixed places around the table and, apart from them, as many seats; BetGameSeatOrder is given the
 * places by number, and the controller it returns is what the table speaks to. Seat switches a
 * seat on and off with its person, Show joins its events to its look, and Speaks turns its speech
 * to suit the place. For an older table the seats exist without a look.
 */
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>The seats around a table, with their faces, money and marks.</summary>
static class TableSeats
{
    /// <summary>The player himself sits in front, so far above the lower edge; from there they go on clockwise.</summary>
    static readonly Vector2[] Places = [new(-572, 46), new(-578, -112), new(-578, 32), new(-578, 176), new(578, 176), new(578, 32)];

    /// <summary>At a table for four the dealer and everybody's cards have more room.</summary>
    static readonly Vector2[] FourPlaces = [Places[0], new(-578, -26), new(-578, 152), new(578, 64)];

    /// <param name="isSeen">An older table shows its players itself.</param>
    public static BetGamePlayerController Build(
        SceneObject scene,
        TableSheet sheet,
        BetGameBetTipsGroup tips,
        CannedMsgDataBaseProxy chat,
        Func<int, string> nameOfPlace,
        bool isSeen
    )
    {
        var root = scene.Child("Seats").Fill();
        // A sheet with four seats takes the second layout, any other the first, from its
        // beginning. That one has six places, so a sheet may have no more seats than that.
        var at = sheet.Seats == FourPlaces.Length ? FourPlaces : Places;
        SceneObject[] places =
        [
            .. Enumerable.Range(0, sheet.Seats).Select(i => root.Child($"Place {i}").At(at[i].X, at[i].Y, SeatLook.Wide, 120)),
        ];
        // His own place stands in the bar, which keeps to the lower edge also where the window is higher.
        var (own, edge) = (places[0], new Vector2(0.5f, 0));
        (own.AnchorMin, own.AnchorMax, own.AnchoredPosition) = (edge, edge, at[0]);
        // Places are numbered on from the player's own: if first is 1, six places have the numbers
        // 1 to 6. The stakes in TableScene count the same way, and the two must agree.
        var first = sheet.NumberOf(1);
        foreach (var place in places.Skip(1))
            place.Child("Chair").At(0, 16, 66, 66).Draw(TableLook.Chair);
        var waiting = root.Child("Free seats").Fill();
        for (var i = 0; i < sheet.Seats; i++)
        {
            // A seat is not built in its place but among the free ones, and seat 1 need not come
            // to place 1. Only seat 0 is built as the player's own.
            var seat = Seat(waiting.Child($"Seat {i}").At(0, 0, SeatLook.Wide, 120), isOwn: i == 0);
            if (!isSeen)
                continue;
            Show(seat, SeatLook.Build(seat.Owner, isOwn: i == 0), tips);
            var (speech, isOwn) = (SeatLook.Speech(seat.Owner, nameOfPlace), i == 0);
            seat._OnCannedMsgDataEvent.To(speech, static (s, message) => s.PlayCannedMsg(message));
            // Since a seat may come to any place, it gets one event for each of them, with that
            // place's number and position.
            seat._SeatEvents = [.. places.Select((place, at) => Speaks(speech, first + at, place.AnchoredPosition, isOwn))];
        }

        root.Add(
            new BetGameSeatOrder
            {
                IsSpecialMyself = true,
                _SpecialMyself = new() { SeatIndex = first },
                _SeatLayouts =
                [
                    .. places.Select((layout, i) => new BetGameSeatOrder.SeatLayout { SeatIndex = first + i, Layout = layout }),
                ],
            }
        );
        var seats = root.Add(new BetGamePlayerController());
        if (isSeen)
            chat.OnCannedMsgDataEvent.To(seats, static (s, message) => s.PlayCannedMsg(message));
        return seats;
    }

    static BetGamePlayerItem.SeatEvent Speaks(CannedMsgPlayer speech, int place, Vector2 at, bool isOwn)
    {
        var told = new BetGamePlayerItem.SeatEvent { SeatIndex = place };
        // The speech is turned by where the place lies, so it is set when the seat comes to that
        // place and not when it is built.
        told._DoEvent.To(speech, (s, _) => SeatLook.Turn(s, at, isOwn));
        return told;
    }

    static BetGamePlayerItem Seat(SceneObject item, bool isOwn)
    {
        var seat = item.Add(new BetGamePlayerItem { IsObjectMySelf = isOwn, _ColorFrameParameter = TableLook.SeatFrame });
        // A seat begins hidden and is seen only once it has a person.
        item.Active = false;
        seat._HasPersonEvent.To(item, static i => i.Active = true);
        seat._HasNotPersonEvent.To(item, static i => i.Active = false);
        if (!isOwn)
            return seat;
        // Only the player's own seat passes its gold and chips on to the module; those of others
        // must not overwrite them.
        seat._GoldEvent.To(static gold => ZelkPlusBetModuleProxy.Instance.SetSelfPlayerGold(gold));
        seat._ChipEvent.To(static chip => ZelkPlusBetModuleProxy.Instance.SetSelfPlayerChip(chip));
        return seat;
    }

    static void Show(BetGamePlayerItem seat, SeatLook look, BetGameBetTipsGroup tips)
    {
        seat._AvatarEvent.To(look.Photo, static (p, url) => p.PhotoStickerUrl = url);
        look.Frame.Follow(seat._OnColorFrameEvent);
        // A click does not open the window itself: the seat is asked first, and the window opens
        // with the uid its event brings.
        look.Face.OnClick.To(seat, static s => s.OpenProfile());
        seat._OpenProfileEvent.To(static uid => OtherProfileWindow.Open(uid));
        seat._NameEvent.To(look.Name, static (label, text) => label.Text = text);
        seat._IsReadyEvent.To(look.Ready, static (mark, isSo) => mark.Active = isSo);
        seat._IsReserveEvent.To(look.Kept, static (mark, isSo) => mark.Active = isSo);
        seat._IsWatchEvent.To(look, static (l, isWatching) => l.IsWatching = isWatching);
        seat._UpdateBetTipsEvent.To(tips, static (t, uid) => t.UpdatePlayerAllTips(uid));
        seat._ButtonActiveEvent.To(look.Face, static (face, isActive) => face.Enabled = isActive);
        var (won, wonMuch) = (seat._PlayerStatusEvents[PlayerStatus.Win], seat._PlayerStatusEvents[PlayerStatus.BigWin]);
        won.EnterEvent.To(look, static l => l.IsWinner = true);
        won.ExitEvent.To(look, static l => l.IsWinner = false);
        wonMuch.EnterEvent.To(look, static l => l.IsBigWinner = true);
        wonMuch.ExitEvent.To(look, static l => l.IsBigWinner = false);

        // A snapshot takes the place of his win without ending it: his light goes out with the next round, or when only his seat is left.
        foreach (var status in (PlayerStatus[])[PlayerStatus.Reset, PlayerStatus.Reserve])
            seat._PlayerStatusEvents[status].DoEvent.To(look, static l => l.IsBigWinner = false);

        // The rest is only for the others: money, the mark for automatic bets and the total bet
        // are not joined to the player's own look.
        if (look.IsOwn)
            return;
        seat._TotalValueEvent.To(look, static (l, value) => l.SetMoney(value));
        seat._AutoBetEvent.To(look.Automatic, static (mark, isSo) => mark.Active = isSo);
        seat._TotalBetEvent.To(look, static (l, value) => l.SetBet(value));
    }
}
