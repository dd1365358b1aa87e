/// <summary>Wheels that need no server: their prizes stand in tables, and the game itself draws where they stop. Developers try the scene with them.</summary>
public sealed partial class LuckyWheelManager
{
    const int Entries = 48;

    /// <summary>Seconds until the board is renewed, until the next wheel has come, and until its lamps have calmed down.</summary>
    public required float _changeRankBoardDuration,
        _changeWheelPanelDuration,
        _wheelShiningDuration;

    public readonly SceneEvent _OnChangeStart = new(),
        _OnChangeEnd = new();

    /// <summary>With the number of the next wheel.</summary>
    public readonly IntEvent _OnChangeRankBoardStart = new();

    /// <summary>The prizes by their fields, for each of the three wheels.</summary>
    public string[] _100_TicketPrizes = [],
        _1000_TicketPrizes = [],
        _10000_TicketPrizes = [];

    readonly RoutineSlot _changing;
    string[] _prizeArray = [];

    public LuckyWheelManager() => _changing = new RoutineSlot(this);

    public required Sprite[] _bigWinImages { get; init; }

    public required string[] _bigWinRankText { get; init; }

    public required Label _bigRank { get; init; }

    /// <summary>One wheel makes room for another.</summary>
    public bool IsChanging => _changing.IsRunning;

    public void Set_100_TicketPrizes() => _100_TicketPrizes = Table("50k");

    public void Set_1000_TicketPrizes() => _1000_TicketPrizes = Table("500k");

    public void Set_10000_TicketPrizes() => _10000_TicketPrizes = Table("5000k");

    /// <param name="prizeIndex">From 0, the table of the cheapest wheel.</param>
    public void SetPrizeTextsToItems(int prizeIndex) => Write(prizeIndex, Current, _wheelItems);

    public void SetNextWheelItem(int prizeIndex)
    {
        Write(prizeIndex, Next, _wheelNextItems);
        _changing.Replace(Changing(prizeIndex, () => SetPrizeTextsToItems(prizeIndex)));
    }

    /// <summary>Brings the chosen wheel in place of the one that is seen.</summary>
    public void ChangeOver()
    {
        SetNextPrizeItem();
        _changing.Replace(Changing(CurWheelIndex, SetPrizeItem));
    }

    public void SetPrizeAndIndex(double prize)
    {
        if (_prizeArray.Length == 0)
            return;
        SetPrizeCount((int)prize);
        var isBig = prize == AmountOf(_prizeArray[0]);
        _animator.Set("RankUpdate", isBig);
        SetAnimatorReward(isBig ? 2 : 1);
        int[] places = [.. _prizeArray.Index().Where(entry => entry.Item == $"{prize / 1000}k").Select(static entry => entry.Index)];
        if (places.Length == 0)
            return;
        _index = World.Chance.Pick(places);
        _wheelRollController.SetPrizeCountAndIndex(_wheelItems.Length, _index);
        Debug.LogFormat("-------------------------- Prize {0} ---- index {1}.", prize, _index);
    }

    public void SetPrizeTest(double value) => SetPrizeAndIndex(value);

    public void GetBigPrize() => Show(0);

    public void GetOtherPrize() => Show(World.Chance.Range(1, _prizeArray.Length));

    static string[] Table(string prize) => [.. Enumerable.Repeat(prize, Entries)];

    static double AmountOf(string entry) => double.Parse(entry.TrimEnd('k'), System.Globalization.CultureInfo.InvariantCulture) * 1000;

    void Show(int entry)
    {
        if (_prizeArray.Length == 0)
            return;
        SetPrizeAndIndex(AmountOf(_prizeArray[entry]));
        foreach (var trigger in (string[])["Roll", "Responces"])
            _animator.Trigger(trigger);
        _wheelRollController.Roll();
    }

    void Write(int prizeIndex, Face face, SceneObject[] places)
    {
        if (prizeIndex is < 0 or > 2)
            return;
        var table = prizeIndex switch
        {
            0 => _100_TicketPrizes,
            1 => _1000_TicketPrizes,
            _ => _10000_TicketPrizes,
        };
        if (table.Length < places.Length)
            return;
        Clear(face);
        for (var i = 0; i < places.Length; i++)
        {
            if (GameObjectPool.Instance.GetGameObject(NormalItemName, places[i], places[i])?.Get<LuckyWheelPrizeItem>() is not { } item)
                continue;
            item.SetAwardItemType(isBig: false);
            item.SetValue(table[i]);
            if (i == 0 || i == places.Length / 2)
                item._OnGameSprite.Raise(_bigWinImages[prizeIndex]);
        }

        _bigRank.Text = _bigWinRankText[prizeIndex];
        _prizeArray = table;
    }

    /// <param name="fill">Puts the same prizes on the disc that stays.</param>
    IEnumerator<Wait> Changing(int number, Action fill)
    {
        _OnChangeStart.Raise();
        yield return Wait.Seconds(_changeRankBoardDuration);
        _OnChangeRankBoardStart.Raise(number);
        yield return Wait.Seconds(_changeWheelPanelDuration);
        ResetRotation();
        fill();
        yield return Wait.Seconds(_wheelShiningDuration);
        _changing.Stop();
        _OnChangeEnd.Raise();
    }
}
