/// <summary>How far it is to an egg that is certain to be of the best.</summary>
public sealed class GuaranteeBar
{
    /// <summary>
    /// Read sets both from one reply or leaves both at 0, so a value is not paired with a threshold
    /// that was missing.
    /// </summary>
    public int guaranteeValue,
        guaranteeThreshold;
    public string gachaValueDescription = "";

    public static GuaranteeBar Read(Dictionary<string, object?> reply)
    {
        // The text is taken whether or not the numbers came with it.
        var bar = new GuaranteeBar { gachaValueDescription = reply.Text("gachaValueDescription") };
        // With 30 and 100 in the reply the bar holds 30 of 100. With only the 30 it keeps 0 and 0.
        if (reply.Has("guaranteeValue") && reply.Has("guaranteeThreshold"))
            (bar.guaranteeValue, bar.guaranteeThreshold) = (reply.Int("guaranteeValue"), reply.Int("guaranteeThreshold"));
        return bar;
    }
}

/// <summary>
/// What the list's answer tells, put together by PetSystemStepLottery.AnalyzeApiData and raised as
/// one piece.
/// </summary>
public sealed class LotteryUIData
{
    public GuaranteeBar guaranteeBar = new();
    public MachineDataList machineDataList = new();
}

public sealed class MachineDataList
{
    public List<MachineData> machineDataList = [];
}

/// <summary>A machine that gives eggs for stones.</summary>
public sealed class MachineData
{
    public List<MachineTypeDetail> typeList = [];
    public string machinceClass = "",
        title = "";
}

/// <summary>Shows the picture of one class of machines.</summary>
public sealed record MachineLogoStatus(string key)
{
    public SceneEvent OnStatus { get; } = new();
}

/// <summary>The eggs of one colour that a machine has, or of "all".</summary>
public sealed class MachineTypeDetail
{
    /// <summary>
    /// The class is the machine's own, copied by ReadMachine, so that a detail passed on alone
    /// still tells which machine it belongs to.
    /// </summary>
    public string type = "",
        machinceClass = "";
    public List<MachineConditionConsumeData> machineConditionConsumeDataList = [];
}

/// <summary>So many eggs for so many stones.</summary>
public sealed record MachineConditionConsumeData(int count = 0, int cost = 0);

/// <summary>
/// What one draw needs. PetSystemLotteryRun sends count, type, class and guarantee; the cost isn't
/// sent. The guarantee also decides which trigger is raised after the answer.
/// </summary>
public sealed record RunLotteryAPINeeded(int count = 1, int cost = 1, string? type = "", string machineClass = "", bool guarantee = false);

public class GuaranteeBarEvent : SceneEvent<GuaranteeBar>;

public class LotteryUIDataEvent : SceneEvent<LotteryUIData>;

public class RunLotteryAPINeededEvent : SceneEvent<RunLotteryAPINeeded>;

public class MachineDataEvent : SceneEvent<MachineData>;

/// <summary>
/// May carry null, so a listener has to cope with having no detail.
/// </summary>
public class MachineTypeDetailEvent : SceneEvent<MachineTypeDetail?>;

public sealed class PetSystemStepLottery : PetAsk
{
    public readonly LotteryUIDataEvent _PassDataToLayOut = new();

    /// <summary>
    /// Made at the first use and then kept, because a field initialiser could not reach
    /// _RpcRequester.
    /// </summary>
    Ask List => field ??= Get("lotteryList");

    public void CallApi() => List.Send(null, AnalyzeApiData);

    /// <summary>
    /// Builds a new LotteryUIData from each reply and keeps none of it here; listeners get the bar
    /// and the machines together, in the order of the reply.
    /// </summary>
    public void AnalyzeApiData(Dictionary<string, object?> reply)
    {
        _PassDataToLayOut.Raise(
            new()
            {
                guaranteeBar = GuaranteeBar.Read(reply),
                machineDataList = new() { machineDataList = [.. reply.Maps("lotteryMachine").Select(ReadMachine)] },
            }
        );
    }

    /// <summary>
    /// Turns one entry of "lotteryMachine" into a machine. A type "red" with the data count 10 and
    /// cost 90 becomes a detail of type "red" that holds one MachineConditionConsumeData(10, 90).
    /// </summary>
    static MachineData ReadMachine(Dictionary<string, object?> machine) =>
        new()
        {
            machinceClass = machine.Text("class"),
            title = machine.Text("title"),
            typeList =
            [
                .. machine
                    .Maps("typeList")
                    .Select(type => new MachineTypeDetail
                    {
                        type = type.Text("type"),
                        machinceClass = machine.Text("class"),
                        machineConditionConsumeDataList =
                        [
                            .. type.Maps("data").Select(static way => new MachineConditionConsumeData(way.Int("count"), way.Int("cost"))),
                        ],
                    }),
            ],
        };
}

/// <summary>Draws eggs.</summary>
public sealed class PetSystemLotteryRun : PetAsk
{
    /// <summary>With all that was answered.</summary>
    public readonly DictionaryEvent _UpdateUIEvent = new();

    public readonly GuaranteeBarEvent _OnUpdateGuaranteeBar = new();
    public readonly PetSystemBagDataEvent _OnPassRewardListEvent = new();

    /// <summary>"skill" for the egg that was certain, else "normal".</summary>
    public readonly StringEvent _OnLotteryTriggerEvent = new();

    /// <summary>With the server's words, when there are no eggs.</summary>
    public readonly StringEvent _OnErrorEvent = new();

    /// <summary>
    /// Differs from what PetAsk.Post would make only in Refusing.InPlace. It goes with the error
    /// handler in CallApi, which hands the message to _OnErrorEvent.
    /// </summary>
    Ask Draw => field ??= new(_RpcRequester, "/api/petSystem/lotteryRun") { Refusing = Refusing.InPlace, Sign = WaitPanel.BuildOver(this) };

    public void CallApi(RunLotteryAPINeeded data) =>
        Draw.Send(
            new()
            {
                ["count"] = data.count,
                ["type"] = data.type,
                ["class"] = data.machineClass,
                ["guarantee"] = data.guarantee,
            },
            reply =>
            {
                // The eggs and the bar are told before the trigger, so that whoever starts on the
                // trigger already has them.
                AnalyzeApi(reply);
                // Taken from what was asked, not from the reply: a request with guarantee set
                // gives "skill".
                _OnLotteryTriggerEvent.Raise(data.guarantee ? "skill" : "normal");
            },
            error => _OnErrorEvent.Raise(error.Message)
        );

    /// <summary>
    /// Tells one reply in three steps: the whole of it, then the eggs if there are some to tell of,
    /// then the bar.
    /// </summary>
    public void AnalyzeApi(Dictionary<string, object?> reply)
    {
        _UpdateUIEvent.Raise(reply);
        // Without the key the reward event isn't raised at all, and listeners keep what they had.
        // Eggs are not stacked: ten eggs make ten entries with a count of 1, even if level and
        // type are the same.
        if (reply.ContainsKey("reward"))
            _OnPassRewardListEvent.Raise(
                new()
                {
                    petSystemItemDatas =
                    [
                        .. reply
                            .Maps("reward")
                            .Select(static egg => new PetSystemItemData
                            {
                                level = egg.Int("level"),
                                type = egg.Text("type"),
                                id = egg.Text("id"),
                                count = 1,
                                group = "egg",
                            }),
                    ],
                }
            );
        // Raised for a reply without both numbers too; the listeners then get a bar of 0 and 0.
        _OnUpdateGuaranteeBar.Raise(GuaranteeBar.Read(reply));
    }
}
