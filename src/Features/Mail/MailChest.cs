/// <summary>Opens before the player's eyes, and then all is shown that came in one letter.</summary>
public sealed class MailChest : Component
{
    const float Wide = 620,
        High = 500;

    static readonly Controller Shaking = new Controller().State(
        "Shake",
        new Clip(0.8f).Move(Motions.Shake(7, 12), length: 0.7f).At(0.75f, static chest => chest.Parent!.Get<MailChest>()!.Spring())
    );

    /// <summary>What the reward window shows, kind by kind.</summary>
    readonly Dictionary<string, ChestRewardData[]> _things = [];
    readonly MailPetItem _pets = new();
    readonly MailPropCardItem _cards = new();
    int _level;

    public required Dialog Dialog { get; init; }

    public required Image Chest { get; init; }

    public required SceneObject Scene { get; init; }

    /// <summary>Than amounts, which are only told.</summary>
    bool HasMore => _things.Keys.Except(["chip", "gold", "diamond"]).Any();

    public static void Build(SceneObject scene, MailRequest request)
    {
        var dialog = Dialog.Build(scene, "mail.got", Wide, High);
        var panel = dialog.Panel;
        panel.Glow("Light", 420, 300, Palette.Of(0xB06A14), 0, 56);
        var image = panel.Child("Chest").At(0, 0, 198, 176).Draw(Look.Chest(0, isOpen: false));
        image.Owner.Add(new StateMachine { Controller = Shaking });
        var chest = panel.Add(
            new MailChest
            {
                Dialog = dialog,
                Chest = image,
                Scene = scene,
            }
        );
        request.IsShown = () => dialog.Owner is { ActiveInTree: true };
        request._OnCollectGold.To(chest, static (c, gold) => c.SetGold(gold));
        request._OnCollectChip.To(chest, static (c, chips) => c.SetChip(chips));
        request._OnCollectDiamond.To(chest, static (c, diamonds) => c.SetDiamond(diamonds));
        request._OnCollectReal.To(chest, static (c, prize) => c.SetReal(prize));
        request._OnCollectTicket.To(chest, static (c, ticket) => c.SetTicket(ticket));
        request._OnPetItemEvent.To(chest, static (c, things) => c.SetPetItems(things));
        request._OnPropCardItemEvent.To(chest, static (c, cards) => c.SetPropCardItems(cards));
        request._OnTreasureLevel.To(chest, static (c, level) => c.SetTreasureLevel(level));
        request._OnReceiveCollectBox.To(chest, static c => c.Open());
        request._OnReceiveCollectNormal.To(chest, static c =>
        {
            if (!c.HasMore)
                return;
            c.SetTreasureLevel(1);
            c.Open();
        });
    }

    public void SetGold(double value) => Set("gold", ChestRewardData.Of(("gold", value)));

    public void SetChip(double value) => Set("chip", ChestRewardData.Of(("chip", value)));

    public void SetDiamond(double value) => Set("diamond", ChestRewardData.Of(("diamond", value)));

    public void SetTicket(GamblingProxy.Ticket ticket) => Set("ticket", ChestRewardData.Of(("ticket", ticket.Count)));

    /// <summary>A prize that has a name.</summary>
    public void SetReal(string value) => Set("prize", Prize(value));

    public static IEnumerable<ChestRewardData> Prize(string name) => name.Length > 0 ? [new() { key = "prize", name = name }] : [];

    public void SetPetItems(PetItemInMail? things)
    {
        _pets.Initialize(things ?? new());
        Set("pets", _pets.Things);
    }

    public void SetPropCardItems(PropCardItemInMail? cards)
    {
        _cards.Initialize(cards ?? new());
        Set("cards", _cards.Things);
    }

    public void SetTreasureLevel(int level) => _level = level;

    public void Open()
    {
        Chest.Sprite = Look.Chest(_level - 1, isOpen: false);
        Dialog.Open();
    }

    void Spring()
    {
        Dialog.Close();
        ChestRewardShow.In(Scene).Show(Refusals.Text("mail.got"), _things.Values.SelectMany(static things => things), _level - 1);
        _things.Clear();
    }

    void Set(string kind, IEnumerable<ChestRewardData> things)
    {
        _things.Remove(kind);
        if (things.ToArray() is { Length: > 0 } some)
            _things[kind] = some;
    }
}

/// <summary>Shows what was in all letters together.</summary>
public sealed class MailCollectAllPanel : Component
{
    public required SceneObject Scene { get; init; }

    public void SetReceiveData(Dictionary<string, object?> dic)
    {
        var (pets, cards) = (new MailPetItem(), new MailPropCardItem());
        pets.Initialize(dic.Map("petSystem") is { } things ? PetItemInMail.Read(things) : new());
        cards.Initialize(PropCardItemInMail.Read(dic));
        ChestRewardShow
            .In(Scene)
            .Show(
                Refusals.Text("mail.got"),
                [
                    .. ChestRewardData.Of([
                        .. ((string[])["chip", "gold", "diamond", "freeSpin"]).Select(key => (key, dic.Number(key, 0))),
                    ]),
                    .. ChestRewardData.Of(("ticket", dic.Map("gamblingTicket").Int("amount"))),
                    .. MailChest.Prize(dic.Map("SNInfo").Text("name")),
                    .. pets.Things,
                    .. cards.Things,
                ]
            );
    }
}

/// <summary>Shows a voucher that came by mail.</summary>
public sealed class MailFreeSpin : Component
{
    public required Dialog Dialog { get; init; }

    /// <summary>Behind the ticket: each kind shines in its own colour.</summary>
    public required Image Light { get; init; }

    public required Image Ticket { get; init; }

    public required Label Place { get; init; }

    public required Label Bet { get; init; }

    public required Label Count { get; init; }

    public static void Build(SceneObject scene, MailRequest request)
    {
        var dialog = Dialog.Build(scene, "mail.got", 560, 460);
        var panel = dialog.Panel;
        var card = panel.Add(
            new MailFreeSpin
            {
                Dialog = dialog,
                Light = panel.Glow("Light", 380, 260, Palette.Gold, 0, 56).Get<Image>()!,
                Ticket = panel.Child("Ticket").At(0, 56, 225, 144).Add(new Image()),
                Place = panel.Child("Place").At(0, -44, 460, 34).Write("", Styles.Text.Sized(22)),
                Bet = panel.Child("Bet").At(0, -76, 460, 26).Write("", Styles.Small.Sized(17)),
                Count = panel.Child("Count").At(0, -110, 470, 34).Write("", Styles.Golden.Sized(21)),
            }
        );
        panel.Button("quest.great", Tone.Green, 0, -168, 220, 54).AsOnlyAnswer().OnClick.To(dialog, static d => d.Close());
        request._OnCollectFreeSpinData.To(card, static (c, voucher) => c.SetFreeSpinData(voucher));
    }

    public static string GetHallType(int hallType) => HallTypeController.GetHallType(hallType);

    /// <summary>The same for a voucher of which only the place and the spins are told.</summary>
    public void SetFreeSpinData(Dictionary<string, object?> data) =>
        SetFreeSpinData(
            new FreeSpinPlayInfo
            {
                gameType = data.Text("gameId"),
                roomType = data.Int("roomId"),
                remaining = data.Int("remaining"),
                total = data.Int("total"),
            }
        );

    public void SetFreeSpinData(FreeSpinPlayInfo data)
    {
        Light.Color = FreeSpinBoxItem.ColorOf(data);
        Ticket.Sprite = CardLook.Voucher(data.gameType);
        (Place.Text, Bet.Text) = (FreeSpinBoxItem.PlaceOf(data), data.bet.Length > 0 ? FreeSpinBoxItem.BetOf(data) : "");
        Count.Text = Refusals.Format("voucher.got", data.remaining);
        Dialog.Open();
    }
}
