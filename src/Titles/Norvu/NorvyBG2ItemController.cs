using SlotModule;
using Zelk.Sheets;

/// <summary>A pumpkin above the doors: what it brings, or good night.</summary>
public sealed class HeadItem : Component
{
    int _result;

    public required Image _headImage { get; init; }

    /// <summary>The head with its candle lit.</summary>
    public required Image _shineImage { get; init; }

    /// <summary>With what it brings, in bets; 0 is somebody who sleeps.</summary>
    public readonly IntEvent _OnScoreTimes = new();

    public static HeadItem Build(SceneObject item)
    {
        var size = item.Size;
        item.Glow("Light", size.X * 2.1f, size.Y * 2.1f, NorvuSymbols.Candle);
        var head = item.Child("Head").Fill().Add(new Image());
        var shine = item.Child("Shine").Fill().Add(new Image());
        var words = item.Child("Times")
            .At(0, -size.Y * 0.5f, size.X * 1.66f, size.Y * 0.4f)
            .Write("", Styles.Golden.Sized(size.Y * 0.28f) with { Smallest = 7 });
        var result = item.Add(new HeadItem { _headImage = head, _shineImage = shine });
        result._OnScoreTimes.To(words, static (label, times) => label.Text = times < 1 ? Wording.Of("norvu.exit") : $"×{times}");
        return result;
    }

    /// <param name="scoreTimes">In bets; 0 is somebody who sleeps.</param>
    public void SetData(int result, Sprite lightImage, Sprite normalImage, int scoreTimes)
    {
        (_result, _headImage.Sprite, _shineImage.Sprite) = (result, normalImage, lightImage);
        _OnScoreTimes.Raise(scoreTimes);
        Shine(0);
    }

    public void CheckShine(int result)
    {
        if (result != _result)
            return;
        Run(Motions.Over(0.4, Shine));
        Run(Motions.Pulse(0.3f).Over(Owner, 0.9));
    }

    void Shine(float share)
    {
        _shineImage.Alpha = share;
        Owner.FindObject("Light")!.Get<Image>()!.Alpha = share;
    }
}

/// <summary>Doors that swing open: behind each stands one of the heads.</summary>
public sealed class NorvuDoors : PickBoard
{
    /// <summary>Across the whole leaf.</summary>
    public const float Width = 132;

    /// <summary>The chosen one is open, and everybody has seen who stands there.</summary>
    public readonly SceneEvent OnFound = new();

    protected override IEnumerator<Wait> Turn(SceneObject item, int result, bool atOnce, bool isLeftOver)
    {
        var guest = item.FindObject("Guest")!.Get<Image>()!;
        (guest.Sprite, guest.Alpha) = (Face!(isLeftOver ? ~result : result), 1);
        yield return Wait.For(Swing(item, isOpening: true, atOnce ? 0.01 : 0.45));
        if (isLeftOver)
            yield break;
        yield return Wait.For(Motions.Pulse(0.25f).Over(guest.Owner, 0.5));
        OnFound.Raise();
    }

    /// <summary>On its hinges, which are on the left. An open one is seen from its edge.</summary>
    public static IEnumerator<Wait> Swing(SceneObject door, bool isOpening, double seconds)
    {
        Motion motion = (pose, share) =>
        {
            var open = Eases.InOut(isOpening ? share : 1 - share);
            pose.Scale(1 - open, 1);
            pose.Move(-open * Width / 2, 0);
        };
        return motion.Over(door.FindObject("Leaf")!, seconds);
    }
}

/// <summary>
/// One floor of the house after the other: its heads, its doors, and the heads of the next one in the fog above.
/// </summary>
public sealed class NorvyBG2ItemController : Component
{
    /// <summary>A head, with its candle lit and without, and the result for which it stands.</summary>
    public readonly record struct ImageAndIndex(int ResultIndex, Sprite LightImage, Sprite DarkImage);

    /// <summary>One floor of the house.</summary>
    /// <param name="Level">From the ground up, which is 0.</param>
    /// <param name="ScoreTimes">What each head brings, in bets; 0 is somebody who sleeps.</param>
    /// <param name="ResultAudioKeys">What is heard when it is found.</param>
    /// <param name="HeadItems">The heads above the doors.</param>
    /// <param name="DoorItems">What can stand behind them.</param>
    public sealed record ItemAndLevel(
        int Level,
        int[] ScoreTimes,
        string[] ResultAudioKeys,
        ImageAndIndex[] HeadItems,
        ImageAndIndex[] DoorItems
    );

    double _winPrize = -1;
    ItemAndLevel _currentItemAndLevel = null!;

    public ItemAndLevel[] _itemAndLevels { get; init; } = [.. NorvuSheet.Floors.Select(Floor)];

    public required HeadItem[] CurrentHeadItems { get; init; }

    public required HeadItem[] NextHeadItems { get; init; }

    /// <summary>On which the heads stand; under the roof it is a golden one.</summary>
    public required SceneObject _currentNormalPanel { get; init; }

    public required SceneObject _currentFinalPanel { get; init; }

    public required SceneObject _nextNormalPanel { get; init; }

    public required SceneObject _nextFinalPanel { get; init; }

    /// <summary>Builds the doors of a floor.</summary>
    public required Func<ItemAndLevel, NorvuDoors> MakeDoors { get; init; }

    public readonly SceneEvent _OnDoorStartOpen = new(),
        _OnSetCurrentDataEnd = new(),
        _OnSetNextDataEnd = new();

    public readonly StringEvent _OnResultAudioKey = new();

    public readonly DoubleEvent _OnWinPrize = new();

    public NorvuDoors Doors { get; private set; } = null!;

    /// <summary>The floor that is shown next.</summary>
    public int _currentLevel { get; private set; }

    /// <summary>The door on which he has knocked.</summary>
    public int Target { get; set; }

    /// <summary>The head that the player has found.</summary>
    public int _result { get; private set; } = -1;

    public void SetResult(int result) => _result = result;

    /// <summary>
    /// Which head of this floor brings as much; or nearly, where others are at home than a server says. Who sleeps never brings anything.
    /// </summary>
    public int HeadWith(double bets)
    {
        var times = _currentItemAndLevel.ScoreTimes;
        return Array.IndexOf(times, times.MinBy(brings => (brings > 0 != bets > 0, Math.Abs(brings - bets))));
    }

    public void SetWinPrize(double winPrize) => _winPrize = winPrize;

    /// <summary>Tells the prize once.</summary>
    public void ShowWinPrize()
    {
        if (_winPrize > 0)
            _OnWinPrize.Raise(_winPrize);
        _winPrize = -1;
    }

    /// <summary>Goes up to where the player was.</summary>
    public void InitState(Dictionary<string, object?> lastRoll)
    {
        if (lastRoll.Map("symbolRecord").Map("bg") is { } bonus)
            _currentLevel = Math.Clamp(bonus.Int("clientScene") - 1, 0, _itemAndLevels.Length - 1);
    }

    public void SetCurrentLevelData()
    {
        if (LevelOf(_currentLevel) is not { } floor)
            return;
        Fill(CurrentHeadItems, _currentNormalPanel, _currentFinalPanel, floor);
        _currentItemAndLevel = floor;
        Doors = MakeDoors(floor);
        _OnSetCurrentDataEnd.Raise();
    }

    /// <summary>Lets the next heads show in the fog; above the last floor there are none. The player still stands below them.</summary>
    public void SetNextLevelData()
    {
        if (LevelOf(_currentLevel + 1) is not { } floor)
            return;
        Fill(NextHeadItems, _nextNormalPanel, _nextFinalPanel, floor);
        _currentLevel = floor.Level;
        _OnSetNextDataEnd.Raise();
    }

    /// <summary>The player may knock.</summary>
    public void DoorEnable() => Doors.Open();

    /// <summary>All that stand open fall shut.</summary>
    public void DoorClose()
    {
        foreach (var place in Enumerable.Range(0, Doors.Items.Length).Except(Doors.Closed))
            Run(NorvuDoors.Swing(Doors.Items[place].Owner, isOpening: false, 0.35));
    }

    /// <summary>Opens the chosen door, and then the others.</summary>
    public IEnumerator<Wait> DoorOpen(int targetIndex)
    {
        _OnDoorStartOpen.Raise();
        yield return Wait.For(Doors.Reveal(targetIndex, _result));
        yield return Wait.Seconds(0.9);
        int[] others = [.. Enumerable.Range(0, _currentItemAndLevel.DoorItems.Length).Where(head => head != _result)];
        World.Chance.Shuffle<int>(others);
        yield return Wait.For(Doors.RevealRest(others));
    }

    public void HeadShine()
    {
        foreach (var head in CurrentHeadItems)
            head.CheckShine(_result);
    }

    public void PlayResultAudio()
    {
        if (_currentItemAndLevel.ResultAudioKeys is { Length: > 0 } keys)
            _OnResultAudioKey.Raise(keys[_result]);
    }

    ItemAndLevel? LevelOf(int level) => Array.Find(_itemAndLevels, floor => floor.Level == level);

    static ItemAndLevel Floor(int[] times, int level)
    {
        ImageAndIndex[] heads =
        [
            .. times.Select((_, head) => new ImageAndIndex(head, Picture(level, head, isLit: true), Picture(level, head, isLit: false))),
        ];
        string[] sounds =
        [
            .. times.Select(won =>
                won == 0 ? "good night"
                : won == times.Max() ? "great treat"
                : "treat"
            ),
        ];
        return new(level, times, sounds, heads, heads);
    }

    /// <summary>The last head of each floor sleeps, however many there are.</summary>
    public static Sprite Picture(int level, int head, bool isLit) =>
        Look.Get($"Norvu head {level} {head} {isLit}", () => Painting.Small(130, canvas =>
            {
                var face = NorvuSheet.Floors[level][head] == 0 ? 4 : head;
                canvas.Rim(NorvuSymbols.Night, c => NorvuSymbols.Pumpkin(c, face, isLit));
                NorvuSymbols.Pumpkin(canvas, face, isLit);
            }));

    void Fill(HeadItem[] heads, SceneObject normalPanel, SceneObject finalPanel, ItemAndLevel floor)
    {
        var isLast = floor.Level == _itemAndLevels.Length - 1;
        (normalPanel.Active, finalPanel.Active) = (!isLast, isLast);
        for (var i = 0; i < heads.Length; i++)
        {
            var head = heads[i].Owner;
            head.Active = i < floor.HeadItems.Length;
            if (!head.Active)
                continue;
            head.AnchoredPosition = new((i - (floor.HeadItems.Length - 1) / 2f) * head.Size.X * 1.72f, head.AnchoredPosition.Y);
            var (result, lit, dark) = floor.HeadItems[i];
            heads[i].SetData(result, lit, dark, floor.ScoreTimes[i]);
        }
    }
}
