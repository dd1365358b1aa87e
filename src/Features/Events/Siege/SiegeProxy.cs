/// <summary>How the siege stands, and whether the player has a blow ready.</summary>
public sealed class SiegeProxy : MonoSingleton<SiegeProxy>
{
    /// <summary>
    /// A struct, so its default is what stands before the first reply and after ClearData. Its
    /// texts and its list are null then, which siegeTasks allows for.
    /// </summary>
    public record struct SiegeDetail(
        string eventId,
        string title,
        SiegeBossData bossData,
        string description,
        int totalDamages,
        List<SiegeTask> tasks,
        int lottery,
        int totalRound,
        string leaderboardUrl,
        bool close,
        int remaining
    );

    public record struct SiegeBossData(int round, int hpValue, int hpThreshold, string name, string description1, string description2);

    /// <summary>
    /// SiegeTaskItem reads status 0 as under way, 1 as done but not collected, and 2 as collected.
    /// </summary>
    public record struct SiegeTask(
        string taskId,
        string title,
        int status,
        int threshold,
        int value,
        SiegeReward reward,
        int groupId,
        int lotteryCount,
        int damage
    );

    public class SiegeReward
    {
        /// <summary>
        /// The amounts mean nothing at 0, but a treasure counts from level 0 up, so its sign for
        /// none has to be -1.
        /// </summary>
        public int gold,
            diamond,
            chip,
            treasureLevel = -1;

        /// <summary>Each only where there is some.</summary>
        public void Tell(SpriteEvent treasure, IntEvent golds, IntEvent diamonds, IntEvent chips)
        {
            if (chip > 0)
                chips.Raise(chip);
            // Chests are asked for by one less than the level: level 3 shows chest 2.
            if (treasureLevel >= 0)
                treasure.Raise(Look.Chest(treasureLevel - 1, isOpen: false));
            if (gold > 0)
                golds.Raise(gold);
            if (diamond > 0)
                diamonds.Raise(diamond);
        }
    }

    /// <summary>What the last blow has brought.</summary>
    public sealed class HitReward : SiegeReward
    {
        public int score,
            lottery;
    }

    bool _isSiegeOpen,
        _isSiegeHintOpen;

    public required RpcRequester _RpcRequester { get; init; }

    public required HintHold Hint { get; init; }

    public readonly BoolEvent _SiegeBtnActive = new(),
        _SiegeHintActive = new(),
        _SiegeNotHintActive = new();

    public SiegeDetail siegeDetail { get; set; }

    /// <summary>
    /// A view into siegeDetail. As that is a struct behind a property, the setter stores a changed
    /// copy of the whole.
    /// </summary>
    public SiegeBossData siegeBossData
    {
        get => siegeDetail.bossData;
        set => siegeDetail = siegeDetail with { bossData = value };
    }

    public List<SiegeTask> siegeTasks
    {
        // The list is null in a default detail. The empty one given instead is new each time, so
        // nothing that is added to it would be kept.
        get => siegeDetail.tasks ?? [];
        set => siegeDetail = siegeDetail with { tasks = value };
    }

    public HitReward hitReward { get; set; } = new();

    public bool isSiegeOpen
    {
        get => _isSiegeOpen;
        // Stores the value before raising it, and raises it even if it is the same as before.
        set => _SiegeBtnActive.Raise(_isSiegeOpen = value);
    }

    public bool isSiegeHintOpen
    {
        get => _isSiegeHintOpen;
        // Each state has its own event: true raises _SiegeHintActive and false raises
        // _SiegeNotHintActive, never both.
        set => ((_isSiegeHintOpen = value) ? _SiegeHintActive : _SiegeNotHintActive).Raise(value);
    }

    Ask Blow => field ??= new(_RpcRequester, "/api/siege/checkCollect", "GET");

    protected override void Created()
    {
        base.Created();
        // The mark for news is lit by the hint itself, so whatever brings it up marks the entrance
        // too.
        Hint.OnHint.To(this, static p => p.isSiegeHintOpen = true);
    }

    public void GetSiegeProxy() => CheckCollect();

    /// <summary>
    /// Asks whether there is a siege and a blow to collect. An answer of either kind means that it
    /// is open and a refusal that it isn't, while a failed call has no handler here and leaves both
    /// flags as they were.
    /// </summary>
    public void CheckCollect() =>
        Blow.Send(
            answered: reply =>
            {
                isSiegeOpen = true;
                if (reply.Flag("checkData"))
                    GetHint();
                else
                    isSiegeHintOpen = false;
            },
            refused: _ => isSiegeOpen = false
        );

    public void GetHint() => Hint.Show();

    public void OpenPanel() => SiegeMainPanel.Instance.OpenMainPanel();

    public void ClosePanel() => SiegeMainPanel.Instance.CloseMainPanel();

    /// <summary>
    /// Takes over the state from a reply, both when the window asks for it and when a reward is
    /// collected. A reply without a detail changes nothing.
    /// </summary>
    public void SetDetail(Dictionary<string, object?> reply)
    {
        if (reply.Map("detail") is not { } detail)
            return;
        // May be null, in which case the boss becomes a default with zeros and null names.
        var boss = detail.Map("bossData");
        List<SiegeTask> tasks =
        [
            .. detail
                .Maps("tasks")
                .Select(static task => new SiegeTask(
                    task.Text("taskId"),
                    task.Text("title"),
                    task.Whole("status"),
                    task.Whole("threshold"),
                    task.Whole("value"),
                    Read(task.Map("reward"), new SiegeReward()),
                    task.Int("groupId"),
                    task.Int("lotteryCount"),
                    task.Int("damage", 0)
                )),
        ];
        // One task that is done but not collected is enough for a hint: statuses 0, 1, 2 light it,
        // and 0, 2, 2 put it out. This is raised before siegeDetail is replaced, so listeners
        // still find the old detail.
        isSiegeHintOpen = tasks.Exists(static task => task.status == 1);
        // The values are matched by position, so they must keep the order of the record. The
        // player's id is added to the leaderboard address here, and the panels get it complete.
        siegeDetail = new(
            detail.Text("eventId"),
            detail.Text("title"),
            boss is null
                ? default
                : new(
                    boss.Int("round"),
                    boss.Int("hpValue"),
                    boss.Int("hpThreshold"),
                    boss.Text("name"),
                    boss.Text("description"),
                    boss.Text("description2")
                ),
            detail.Text("description"),
            detail.Whole("totalDamages"),
            tasks,
            detail.Whole("lottery"),
            detail.Int("totalRound"),
            $"{detail.Text("leaderboardUrl")}?uid={PlayerProxy.Instance.Id}",
            detail.Flag("close"),
            detail.Int("remaining")
        );
    }

    /// <summary>
    /// With the tasks gone, the next OpenMainPanel starts with both halves hidden and waits for the
    /// reply.
    /// </summary>
    public void ClearData() => (siegeDetail, hitReward) = (default, new());

    /// <param name="into">Has nothing yet.</param>
    public static T Read<T>(Dictionary<string, object?>? reward, T into)
        where T : SiegeReward
    {
        // Left as it came, with no amounts and level -1, so Tell raises nothing for it.
        if (reward is null)
            return into;
        (into.gold, into.diamond, into.chip) = (reward.Int("gold", 0), reward.Int("diamond", 0), reward.Int("chip", 0));
        // No 0 is given as a fallback here, unlike above, because Tell would take level 0 for a
        // treasure.
        into.treasureLevel = reward.Map("treasure").Int("level");
        // The same object in the caller's own type, so a HitReward keeps the score and lottery
        // that it was made with.
        return into;
    }
}
