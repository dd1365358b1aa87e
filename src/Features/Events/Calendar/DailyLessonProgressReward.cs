/// <summary>A prize on the month's way.</summary>
public sealed class DailyLessonProgressReward : Component
{
    const int Reached = 1,
        Collected = 2;

    public required Image Picture { get; init; }

    public required Label Amount { get; init; }

    public required Button Take { get; init; }

    /// <summary>With the place on the way, when it is taken.</summary>
    public readonly IntEvent _OnSendStep = new();

    DailyLessonProxy.QuestReward _questReward;
    bool _isReady;

    public static DailyLessonProgressReward Build(SceneObject panel, float x, float y)
    {
        var item = panel.Child("Prize").At(x, y, 72, 64);
        var picture = item.Child("Picture").At(0, 16, 72, 64).Draw(Look.Chest(0, false));
        var amount = item.Child("Amount").At(0, -22, 104, 22).Write("", Styles.Golden.Sized(19));
        var prize = item.Add(
            new DailyLessonProgressReward
            {
                Picture = picture,
                Amount = amount,
                Take = item.Add(new Button()),
            }
        );
        item.Add(
            new StateMachine
            {
                Controller = new Controller()
                    .State("Rest")
                    .State("Ready", new Clip(0.9f, loops: true).Move("Picture", Motions.Pulse(0.16f)))
                    .State("Got", new Clip(0.6f).Move("Picture", Motions.Pop(0.5f)))
                    .AtEnd(from: "Got", to: "Rest"),
            }
        );
        prize.Take.OnClick.To(prize, static p => p.Press());
        return prize;
    }

    public void SetData(DailyLessonProxy.QuestReward questReward, int monthCollection)
    {
        _questReward = questReward;
        var (reward, isTaken) = (questReward.Reward, questReward.Status == Collected);
        Picture.Sprite = reward.TreasureLevel > 0 ? Look.Chest(reward.TreasureLevel - 1, isTaken) : Look.Emoji("💎", 46);
        Picture.Alpha = isTaken ? 0.55f : 1;
        Amount.Text =
            isTaken ? "✔"
            : reward.LuckyWheelFreeCount > 0 ? $"💎{reward.Diamond:N0} 🎡{reward.LuckyWheelFreeCount}"
            : $"💎{reward.Diamond:N0}";
        _isReady = monthCollection >= questReward.Threshold && questReward.Status == Reached;
        Take.Enabled = _isReady || questReward.Description.Length > 0;
        Get<StateMachine>()!.Play(_isReady ? "Ready" : "Rest");
    }

    /// <summary>It has just been taken.</summary>
    public void ShowGet()
    {
        Get<StateMachine>()!.Play("Got");
        EffectPool.Instance.GetEffect(Effects.Sparkle, Picture.Owner, Picture.Owner).Play();
    }

    public void SendStep() => _OnSendStep.Raise(_questReward.Step);

    /// <summary>What can't be taken yet says what it is.</summary>
    void Press()
    {
        if (_isReady)
            SendStep();
        else
            WindowManager.Instance.Prompt(_questReward.Description);
    }
}
