/// <summary>A kind of cards that can be chosen, by its place in the list.</summary>
public sealed record PropCardDropDownCardInfo(int key, string curCardProvider, string curCardProviderName);

/// <summary>
/// The key is the place in the drop-down, counted from 1 because 0 stands for all rooms. Initialize
/// numbers the rooms anew, so a key holds only until its next call.
/// </summary>
public sealed record PropCardDropDownRoomInfo(int key, int curRoomId, string curRoomName);

/// <summary>The player's cards side by side: those of a game, of a kind and of a room, or all.</summary>
public sealed class PropCardCardDropDownList : Component
{
    const float IconWide = 104;

    /// <summary>
    /// The list that was handed over, not a copy; each change of a filter reads it again.
    /// </summary>
    List<PropCardCardData> _cardList = [];
    /// <summary>
    /// The items spawned by the last Filter, kept so that the next one can despawn them.
    /// </summary>
    List<PropCardCardItem> _shown = [];
    /// <summary>
    /// Sorted without the "all" entry, so place n in the drop-down is element n - 1 here.
    /// </summary>
    string[] _GameIdList = [];

    /// <summary>0 shows all.</summary>
    int gameDropDownIndex,
        cardDropDownIndex,
        roomDropDownIndex;

    public required DropDownController _GameDropDown { get; init; }

    public required DropDownController _TypeDropDown { get; init; }

    public required DropDownController _RoomDropDown { get; init; }

    public required SceneObject _Rect { get; init; }

    public required Pool _PrefabObjectPool { get; init; }

    /// <summary>Those of which the player has cards.</summary>
    public PropCardDropDownCardInfo[] _CardInfo { get; private set; } = [];

    public PropCardDropDownRoomInfo[] _RoomInfo { get; private set; } = [];

    /// <summary>With the cards that are left, as they lie there.</summary>
    public readonly PropCardCardItemListEvent _OnCardItem = new();

    /// <param name="press">Is done with a card that was pressed.</param>
    public static PropCardCardDropDownList Build(SceneObject page, SceneObject box, Action<PropCardCardData> press)
    {
        var window = box.Child("Window").Fill(10, 8, 10, 8);
        var grid = window.Child("Content").Corner(0, 1);
        // Five cells of 104, four gaps of 20 and the left margin of 20 take 620 of the 640. The
        // height starts at 0 and is left to FitsHeight.
        grid.Size = new Vector2(640, 0);
        grid.Add(
            new GridLayout
            {
                Cell = new(IconWide, IconWide * CardLook.High / CardLook.Wide),
                Columns = 5,
                FitsHeight = true,
                Spacing = new(20, 20),
                Across = Align.Start,
                Left = 20,
                Top = 18,
                Bottom = 18,
            }
        );
        window.Add(new ScrollView { Content = grid });
        var icons = page.Child("Icons");
        var list = icons.Add(
            new PropCardCardDropDownList
            {
                _GameDropDown = page.DropDown(-396, 152, 228),
                _TypeDropDown = page.DropDown(-167, 152, 206),
                _RoomDropDown = page.DropDown(48, 152, 204),
                _Rect = grid,
                _PrefabObjectPool = icons.Add(
                    new Pool
                    {
                        Template = PropCardCardItem.Template,
                        Build = item => PropCardCardItem.Build(item, IconWide)._OnClick.To(press),
                    }
                ),
            }
        );
        list._GameDropDown.OnSendIndex.To(list, static (l, place) => l.GameFilter(place));
        list._TypeDropDown.OnSendIndex.To(list, static (l, place) => l.CardFilter(place));
        list._RoomDropDown.OnSendIndex.To(list, static (l, place) => l.RoomFilter(place));
        return list;
    }

    /// <summary>
    /// Each of the three filters changes its own place and passes the other two on as they are, so
    /// the choices add up.
    /// </summary>
    public void GameFilter(int index) => Filter(index, cardDropDownIndex, roomDropDownIndex);

    public void CardFilter(int index) => Filter(gameDropDownIndex, index, roomDropDownIndex);

    public void RoomFilter(int index) => Filter(gameDropDownIndex, cardDropDownIndex, index);

    /// <summary>What was chosen stays chosen as long as there are cards of it.</summary>
    public void Initialize(List<PropCardCardData> cardList)
    {
        // The choices are read as values before the lists are replaced, because places shift. With
        // games a and c, place 2 is c; once a card of b arrives, c is at 3. Place 0 finds nothing
        // and gives null.
        var (game, kind, room) = (
            _GameIdList.ElementAtOrDefault(gameDropDownIndex - 1),
            Array.Find(_CardInfo, row => row.key == cardDropDownIndex)?.curCardProvider,
            Array.Find(_RoomInfo, row => row.key == roomDropDownIndex)?.curRoomId
        );
        _cardList = cardList;
        _GameIdList = [.. cardList.Select(static card => card.gameId).Distinct().Order(StringComparer.Ordinal)];
        // Providers that differ only in case become one row, with the spelling and name of the
        // first card found. IsShown ignores case as well, so that row brings up the cards of each
        // spelling.
        _CardInfo =
        [
            .. cardList
                .DistinctBy(static card => card.cardProvider, StringComparer.OrdinalIgnoreCase)
                .OrderBy(static card => card.cardProvider, StringComparer.Ordinal)
                .Select(static (card, place) => new PropCardDropDownCardInfo(place + 1, card.cardProvider, card.cardProviderName)),
        ];
        _RoomInfo =
        [
            .. cardList
                .Select(static card => card.gameOption)
                .Distinct()
                .Order()
                .Select(static (id, place) => new PropCardDropDownRoomInfo(place + 1, id, HallTypeController.GetHallType(id))),
        ];
        // IndexOf gives -1 for a game that is gone or was not chosen, and adding 1 turns that into
        // 0, which shows all. The two below reach the same 0 through a missing row.
        _GameDropDown.SetDropDownData(
            [Wording.Of("card.allGames"), .. _GameIdList.Select(static id => MultilanguageManager.GetGameName(id))],
            Array.IndexOf(_GameIdList, game) + 1
        );
        _TypeDropDown.SetDropDownData(
            [Wording.Of("card.allKinds"), .. _CardInfo.Select(static row => row.curCardProviderName)],
            Array.Find(_CardInfo, row => row.curCardProvider == kind)?.key ?? 0
        );
        _RoomDropDown.SetDropDownData(
            [Wording.Of("card.allRooms"), .. _RoomInfo.Select(static row => row.curRoomName)],
            Array.Find(_RoomInfo, row => row.curRoomId == room)?.key ?? 0
        );
        // The old items still show the previous cards, so the grid is filled anew even when no
        // choice has changed.
        Filter(_GameDropDown.index, _TypeDropDown.index, _RoomDropDown.index);
    }

    void Filter(int game, int kind, int room)
    {
        (gameDropDownIndex, cardDropDownIndex, roomDropDownIndex) = (game, kind, room);
        // Despawned before new ones are spawned, or the old cards would stay in the grid beside
        // the new.
        foreach (var item in _shown)
            item.Despawn();
        // Keeps the order of the card list. SetView also clears the selection, so a chosen card
        // does not stay chosen after filtering.
        _shown = _cardList
            .FindAll(IsShown)
            .ConvertAll(card =>
            {
                var item = _PrefabObjectPool.Spawn(_Rect).Get<PropCardCardItem>()!;
                item.SetView(card);
                return item;
            });
        // Raised for an empty result too. Listeners should drop the items of the previous call,
        // which have been despawned.
        _OnCardItem.Raise(_shown);
    }

    /// <summary>
    /// A card must pass all three tests, and place 0 passes its test at once. With game 2, kind 0
    /// and room 1, only cards of the second game in the first room remain. A kind or room place
    /// without a row matches no card.
    /// </summary>
    bool IsShown(PropCardCardData card) =>
        (gameDropDownIndex == 0 || _GameIdList.ElementAtOrDefault(gameDropDownIndex - 1) == card.gameId)
        && (
            cardDropDownIndex == 0
            || Array.Exists(_CardInfo, row =>
                row.key == cardDropDownIndex && row.curCardProvider.Equals(card.cardProvider, StringComparison.OrdinalIgnoreCase)
            )
        )
        && (roomDropDownIndex == 0 || Array.Exists(_RoomInfo, row => row.key == roomDropDownIndex && row.curRoomId == card.gameOption));
}
