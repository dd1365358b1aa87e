/// <summary>Which cards are shown: those of a game, of a kind and of a room, or all.</summary>
public sealed class PropCardCardDropDownList
{
    readonly DropDownController _game,
        _kind,
        _room;

    List<PropCardCardData> _cardList = [];
    string[] _games = [],
        _kinds = [];
    int[] _rooms = [];

    public PropCardCardDropDownList(DropDownController game, DropDownController kind, DropDownController room)
    {
        (_game, _kind, _room) = (game, kind, room);
        foreach (var picker in (DropDownController[])[game, kind, room])
            picker.OnSendIndex.To(_ => _OnCardItem.Raise(Shown));
    }

    /// <summary>With the cards that are left.</summary>
    public PropCardCardDataListEvent _OnCardItem { get; } = new();

    List<PropCardCardData> Shown =>
        _cardList.FindAll(card =>
            (_game.index == 0 || _games[_game.index - 1] == card.gameId)
            && (_kind.index == 0 || _kinds[_kind.index - 1].Equals(card.cardProvider, StringComparison.OrdinalIgnoreCase))
            && (_room.index == 0 || _rooms[_room.index - 1] == card.gameOption)
        );

    /// <summary>What was chosen stays chosen as long as there are cards of it.</summary>
    public void Initialize(List<PropCardCardData> cardList)
    {
        var (game, kind, room) = (
            _games.ElementAtOrDefault(_game.index - 1),
            _kinds.ElementAtOrDefault(_kind.index - 1),
            _room.index == 0 ? -1 : _rooms[_room.index - 1]
        );
        _cardList = cardList;
        _games = [.. cardList.Select(static card => card.gameId).Distinct().Order(StringComparer.Ordinal)];
        _kinds =
        [
            .. cardList.Select(static card => card.cardProvider).Distinct(StringComparer.OrdinalIgnoreCase).Order(StringComparer.Ordinal),
        ];
        _rooms = [.. cardList.Select(static card => card.gameOption).Distinct().Order()];
        _game.SetDropDownData(
            [Refusals.Text("card.allGames"), .. _games.Select(static id => MultilanguageManager.GetGameName(id))],
            Array.IndexOf(_games, game) + 1
        );
        _kind.SetDropDownData(
            [
                Refusals.Text("card.allKinds"),
                .. _kinds.Select(key =>
                    cardList.Find(card => card.cardProvider.Equals(key, StringComparison.OrdinalIgnoreCase))!.cardProviderName
                ),
            ],
            Array.IndexOf(_kinds, kind) + 1
        );
        _room.SetDropDownData(
            [Refusals.Text("card.allRooms"), .. _rooms.Select(HallTypeController.GetHallType)],
            Array.IndexOf(_rooms, room) + 1
        );
        _OnCardItem.Raise(Shown);
    }
}
