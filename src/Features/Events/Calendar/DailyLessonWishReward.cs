/// <summary>What a wish has brought: chips alone fly to the purse, all else is shown.</summary>
public sealed class DailyLessonWishReward : Component
{
    /// <summary>By their level.</summary>
    public SpriteParameter _treasureCloseParameter { get; init; } = Look.ChestPictures(isOpen: false);

    public SpriteParameter _treasureOpenParameter { get; init; } = Look.ChestPictures(isOpen: true);

    /// <summary>
    /// They enclose the events of one wish: start empties what the listeners have gathered, stop
    /// shows it.
    /// </summary>
    public readonly SceneEvent _OnStart = new(),
        _OnStop = new();

    /// <summary>Each only where there is some.</summary>
    public readonly DoubleEvent _OnGold = new(),
        _OnChip = new();

    public readonly FloatEvent _OnDiamond = new();

    public readonly IntEvent OnThemeEventPoint = new();

    public readonly SpriteEvent _OnTreasureClose = new(),
        _OnTreasureOpen = new();

    public readonly StringEvent _OnTreasureName = new();

    DailyLessonProxy.WishReward _wishReward;

    /// <param name="from">From where the chips fly.</param>
    public static DailyLessonWishReward Build(SceneObject panel, SceneObject scene, SceneObject from, CoinFlight coins)
    {
        var wish = panel.Add(new DailyLessonWishReward());
        // The listeners below share these three and fill them between start and stop. They outlive
        // a single wish, which is why start has to clear them.
        var (chips, things, chest) = (0.0, new List<ChestRewardData>(), (Sprite?)null);
        wish._OnStart.To(() =>
        {
            (chips, chest) = (0, null);
            things.Clear();
        });
        wish._OnGold.To(gold => things.AddRange(ChestRewardData.Of(("gold", gold))));
        // Kept apart from the other things, since only the stop can tell whether the chips came
        // alone.
        wish._OnChip.To(count => chips = count);
        wish._OnDiamond.To(diamonds => things.AddRange(ChestRewardData.Of(("diamond", diamonds))));
        wish.OnThemeEventPoint.To(points => things.AddRange(ChestRewardData.Of(("themePoint", points))));
        wish._OnTreasureClose.To(closed => things.Add(new() { picture = closed }));
        wish._OnTreasureOpen.To(open => chest = open);
        // The name goes to the entry added last, so it must follow the closed chest at once. An
        // empty name becomes the general word for a chest.
        wish._OnTreasureName.To(name => things[^1].name = name.Length > 0 ? name : Wording.Of("letter.chest"));
        wish._OnStop.To(() =>
        {
            // With 500 chips and nothing else, the chips fly. With 500 chips and 2 diamonds the
            // window shows both, chips first.
            if (things.Count == 0)
            {
                coins.Fly(from, chips);
                return;
            }

            ChestRewardShow.In(scene).Show(Wording.Of("reward.got"), [.. ChestRewardData.Of(("chip", chips)), .. things], chest);
        });
        return wish;
    }

    public void SetData()
    {
        _wishReward = DailyLessonProxy.Instance.GetWishRewardData();
        _OnStart.Raise();
        if (_wishReward.Gold > 0)
            _OnGold.Raise(_wishReward.Gold);
        if (_wishReward.Chip > 0)
            _OnChip.Raise(_wishReward.Chip);
        if (_wishReward.Diamond > 0)
            _OnDiamond.Raise(_wishReward.Diamond);
        if (_wishReward.ThemeEventPoint > 0)
            OnThemeEventPoint.Raise(_wishReward.ThemeEventPoint);
        // The type is null when the wish brought nothing, and the pattern leaves out null and
        // empty alike.
        if (_wishReward.TreasureTypeId is { Length: > 0 })
        {
            // The pictures are found by the level written as text, so level 3 asks for "3".
            _OnTreasureClose.Raise(_treasureCloseParameter.GetSpriteFromSpriteList($"{_wishReward.TreasureLevel}"));
            _OnTreasureOpen.Raise(_treasureOpenParameter.GetSpriteFromSpriteList($"{_wishReward.TreasureLevel}"));
            _OnTreasureName.Raise(_wishReward.TreasureName);
        }

        // Raised even when nothing came before it, as the listeners show their result only now.
        _OnStop.Raise();
    }
}
