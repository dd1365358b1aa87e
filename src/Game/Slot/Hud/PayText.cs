namespace SlotModule;

/// <summary>A text of the pay table, filled whenever it is seen: with what so many bets are worth now, or with its own values.</summary>
sealed class PayText : Component
{
    public string Key = "";
    public int Pays,
        Parts = 1;
    public object[] Values = [];

    protected override void Shown()
    {
        var parts = Parts > 1 && PayTable.Instance.PlayedLines is > 0 and var lines ? lines : Parts;
        // Divided last: 2.05 × 100 is a little less than 205.
        var amount = Math.Floor(Pays * PayTable.Instance.Bet / parts).ToString("N0");
        Get<Label>()!.Text = Key.Length == 0 ? amount : Wording.Format(Key, Pays > 0 ? [amount] : Values);
    }
}
