/// <summary>
/// What a roll has brought. The server's answer says it at once, but stars and tolls would betray where the steps lead: it is told when
/// they have come there.
/// </summary>
public sealed class WalkLanding : Component
{
    /// <summary>What is not in every gift: with it, all that came along is worth a window.</summary>
    readonly List<ChestRewardData> _finds = [];

    readonly List<ChestRewardData> _chips = [];

    Sprite? _picture,
        _chest;
    string _text = "",
        _stars = "";
    bool _isAwaited;

    public required MonopolyPlayerController Board { get; init; }

    public required WalkNews News { get; init; }

    public required CoinFlight Coins { get; init; }

    public required SceneObject Scene { get; init; }

    static MonopolyProxy Proxy => MonopolyProxy.Instance;

    /// <summary>The board tells of the reward, and this takes it apart.</summary>
    public WalkLanding Follow(MonopolyRewardController rewards)
    {
        Board._OnPlayerReward.To(rewards, static (r, reward) => r.SetReward(reward));
        rewards._OnChip.To(this, static (l, chips) => l._chips.AddRange(ChestRewardData.Of(("chip", chips))));
        rewards._OnGold.To(this, static (l, gold) => l._finds.AddRange(ChestRewardData.Of(("gold", gold))));
        rewards._OnHeart.To(this, static (l, diamonds) => l._finds.AddRange(ChestRewardData.Of(("diamond", diamonds))));
        rewards._OnToken.To(this, static (l, stars) => l._stars = $"⭐ +{stars}");
        rewards._OnCollection.To(this, static (l, picture) => l._picture = picture);
        rewards._OnCollectionId.To(this, static (l, text) => l._text = text);
        rewards._OnProp.To(this, static (l, prop) => l._finds.Add(new() { key = "prize", name = Wording.Of($"walk.prop.{prop}") }));
        rewards._OnEntity.To(this, static (l, name) => l._finds.Add(new() { key = "prize", name = name }));
        rewards._OnTreasureOpen.To(this, static (l, chest) => l._chest = chest);
        rewards._OnTreasureName.To(this, static (l, name) =>
            l._finds.AddRange(ChestRewardData.Chest(Proxy.GetGoData.Reward.TreasureLevel, name))
        );
        return this;
    }

    /// <summary>The roll is answered, and the steps are about to begin.</summary>
    public void Await()
    {
        _finds.Clear();
        _chips.Clear();
        (_picture, _chest, _text, _stars, _isAwaited) = (null, null, "", "", true);
        Board.SetPlayerGOData();
    }

    /// <summary>They have come to their end. What the player can do there stays to be done.</summary>
    public void Show()
    {
        if (!_isAwaited)
            return;
        _isAwaited = false;
        var go = Proxy.GetGoData;
        // Whoever comes home pays nobody, even where the server names him as the owner.
        var isHome = go.TollPlayerData.Uid == PlayerProxy.Instance.Id;
        var host = isHome ? "" : go.TollPlayerData.Nickname;
        if (_finds.Count > 0)
            ShowFinds();
        else if (go.Reward.Chip > 0)
            Coins.Fly(Board._playerItem, go.Reward.Chip);
        else if (_stars.Length > 0 || _text.Length > 0)
            Board.Voice.PlayOnce(WalkSounds.Found);
        else if (go.MustPay && !isHome)
            Board.Voice.PlayOnce(WalkSounds.Paid);
        var words =
            go.myLand ? Wording.Format("b213", go.OwnTime / 3600)
            : host.Length > 0 ? $"{Toll(go, host)} {go.ToolFeedback}"
            : $"{_text}   {_stars}";
        if (words.Trim().Length > 0)
            News.Tell(_picture ?? Look.Emoji(Proxy.Here, 60), words.Trim(), host.Length > 0 ? go.TollPlayerData.Avatar : null);
    }

    /// <summary>Whoever closes the window on the way sees at once what he has found there.</summary>
    public void Leave()
    {
        if (_isAwaited && _finds.Count > 0)
            ShowFinds();
        _isAwaited = false;
    }

    static string Toll(MonopolyProxy.Go go, string host) =>
        Wording.Format(
            !go.MustPay ? "walk.freeToll"
                : go.bankruptcySellLand ? "walk.tollSold"
                : "walk.toll",
            host,
            go.Tolls
        );

    void ShowFinds() => ChestRewardShow.In(Scene).Show(Wording.Of("reward.got"), [.. _finds, .. _chips], _chest);
}
