/// <summary>One reward and how many of it.</summary>
public sealed class SingleReward : Component
{
    public readonly SpriteEvent _OnSetIconEvent = new();

    public readonly LongEvent _OnSetAmountEvent = new();

    /// <summary>Whether there is more to say than that the player has it.</summary>
    public readonly BoolEvent _OnSetAmountStatus = new();

    public required Label Name { get; init; }

    /// <summary>
    /// Wires the parts of a tile to its events once, when the tile is made. Init then only raises
    /// them, so a tile can be filled again with another reward. The size is the same as the grid's
    /// cell in ChestRewardShow.Build.
    /// </summary>
    public static SingleReward Build(SceneObject item)
    {
        item.Size = new Vector2(104, 124);
        item.Draw(Look.Well);
        var name = item.Child("Name").At(0, -49, 96, 18).Write("", Styles.Small.Sized(13));
        var reward = item.Add(new SingleReward { Name = name });
        item.Child("Picture").At(0, 22, 70, 70).Add(new Image { KeepsShape = true }).Follow(reward._OnSetIconEvent);
        var amount = item.Child("Amount").At(0, -28, 96, 28).Write("", Styles.Golden.Sized(23));
        amount.Follow(reward._OnSetAmountEvent, static count => $"{count:N0}");
        reward._OnSetAmountStatus.To(amount.Owner, static (a, isCounted) => a.Active = isCounted);
        // A code is longer than any other name, and there is only one of it.
        reward._OnSetAmountStatus.To(name, static (n, isCounted) =>
        {
            // Measured from its middle, the counted name spans -58 to -40, under the amount.
            // Without an amount it spans -58 to -14, and so takes over the place of the hidden
            // number.
            n.Owner.At(0, isCounted ? -49 : -36, 98, isCounted ? 18 : 44);
            // Only the tall form has room for more than one line.
            n.Style = n.Style with { Wrap = !isCounted };
        });
        return reward;
    }

    /// <summary>
    /// Fills the tile anew. A value of 0, as ChestRewardData.Chest leaves it, means that there is
    /// no number to show, only the name.
    /// </summary>
    public void Init(ChestRewardData data)
    {
        Name.Text = data.name;
        // The reward's own picture goes first; the key is looked up only where there is none.
        _OnSetIconEvent.Raise(data.picture ?? PetThing.Of(data.key));
        if (data.value != 0)
            _OnSetAmountEvent.Raise(data.value);
        // Raised for 0 as well, because a tile used before may still show an old amount and the
        // other layout of the name.
        _OnSetAmountStatus.Raise(data.value != 0);
    }

    public void Despawn() => Owner.Despawn();
}

/// <summary>The one window for whatever a player gets: all of it, spread out above everything else.</summary>
public sealed class ChestRewardShow : Component
{
    /// <summary>
    /// Seconds between the starts of two tiles. It is shorter than the 0.3 that one takes to grow,
    /// so up to four grow at once.
    /// </summary>
    const double Step = 0.09;

    /// <summary>
    /// The tiles now lying in rect, in the order of the rewards. Each goes back through Despawn
    /// before the list is filled again.
    /// </summary>
    readonly List<SingleReward> _scriptList = [];

    public readonly BoolEvent _OnShowWindowEvent = new();

    public required Pool _prefabObjectPool { get; init; }

    /// <summary>Where the rewards lie.</summary>
    public required SceneObject rect { get; init; }

    public required Image Chest { get; init; }

    public required Label Title { get; init; }

    public required AudioSource Sound { get; init; }

    /// <summary>The scene's own.</summary>
    public static ChestRewardShow In(SceneObject scene) =>
        scene.Children.Select(static item => item.Get<ChestRewardShow>()).FirstOrDefault(static show => show is not null) ?? Build(scene);

    static ChestRewardShow Build(SceneObject scene)
    {
        var item = scene.Cover("Found things");
        item.Glow("Light", 720, 480, Palette.Of(0xB06A14), 0, 130);
        var chest = item.Child("Chest").At(0, 206, 216, 192).Draw(Look.Chest(0, isOpen: true));
        var title = item.Child("Title").At(0, 78, 900, 56).Write("", Styles.Golden.Sized(38));
        var rows = item.Child("Rows").At(0, -94, 820, 264);
        // Seven cells of 104 with six gaps of 12 take 800 of the 820 in width, and two rows take
        // 260 of the 264 in height.
        rows.Add(
            new GridLayout
            {
                Cell = new(104, 124),
                Columns = 7,
                Spacing = new(12, 12),
                Across = Align.Middle,
            }
        );
        var pool = item.Child("Rewards").Add(new Pool { Template = "Reward", Build = static one => SingleReward.Build(one) });
        item.Active = false;
        var show = item.Add(
            new ChestRewardShow
            {
                _prefabObjectPool = pool,
                rect = rows,
                Chest = chest,
                Title = title,
                Sound = item.Add(new AudioSource { Group = HouseSounds.SoundGroup }),
            }
        );
        // The highest index puts the window after its siblings, and so above what was added to the
        // scene later.
        show._OnShowWindowEvent.To(item, static (i, isShown) => (i.Active, i.SiblingIndex) = (isShown, int.MaxValue));
        item.Button("quest.great", Tone.Green, 0, -276, 240, 62).AsOnlyAnswer().OnClick.To(show, static s => s.Close());
        return show;
    }

    /// <param name="chest">In which all of it was.</param>
    public void Show(string title, IEnumerable<ChestRewardData> rewards, Sprite? chest = null)
    {
        // The rewards are read out here, before the turn is asked for, so a later change to the
        // caller's collection doesn't reach the window.
        var data = new ChestRewardDataList { rewardList = [.. rewards] };
        // Title and chest are set inside the turn together with the rewards, so that they change
        // only when these are shown.
        PrizeTurns.Take(Owner, () =>
        {
            Title.Text = title;
            // Set each time, or the chest of an earlier call would stay.
            Chest.Sprite = chest ?? Look.Chest(0, isOpen: true);
            ShowRewardWindow(data);
        });
    }

    /// <summary>
    /// Shows the rewards at once, without taking a turn, and leaves title and chest as they are.
    /// </summary>
    public void ShowRewardWindow(ChestRewardDataList data)
    {
        // Tiles still lying there would otherwise be mixed with the new ones.
        Despawn();
        foreach (var reward in data.rewardList)
        {
            var view = _prefabObjectPool.Spawn(rect).Get<SingleReward>()!;
            view.Init(reward);
            _scriptList.Add(view);
        }

        _OnShowWindowEvent.Raise(true);
        Sound.PlayOnce(PetSounds.Chest);
        EffectPool.Instance.GetEffect(Effects.CoinBurst, Chest.Owner, Chest.Owner).Play();
        Run(Spread());
    }

    public void Despawn()
    {
        foreach (var view in _scriptList)
            view.Despawn();
        _scriptList.Clear();
    }

    /// <summary>They come one after the other.</summary>
    IEnumerator<Wait> Spread()
    {
        // The tiles are already in the grid, and would be seen at full size before their turn.
        foreach (var view in _scriptList)
            view.Owner.LocalScale = Vector3.Zero;
        // Goes through a copy, because Close or another ShowRewardWindow may empty the list during
        // a wait, and going on through a changed list throws. The third tile starts after 0.18
        // seconds and is full after 0.48.
        foreach (var view in _scriptList.ToArray())
        {
            // The floor of 0.01 keeps the scale from reaching zero or turning negative, whatever
            // the curve gives.
            Run(Motions.Over(0.3, share => view.Owner.LocalScale = new Vector3(Math.Max(0.01f, Eases.Back(share)))));
            yield return Wait.Seconds(Step);
        }
    }

    void Close()
    {
        // Spread may have left some at zero or half grown; they are set to full size before they
        // go back to the pool.
        foreach (var view in _scriptList)
            view.Owner.LocalScale = Vector3.One;
        Despawn();
        _OnShowWindowEvent.Raise(false);
    }
}
