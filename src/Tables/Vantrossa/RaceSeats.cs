/*
 * Builds the seats around the table and joins them to the room in two hops. The room's and the
 * chat's events go to one PlatformPlayerSorting, whose events are indexed by place; those go to
 * the BetGamePlayerInfo of that place, and its own events set what the SeatLook shows. Place 0 is
 * the player's own and gets fewer of these joins than the others. Build starts it all and keeps
 * the looks, because the dimming of those who watch goes straight from the room's status to them.
 */
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>Who sits around the races, as their room tells it.</summary>
static class RaceSeats
{
    /// <summary>
    /// Frames is made from these: six plain keys first, then the same six with an M behind, such as
    /// red and redM. It must stand above Frames, since static fields are set from top to bottom.
    /// </summary>
    static readonly string[] Colors = ["red", "orange", "yellow", "green", "blue", "purple"];

    /// <summary>The player's own has a letter more.</summary>
    public static readonly BasicSpriteParameter Frames = new()
    {
        Sprites =
        [
            .. Colors
                .Concat(Colors.Select(static color => $"{color}M"))
                .Select(static color => new BasicSpriteParameter.KeyValuesPair(color, TableLook.SeatFrame(color))),
        ],
    };

    public static PlatformPlayerSorting Build(TableParts parts, SceneObject rules, RoomProxy room)
    {
        var sorter = rules.Add(new PlatformPlayerSorting());
        // The spread builds all seats here and now, in order, so that looks[place] is the look of
        // that place.
        SeatLook[] looks = [.. Enumerable.Range(0, parts.Sheet.Seats).Select(place => Seat(PlaceOf(parts, place), place, sorter))];
        room._OnPlayerData.To(sorter, static s => s.PlayerSorting());
        room._OnPlayerInfo.To(sorter, static (s, player) => s.PlayerSorting(player));
        room._OnClearBetPlayer.To(sorter, static (s, player) => s.PlayerSorting(player));
        room._OnRemovePlayer.To(sorter, static (s, uid) => s.PlayerRemove(uid));
        room._OnReady.To(sorter, static (s, uid) => s.PlayerReadyOn(uid));
        room._OnCancelReady.To(sorter, static (s, uid) => s.PlayerReadyOff(uid));
        room._OnReserve.To(sorter, static (s, uid) => s.PlayerReserve(uid));
        room._OnCancelReserve.To(sorter, static (s, uid) => s.PlayerCancelReserve(uid));
        room._OnCeleBratePlayerInfoEvent.To(sorter, static (s, players) => s.PlayerCelebrateData(players));
        parts.Chat.OnCannedMsgDataEvent.To(sorter, static (s, message) => s.PlayCannedMsg(message));
        // Who has no part in a race is seen less.
        room._OnStatus.To(status =>
        {
            // A look is dimmed when three things hold: the table is not in its bet status, the
            // player is not in reserve, and his bets add up to 0. Bets of 0 and 50 add up to 50,
            // so he stays bright. When betting opens, the first test fails and all listed players
            // brighten. A place whose player is not in the list keeps its last state. Index must
            // be less than the number of seats, or the lookup throws.
            foreach (var player in BetGameProxy.Instance._playerInfo)
                looks[player.Index].IsWatching =
                    status != $"{BetModule.TableStatus.bet}"
                    && player.Status != $"{BetModule.PlayerStatus.reserve}"
                    && player.Bet.Sum() == 0;
        });
        return sorter;
    }

    /// <summary>
    /// Places count from 0. The mark at the end just quiets the compiler: without such an object in
    /// the scene, Seat fails at its first use of the place.
    /// </summary>
    public static SceneObject PlaceOf(TableParts parts, int place) => parts.Scene.FindObject($"Place {place}")!;

    /// <summary>A horse's number, or those of a pair.</summary>
    static string NameOf(int place) =>
        place < VantrossaSheet.Horses ? $"🐎 {place + 1}" : VantrossaSheet.Sheet.Spots.ElementAtOrDefault(place)?.Key ?? "";

    /// <summary>
    /// The number picks the sorter's events as well as the look, so it must be the number of the
    /// place that is handed over.
    /// </summary>
    static SeatLook Seat(SceneObject place, int number, PlatformPlayerSorting sorter)
    {
        var item = place.Child("Player").Fill();
        var look = SeatLook.Build(item, isOwn: number == 0);
        var seat = place.Add(new BetGamePlayerInfo { _playerFrameParameter = Frames });
        // Hidden until the layout event says that somebody sits here. Just this child is switched;
        // the seat's component is on the place itself.
        item.Active = false;
        seat._OnLayoutEvent.To(item, static (i, isTaken) => i.Active = isTaken);
        seat._OnNickNameEvenet.To(look.Name, static (label, name) => label.Text = name);
        seat._OnAvatarEvent.To(look.Photo, static (photo, url) => photo.PhotoStickerUrl = url);
        look.Frame.Follow(seat._OnFrameEvent);
        seat._OnPlayerReadyEvent.To(look.Ready, static (mark, isSo) => mark.Active = isSo);
        seat._OnKeepSeatEvent.To(look.Kept, static (mark, isSo) => mark.Active = isSo);
        seat._OnPlayerWinEvent.To(look, static (l, hasWon) => l.IsWinner = hasWon);
        seat._OnPlayerBigWinEvent.To(look, static (l, hasWon) => l.IsBigWinner = hasWon);
        look.Face.OnClick.To(seat, static s => s.Profiler());
        seat._OnProfilerEvent.To(static uid => OtherProfileWindow.Open(uid));
        // The player's own place gets no money, automatic mark or bet from here. For the others a
        // null player counts as not automatic, so the mark goes out when the place empties.
        if (!look.IsOwn)
        {
            seat._OnTotleEvent.To(look, static (l, amount) => l.SetMoney(amount));
            sorter._OnPlayerInfoEvent[number].To(look.Automatic, static (mark, player) => mark.Active = player?.AutoBet == true);
            sorter.TotalScoreEvent[number].To(look, static (l, bet) => l.SetBet(bet));
        }

        var speech = SeatLook.Speech(place, NameOf);
        SeatLook.Turn(speech, place.AnchoredPosition, isOwn: number == 0);
        seat._OnCannedMsgDataEvent.To(speech, static (s, message) => s.PlayCannedMsg(message));

        // The sorter is joined to the seat last, when the seat's own events already lead to the
        // look and the speech.
        sorter._OnPlayerInfoEvent[number].To(seat, static (s, player) => s.SetPlayerInfo(player));
        sorter._OnPlayerReadyEvent[number].To(seat, static (s, isReady) => s.Ready(isReady));
        sorter._OnPlayerReserveEvent[number].To(seat, static (s, isKept) => s.PlayerReserve(isKept));
        sorter._OnPlayerWinEvent[number].To(seat, static (s, hasWon) => s.PlayerWinPlay(hasWon));
        sorter._OnPlayerBigWinEvent[number].To(seat, static (s, hasWon) => s.PlayerBigWinPlay(hasWon));
        sorter._OnCannedMsgEvent[number].To(seat, static (s, message) => s.PlayCannedMsg(message));
        return look;
    }
}
