/// <summary>The six wheels to choose from, and what a turn of each costs.</summary>
public sealed class WheelChoice
{
    const float Wide = 312,
        High = 566;

    /// <summary>Those with gifts come first.</summary>
    static readonly LuckyWheelSlotData[] Levels = [new(0, 10), new(1, 30), new(2, 100), new(3, 10), new(4, 30), new(5, 100)];

    /// <summary>
    /// Everything that changes the wheel: the six wheels, the two steps and the two arrows. A new
    /// button of that kind must be added here before the end of Build, or it stays usable during a
    /// turn and its press doesn't count as a choice.
    /// </summary>
    readonly List<Button> _buttons = [];

    /// <summary>
    /// The position in this list is the level, so it must be filled in the order of Levels. Show
    /// and ShowFreeTurns count on that.
    /// </summary>
    readonly List<(Button Button, Image Ground, LuckyWheelFreeSpinPanel FreeTurns)> _wheels = [];

    /// <summary>
    /// Set by the first press of a button here and not taken back, so from then on GoOn leaves the
    /// wheel alone.
    /// </summary>
    bool _hasPlayerChosen;

    public required WagerManager Wager { get; init; }

    public required WheelSpinRequest Spin { get; init; }

    /// <summary>Of the wheel that is seen.</summary>
    public required LuckyWheelFreeSpinPanel FreeTurns { get; init; }

    static LuckyWheelManager Wheels => LuckyWheelManager.Instance;

    /// <summary>Nobody changes a wheel that turns.</summary>
    public bool IsOpen
    {
        set
        {
            foreach (var button in _buttons)
                button.Usable = value;
        }
    }

    public static WheelChoice Build(SceneObject scene, float x, float y, RpcRequester requester, LuckyWheelManager wheels)
    {
        var panel = scene.Child("Choice").At(x, y, Wide, High);
        panel.AsPanel(FairLook.Colors);
        panel.Child("Title").At(0, 246, Wide - 40, 40).Write("", Styles.Golden.Sized(25)).Speak("wheel.choose");
        var choice = new WheelChoice
        {
            Wager = panel.Add(new WagerManager { _diamondData = Levels }),
            Spin = panel.Add(new WheelSpinRequest { _requester = requester }),
            FreeTurns = panel.Add(new LuckyWheelFreeSpinPanel()),
        };
        foreach (var level in Levels)
            choice.AddWheel(panel, level);
        choice.AddSteps(panel);
        // This has to come before the loop below, which marks a press of each button in the list
        // as the player's own choice.
        choice.AddArrows(scene, wheels);
        foreach (var button in choice._buttons)
            button.OnClick.To(() => choice._hasPlayerChosen = true);
        choice.Wager._setTicketLevel.To(choice.Spin, static (s, level) => s.DiamondLevel = level);
        // A level is a position in Levels, while the manager counts in the server's list. If that
        // list began with the gift wheel for 30, level 1 would become index 0.
        choice.Wager._setPrizeIndex.To(wheels, static (w, level) => w.CurWheelIndex = IndexOf(level));
        // At the start the stored level is only a wish: the manager may prefer a wheel with a free
        // turn. A level the player chooses himself is taken as it is.
        choice.Wager._OnInitialzePrizeIndex.To(wheels, static (w, level) => w.CurWheelIndex = w.FirstToTurn(IndexOf(level)));
        wheels._setDiamondCount.To(choice.Wager, static (w, cost) => w.SetDimondCount(cost));
        wheels._OnChangeWheelType.To(choice.Show);
        // The value of the event is not used, because a cost doesn't tell the level: 10 is the
        // cost of level 0 and of level 3. The wager's number does.
        wheels._OnDiamondUseSet.To(choice.Spin, (s, _) => s.DiamondLevel = choice.Wager.ButtonNumber);
        return choice;
    }

    /// <summary>Tells anew how often the wheels can be turned freely.</summary>
    public void ShowFreeTurns()
    {
        FreeTurns.ResetType();
        foreach (var (level, wheel) in Levels.Zip(_wheels))
            wheel.FreeTurns.SetType(level.DiamondCount);
    }

    /// <summary>On to the next wheel that can be turned freely. Whoever has chosen one himself stays there.</summary>
    public void GoOn()
    {
        // The index is set only if it differs, so that staying on a wheel doesn't set off a
        // change.
        if (!_hasPlayerChosen && Wheels.FirstToTurn(Wheels.CurWheelIndex) is var next && next != Wheels.CurWheelIndex)
            Wheels.CurWheelIndex = next;
    }

    /// <summary>The level's own wheel; the first where the server doesn't have it today.</summary>
    static int IndexOf(int level) => Math.Max(0, Wheels.LuckyWheelPrizeDataAllList.FindIndex(wheel => LevelOf(wheel) == level));

    /// <summary>
    /// Cost and kind together decide. A wheel for 30 without gifts passes over level 1, which has
    /// gifts, and finds level 4. A wheel that fits no level gives -1.
    /// </summary>
    static int LevelOf(LuckyWheelPrizeDataList wheel) =>
        Array.FindIndex(Levels, level => level.DiamondCount == wheel.bet && HasGifts(level.DiamondLevelIndex) == wheel.isSN);

    /// <summary>
    /// The first half of the levels, 0 to 2, has gifts and the second, 3 to 5, has chips. The order
    /// of Levels carries this meaning.
    /// </summary>
    static bool HasGifts(int level) => level < Levels.Length / 2;

    /// <summary>
    /// Brings everything here in line with the wheel the manager shows, whichever way it was
    /// chosen. The number is set directly, since the wager's own choosing would raise its events
    /// and set the manager's wheel again.
    /// </summary>
    void Show()
    {
        if (Wheels.GetCurPrizeList() is not { } seen)
            return;
        (Wager.ButtonNumber, Wager._diamondValue) = (Math.Max(0, LevelOf(seen)), seen.bet);
        // The cost comes from the server's wheel and not from Levels, so the true one is shown
        // even if no level fits.
        Wager.SetDimondCount(seen.bet);
        foreach (var (level, wheel) in _wheels.Index())
        {
            wheel.Ground.Sprite = Look.Tab(level == Wager.ButtonNumber);
            // A wheel that is missing from the server's list can't be chosen and is hidden.
            wheel.Button.Owner.Active = Wheels.LuckyWheelPrizeDataAllList.Exists(one => LevelOf(one) == level);
        }

        FreeTurns.SetType(seen.bet);
        Wheels.ChangeOver();
    }

    void AddWheel(SceneObject panel, LuckyWheelSlotData level)
    {
        var (place, cost) = level;
        // Three rows in two columns: level 4 is in row 1 at x 70 and y 133 - 126 = 7, beside level
        // 1 at x -70.
        var (row, x) = (place % (Levels.Length / 2), HasGifts(place) ? -70 : 70);
        if (row == 0)
            panel.Child("Kind").At(x, 208, 132, 26).Write("", Styles.Text.Sized(18)).Speak(HasGifts(place) ? "wheel.gifts" : "wheel.chips");
        var item = panel.Child($"Wheel {place}").At(x, 133 - row * 126, 132, 118);
        var ground = item.Draw(Look.Tab(false));
        var picture = item.Child("Picture").At(0, 16, 76, 76);
        // The name is made of kind and cost, such as normal30 for level 4, and the number of
        // places is that of the large wheel.
        picture.Draw(WheelLook.Back($"{(HasGifts(place) ? "entity" : "normal")}{cost}", LuckyWheelScene.Places));
        picture.Emoji(HasGifts(place) ? "🎁" : "🪙", 0, 0, 27);
        item.Child("Cost").At(0, -41, 110, 28).Write($"💎 {cost}", Styles.Text.Sized(18));
        var free = item.Child("Free").At(43, 45, 44, 26);
        free.Draw(Look.Badge);
        var count = free.Child("Count").Fill(3, 1, 3, 1).Write("", Styles.Text.Sized(15));
        var turns = item.Add(new LuckyWheelFreeSpinPanel());
        // With no free turns left the badge disappears.
        turns._OnRemaind.To(left => (free.Active, count.Text) = (left > 0, $"×{left}"));
        var button = item.Add(new Button());
        button.OnClick.To(Wager, w => w.WagerButtonClick(place));
        _wheels.Add((button, ground, turns));
        _buttons.Add(button);
    }

    void AddSteps(SceneObject panel)
    {
        var item = panel.Child("Steps").At(0, -236, 232, 44);
        item.Draw(Look.Pill);
        var cost = item.Child("Cost").Fill(52, 0, 52, 0).Write("", Styles.Text.Sized(20));
        // The label listens to the wager, so it is right after a step as well as after a change
        // that came from an arrow or a wheel.
        Wager._setDiamondCount.To(cost, static (label, diamonds) => label.Text = $"💎 {diamonds}");
        // The steps go through all six levels in a ring: plus leads from 2 to 3, from the gifts to
        // the chips, and from 5 back to 0, and minus leads from 0 to 5.
        foreach (
            var (sign, x, step) in (ReadOnlySpan<(string, float, Action<WagerManager>)>)
                [("−", -92, static w => w.WagerButtonDropRate()), ("+", 92, static w => w.WagerButtonRiseRate())]
        )
        {
            var button = item.Button(sign, Tone.Violet, x, 0, 48, 44, 26);
            button.OnClick.To(Wager, step);
            _buttons.Add(button);
        }
    }

    void AddArrows(SceneObject scene, LuckyWheelManager wheels)
    {
        foreach (var toLeft in (bool[])[true, false])
        {
            var arrow = scene.Arrow(toLeft, toLeft ? -286 : 286, 176, 50);
            arrow.Key = toLeft ? Key.Left : Key.Right;
            // Unlike the steps, the arrows ask the manager directly and move through the server's
            // list. The wager learns the new level afterwards in Show.
            if (toLeft)
                arrow.OnClick.To(wheels, static w => w.PreWheelType());
            else
                arrow.OnClick.To(wheels, static w => w.NextWheelType());
            _buttons.Add(arrow);
        }
    }
}
