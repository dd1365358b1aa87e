/// <summary>A list of players under its title.</summary>
public sealed class PetSystemGiftPlayerListCom : Component
{
    const float Wide = 500;

    public required Rows<PlayerInfomation> Rows { get; init; }

    /// <summary>Where they stand.</summary>
    public SceneObject rect => Rows.Owner;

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
                    PetSystemGiftPlayerElement.Build(row, Wide, ui).Init
                ),
            }
        );
        list.CloseUI();
        return list;
    }

    public void PlayerListInit(PlayerInfoList list)
    {
        ShowUI();
        Rows.Show(list.type is "common" or "record" ? list.playerInfoList : []);
    }

    public void ShowUI() => SetShown(true);

    /// <summary>It is not there until the server has told who stands in it.</summary>
    public void CloseUI() => SetShown(false);

    public void Despawn() => Rows.Show([]);

    void SetShown(bool isShown) => Owner.Active = rect.Active = isShown;
}

/// <summary>One player in a list; pressed, he is looked up.</summary>
public sealed class PetSystemGiftPlayerElement : ListView
{
    PlayerInfomation _playerInfo = new();

    public required Label Time { get; init; }

    public required Label Name { get; init; }

    public required PhotoSticker Face { get; init; }

    public required Label Content { get; init; }

    public static PetSystemGiftPlayerElement Build(SceneObject row, float width, PetSystemExploreGiftPageUI ui)
    {
        row.Draw(Look.Tab(false));
        var element = row.Add(
            new PetSystemGiftPlayerElement
            {
                Face = row.Child("Face").At(-width / 2 + 28, 0, 36, 36).PlayerPhoto(36),
                Name = row.Child("Name").At(-width / 2 + 116, 0, 170, 30).Write("", Styles.Name),
                Content = row.Child("Content").At(28, 0, 150, 30).Write("", Styles.Text.Sized(16)),
                Time = row.Child("Time").At(width / 2 - 102, 0, 140, 26).Write("", Styles.Small),
            }
        );
        row.Add(new Button()).OnClick.To(element, static e => e.Chosen());
        element._OnPassPlayerUIDEvent.To(ui, static (u, name) =>
        {
            u.NameField.Text = name;
            u.InertName(name);
            u.PassRecipientToApi();
        });
        return element;
    }

    /// <summary>With the player's name.</summary>
    public readonly StringEvent _OnPassPlayerUIDEvent = new();

    public void Init(PlayerInfomation info)
    {
        _playerInfo = info;
        (Name.Text, Time.Text) = (info.name, UTC.GetDate(info.time));
        // The log has no pictures.
        Face.Owner.Active = info.avatar.Length > 0;
        if (Face.Owner.Active)
            Face.PhotoStickerUrl = info.avatar;
        Name.Owner.AnchoredPosition = new Vector2(-Owner.Size.X / 2 + (Face.Owner.Active ? 137 : 116), 0);
        Content.Text = info.type switch
        {
            "send" => $"📤 {info.content}",
            "receive" => $"📥 {info.content}",
            // Two players may have the same name.
            _ => info.uid.Length > 0 ? $"ID {info.uid}" : "",
        };
    }

    public void Chosen() => _OnPassPlayerUIDEvent.Raise(_playerInfo.name);
}
