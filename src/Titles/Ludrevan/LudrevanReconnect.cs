/// <summary>Puts whoever comes back to the table where he was.</summary>
public sealed class LudrevanReconnect : Component
{
    /// <summary>The player has not yet drawn a card.</summary>
    public readonly SceneEvent _OnInit = new();

    /// <summary>The last step has been seen, and the next one is to be played.</summary>
    public readonly SceneEvent _OnCallRound = new();

    /// <summary>With a card that he has drawn, and not yet decided on.</summary>
    public readonly StringEvent _OnRoundData = new();

    /// <summary>With the cards on the board, and for each place of the table whether it is empty.</summary>
    public readonly IntArrEvent _OnItem = new(),
        _OnSelectedItemList = new();

    public void InitState(Dictionary<string, object?>? lastRoll)
    {
        if (lastRoll.Map("bg_script") is not { } script)
        {
            _OnInit.Raise();
            return;
        }

        if (script.Map("bg3").Int("result") == Zelk.Sheets.LudrevanSheet.Hidden)
            _OnRoundData.Raise(JsonText.Write(new Dictionary<string, object?> { ["bg_script"] = script }));
        else
            _OnCallRound.Raise();
        var record = lastRoll.Map("symbolRecord").Map("bg") ?? [];
        _OnSelectedItemList.Raise(record.List<int>("selectedItemList"));
        _OnItem.Raise(record.List<int>("item"));
    }
}
