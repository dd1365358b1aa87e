using System.Globalization;

namespace BetGameModule;

/// <summary>
/// Knows whether the last play was seen to its end, and writes each into the player's history. Who comes back after a
/// crash reads what it has paid.
/// </summary>
public sealed class LastPlay : Component
{
    public sealed class PlayData
    {
        public bool IsOpen;
        public string SeenSpinId = "",
            AnsweredSpinId = "";
    }

    /// <summary>With what the server remembers, for what only one game has of it.</summary>
    public readonly DictionaryEvent LastRollEvent = new(),
        SymbolInitialLastRollEvent = new();

    readonly PlayData _data = new();

    public required string GameId { get; init; }

    /// <summary>From now on the server may have played.</summary>
    public void Asked() => Keep(isOpen: true, _data.SeenSpinId);

    /// <summary>Its answer has come. Not every server says later which play it remembers.</summary>
    public void Answered(string spinId) => Keep(_data.IsOpen, _data.SeenSpinId, spinId);

    public void Seen(string spinId) => Keep(isOpen: false, spinId);

    /// <param name="play">What the server says of it. The history takes it once only.</param>
    public static void SetGameDataRecord(Dictionary<string, object?>? play) =>
        PlayerProxy.Instance.AddGameSpinRecord(
            play.Text("spinId"),
            play.Text("randType") == "dg" ? "Gamble" : "",
            Plain(play.Number("bet", 0)),
            Plain(play.Number("allTotalWin", 0)),
            "",
            "",
            0,
            true
        );

    /// <summary>The player sits at the machine, perhaps again.</summary>
    public void BetGameLastSpin(Dictionary<string, object?>? lastRoll)
    {
        LastRollEvent.Raise(lastRoll ?? []);
        SymbolInitialLastRollEvent.Raise(lastRoll ?? []);
        ShowBetReconnectPanel(lastRoll);
    }

    /// <param name="lastRoll">What the server remembers.</param>
    public void ShowBetReconnectPanel(Dictionary<string, object?>? lastRoll)
    {
        if (!_data.IsOpen)
            return;
        var (spinId, win) = (lastRoll.Text("spinId"), lastRoll.Number("allTotalWin", 0));
        if (spinId.Length == 0 && lastRoll.Has("allTotalWin"))
            spinId = _data.AnsweredSpinId;
        // What was played at another computer was seen there.
        if (spinId.Length > 0 && spinId != _data.SeenSpinId && !lastRoll.Flag("isElsewhere"))
        {
            WindowManager.Instance.Alert(win < 1 ? Wording.Of("a041.table") : Wording.Format("a042.table", win.ToString("N0")));
            SetGameDataRecord(lastRoll);
        }

        Seen(spinId);
    }

    protected override void Created() => PlayerPrefsUtility.LoadDataOverwrite(_data, GameId);

    static string Plain(double amount) => amount.ToString(CultureInfo.InvariantCulture);

    void Keep(bool isOpen, string seen, string answered = "")
    {
        (_data.IsOpen, _data.SeenSpinId, _data.AnsweredSpinId) = (isOpen, seen, answered);
        PlayerPrefsUtility.SaveData(_data, GameId);
    }
}
