using static SlotsResponse.ProcessState;

namespace SlotModule;

/// <summary>An older title. Its machine is like any other, but for the way it asks for its spins, and the account that these keep of their steps.</summary>
abstract class ClassicTitle : SlotTitle
{
    public override ServerSlotsMachineBackend MakeBackend(RpcRequester requester) => new SlotsMachineBackend { RpcRequester = requester };

    public override void Build(SlotParts parts)
    {
        var (chain, game, backend) = (parts.Chain, parts.Machine.Owner, (SlotsMachineBackend)parts.Machine.Backend);
        chain.Get<SpinPlayer>().ProcessState = Spin;
        chain.Get<PayTableProducer>().ProcessState = SlotsResponse.ProcessState.PayTable;
        chain.Get<LineStep>().ProcessState = LinePayResults;
        chain.Get<ScatterPayResultsPlayer>().ProcessState = ScatterPayResults;
        chain.Get<KindOfKindPayResultPlayer>().ProcessState = AllOfAKindResult;
        parts.Score.ProcessState = Score;
        parts.Features.ProcessState = ScatterFeatureGameResults;
        backend.SecondState = SlotsResponse.ProcessState.PayTable | LinePayResults | ScatterPayResults | AllOfAKindResult;
        backend.State = Spin | Score | ScatterFeatureGameResults | backend.SecondState;
        chain.Add(game.Add(new ScoreGuard()));

        var bonus = game.Add(new BonusGameProxy());
        parts.Reconnect.Unseen = lastRoll => bonus.SpinId == lastRoll.Text("spinId") && bonus.Lamps(Sheet.Id) is { } lamps ? lamps.Left : 0;
    }
}
