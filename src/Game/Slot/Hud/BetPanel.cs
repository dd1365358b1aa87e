namespace SlotModule;

/// <summary>The list of bets, the highest first. Those beyond the player's VIP level say which one they take.</summary>
public sealed class BetPanel : Component
{
    const float Width = 300,
        Height = 536,
        RowHeight = 48;

    public required BetLevelAPI BetLevelAPI { get; init; }

    public required SceneObject Layout { get; init; }

    /// <summary>Opens upwards from the place on the bar where the bet is shown.</summary>
    public static Dialog Build(SceneObject scene, BetLevelAPI bets, float x, float foot)
    {
        var dialog = Dialog.Build(scene, "slot.bet", Width, Height);
        dialog.Panel.At(x, foot + Height / 2, Width, Height);
        dialog.AddClose();
        var list = dialog.Panel.List(0, -32, Width - 40, Height - 120);
        bets.BetPanel = dialog;
        dialog.Owner.Add(new BetPanel { BetLevelAPI = bets, Layout = list.Content });
        return dialog;
    }

    protected override void Shown()
    {
        foreach (var row in Layout.Children.ToArray())
            row.DestroyNow();
        var bets = PayTable.Instance.SubBets;
        for (var i = bets.Length - 1; i >= 0; i--)
            AddRow(i, bets[i]);
    }

    void AddRow(int subBetLevel, double bet)
    {
        var vip = BetLevelAPI.VipOf(subBetLevel);
        var isLocked = PlayerProxy.Instance.Vip < vip;
        var row = Layout.Child("Bet").At(0, 0, 0, RowHeight);
        var button = row.Button(
            $"{bet:N0}",
            subBetLevel == BetLevelAPI.SubBetLevel ? Tone.Gold
                : isLocked ? Tone.Grey
                : Tone.Violet,
            0,
            0,
            Width - 76,
            RowHeight - 2
        );
        button.OnClick.To(BetLevelAPI, bets => bets.ChangeSubBetLevel(subBetLevel));
        if (!isLocked)
            return;
        button.TextOf().Owner.Fill(14, 4, 84, 4);
        row.Child("VIP").At(70, 0, 76, 30).Write($"👑 VIP {vip}", Styles.Small);
    }
}
