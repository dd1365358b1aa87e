namespace SlotModule;

/// <summary>With an amount, and the seconds that it takes.</summary>
public class DoubleFloatEvent : global::DoubleFloatEvent;

/// <summary>A win that stops the game: its rank, and its amount counted up among coins. A tap shortens it.</summary>
public sealed partial class HighScoreEffect : Component
{
    /// <summary>How long the full amount stays.</summary>
    const float Rest = 1.6f;

    /// <summary>How long it takes to leave.</summary>
    const float PourTime = 0.5f;

    const string Full = "Full",
        Skipped = "Skip",
        Exit = "Exit";

    static readonly Controller Opening = new Controller()
        .State(
            "Open",
            new Clip(0.45f)
                .Move("Title", Motions.Pop(0.3f))
                .Move("Amount", Motions.Pop(0.1f))
                .Move("Light", Motions.Scale(0.2f, 1))
                .Move("Rays", Motions.Scale(0.1f, 1))
        )
        .State(
            "Stay",
            new Clip(1.2f, loops: true)
                .Move("Title", Motions.Pulse(0.05f))
                .Move("Light", Motions.Pulse(0.1f))
                .Move("Rays", Motions.Spin(22.5f))
        )
        .AtEnd(from: "Open", to: "Stay")
        .Layer("Course")
        .State("Count")
        .State("HighScore_Show_Idle", new Clip(0.25f), static () => new HighScoreState())
        .State("HighScore_Show_SkipIdle", new Clip(0.25f), static () => new HighScoreState())
        .State("WaitTakePic", static () => new HighScoreState())
        .State("HighScore_Show_Exit", new Clip(PourTime).Move(Motions.Fade(1, 0)), static () => new HighScoreState())
        .On(Exit, to: "HighScore_Show_Exit")
        .On(Full, from: "Count", to: "HighScore_Show_Idle")
        .On(Skipped, from: "Count", to: "HighScore_Show_SkipIdle")
        .AtEnd(from: "HighScore_Show_Idle", to: "WaitTakePic")
        .AtEnd(from: "HighScore_Show_SkipIdle", to: "WaitTakePic")
        .AtEnd(from: "HighScore_Show_Exit", to: "Count");

    readonly RoutineSlot _show;
    bool isSkip,
        _isCut,
        _isOwed,
        _PlayToGoldInfo;
    int _rank;

    HighScoreEffect() => _show = new RoutineSlot(this);

    public required DoubleCounter _DoubleCounter { get; init; }

    public required WinCheer Cheer { get; init; }

    /// <summary>With the title's key.</summary>
    public readonly StringEvent OnTitle = new();

    /// <summary>With what is counted.</summary>
    public readonly DoubleEvent _PlayEffect = new();

    /// <summary>An amount begins to be counted, and is full: with the win's rank.</summary>
    public readonly IntEvent _OnCount = new(),
        _OnCounted = new();

    /// <summary>With an amount that begins to be counted, and the seconds that it takes.</summary>
    public readonly DoubleFloatEvent OnAddInfo = new();

    /// <summary>The player has seen enough of a win of this rank.</summary>
    public readonly IntEvent _OnSentAway = new();

    /// <summary>The amount is full; and a moment later it stands still.</summary>
    public readonly SceneEvent _ReadyWashScore = new(),
        _WaitTakePic = new();

    public readonly SceneEvent OnEnd = new();

    /// <summary>With the hall in which a win is paid.</summary>
    public readonly IntEvent SetRoomImage = new();

    /// <summary>The win pours into the player's credit: with the amount, and the seconds that it takes.</summary>
    public readonly DoubleFloatEvent OnAddControl = new();

    /// <summary>Off, <see cref="OnAddInfo"/> is not told.</summary>
    public bool IsAddInfoChip = true;

    /// <summary>Seen while the win pours, by what it is paid in.</summary>
    public SceneObject? GoldValueEffect,
        ChipValueObject;

    /// <summary>Seen in full, the amount leaves by itself. Off, it stays until the player takes it.</summary>
    public bool AutoSkip { get; set; } = true;

    /// <summary>Off, no win pours into the credit: the player may still stake it.</summary>
    public bool IsAddControlChip = true;

    /// <summary>What pours into the credit is to be there at once.</summary>
    public readonly SceneEvent OnEffectStop = new();

    bool _IsInScorePlayState;

    public bool IsPlaying => _show.IsRunning;

    /// <summary>Covers the whole scene while it plays.</summary>
    public static HighScoreEffect Build(SceneObject parent)
    {
        var item = parent.Child("BigWin").Fill();
        item.Add(new Group { Layer = 40 });
        // Presses go through the shade: they are for the whole show.
        item.Child("Curtain").Fill().Draw(Look.Shade);
        var cheer = WinCheer.Build(item);
        var amount = item.Child("Amount").At(0, -56, 1000, 120).Write("", Styles.Golden.Sized(88));
        var counter = amount.Counted();
        item.Add(new StateMachine { Controller = Opening });
        var effect = item.Add(
            new HighScoreEffect
            {
                _DoubleCounter = counter,
                Cheer = cheer,
                GoldValueEffect = item.Emoji("🥇", 0, -150, 64),
                ChipValueObject = item.Emoji("🪙", 0, -150, 64),
            }
        );
        effect.ShowMoney(false);
        effect.OnTitle.To(cheer.Title, static (label, key) => label.Text = Wording.Of(key));
        item.SendsOn().OnClick.To(effect, static e => e.Skip());
        var photo = item.IconButton("📷", 0, 0, 54);
        photo.Owner.Corner(1, 0.5f).At(-23, 244, 54, 54);
        photo.OnClick.To(effect, static e => e.ScreenAndShare());
        effect._WaitTakePic.To(photo, static p => p.Run(Motions.Pulse(0.4f).Over(p.Owner, 0.5)));
        var hall = item.Child("Hall").At(0, -222, 400, 40).Write("", Styles.Golden.Sized(24));
        effect.SetRoomImage.To(hall, static (label, room) => label.Text = HallChooser.SignOf(room));
        effect.OnEnd.To(hall, static label => label.Text = "");
        item.Active = false;
        return effect;
    }

    /// <summary>Nobody has pressed anything yet, and nothing is taken. A show that still goes on begins anew.</summary>
    public void InitialAnimatorTrigger()
    {
        (isSkip, _isCut, AutoSkip) = (false, false, false);
        var machine = Get<StateMachine>()!;
        machine.Enabled = false;
        machine.Enabled = true;
    }

    /// <param name="isOwed">It is money that the player has not yet got.</param>
    /// <param name="AutoSkip">See <see cref="AutoSkip"/>.</param>
    public void Play(double value, BigWinEvent level, bool isOwed = false, bool AutoSkip = true)
    {
        InitialAnimatorTrigger();
        (this.AutoSkip, _isOwed) = (AutoSkip, isOwed);
        _PlayToGoldInfo = PlayerProxy.IsExist() && PlayerProxy.Instance.isPaid;
        Owner.Active = true;
        Cheer.Show(level.Times > 0 ? level.Rank : 0);
        OnTitle.Raise(level.Name);
        if (isOwed && IsAddControlChip && PlayerProxy.IsExist())
            SetRoomImage.Raise(PlayerProxy.Instance._PlayerMachineInfo.Room);
        _PlayEffect.Raise(value);
        _rank = value > 0 ? level.Rank : 0;
        if (_rank > 0)
        {
            _OnCount.Raise(_rank);
            if (IsAddInfoChip)
                OnAddInfo.Raise(value, level.Seconds);
        }

        _DoubleCounter.Value = level.Rank > 0 ? 0 : 1; // games are counted from the first
        _DoubleCounter.Duration = level.Seconds;
        _DoubleCounter.Play(value);
        _show.Replace(Show(level.Seconds));
    }

    /// <summary>First to the full amount, then back to the game.</summary>
    public void Skip()
    {
        isSkip = true;
        SkipWashScore();
    }

    /// <summary>The player does not wait until all has poured into his credit.</summary>
    public void SkipWashScore()
    {
        if (!_IsInScorePlayState)
            return;
        _DoubleCounter.Skip = true;
        OnEffectStop.Raise();
    }

    /// <summary>Keeps a picture of the win for the player to show around.</summary>
    public void ScreenAndShare()
    {
        if (SystemProxy.Instance.ScreenSharing)
            return;
        SystemProxy.Instance.Screenshot();
        SystemProxy.Instance.ShareScreenshot();
    }

    void ShowMoney(bool isPouring)
    {
        GoldValueEffect?.Active = isPouring && _PlayToGoldInfo;
        ChipValueObject?.Active = isPouring && !_PlayToGoldInfo;
    }

    IEnumerator<Wait> Show(float seconds)
    {
        var start = Clock.Now;
        Run(Motions.Fade(0, 1).Over(Owner, 0.2));
        while (Clock.Now - start < seconds && !isSkip)
        {
            Cheer.Rain(Clock.Now - start);
            yield return Wait.Frame;
        }

        _DoubleCounter.Stop();
        var machine = Get<StateMachine>()!;
        machine.Trigger(isSkip ? Skipped : Full);
        if (_rank > 0)
            _OnCounted.Raise(_rank);
        isSkip = _isCut;
        var rest = Clock.Now + Rest;
        yield return Wait.Until(() => isSkip || (AutoSkip && Clock.Now >= rest));
        if (isSkip && _rank > 0)
            _OnSentAway.Raise(_rank);
        machine.Trigger(Exit);
        yield return Wait.Until(() => !Owner.Active); // its last state hides it
    }
}
