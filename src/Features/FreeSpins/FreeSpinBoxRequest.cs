/// <summary>Asks the server which vouchers the player has.</summary>
public sealed class FreeSpinBoxRequest : Component
{
    public required RpcRequester RpcRequester { get; init; }

    /// <summary>The first list of a scene is on its way, and is there.</summary>
    public readonly SceneEvent _OnInitStart = new(),
        _OnInitEnd = new();

    public readonly SceneEvent _OnStart = new();

    /// <summary>With the page that is to be seen.</summary>
    public readonly IntEvent _OnEnd = new();

    /// <summary>The player waits for a list.</summary>
    public BoolEvent OnWait => Again.OnWait;

    Ask First => field ??= NewList(Refusing.NotAtAll);

    Ask Again => field ??= NewList(Refusing.InPassing);

    Ask NewList(Refusing refusing) => new(RpcRequester, "/api/freeSpin/list", "GET") { Refusing = refusing, IsRenewed = true };

    public void InitFreeSpinBoxListRequest()
    {
        _OnInitStart.Raise();
        Send(First, _OnInitEnd.Raise);
    }

    public void GetFreeSpinBoxListRequest(int startPage)
    {
        _OnStart.Raise();
        Send(Again, () => _OnEnd.Raise(startPage));
    }

    /// <summary>For developers: a box with vouchers of all kinds, whatever the server has.</summary>
    public void SetFakeData()
    {
        var box = FreeSpinBoxProxy.Instance;
        box.ResetData();
        for (var i = 0; i < 10; i++)
            box.AddPlay(
                new()
                {
                    roomType = i % 2,
                    gameType = i % 4 < 2 ? FreeSpinPlayInfo.AllGames : Zelk.Sheets.Games.Dunmora,
                    bet = i switch
                    {
                        0 or 2 => "min",
                        1 or 3 => "max",
                        _ => $"betStage{i - 3}",
                    },
                    remaining = 20 - i,
                    total = 20,
                }
            );
        _OnEnd.Raise(0);
    }

    static void Send(Ask list, Action taken)
    {
        var before = FreeSpinBoxProxy.Instance.TakenCount;
        list.Send(answered: reply =>
        {
            var box = FreeSpinBoxProxy.Instance;
            if (box.TakenCount == before)
            {
                box.ResetData();
                box.SetFreeSpinBoxDataList(reply.Maps("data"));
            }

            if (reply.Has("data"))
                taken();
        });
    }
}
