/// <summary>Opens before the player's eyes, and then all is shown that came in one letter.</summary>
public sealed class MailChest : Component
{
    const float Wide = 620,
        High = 500;

    /// <summary>
    /// Shakes for 0.7 seconds and calls Spring at 0.75, within the clip's 0.8. The state machine
    /// stands on the picture, a child of the panel that carries MailChest, hence Parent.
    /// </summary>
    static readonly Controller Shaking = new Controller().State(
        "Shake",
        new Clip(0.8f).Move(Motions.Shake(7, 12), length: 0.7f).At(0.75f, static chest => chest.Parent!.Get<MailChest>()!.Spring())
    );

    public required Dialog Dialog { get; init; }

    public required MailFinds Finds { get; init; }

    /// <summary>By the chest's level, from 1.</summary>
    public SpriteParameter _treasureCloseParameter { get; init; } = Look.ChestPictures(isOpen: false);

    /// <summary>
    /// Looked up with the same key as the closed picture, so both lists need an entry for each
    /// level from 1 to Look.Chests.
    /// </summary>
    public SpriteParameter _treasureOpenParameter { get; init; } = Look.ChestPictures(isOpen: true);

    /// <summary>Each with what the letter holds of a kind, and beside it that it holds none.</summary>
    public readonly DoubleEvent _OnGold = new(),
        _OnChip = new(),
        _OnDiamod = new();

    public readonly SceneEvent _OnGoldClose = new(),
        _OnChipClose = new(),
        _OnDiamodClose = new();

    /// <summary>With a prize that has a name.</summary>
    public readonly StringEvent _OnReal = new();

    public readonly SceneEvent _OnRealClose = new();

    public readonly GamblingTicketEvent _OnTicket = new();

    public readonly SceneEvent _OnTicketClose = new();

    public readonly PetItemInMailEvent _OnPetItemEvent = new();

    public readonly SceneEvent _OnPetItemCloseEvent = new();

    public readonly PropCardItemInMailEvent _OnPropCardItemEvent = new();

    public readonly SceneEvent _OnPropCardItemCloseEvent = new();

    /// <summary>With the chest as it comes, and as it is once it has sprung open.</summary>
    public readonly SpriteEvent _OnTreasureClose = new(),
        _OnTreasureOpen = new();

    /// <summary>It was told what a letter held, and the player hasn't seen it yet.</summary>
    bool _isUnseen;

    public static void Build(SceneObject scene, MailRequest request)
    {
        var dialog = Dialog.Build(scene, "mail.got", Wide, High);
        var panel = dialog.Panel;
        panel.Glow("Light", 420, 300, Palette.Of(0xB06A14), 0, 56);
        var image = panel.Child("Chest").At(0, 0, 198, 176).Draw(Look.Chest(0, isOpen: false));
        image.Owner.Add(new StateMachine { Controller = Shaking });
        var finds = new MailFinds(scene);
        var chest = panel.Add(new MailChest { Dialog = dialog, Finds = finds });
        // The closed chest is shown in this dialog; the open one goes to the finds, which Spring
        // shows afterwards.
        image.Follow(chest._OnTreasureClose);
        finds.Follow(chest._OnTreasureOpen);
        finds.Follow("gold", chest._OnGold, chest._OnGoldClose);
        finds.Follow("chip", chest._OnChip, chest._OnChipClose);
        finds.Follow("diamond", chest._OnDiamod, chest._OnDiamodClose);
        finds.Follow(chest._OnReal, chest._OnRealClose);
        finds.Follow(chest._OnTicket, chest._OnTicketClose);
        finds.Follow(chest._OnPetItemEvent, chest._OnPetItemCloseEvent);
        finds.Follow(chest._OnPropCardItemEvent, chest._OnPropCardItemCloseEvent);
        // Exists is asked first because the request holds on to this function and could call it
        // after the chest is gone.
        request.IsShown = () => chest.Exists() && chest._isUnseen;
        // Hooked before SetGold, so Keep is called ahead of the new letter's gold. It matters
        // while an earlier letter is still unseen, since one chest then serves both.
        request._OnCollectGold.To(chest, static c =>
        {
            if (c._isUnseen)
                c.Finds.Keep();
        });
        request._OnCollectGold.To(chest, static (c, gold) => c.SetGold(gold));
        request._OnCollectChip.To(chest, static (c, chips) => c.SetChip(chips));
        request._OnCollectDiamond.To(chest, static (c, diamonds) => c.SetDiamond(diamonds));
        request._OnCollectReal.To(chest, static (c, prize) => c.SetReal(prize));
        request._OnCollectTicket.To(chest, static (c, ticket) => c.SetTicket(ticket));
        request._OnPetItemEvent.To(chest, static (c, things) => c.SetPetItems(things));
        request._OnPropCardItemEvent.To(chest, static (c, cards) => c.SetPropCardItems(cards));
        request._OnTreasureLevel.To(chest, static (c, level) => c.SetTreasureLevel(level));
        // The event's own value isn't used: the Set methods hooked above take in the contents, and
        // this one just brings the chest.
        request._OnReceiveCollectBox.To(chest, static (c, _) => c.Come());
        request._OnReceiveCollectNormal.To(chest, static c =>
        {
            // Without more finds no chest comes here. With them it comes as level 1, and its
            // pictures are set before the dialog can open.
            if (!c.Finds.HasMore)
                return;
            c.SetTreasureLevel(1);
            c.Come();
        });
    }

    /// <summary>
    /// Less than 1 counts as none: 0.5 raises _OnGoldClose, while 1 raises _OnGold with the value.
    /// SetChip and SetDiamond keep the same limit.
    /// </summary>
    public void SetGold(double value) => _OnGold.RaiseOr(_OnGoldClose, value, value >= 1);

    public void SetChip(double value) => _OnChip.RaiseOr(_OnChipClose, value, value >= 1);

    public void SetDiamond(double value) => _OnDiamod.RaiseOr(_OnDiamodClose, value, value >= 1);

    /// <summary>
    /// An empty name means no prize. Null isn't allowed, as Length would throw.
    /// </summary>
    public void SetReal(string value) => _OnReal.RaiseOr(_OnRealClose, value, value.Length > 0);

    /// <summary>
    /// A ticket with an id but a Count of 0 still counts as none.
    /// </summary>
    public void SetTicket(GamblingProxy.Ticket ticket) => _OnTicket.RaiseOr(_OnTicketClose, ticket, ticket.Count >= 1);

    public void SetPetItems(PetItemInMail? data) => _OnPetItemEvent.RaiseOr(_OnPetItemCloseEvent, data, data is not null);

    /// <summary>
    /// Null is allowed and leads to the close event; the ! is there for the compiler alone.
    /// </summary>
    public void SetPropCardItems(PropCardItemInMail? data) =>
        _OnPropCardItemEvent.RaiseOr(_OnPropCardItemCloseEvent, data!, data is not null);

    /// <summary>
    /// Levels of 0 and below give the key 1. One key serves both pictures, so the chest that
    /// springs open matches the one shown closed.
    /// </summary>
    public void SetTreasureLevel(int level)
    {
        // There is none better than the best.
        var key = $"{Math.Clamp(level, 1, Look.Chests)}";
        _OnTreasureClose.Raise(_treasureCloseParameter.GetSpriteFromSpriteList(key));
        _OnTreasureOpen.Raise(_treasureOpenParameter.GetSpriteFromSpriteList(key));
    }

    void Come()
    {
        // A chest that still waits serves later letters too, so no second turn is taken for them.
        if (_isUnseen)
            return;
        // Set before the turn is taken, so the flag already holds if the dialog opens at once.
        _isUnseen = true;
        // Dialog.Open is handed over here and not called, so the opening is left to PrizeTurns.
        PrizeTurns.Take(Dialog.Owner, Dialog.Open);
    }

    /// <summary>
    /// Called from the Shaking clip. Clearing the flag lets Come take a turn for the next letter;
    /// if it stayed set, Come would return at once from then on.
    /// </summary>
    void Spring()
    {
        Dialog.Close();
        _isUnseen = false;
        Finds.Show();
    }
}

/// <summary>Shows what was in all letters together.</summary>
public sealed class MailCollectAllPanel : Component
{
    /// <summary>All has been told from here on, each with what there is of it.</summary>
    public readonly SceneEvent _OnReceiveAll = new();

    /// <summary>
    /// Raised for each reply, with 0 where the reply has no such number.
    /// </summary>
    public readonly DoubleEvent _OnReceiveChip = new(),
        _OnReceiveGold = new(),
        _OnReceiveDiamond = new(),
        _OnReceiveFreeSpin = new();

    public readonly GamblingTicketEvent _OnReceiveTicket = new();

    /// <summary>Each only where there is some.</summary>
    public readonly PetItemInMailEvent OnPetItems = new();

    public readonly PropCardItemInMailEvent OnPropCardItems = new();

    public readonly StringEvent OnReal = new();

    public required MailFinds Finds { get; init; }

    public static void Build(SceneObject item, MailRequest request)
    {
        // A set of its own, apart from the chest's, so letters taken together don't mix with one
        // that is still unseen.
        var finds = new MailFinds(item.Root);
        var all = item.Add(new MailCollectAllPanel { Finds = finds });
        // SetReceiveData raises this event first, so the finds of an earlier reply are cleared
        // before new ones are told.
        all._OnReceiveAll.To(finds, static f => f.Clear());
        finds.Follow("chip", all._OnReceiveChip);
        finds.Follow("gold", all._OnReceiveGold);
        finds.Follow("diamond", all._OnReceiveDiamond);
        finds.Follow("freeSpin", all._OnReceiveFreeSpin);
        finds.Follow(all._OnReceiveTicket);
        finds.Follow(all.OnReal);
        finds.Follow(all.OnPetItems);
        finds.Follow(all.OnPropCardItems);
        request._OnReceiveCollectAll.To(all, static (a, got) => a.SetReceiveData(got));
    }

    public void SetReceiveData(Dictionary<string, object?> dic)
    {
        _OnReceiveAll.Raise();
        // Both id and amount fall back to 0, so the ticket event is raised even when the reply
        // names no ticket.
        var ticket = dic.Map("gamblingTicket");
        _OnReceiveChip.Raise(dic.Number("chip", 0));
        _OnReceiveGold.Raise(dic.Number("gold", 0));
        _OnReceiveDiamond.Raise(dic.Number("diamond", 0));
        _OnReceiveFreeSpin.Raise(dic.Number("freeSpin", 0));
        _OnReceiveTicket.Raise(new(ticket.Int("id", 0), ticket.Int("amount", 0)));
        // A missing or empty name raises nothing, and an earlier prize doesn't linger because the
        // finds were cleared at the start.
        if (dic.Map("SNInfo").Text("name") is { Length: > 0 } prize)
            OnReal.Raise(prize);
        // Skipped when the reply has no petSystem, so Read gets a map that isn't null.
        if (dic.Map("petSystem") is { } things)
            OnPetItems.Raise(PetItemInMail.Read(things));
        // Cards are read from the reply itself, not from a map within it.
        OnPropCardItems.Raise(PropCardItemInMail.Read(dic));
        // Comes last, when the whole reply has been passed on to the finds.
        Finds.Show();
    }
}
