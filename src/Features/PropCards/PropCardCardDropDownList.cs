/// <summary>Which cards are shown: those of a game, of a kind and of a room, or all.</summary>
public sealed class PropCardCardDropDownList
{
    readonly DropDownController _GameDropDown,
        _TypeDropDown,
        _room;

    List<PropCardCardData> _cardList = [];
    string[] _GameIdList = [],
        _CardTypeList = [];
    int[] _rooms = [];

    /// <summary>0 shows all.</summary>
    int gameDropDownIndex,
        cardDropDownIndex,
        roomDropDownIndex;

    public PropCardCardDropDownList(DropDownController game, DropDownController kind, DropDownController room)
    {
        (_GameDropDown, _TypeDropDown, _room) = (game, kind, room);
        game.OnSendIndex.To(GameFilter);
        kind.OnSendIndex.To(CardFilter);
        room.OnSendIndex.To(RoomFilter);
    }

    /// <summary>With the cards that are left.</summary>
    public PropCardCardDataListEvent _OnCardItem { get; } = new();

    List<PropCardCardData> Shown =>
        _cardList.FindAll(card =>
            (gameDropDownIndex == 0 || _GameIdList[gameDropDownIndex - 1] == card.gameId)
            && (
                cardDropDownIndex == 0 || _CardTypeList[cardDropDownIndex - 1].Equals(card.cardProvider, StringComparison.OrdinalIgnoreCase)
            )
            && (roomDropDownIndex == 0 || _rooms[roomDropDownIndex - 1] == card.gameOption)
        );

    public void GameFilter(int index) => Filter(index, cardDropDownIndex, roomDropDownIndex);

    public void CardFilter(int index) => Filter(gameDropDownIndex, index, roomDropDownIndex);

    public void RoomFilter(int index) => Filter(gameDropDownIndex, cardDropDownIndex, index);

    /// <summary>What was chosen stays chosen as long as there are cards of it.</summary>
    public void Initialize(List<PropCardCardData> cardList)
    {
        var (game, kind, room) = (
            _GameIdList.ElementAtOrDefault(gameDropDownIndex - 1),
            _CardTypeList.ElementAtOrDefault(cardDropDownIndex - 1),
            roomDropDownIndex == 0 ? -1 : _rooms[roomDropDownIndex - 1]
        );
        _cardList = cardList;
        _GameIdList = [.. cardList.Select(static card => card.gameId).Distinct().Order(StringComparer.Ordinal)];
        _CardTypeList =
        [
            .. cardList.Select(static card => card.cardProvider).Distinct(StringComparer.OrdinalIgnoreCase).Order(StringComparer.Ordinal),
        ];
        _rooms = [.. cardList.Select(static card => card.gameOption).Distinct().Order()];
        _GameDropDown.SetDropDownData(
            [Refusals.Text("card.allGames"), .. _GameIdList.Select(static id => MultilanguageManager.GetGameName(id))],
            Array.IndexOf(_GameIdList, game) + 1
        );
        _TypeDropDown.SetDropDownData(
            [
                Refusals.Text("card.allKinds"),
                .. _CardTypeList.Select(key =>
                    cardList.Find(card => card.cardProvider.Equals(key, StringComparison.OrdinalIgnoreCase))!.cardProviderName
                ),
            ],
            Array.IndexOf(_CardTypeList, kind) + 1
        );
        _room.SetDropDownData(
            [Refusals.Text("card.allRooms"), .. _rooms.Select(HallTypeController.GetHallType)],
            Array.IndexOf(_rooms, room) + 1
        );
        Filter(_GameDropDown.index, _TypeDropDown.index, _room.index);
    }

    void Filter(int game, int kind, int room)
    {
        (gameDropDownIndex, cardDropDownIndex, roomDropDownIndex) = (game, kind, room);
        _OnCardItem.Raise(Shown);
    }
}
