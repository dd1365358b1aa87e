using System.Globalization;

/// <summary>Asks for the wheel of vouchers and for the day's turn.</summary>
public sealed class FreeSpinRequest : Component
{
    public required RpcRequester _requester { get; init; }

    public readonly SceneEvent _OnReceiveEntry = new(),
        _OnReceiveSpin = new();

    /// <summary>With the seconds until the next turn; 0 when there is one.</summary>
    public readonly IntEvent OnWait = new();

    /// <summary>With the field where the wheel stops, what was won, and the room that its free spins are for. It is told before <see cref="_OnReceiveSpin"/>.</summary>
    public readonly SceneEvent<int, FreeSpinLittleMarryProxy.FreeSpinRewardInfo, int> OnPrize = new();

    /// <summary>There was no turn, and the player knows why.</summary>
    public readonly SceneEvent OnFailed = new();

    Ask Entry => field ??= new(_requester, "/api/littleMarry/entry") { Refusing = Refusing.InPassing };

    Ask Turn => field ??= new(_requester, "/api/littleMarry/spin") { Refusing = Refusing.InPassing };

    public void GetFreeSpinLittleMarryRewardRequest() => Send(Entry, reply =>
        {
            OnWait.Raise(reply.Int("wait", 0));
            if (!reply.Has("roll"))
                return;
            foreach (var field in reply.Maps("roll"))
                FreeSpinLittleMarryProxy.Instance.AddRewardInfo(field);
            _OnReceiveEntry.Raise();
        });

    public void FreeSpinLittleMarrySpinRequest()
    {
        Send(Turn, reply =>
        {
            var spins = reply.Map("fs");
            // It is a text, and may be a word.
            var field = int.TryParse(reply.Text("id"), CultureInfo.InvariantCulture, out var place) ? place : -1;
            OnPrize.Raise(
                field,
                spins is null
                    ? new(FreeSpinLittleMarryProxy.Chips, "", reply.Int("chip"))
                    : new(FreeSpinLittleMarryProxy.FreeSpins, spins.Text("gameId"), reply.Int("spinCount")),
                spins.Int("room")
            );
            _OnReceiveSpin.Raise();
        });
        UnseenPrize.Await(() => Turn.IsOpen);
    }

    void Send(Ask ask, Action<Dictionary<string, object?>> take)
    {
        var isAnswered = false;
        ask.Send(
            answered: reply =>
            {
                isAnswered = true;
                take(reply);
            },
            ended: () =>
            {
                if (!isAnswered)
                    OnFailed.Raise();
            }
        );
    }
}
