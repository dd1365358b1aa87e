using Zelk.Engine;
using Zelk.Sheets;

namespace SlotModule.Tests;

/// <summary>A machine at rest on a stage, to show wins on.</summary>
sealed class WinStage : IDisposable
{
    public static readonly SlotSheet Sheet = SlotSheets.Find(Games.Dunmora)!;

    /// <param name="window">Symbols by their letters, reel by reel.</param>
    /// <param name="sheet">Of a machine with something of its own; its symbols are the same.</param>
    public WinStage(string window, SlotSheet? sheet = null)
    {
        sheet ??= Sheet;
        Stage.Show(scene =>
        {
            scene.Add(new SystemProxy());
            scene.Backdrop(Palette.Wine);
            scene.Add(new PayTableProducer());
            var engine = scene.Add(new RandEngineProxy { Sheet = sheet, GameSlotType = SlotType.MainGame });
            var machine = scene.Add(
                new SlotsMachine
                {
                    Sheet = sheet,
                    Backend = scene.Add(new ServerSlotsMachineBackend { RpcRequester = null! }),
                    _BackendType = BackendType.Server,
                }
            );
            Window = SlotWindow.Build(scene, new PlainTheme(), machine, engine);
            Show = scene.Child("Shows");
        });
        Response = new SlotModule_SlotsResponse
        {
            Bet = 100,
            WindowSymbolAndAttachementRanks = [.. Ranks(window).Select(static rank => new SlotModule_SymbolAndAttachementRank(rank))],
        };
        SlotsMachine.Instance.SlotModule_Initialize(Response.WindowSymbolAndAttachementRanks);
    }

    public Stage Stage { get; } = new();

    public SlotWindow Window { get; private set; } = null!;

    /// <summary>For the steps that are tried.</summary>
    public SceneObject Show { get; private set; } = null!;

    public SlotModule_SlotsResponse Response { get; }

    /// <summary>Symbols by their letters, reel by reel.</summary>
    public static SlotModule_SymbolRank[] Ranks(string letters) =>
        [.. letters.Where(char.IsLetter).Select(static letter => RandEngineProxy.ServerSymbolRank(Sheet)[Sheet.NumberOf(letter) - 1])];

    /// <summary>The same by the server's numbers.</summary>
    public static int[] Numbers(string letters) => [.. letters.Where(char.IsLetter).Select(Sheet.NumberOf)];

    /// <summary>What the machine makes of a result.</summary>
    public static SlotModule_SlotsResponse Receive(string result) =>
        SlotsMachine.Instance.Backend.GenerateResponse(
            new SlotModule_SlotsResponse { Bet = 100 },
            RandEngineProxy.Instance.SetMainGameResult(JsonText.ReadMap(result)!)
        );

    /// <summary>The reels turn and are stopped by somebody who listens.</summary>
    public SpinPlayer AddSpin(SlotsResponse.ProcessState state = default)
    {
        var (spin, listen) = (Show.Add(new SpinPlayer { ProcessState = state }), Show.Add(new ReelListenPlayer()));
        spin._OnListen.To(listen.Play);
        return spin;
    }

    /// <summary>The reels turn until somebody stops them, and then show what they have shown before.</summary>
    public void Turn()
    {
        foreach (var reel in SlotsMachine.Instance.SlotModule_Reels)
        {
            reel.FinalSymbols = reel.FrontSymbols;
            reel.StartSpin();
        }

        Stage.Run(1);
    }

    public SlotModule_LinePayResult Line(double prize, params int[] cells) =>
        new()
        {
            Rank = Response.WindowSymbolAndAttachementRanks[cells[0]].Rank,
            Position = cells,
            LineCountType = PayTableProducer.CheckLineCountType(cells),
            LineSymbolRanks = [.. cells.Select(cell => Response.WindowSymbolAndAttachementRanks[cell].Rank)],
            Prize = prize,
        };

    public void Dispose() => Stage.Dispose();
}
