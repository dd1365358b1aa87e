/// <summary>Asks for the wheel of vouchers and for the day's turn.</summary>
public sealed class FreeSpinRequest : Component
{
    public required RpcRequester _requester { get; init; }

    public readonly SceneEvent _OnReceiveEntry = new(),
        _OnReceiveSpin = new();

    /// <summary>With the seconds until the next turn; 0 when there is one.</summary>
    public readonly IntEvent OnWait = new();

    /// <summary>With the field where the wheel stops, and the room that its free spins are for. It is told before <see cref="_OnReceiveSpin"/>.</summary>
    public readonly IntIntEvent OnPrize = new();

    /// <summary>There was no turn, and the player knows why.</summary>
    public readonly SceneEvent OnFailed = new();

    public void GetFreeSpinLittleMarryRewardRequest() => Send("/api/littleMarry/entry", reply =>
        {
            OnWait.Raise(reply.Int("wait", 0));
            if (!reply.Has("roll"))
                return;
            foreach (var field in reply.Maps("roll"))
                FreeSpinLittleMarryProxy.Instance.AddRewardInfo(field);
            _OnReceiveEntry.Raise();
        });

    public void FreeSpinLittleMarrySpinRequest() => Send("/api/littleMarry/spin", reply =>
        {
            OnPrize.Raise(reply.Int("id"), reply.Map("fs").Int("room"));
            _OnReceiveSpin.Raise();
        });

    void Send(string path, RpcRequester.RpcResponse take)
    {
        var isAnswered = false;
        _requester.Request(
            path,
            "POST",
            [],
            null,
            reply =>
            {
                isAnswered = true;
                take(reply);
            },
            static error => WindowManager.Instance.Prompt(error.Message),
            finished: () =>
            {
                if (!isAnswered)
                    OnFailed.Raise();
            }
        );
    }
}
