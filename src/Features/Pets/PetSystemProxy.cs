/// <summary>The rooms of the pets' house that the server has opened.</summary>
public sealed class PetMainUIData
{
    public List<Step> steps = [];
}

/// <summary>One room.</summary>
public sealed class Step
{
    public string title = "";

    /// <summary>Something waits in the room.</summary>
    public bool status;
}

public class PetMainUIDataEvent : SceneEvent<PetMainUIData>;

/// <summary>Asks which rooms there are.</summary>
public sealed class PetSystemProxy : Component
{
    public required RpcRequester _RpcRequester { get; init; }

    public readonly PetMainUIDataEvent _OnPassPetMainUIDataEvent = new();

    /// <summary>The house is opened.</summary>
    public readonly SceneEvent _OnInitPetSystemEvent = new();

    Ask Main => field ??= new(_RpcRequester, "/api/PetSystemMainUI", "GET") { Refusing = Refusing.InPassing, IsRenewed = true };

    public void Initialize() => _OnInitPetSystemEvent.Raise();

    public void AskMainUIApiData() => Main.Send(null, AnalyzeApiData);

    public void AnalyzeApiData(Dictionary<string, object?> result)
    {
        if (result.GetValueOrDefault("data") is null)
            return;
        _OnPassPetMainUIDataEvent.Raise(
            new()
            {
                steps =
                [
                    .. result.Maps("data").Select(static step => new Step { title = step.Text("title"), status = step.Flag("status") }),
                ],
            }
        );
    }
}

/// <summary>The bar of tabs, one for each room.</summary>
public sealed class PetSystemUIManager : Component
{
    static readonly Dictionary<string, Action<SceneObject, PetRooms>> Known = new()
    {
        ["culture"] = PetSystemDevelopUI.Build,
        ["album"] = PetSystemAlbumUI.Build,
        ["explore"] = PetSystemExploreUI.Build,
        ["treasureHunt"] = PetSystemTreasureHuntUI.Build,
        ["lottery"] = PetSystemLotteryUI.Build,
        ["bag"] = PetSystemBagLayout.Build,
        ["gift"] = PetSystemExploreGiftPageUI.Build,
    };

    readonly List<PetSystemSingleStepCtrl> _tabs = [];

    SceneObject[] _fixed = [];
    Action<int> _open = static _ => { };
    bool _hasJustCome;

    public required Dialog Dialog { get; init; }

    public required PetRooms Rooms { get; init; }

    /// <summary>The player goes from room to room; what has waited for him there may be done.</summary>
    public readonly SceneEvent OnWalk = new();

    /// <summary>Where the tabs lie, once there are some.</summary>
    public SceneObject rect => Dialog.Panel.Children.First(static item => item.Name == "Tabs");

    /// <summary>A room that this game does not know is left out.</summary>
    public void SetMainUIValue(PetMainUIData data)
    {
        var steps = data.steps.Where(static step => Known.ContainsKey(step.title)).ToArray();
        if (!steps.Select(static step => step.title).SequenceEqual(_tabs.Select(static tab => tab.Title)))
            Rebuild(steps);
        foreach (var (tab, step) in _tabs.Zip(steps))
            tab.Init(step);
        // The first room is open already.
        if (_hasJustCome && steps is [{ status: false }, ..] && Array.FindIndex(steps, Calls) is > 0 and var waits)
            _open(waits);
        _hasJustCome = false;
    }

    /// <summary>The player has come in, and goes to the room that has lit the red dot at the entrance unless he chooses another before.</summary>
    public void Arrive() => _hasJustCome = true;

    static bool Calls(Step room) => room is { status: true, title: "album" or "treasureHunt" or "gift" };

    public void Enter(string title)
    {
        var place = _tabs.FindIndex(tab => tab.Title == title);
        if (place >= 0)
            _open(place);
    }

    /// <summary>Takes away the tabs, and their rooms with them.</summary>
    public void DeletePrefabs()
    {
        foreach (var tab in _tabs)
            tab.Despawn();
        foreach (var item in Dialog.Panel.Children.Except(_fixed).ToArray())
            item.DestroyNow();
        _tabs.Clear();
    }

    void Rebuild(Step[] steps)
    {
        if (_fixed.Length == 0)
            _fixed = [.. Dialog.Panel.Children];
        DeletePrefabs();
        if (steps.Length == 0)
            return;
        _open = Dialog.Pages([.. steps.Select(step => ($"pets.{step.title}", (Recipe)(page => Known[step.title](page, Rooms))))]);
        foreach (var (tab, step) in rect.Children.ToArray().Zip(steps))
        {
            _tabs.Add(PetSystemSingleStepCtrl.Add(tab, step.title));
            tab.Get<Toggle>()!.OnClick.To(this, static m => m._hasJustCome = false);
            tab.Get<Toggle>()!.OnClick.To(OnWalk, static walk => walk.Raise());
        }
    }
}

/// <summary>The tab of one room, with a red dot when something waits there.</summary>
public sealed class PetSystemSingleStepCtrl : Component
{
    public required string Title { get; init; }

    public required SceneObject Dot { get; init; }

    public readonly StringEvent _OnSetStepTitleEvent = new();

    public readonly SceneEvent _OnDespawnEvent = new();

    /// <summary>Whether something waits in the room.</summary>
    public readonly BoolEvent _OnSetStepStatusEvent = new();

    public static PetSystemSingleStepCtrl Add(SceneObject tab, string title)
    {
        var dot = tab.Child("Dot").Corner(1, 1);
        (dot.AnchoredPosition, dot.Size) = (new Vector2(4, 4), new Vector2(18, 18));
        dot.Add(new LayoutSize { Ignored = true });
        dot.Draw(EntranceLook.Dot);
        var step = tab.Add(new PetSystemSingleStepCtrl { Title = title, Dot = dot });
        step._OnSetStepStatusEvent.To(dot, static (d, waits) => d.Active = waits);
        step._OnSetStepTitleEvent.To(tab.Find<Label>(hiddenToo: true)!, static (label, name) => label.Speak($"pets.{name}"));
        return step;
    }

    public void Init(Step step)
    {
        _OnSetStepTitleEvent.Raise(step.title);
        _OnSetStepStatusEvent.Raise(step.status);
    }

    public void Despawn()
    {
        _OnDespawnEvent.Raise();
        Owner.DestroyNow();
    }
}
