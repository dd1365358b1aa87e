/// <summary>A list of players under its title.</summary>
public sealed class PetSystemGiftPlayerListCom : Component
{
    const float Wide = 500;

    public required Rows<PlayerInfomation> Rows { get; init; }

    /// <summary>It is shown, or it goes.</summary>
    public readonly BoolEvent _OnPageShowEvent = new();

    /// <summary>Where they stand.</summary>
    public SceneObject rect => Rows.Owner;

    /// <summary>
    /// Here y is the upper edge of the rows. With y 48 and height 130 the title is centred at 62
    /// and the rows at -17, reaching from 48 down to -82.
    /// </summary>
    public static PetSystemGiftPlayerListCom Build(
        SceneObject page,
        string title,
        string nothing,
        float y,
        float height,
        PetSystemExploreGiftPageUI ui
    )
    {
        var head = page.Child(title).At(-300, y + 14, Wide, 26);
        head.Write("", Styles.Golden.Sized(18)).Speak(title);
        var list = head.Add(
            new PetSystemGiftPlayerListCom
            {
                Rows = page.Rows<PlayerInfomation>(-300, y - height / 2, Wide, height, 48, nothing, row =>
                    PetSystemGiftPlayerElement.Build(row, Wide - 36, ui).Init
                ),
            }
        );
        // Title and rows are separate children of the page, so both have to be switched together.
        list._OnPageShowEvent.To(list, static (l, isShown) => l.Owner.Active = l.rect.Active = isShown);
        list.CloseUI();
        return list;
    }

    public void PlayerListInit(PlayerInfoList list)
    {
        // An empty list is shown as well, so that the player can see that there is nothing in it.
        ShowUI();
        Rows.Show(list.type is "common" or "record" ? list.playerInfoList : []);
    }

    public void ShowUI() => _OnPageShowEvent.Raise(true);

    /// <summary>It is not there until the server has told who stands in it.</summary>
    public void CloseUI() => _OnPageShowEvent.Raise(false);

    /// <summary>
    /// Takes the rows out but leaves the title and the list as visible as they were.
    /// </summary>
    public void Despawn() => Rows.Show([]);
}

/// <summary>One player in a list; pressed, he is looked up.</summary>
public sealed class PetSystemGiftPlayerElement : ListView
{
    /// <summary>
    /// Kept from the last Init, so that a press passes on the player whom the row shows now.
    /// </summary>
    PlayerInfomation _playerInfo = new();

    public static PetSystemGiftPlayerElement Build(SceneObject row, float width, PetSystemExploreGiftPageUI ui)
    {
        row.Draw(Look.Tab(false));
        var element = row.Add(new PetSystemGiftPlayerElement());
        row.Child("Time").At(width / 2 - 84, 0, 140, 26).Write("", Styles.Small).Follow(element._OnSetPlayerTimeEvent);
        var name = row.Child("Name").At(-width / 2 + 116, 0, 170, 30).Write("", Styles.Name);
        name.Follow(element._OnSetPlayerNickNameEvent);
        var face = row.Child("Face").At(-width / 2 + 28, 0, 36, 36).PlayerPhoto(36);
        // Without a picture the name moves left into the free room: at a width of 464 its centre
        // goes from -95 to -116.
        element._OnSetPlayerAvatarEvent.To(url =>
        {
            // The log has no pictures.
            face.Owner.Active = url.Length > 0;
            if (face.Owner.Active)
                face.PhotoStickerUrl = url;
            name.Owner.AnchoredPosition = new Vector2(-width / 2 + (face.Owner.Active ? 137 : 116), 0);
        });
        // The log tells what was given. Of the last receivers, two may have the same name.
        var (content, way) = (row.Child("Content").At(28, 0, 150, 30).Write("", Styles.Text.Sized(16)), "");
        // Written first and kept if no content follows. An empty uid clears the label, so nothing
        // is left from an earlier player.
        content.Follow(element._OnSetPlayerUIDEvent, static uid => uid.Length > 0 ? $"ID {uid}" : "");
        // Writes nothing itself; the sign is stored for the content that comes next. Any other
        // type clears it.
        element._OnSetPlayerActionTypeEvent.To(type =>
            way = type switch
            {
                "send" => "📤 ",
                "receive" => "📥 ",
                _ => "",
            }
        );
        element._OnSetPlayerContentEvent.To(text =>
        {
            // Content replaces the uid in the same label. An empty one must not, or the last
            // receivers would lose their ID.
            if (text.Length > 0)
                content.Text = way + text;
        });
        row.Add(new Button()).OnClick.To(element, static e => e.Chosen());
        element._OnPassPlayerUIDEvent.To(ui, static (u, name) =>
        {
            // The name must be in the page before the lookup starts, because PassRecipientToApi
            // takes it from there. Whoever was chosen before is cleared on the way.
            u.NameField.Text = name;
            u.InertName(name);
            u.PassRecipientToApi();
        });
        return element;
    }

    /// <summary>What is told of him, and what was given: "send" or "receive", and the stones.</summary>
    public readonly StringEvent _OnSetPlayerTimeEvent = new(),
        _OnSetPlayerNickNameEvent = new(),
        _OnSetPlayerUIDEvent = new(),
        _OnSetPlayerAvatarEvent = new(),
        _OnSetPlayerActionTypeEvent = new(),
        _OnSetPlayerContentEvent = new();

    /// <summary>With the player's name.</summary>
    public readonly StringEvent _OnPassPlayerUIDEvent = new();

    /// <summary>
    /// The order of the last events matters: uid and content share a label, and the content needs
    /// the sign that the type has set. A "send" row with content ends up as "📤 " and that content.
    /// </summary>
    public void Init(PlayerInfomation info)
    {
        _playerInfo = info;
        _OnSetPlayerTimeEvent.Raise(UTC.GetDate(info.time));
        _OnSetPlayerNickNameEvent.Raise(info.name);
        _OnSetPlayerUIDEvent.Raise(info.uid);
        _OnSetPlayerAvatarEvent.Raise(info.avatar);
        _OnSetPlayerActionTypeEvent.Raise(info.type);
        _OnSetPlayerContentEvent.Raise(info.content);
    }

    public void Chosen() => _OnPassPlayerUIDEvent.Raise(_playerInfo.name);
}
