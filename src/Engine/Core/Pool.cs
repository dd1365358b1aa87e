using System.Numerics;

namespace Zelk.Engine;

/// <summary>Told when its object leaves the pool and when it comes back.</summary>
public interface IPooled
{
    /// <summary>After the object was placed and shown.</summary>
    void OnSpawn();

    /// <summary>After the object was hidden.</summary>
    void OnDespawn();
}

/// <summary>Keeps the objects of one recipe for the next use, as hidden children of its own object.</summary>
public sealed class Pool : Component
{
    readonly Stack<SceneObject> _free = new();

    /// <summary>Under this name the template is found, and so are its objects called.</summary>
    public required string Template { get; init; }

    public required Recipe Build { get; init; }

    /// <summary>
    /// Takes an object out, as the last child of the parent (by default of the pool) and placed relative to it.
    /// </summary>
    public SceneObject Spawn(SceneObject? parent = null, Vector3 place = default, Quaternion? turn = null)
    {
        var item = Take();
        item.IsFree = false;
        item.SetParent(parent ?? Owner, keepPlace: false);
        item.Relax();
        item.LocalPosition = place;
        item.LocalRotation = turn ?? Quaternion.Identity;
        item.SiblingIndex = int.MaxValue;
        item.Active = true;
        Tell(item, isSpawned: true);
        return item;
    }

    /// <summary>Builds objects ahead of their first use.</summary>
    public void Prepare(int count)
    {
        while (_free.Count < count)
            _free.Push(Make());
    }

    internal void TakeBack(SceneObject item)
    {
        item.Active = false;
        Tell(item, isSpawned: false);
        if (item.IsDestroyed)
            return;
        if (!this.Exists())
        {
            item.DestroyNow();
            return;
        }

        item.SetParent(Owner, keepPlace: false);
        _free.Push(item);
    }

    static void Tell(SceneObject item, bool isSpawned)
    {
        for (var i = 0; i < item.Components.Count; i++)
        {
            if (item.Components[i] is not IPooled pooled)
                continue;
            try
            {
                if (isSpawned)
                    pooled.OnSpawn();
                else
                    pooled.OnDespawn();
            }
            catch (Exception fault)
            {
                World.Log.Exception(fault, $"{(isSpawned ? nameof(IPooled.OnSpawn) : nameof(IPooled.OnDespawn))} of {pooled} failed");
            }
        }
    }

    SceneObject Take()
    {
        while (_free.TryPop(out var item))
            if (!item.IsDestroyed)
                return item;
        return Make();
    }

    SceneObject Make() => Owner.Child(Template, item =>
        {
            item.Active = false;
            item.Home = this;
            Build(item);
        });
}
