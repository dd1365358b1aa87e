/// <summary>The chips of a task fly to the purse. VIP levels add to them, and say how much.</summary>
public sealed class DailyLessonTaskRewad : Component
{
    public readonly DoubleEvent _OnChip = new(),
        _OnAddChip = new(),
        _OnDefaultAddChip = new();

    /// <summary>With the percentage that the player's VIP level adds.</summary>
    public readonly IntEvent _OnVipPlus = new();

    /// <summary>
    /// Both fields are a copy made by SetData. The Send methods pass on only what is stored here,
    /// so they send zeros before that.
    /// </summary>
    DailyLessonProxy.TaskReward _taskReward;
    int _collectChipBonusPercent;

    public static DailyLessonTaskRewad Build(SceneObject panel, CoinFlight coins)
    {
        var reward = panel.Add(new DailyLessonTaskRewad());
        // The notice takes the percentage and the base from the fields and only the extra chips
        // from the event, so SetData must have run before it is raised.
        reward._OnAddChip.To(reward, static (r, more) =>
        {
            // A player whose level adds nothing gets no notice.
            if (more > 0)
                WindowManager.Instance.PromptGift(
                    $"{Wording.Format("chips.vip", r._collectChipBonusPercent)}: {r._taskReward.DefaultAddChip:N0} + {more:N0}"
                );
        });
        reward._OnChip.To(panel, (from, chips) => coins.Fly(from, chips));
        return reward;
    }

    public void SetData()
    {
        _taskReward = DailyLessonProxy.Instance.GetTaskRewardData();
        _collectChipBonusPercent = GameTables.VipLevels.GetVipLevel(_taskReward.Vip).CollectChipBonusPercent;
    }

    public void Show()
    {
        // Comes first, as the four calls after it send what it stores. The chips fly last, after
        // the notice of what VIP has added.
        SetData();
        SendDefaultAddChip();
        SendVipPlus();
        SendAddChip();
        SendChip();
    }

    public void SendChip() => _OnChip.Raise(_taskReward.Chip);

    public void SendAddChip() => _OnAddChip.Raise(_taskReward.AddChip);

    public void SendDefaultAddChip() => _OnDefaultAddChip.Raise(_taskReward.DefaultAddChip);

    public void SendVipPlus() => _OnVipPlus.Raise(_collectChipBonusPercent);
}
