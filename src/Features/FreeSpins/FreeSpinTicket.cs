/// <summary>The voucher that pays lies on the bet's box, which says how many spins it has left. A press on it leads to the others.</summary>
public sealed class FreeSpinTicket : Component
{
    const float Wide = 42;

    SceneObject? _ticket;

    int _left;

    public required BetLevelAPI Bets { get; init; }

    public void Join(FreeSpinGameProxy game)
    {
        game._OnPrepareOpn.To(this, static t => t.Prepare());
        game._OnFreeSpinOpen.To(this, static t => t.Show(true));
        game._OnFreeSpinClose.To(this, static t => t.Show(false));
        game._OnCurCount.To(this, static (t, left) => t._left = left);
        game._OnMaxCount.To(this, static (t, total) => t.Bets.LetPay(SpinPayer.Voucher, Wording.Format("voucher.left", t._left, total)));
        game._OnSpinTip.To(this, static (t, hasSpins) => t.Light(hasSpins));
        game._OnCloseTip.To(this, static (t, isUsedUp) => t.Light(!isUsedUp));
    }

    /// <summary>The bar is built after all that hangs around the machine.</summary>
    void Prepare()
    {
        if (_ticket is not null || Bets.BetText is not { } amount)
            return;
        var picture = CardLook.Voucher("");
        _ticket = amount.Owner.Parent!.Child("Ticket").At(-80, 34, Wide, Wide * picture.Size.Y / picture.Size.X);
        _ticket.Draw(picture);
        _ticket.Add(new Button()).OnClick.To(static () => FreeSpinBoxProxy.Instance.OpenBoxCurPage());
        _ticket.Active = false;
    }

    void Show(bool isOpen)
    {
        if (_ticket is null)
            return;
        _ticket.Active = isOpen;
        Light(true);
        if (isOpen)
            Run(Motions.Pop(0.4f).Over(_ticket, 0.35));
    }

    /// <summary>The last spin has begun; nothing is left after it.</summary>
    void Light(bool hasSpins) => _ticket?.Get<Image>()!.Alpha = hasSpins ? 1 : 0.4f;
}
