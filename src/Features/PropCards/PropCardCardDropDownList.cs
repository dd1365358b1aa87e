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

    public PropCardCardDropDownList(DropDownController game, DropDownController kind, DropDownController room)
    {
        (_GameDropDown, _TypeDropDown, _room) = (game, kind, room);
        foreach (var picker in (DropDownController[])[game, kind, room])
            picker.OnSendIndex.To(_ => _OnCardItem.Raise(Shown));
    }

    /// <summary>With the cards that are left.</summary>
    public PropCardCardDataListEvent _OnCardItem { get; } = new();

    List<PropCardCardData> Shown =>
        _cardList.FindAll(card =>
            (_GameDropDown.index == 0 || _GameIdList[_GameDropDown.index - 1] == card.gameId)
            && (
                _TypeDropDown.index == 0
                || _CardTypeList[_TypeDropDown.index - 1].Equals(card.cardProvider, StringComparison.OrdinalIgnoreCase)
            )
            && (_room.index == 0 || _rooms[_room.index - 1] == card.gameOption)
        );

    /// <summary>What was chosen stays chosen as long as there are cards of it.</summary>
    public void Initialize(List<PropCardCardData> cardList)
    {
        var (game, kind, room) = (
            _GameIdList.ElementAtOrDefault(_GameDropDown.index - 1),
            _CardTypeList.ElementAtOrDefault(_TypeDropDown.index - 1),
            _room.index == 0 ? -1 : _rooms[_room.index - 1]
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
        _OnCardItem.Raise(Shown);
    }
}
