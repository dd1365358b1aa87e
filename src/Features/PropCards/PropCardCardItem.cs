/// <summary>What is shown for a card of one kind of game and one room.</summary>
public sealed class PropCardCardItemGameInfo
{
    public string type = "",
        roomId = "";

    public readonly SceneEvent invoke = new();

    /// <summary>One for each room of the machines.</summary>
    /// <param name="shown">Is called with the room's number.</param>
    public static PropCardCardItemGameInfo[] InRooms(Action<int> shown) =>
        [
            .. Zelk.Sheets.Rooms.All.Select(room =>
            {
                var info = new PropCardCardItemGameInfo { type = "slot", roomId = $"{room.Number}" };
                info.invoke.To(() => shown(room.Number));
                return info;
            }),
        ];

    public static void Tell(PropCardCardItemGameInfo[] games, PropCardCardData card) =>
        Array.Find(games, game => game.type == card.gameType && game.roomId == $"{card.gameOption}")?.invoke.Raise();
}

/// <summary>What is shown for cards of one kind, or of one level.</summary>
public sealed class PropCardCardItemInfo
{
    public string key = "";

    public readonly SceneEvent invoke = new();

    /// <param name="shown">Is called with what belongs to the key.</param>
    public static PropCardCardItemInfo[] Of<T>(Action<T> shown, params (string Key, T Value)[] all) =>
        [
            .. all.Select(one =>
            {
                var info = new PropCardCardItemInfo { key = one.Key };
                info.invoke.To(() => shown(one.Value));
                return info;
            }),
        ];

    public static void Tell(PropCardCardItemInfo[] all, string key) => Array.Find(all, info => info.key == key)?.invoke.Raise();
}

/// <summary>A stack of cards, as it lies in the case or comes out of a pack.</summary>
public sealed class PropCardCardItem : Component
{
    public const string Template = "Sample_CardIcon";

    public required Image Face { get; init; }

    public required SceneObject New { get; init; }

    public required Label Count { get; init; }

    /// <summary>Its marks; they are not seen while it lies face down.</summary>
    public required SceneObject Marks { get; init; }

    public required PropCardCardItemGameInfo[] _OnGameType { get; init; }

    public required PropCardCardItemInfo[] _OnCardProvider { get; init; }

    public required PropCardCardItemInfo[] _OnLevel { get; init; }

    /// <summary>It was pressed; it is to be played; and it may be laid into the machine.</summary>
    public readonly PropCardCardDataEvent _OnClick = new(),
        _OnUse = new(),
        _OnUsed = new();

    /// <summary>Another card begins to be shown.</summary>
    public readonly SceneEvent _OnInit = new();

    /// <summary>Of what kind it is, where it can be played, and what it does.</summary>
    public readonly StringEvent _OnTitle = new(),
        _OnRoomName = new(),
        _OnDescription = new();

    public readonly SpriteEvent _OnSprite = new();

    /// <summary>How many there are and what they play; what a better one would, how often it comes about, and what a try costs.</summary>
    public readonly IntEvent _OnCount = new(),
        _OnBet = new(),
        _OnUpgradeBet = new(),
        _OnUpgradeProbability = new(),
        _OnUpgradeGold = new();

    public readonly BoolEvent _OnIsNew = new(),
        _OnSelect = new();

    public PropCardCardData CardData { get; private set; } = new();

    public bool IsSelect
    {
        get;
        set
        {
            field = value;
            _OnSelect.Raise(value);
        }
    }

    public static PropCardCardItem Build(SceneObject item, float width)
    {
        var size = new Vector2(width, width * CardLook.High / CardLook.Wide);
        item.Size = size;
        var chosen = item.Glow("Chosen", size.X + 84, size.Y + 84, Palette.Of(0xFFB83C));
        var face = item.Child("Face").At(0, 0, size.X, size.Y).Draw(CardLook.Back);
        var marks = item.Child("Marks");
        var (room, kind) = (Mark(-54), Mark(54));
        var badge = item.Child("Count").At(size.X / 2 - 16, size.Y / 2 - 10, 42, 26);
        badge.Draw(Look.Badge);
        var card = item.Add(
            new PropCardCardItem
            {
                Face = face,
                Marks = marks,
                _OnGameType = PropCardCardItemGameInfo.InRooms(number => room.Sprite = Look.Emoji(HallChooser.EmojiOf(number), 30)),
                _OnCardProvider = PropCardCardItemInfo.Of(mark => kind.Sprite = Look.Emoji(mark, 30), ("scrap", "🧩")),
                // The better it is, the rarer is its light.
                _OnLevel = PropCardCardItemInfo.Of(
                    color => chosen.Get<Image>()!.Color = Palette.Of(color),
                    ("1", 0x7FD05Au),
                    ("2", 0x4FB0FFu),
                    ("3", 0xB07CFFu),
                    ("4", 0xFFB83Cu),
                    ("5", 0xFF5A4Au)
                ),
                New = NewMark(item, -size.X / 2 + 20, size.Y / 2 - 10),
                Count = badge.Child("Text").Fill(4, 0, 4, 0).Write("", Styles.Text.Sized(15)),
            }
        );
        card._OnInit.To(() => room.Sprite = kind.Sprite = null);
        face.Follow(card._OnSprite);
        card._OnCount.To(card.Count, static (c, count) =>
        {
            c.Text = $"×{count}";
            c.Owner.Parent!.Active = count > 1;
        });
        card._OnIsNew.To(card.New, static (n, isNew) => n.Active = isNew);
        card._OnSelect.To(item, static (i, isChosen) => i.LocalScale = new Vector3(isChosen ? 1.07f : 1));
        card._OnSelect.To(chosen, static (c, isChosen) => c.Active = isChosen);
        item.Add(new Button()).OnClick.To(card, static c => c.Click());
        return card;

        // In the lower corners of the picture.
        Image Mark(float x)
        {
            var scale = width / CardLook.Wide;
            return marks.Child("Mark").At(x * scale, -12 * scale, 30 * scale, 30 * scale).Add(new Image { KeepsShape = true });
        }
    }

    public static SceneObject NewMark(SceneObject item, float x, float y)
    {
        var mark = item.Child("New").At(x, y, 54, 24);
        mark.Draw(Look.Badge);
        mark.Child("Text").Fill(5, 0, 5, 0).Write("", Styles.Text.Sized(13)).Speak("hall.new");
        return mark;
    }

    public void SetView(PropCardCardData card)
    {
        _OnInit.Raise();
        CardData = card;
        IsSelect = false;
        PropCardCardItemGameInfo.Tell(_OnGameType, card);
        if (card.gameType == "slot")
            _OnRoomName.Raise(HallTypeController.GetHallType(card.gameOption));
        PropCardCardItemInfo.Tell(_OnCardProvider, card.cardProvider);
        _OnSprite.Raise(CardLook.Face(card));
        PropCardCardItemInfo.Tell(_OnLevel, $"{card.level}");
        _OnTitle.Raise(card.cardProviderName);
        _OnCount.Raise(card.count);
        _OnBet.Raise(card.bet);
        _OnUpgradeBet.Raise(card.upgradeBet);
        _OnUpgradeProbability.Raise(card.upgradeProbability);
        _OnUpgradeGold.Raise(card.upgradeGold);
        _OnIsNew.Raise(card.isNew);
        _OnDescription.Raise(card.description);
    }

    public void Click()
    {
        _OnIsNew.Raise(false);
        _OnClick.Raise(CardData);
    }

    public void Use() => _OnUse.Raise(CardData);

    public void Used() => _OnUsed.Raise(CardData);

    public void Despawn() => Owner.Despawn();
}
