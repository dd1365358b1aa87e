/// <summary>
/// Gives events a method to call that despawns the owner.
/// </summary>
public sealed class PoolItemDespawn : Component
{
    public void Despawn() => Owner.Despawn();
}
