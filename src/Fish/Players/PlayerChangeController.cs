/// <summary>Whoever has several cannons goes from one to the next.</summary>
public sealed class PlayerChangeController : Component
{
    public required SceneObject _mainButton { get; init; }

    public required SceneObject _listPanel { get; init; }

    /// <summary>By client seat.</summary>
    public required SceneObject[] _listChangeButton { get; init; }

    public readonly IntEvent _OnClickEvent = new();

    static FishMachineProxy Machine => FishMachineProxy.Instance;

    /// <summary>
    /// The button shows from two owned forts on. The count is read once here, so call this again
    /// whenever OwnerFortList changes, as TmpAddPlayerForts does.
    /// </summary>
    public void Init() => _mainButton.Active = Machine.OwnerFortList.Count > 1;

    public void OpenButtonList()
    {
        if (Machine.OwnerFortList.Count < 2)
            return;
        _listPanel.Active = true;
        // Each button is set on or off, so nothing is left over from an earlier opening. With
        // forts 0 and 2 owned and 0 in use, button 2 alone shows.
        for (var seat = 0; seat < _listChangeButton.Length; seat++)
            _listChangeButton[seat].Active = seat != Machine.OwnerFortIndex && Machine.OwnerFortList.Contains(seat);
    }

    public void ChangeClick(int index) => _OnClickEvent.Raise(index);

    /// <summary>Developers need no second account for it.</summary>
    public void TmpAddPlayerForts()
    {
        Machine.AddPlayerList();
        Init();
    }
}
