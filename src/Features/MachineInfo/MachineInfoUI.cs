/// <summary>What there is to know of one numbered machine: its large wins, how it pays, and what players left there.</summary>
public class MachineInfoUI : MachineView
{
    public enum MachineStatus
    {
        Winning,
        Graph,
        List,
    }

    /// <summary>
    /// The tab whose contents are asked for again when the player steps to another machine.
    /// </summary>
    public MachineStatus _status;

    /// <summary>The tab's contents are to be shown: with the machine's number.</summary>
    public readonly IntEvent _OnBigWinListEvent = new(),
        _OnWinRateEvent = new(),
        _OnGreetingsEvent = new();

    public readonly SceneEvent _OpenPanel = new(),
        _openingDefuatPanel = new();

    /// <summary>The player comes to a machine, and what was known of one may be old or another's.</summary>
    public readonly SceneEvent OnLookAnew = new();

    public Toggle _winningButton { get; set; } = null!;

    public Toggle _graphButton { get; set; } = null!;

    public Toggle _listButton { get; set; } = null!;

    public SceneObject _winningContent { get; set; } = null!;

    public SceneObject _graphContent { get; set; } = null!;

    public SceneObject _listContent { get; set; } = null!;

    /// <summary>
    /// The number is set first, since the later events carry it. OnLookAnew then clears old figures
    /// and marks the lists for reloading, which has to happen before OpenWinning asks for contents.
    /// The dialog opens last, when only the winning page is active.
    /// </summary>
    public void OpenMachineInfoUI(int number)
    {
        SetMachineIndex(number);
        OnLookAnew.Raise();
        ShowWinningPage();
        OpenWinning();
        OpenPanel();
    }

    public void OpenWinning() => Open(MachineStatus.Winning);

    public void OpenGraph() => Open(MachineStatus.Graph);

    public void OpenList()
    {
        // The page is shown before the event is raised, because showing it for the first time is
        // what builds the component that listens.
        ShowOnly(_listContent, _listButton);
        Open(MachineStatus.List);
    }

    public void ShowWinningPage() => ShowOnly(_winningContent, _winningButton);

    public void ShowGraphPage() => ShowOnly(_graphContent, _graphButton);

    public void OpenPanel() => _OpenPanel.Raise();

    public void ClosePanel() => _ClosePanel.Raise();

    public void OpenDefuatPanel() => _openingDefuatPanel.Raise();

    public override void MachineIndexChange(int step)
    {
        // The number may fall in a gap of the view: from 2 in a view of 1, 2 and 5, a step of 1
        // gives 3, and Find goes on to 5. At either end the machine stays, and its contents are
        // merely asked for again.
        if (HasNext(step, out var number))
        {
            SetMachineIndex(number);
            OnLookAnew.Raise();
        }

        SetIndexInContent();
    }

    public virtual void OpenInGameSlotScene()
    {
        ShowOwn();
        OnLookAnew.Raise();
        ShowWinningPage();
        OpenWinning();
        OpenPanel();
    }

    void Open(MachineStatus status)
    {
        _status = status;
        SetIndexInContent();
    }

    /// <summary>
    /// Sends Number and not Place, as a derived view may know its machine to the server by another
    /// number.
    /// </summary>
    void SetIndexInContent() =>
        (
            _status switch
            {
                MachineStatus.Winning => _OnBigWinListEvent,
                MachineStatus.Graph => _OnWinRateEvent,
                _ => _OnGreetingsEvent,
            }
        ).Raise(Number);

    void ShowOnly(SceneObject content, Toggle tab)
    {
        foreach (var page in (SceneObject[])[_winningContent, _graphContent, _listContent])
            page.Active = page == content;
        tab.SetQuietly(true);
    }
}
