using SlotModule;

/// <summary>Plays hands by the slot machines' way. Where a reply has no cards, only the next entry can tell what was played.</summary>
public sealed class DrawPokerBackend : ServerSlotsMachineBackend
{
    public override void _PlaySpin(SlotModule_SlotsResponse response, Action<SlotModule_SlotsResponse> done) =>
        Ask(
            "gameSpin",
            Body(response.Bet),
            reply =>
            {
                var spin = SpinOf(reply);
                if (!DragonTigerRandEngine.HasHand(spin))
                    throw new FormatException("a hand has no cards");
                response.SpinId = spin.Text("spinId");
                return response;
            },
            done,
            _APIError
        );
}
