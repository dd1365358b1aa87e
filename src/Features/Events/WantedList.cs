/// <summary>
/// A list that the game looks at of its own accord, and that the player wants by a press. All who wait hear the newest answer; if none
/// comes, only he hears of it.
/// </summary>
/// <param name="take">Reads an answer. False for one that tells nothing.</param>
sealed class WantedList(RpcRequester requester, string path, Func<Dictionary<string, object?>, bool> take)
{
    readonly Ask _quiet = new(requester, path) { Refusing = Refusing.NotAtAll, IsRenewed = true },
        _wanted = new(requester, path) { Refusing = Refusing.InPassing, IsRenewed = true };

    Action? _waiting;

    public void Look(Action? told = null) => Send(_quiet, told);

    public void Want(Action told) => Send(_wanted, told);

    void Send(Ask ask, Action? told)
    {
        _waiting += told;
        ask.Send(
            answered: reply =>
            {
                // Who hears it may ask anew.
                (var waiting, _waiting) = (_waiting, null);
                if (take(reply))
                    waiting?.Invoke();
            },
            failed: GiveUp
        );
    }

    /// <summary>While another answer is on its way, whoever has pressed still waits for it.</summary>
    void GiveUp()
    {
        if (!_quiet.IsOpen && !_wanted.IsOpen)
            _waiting = null;
    }
}
