using System.Runtime.CompilerServices;

namespace Zelk.Engine;

/// <summary>A node of the scene: a name, a place, children and components.</summary>
public sealed partial class SceneObject
{
    readonly List<SceneObject> _children = [];
    readonly List<Component> _components = [];
    SceneEvent? _childrenChanged;
    bool _active = true;

    /// <summary>The pool that made the object.</summary>
    internal Pool? Home;

    /// <summary>In the pool, ready for the next use.</summary>
    internal bool IsFree;

    /// <summary>Counts the uses, so that a late return can't end the next one.</summary>
    internal int Use;

    /// <summary>An object of its own, outside every scene, until it is given a parent.</summary>
    public SceneObject(string name) => Name = name;

    public string Name { get; set; }

    public SceneObject? Parent { get; private set; }

    /// <summary>The outermost object, above all others of its scene.</summary>
    public SceneObject Root => Parent?.Root ?? this;

    public IReadOnlyList<SceneObject> Children => _children;

    public IReadOnlyList<Component> Components => _components;

    public bool IsDestroyed { get; private set; }

    /// <summary>Whether the object itself and everything above it is active, in a scene that is on.</summary>
    public bool ActiveInTree { get; private set; }

    /// <summary>The object's own switch. Switching off hides the object and all below it, and cuts off their routines.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value || IsDestroyed)
                return;
            _active = value;
            AskForLayout();
            FollowParent();
        }
    }

    /// <summary>Names from the scene down to this object.</summary>
    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>The place among the parent's children; later ones are drawn above earlier ones.</summary>
    public int SiblingIndex
    {
        get => Parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is not { } parent)
                return;
            var now = parent._children.IndexOf(this);
            var then = Math.Clamp(value, 0, parent._children.Count - 1);
            if (now == then)
                return;
            parent._children.RemoveAt(now);
            parent._children.Insert(then, this);
            AskForLayout();
            parent._childrenChanged?.Raise();
        }
    }

    /// <summary>Raised when a direct child joins, leaves or moves.</summary>
    public SceneEvent ChildrenChanged => _childrenChanged ??= new SceneEvent();

    public SceneObject Child(string name)
    {
        var child = new SceneObject(name);
        child.SetParent(this, keepPlace: false);
        return child;
    }

    /// <summary>Builds a child by its recipe; its hooks run when the whole of it stands.</summary>
    public SceneObject Child(string name, Recipe recipe)
    {
        var child = new SceneObject(name);
        try
        {
            World.Current.Life.Build(child, o =>
            {
                o.SetParent(this, keepPlace: false);
                recipe(o);
            });
        }
        catch (BuildException)
        {
            child.DestroyNow();
            throw;
        }

        return child;
    }

    /// <summary>Adds a component with its fields set: <c>Add(new Timer { Seconds = 3 })</c>.</summary>
    public T Add<T>(T component)
        where T : Component
    {
        if (component.Owner is not null)
            throw new InvalidOperationException($"{component} can't be added twice");
        component.Owner = this;
        _components.Add(component);
        Attached(component);
        if (ActiveInTree)
            World.Current.Life.Wake(component);
        return component;
    }

    public T Add<T>()
        where T : Component, new() => Add(new T());

    public void SetParent(SceneObject? parent, bool keepPlace = true)
    {
        if (Parent == parent || IsDestroyed)
            return;
        for (var above = parent; above is not null; above = above.Parent)
            if (above == this)
                throw new InvalidOperationException($"{Path} can't be put below itself");

        var place = keepPlace ? CapturePlace() : default;
        var old = Parent;
        old?._children.Remove(this);
        AskForLayout();
        Parent = parent;
        parent?._children.Add(this);
        AskForLayout();
        Settle();
        if (keepPlace)
            RestorePlace(place);
        old?._childrenChanged?.Raise();
        parent?._childrenChanged?.Raise();
        FollowParent();
    }

    /// <summary>Destroys the object and all below it when this frame's steps are done.</summary>
    public void Destroy()
    {
        if (!IsDestroyed)
            World.Current.Life.DestroyLater(this);
    }

    /// <summary>
    /// Gives the object back to its pool, at once or after some game time. One that no pool made is destroyed; one
    /// that is back already stays as it is.
    /// </summary>
    public void Despawn(double delay = 0)
    {
        if (IsDestroyed || IsFree)
            return;
        if (delay > 0)
        {
            World.Current.Despawns.Add(this, delay);
            return;
        }

        Use++;
        if (Home is null)
            DestroyNow();
        else
        {
            IsFree = true;
            Home.TakeBack(this);
        }
    }

    public void DestroyNow()
    {
        if (IsDestroyed)
            return;
        var life = World.Current.Life;
        if (ActiveInTree)
        {
            SetActiveInTree(false);
            life.Sleep(this);
        }

        life.Destroy(this);
        MarkDestroyed();
        AskForLayout();
        var parent = Parent;
        Parent = null;
        parent?._children.Remove(this);
        parent?._childrenChanged?.Raise();
    }

    /// <summary>The first component of the kind on this object.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var component in _components)
            if (Kinds<T>.Has(component))
                return Unsafe.As<T>(component);
        return null;
    }

    /// <summary>The first component of the kind on this object or below it, in scene order.</summary>
    public T? Find<T>(bool hiddenToo = false)
        where T : class
    {
        if (!hiddenToo && !ActiveInTree)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in _children)
            if (child.Find<T>(hiddenToo) is { } found)
                return found;
        return null;
    }

    /// <summary>The nearest component of the kind on this object or above it.</summary>
    public T? FindUp<T>()
        where T : class
    {
        for (var item = this; item is not null; item = item.Parent)
            if (item.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>Every component of the kind on this object and below it, in scene order.</summary>
    public List<T> FindAll<T>(bool hiddenToo = false)
        where T : class
    {
        var found = new List<T>();
        FindAll(found, hiddenToo);
        return found;
    }

    public void FindAll<T>(List<T> found, bool hiddenToo = false)
        where T : class
    {
        if (!hiddenToo && !ActiveInTree)
            return;
        foreach (var component in _components)
            if (Kinds<T>.Has(component))
                found.Add(Unsafe.As<T>(component));
        foreach (var child in _children)
            child.FindAll(found, hiddenToo);
    }

    /// <summary>The first object of that exact name here or below, hidden ones too.</summary>
    public SceneObject? FindObject(string name)
    {
        if (Name == name)
            return this;
        foreach (var child in _children)
            if (child.FindObject(name) is { } found)
                return found;
        return null;
    }

    public override string ToString() => Path;

    internal void SwitchOn()
    {
        SetActiveInTree(true);
        World.Current.Life.Wake(this);
    }

    internal void Forget(Component component)
    {
        _components.Remove(component);
        Detached(component);
    }

    internal void CollectActive(List<Component> into)
    {
        if (!ActiveInTree)
            return;
        into.AddRange(_components);
        foreach (var child in _children)
            child.CollectActive(into);
    }

    internal void CollectAll(List<Component> into)
    {
        into.AddRange(_components);
        foreach (var child in _children)
            child.CollectAll(into);
    }

    /// <summary>The object built last in this tree: where a recipe that failed had got to.</summary>
    internal SceneObject LastTouched() => _children.Count == 0 ? this : _children[^1].LastTouched();

    void FollowParent()
    {
        var on = _active && Parent is { ActiveInTree: true };
        if (on == ActiveInTree)
            return;
        SetActiveInTree(on);
        if (on)
            World.Current.Life.Wake(this);
        else
            World.Current.Life.Sleep(this);
    }

    void SetActiveInTree(bool on)
    {
        if (ActiveInTree == on)
            return;
        ActiveInTree = on;
        foreach (var child in _children)
            if (child._active)
                child.SetActiveInTree(on);
    }

    void MarkDestroyed()
    {
        IsDestroyed = true;
        foreach (var child in _children)
            child.MarkDestroyed();
    }
}
