namespace SlotModule;

/// <summary>The list of bets, and whatever else chooses one for the player.</summary>
public sealed class BetLevelAPI : Component
{
    const float Width = 300, Height = 536, RowHeight = 48;

    int _tmpSubBetLevel;

    public required SlotBets SlotBets { get; init; }

    public required Dialog BetPanel { get; init; }

    public required SceneObject Layout { get; init; }

    /// <summary>Opens upwards from the place on the bar where the bet is shown.</summary>
    public static Dialog Build(SceneObject scene, SlotBets bets, float x, float foot)
    {
        var dialog = Dialog.Build(scene, "slot.bet", Width, Height);
        dialog.Panel.At(x, foot + Height / 2, Width, Height);
        dialog.AddClose();
        var list = dialog.Panel.List(0, -32, Width - 40, Height - 120);
        dialog.Owner.Add(new BetLevelAPI { SlotBets = bets, BetPanel = dialog, Layout = list.Content });
        return dialog;
    }

    public void ChangeSubBetLevel(int subBetLevel)
    {
        SlotBets.SubBetLevel = subBetLevel;
        BetPanel.Close();
    }

    /// <summary>Chooses the bet of that amount; the lowest where there is none.</summary>
    public void ChangeSubBetLevelFormBet(double amount) => SlotBets.SubBetLevel = Array.IndexOf(SlotBets.Bets, amount);

    /// <summary>Plays with another bet until <see cref="ResetOriginalBet"/>.</summary>
    public void FreeSpinSetBet(int subBetLevel)
    {
        _tmpSubBetLevel = SlotBets.SubBetLevel;
        SlotBets.SubBetLevel = subBetLevel;
    }

    public void ResetOriginalBet() => SlotBets.SubBetLevel = _tmpSubBetLevel;

    protected override void Shown()
    {
        foreach (var row in Layout.Children.ToArray()) row.DestroyNow();
        for (var i = SlotBets.Bets.Length - 1; i >= 0; i--) AddRow(i);
    }

    void AddRow(int subBetLevel)
    {
        var vip = SlotBets.VipOf(subBetLevel);
        var isLocked = PlayerProxy.Instance.Vip < vip;
        var row = Layout.Child("Bet").At(0, 0, 0, RowHeight);
        var button = row.Button($"{SlotBets.Bets[subBetLevel]:N0}", subBetLevel == SlotBets.SubBetLevel ? Tone.Gold : isLocked ? Tone.Grey : Tone.Violet, 0, 0, Width - 76, RowHeight - 2);
        button.OnClick.To(this, api => api.ChangeSubBetLevel(subBetLevel));
        if (!isLocked) return;
        button.TextOf().Owner.Fill(14, 4, 84, 4);
        row.Child("VIP").At(70, 0, 76, 30).Write($"👑 VIP {vip}", Styles.Small);
    }
}
