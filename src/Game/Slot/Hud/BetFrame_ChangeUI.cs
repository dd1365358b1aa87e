/// <summary>The halls as a player at a machine sees them: his own, those that are locked, and the show when his level opens another one.</summary>
public sealed class BetFrame_ChangeUI : Component
{
    /// <summary>Each leads to a hall, and is usable when that is open.</summary>
    public Button[] BetButton = [];

    /// <summary>Each marks a hall as the player's own.</summary>
    public SceneObject[] BetFocus = [];

    /// <summary>Where halls are unlocked, from the second on, and the effect that shows it.</summary>
    public SceneObject[] BetRectTransform = [];

    public string UnLockBetFrame = "";

    /// <summary>Moves what leads to the other halls.</summary>
    public StateMachine? Animator { get; init; }

    /// <summary>The VIP level that each hall takes besides; without any, none does.</summary>
    public int[] VipLevels = [];

    /// <summary>With the hall that is open now.</summary>
    public readonly IntEvent _OnUnlock = new();

    int _open = 1;

    /// <summary>The level that each hall takes; the first is open to everybody.</summary>
    public int[] BetsInfo { get; private set; } = [];

    protected override void Started()
    {
        if (BetFocus.Length == 0)
            return;
        if (BetFocus.Length == Zelk.Sheets.Rooms.All.Length)
            FucusBet(PlayerProxy.Instance.BetLevel);
        else
            Debug.LogError("_BetFocus.Length 不等於 PayTable.Instance.Bets.Length");
    }

    public void FucusBet(int level)
    {
        foreach (var (hall, mark) in BetFocus.Index())
            mark.Active = hall == level;
    }

    public void SetBets(int[] levels)
    {
        BetsInfo = levels;
        _open = CountOpen();
        Lock();
    }

    /// <summary>The player may have reached what another hall takes.</summary>
    public void CheckBetLock()
    {
        var open = CountOpen();
        while (_open < open)
            ShowLevelUp(_open++);
        Lock();
    }

    public void ShowLevelUp(int hall)
    {
        BetButton.ElementAtOrDefault(hall)?.Usable = true;
        Animator?.Trigger("Unlock");
        if (hall > 0 && BetRectTransform.ElementAtOrDefault(hall - 1) is { } place)
        {
            var frame = EffectPool.Instance.GetEffect(UnLockBetFrame, place, place);
            frame.Get<HallFrame>()?.Show(hall);
            frame.Play();
        }

        _OnUnlock.Raise(hall);
    }

    void Lock()
    {
        foreach (var (hall, button) in BetButton.Index())
            button.Usable = hall < _open;
    }

    /// <summary>A closed hall closes those above it.</summary>
    int CountOpen()
    {
        var (open, player) = (1, PlayerProxy.Instance);
        while (open < BetsInfo.Length && player.Level >= BetsInfo[open] && player.Vip >= VipLevels.ElementAtOrDefault(open))
            open++;
        return open;
    }
}

/// <summary>The hall that a frame shows as it is unlocked.</summary>
public sealed class HallFrame : Component
{
    public const string Effect = "HallUnlocked";

    static readonly Controller Unlocking = Effects.Once(
        new Clip(3.4f)
            .Move("Light", Motions.Scale(0.3f, 1), length: 0.4f)
            .Move("Light", Motions.Spin(30))
            .Move("Frame", Motions.Pop(0.5f), length: 0.4f)
            .Move("Lock", Motions.Swing(16), 0.45f, 0.6f)
            .Move("Lock", Motions.Scale(1, 0), 1.05f, 0.15f)
            .Move("Open", Motions.Pop(), 1.1f, 0.4f)
            .At(1.1f, static item => item.Find<Burst>()?.Emit(60))
            .Move("Text", Motions.Fade(0, 1), 1.1f, 0.25f)
            .Move(Motions.Fade(1, 0), 3.05f, 0.35f)
    );

    public required Image Picture { get; init; }

    public required Label Text { get; init; }

    public static void Build(SceneObject item)
    {
        item.Size = new Vector2(420, 340);
        item.Child("Light").At(0, 20).Draw(Look.Sunburst).IsLight = true;
        var frame = item.Child("Frame").At(0, 20, 190, 280);
        var picture = frame.Child("Hall").Fill().Add(new Image());
        frame.Emoji("🔒", 0, -60, 84, shadow: true).Name = "Lock";
        frame.Emoji("🔓", 0, -60, 84, shadow: true).Name = "Open";
        item.Child("Sparks").At(0, -40).Add(new Burst(BurstStyles.Sparks));
        var words = item.Child("Text").At(0, -156, 560, 52);
        words.Draw(Look.Shade);
        item.Add(new HallFrame { Picture = picture, Text = words.Child("Words").Fill(10, 4, 10, 4).Write("", Styles.Golden.Sized(27)) });
        item.PlayOnce(new AnimationEffect { IsOrnament = true }, Unlocking);
    }

    public void Show(int hall)
    {
        Picture.Sprite = HallChooser.PictureOf(hall);
        Text.Text = Wording.Format("hall.opened", HallTypeController.GetHallType(hall));
    }
}
