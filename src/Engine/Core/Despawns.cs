/*
 * Keeps objects with the game time at which each is due; Run despawns one only if its Use number
 * is still the one noted by Add.
 */
namespace Zelk.Engine;

/// <summary>Objects that go back to their pool after some game time.</summary>
sealed class Despawns(Clock clock)
{
    readonly List<(SceneObject Item, int Use, double Due)> _waiting = [];

    public void Add(SceneObject item, double delay) => _waiting.Add((item, item.Use, clock.Now + delay));

    public void Run()
    {
        for (var i = 0; i < _waiting.Count; i++)
        {
            var (item, use, due) = _waiting[i];
            if (due > clock.Now)
                continue;
            // Stepping back keeps the next entry from being skipped.
            _waiting.RemoveAt(i--);
            if (item.Use == use)
                item.Despawn();
        }
    }
}
