/*
 * Queues each gift as the backend announces it, and lets the platform's level-up event start the
 * routine that empties the queue, one flight after the other. Join wires both ends, so gifts
 * announced before it runs are not queued here.
 */
namespace SlotModule;

/// <summary>What a new level has brought flies from the player's picture to what he has, as soon as that level is cheered.</summary>
sealed class LevelUpGifts : Component
{
    const string Chips = "Level chips",
        Diamonds = "Level diamonds";

    readonly Queue<(string Name, SceneObject From, SceneObject To, double Count)> _gifts = [];

    public static void Join(SlotParts parts)
    {
        // Without a header there is nowhere to fly to, so nothing is wired and the backend's start
        // positions stay untouched.
        if (parts.Scene.Find<HeaderDoors>(hiddenToo: true) is not { } header)
            return;
        Flight.Add(parts.EffectPool, Chips, Look.Emoji("🪙", 52));
        Flight.Add(parts.EffectPool, Diamonds, Look.Emoji("💎", 52));
        var backend = (SlotsMachineBackend)parts.Machine.Backend;
        var gifts = parts.Machine.Owner.Add(new LevelUpGifts());
        backend._ChipLevelUpStartPos = backend._TicketLevelUpStartPos = header.Face.Owner;
        backend._LevelUpGiveChip.To(gifts, (g, from, count) => g._gifts.Enqueue((Chips, from, header.Chips.Owner.Parent!, count)));
        backend._LevelUpGiveTicket.To(gifts, (g, from, count) => g._gifts.Enqueue((Diamonds, from, header.Diamonds.Owner.Parent!, count)));
        parts.Platform.OnLevelUp.To(gifts, (g, _, _) => g.Run(g.Give(parts.Scene)));
    }

    IEnumerator<Wait> Give(SceneObject scene)
    {
        // Dequeuing before each flight keeps overlapping runs from showing a gift twice; a count
        // of 0 is dropped without a wait.
        while (_gifts.TryDequeue(out var gift))
            if (gift.Count > 0)
                yield return Wait.For(Flight.Play(gift.Name, gift.From, gift.To, scene, rest: 0.3f, words: $"+{gift.Count:N0}"));
    }
}
