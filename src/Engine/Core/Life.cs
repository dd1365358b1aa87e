/*
 * Moves components through their stages and keeps the lists of those visited for frames,
 * animation, late steps and layout. Wake gathers components in a batch, which waits for the
 * outermost Build if one is under way; Flush then creates the batch and shows it. A component
 * shown for the first time waits in _starting for StartWaiting, while one started earlier joins
 * the visit lists at once. Sleep takes a component off those lists, and End finishes it. Hooks may
 * call back in here, so stage and IsShown change before the hook runs.
 */
namespace Zelk.Engine;

/// <summary>Calls the hooks of components in their fixed order, and visits those that want frames.</summary>
public sealed class Life(LogStream log)
{
    internal enum Stage : byte
    {
        /// <summary>
        /// The order counts: checks such as "&gt;= Dying" cover the last two, and New has to stay
        /// 0, the value a fresh component's field begins with.
        /// </summary>
        New,
        Created,
        Started,
        Dying,
        Destroyed,
    }

    /// <summary>Layouts that never come to agree must not hold up the frame.</summary>
    internal const int LayoutPasses = 8;

    enum Hook
    {
        Created,
        Shown,
        Started,
        Hidden,
        Destroyed,
    }

    /// <summary>
    /// A hook can wake or hide others while a batch is being walked, so each nested call needs a
    /// list of its own.
    /// </summary>
    readonly Stack<List<Component>> _spare = new();
    readonly List<Component> _starting = [];
    readonly List<SceneObject> _doomed = [];
    readonly VisitList<IFrame> _frames = new();
    readonly VisitList<IAnimated> _animated = new();
    readonly VisitList<ILateFrame> _late = new();
    readonly VisitList<IArranged> _arranged = new();
    /// <summary>
    /// The batch of the outermost build, which nested builds fill too; null when nothing is being
    /// built.
    /// </summary>
    List<Component>? _building;

    /// <summary>
    /// Everything built inside is woken together at the end, so authored fields and wires are complete before the
    /// first hook runs. A fault is reported with the object that was being built.
    /// </summary>
    internal void Build(SceneObject root, Recipe recipe)
    {
        var outer = _building;
        var batch = outer ?? Rent();
        _building = batch;
        try
        {
            recipe(root);
        }
        catch (Exception fault) when (fault is not BuildException)
        {
            // A nested build's BuildException passes by unwrapped and so keeps the path noted
            // closest to the fault.
            throw new BuildException(root.LastTouched().Path, fault);
        }
        finally
        {
            _building = outer;
        }

        // A fault in the recipe leaves the method before this, so a failed outermost build wakes
        // nobody.
        if (outer is null)
            Flush(batch);
    }

    internal void Wake(Component component)
    {
        if (_building is not null)
        {
            _building.Add(component);
            return;
        }

        var batch = Rent();
        batch.Add(component);
        Flush(batch);
    }

    internal void Wake(SceneObject root)
    {
        if (_building is not null)
        {
            root.CollectActive(_building);
            return;
        }

        var batch = Rent();
        root.CollectActive(batch);
        Flush(batch);
    }

    /// <summary>
    /// Creates the whole batch before showing any of it, so a Shown hook can rely on the Created
    /// hooks of its batch having run. Both passes look at the component afresh, since an earlier
    /// hook may have hidden, disabled or destroyed it.
    /// </summary>
    void Flush(List<Component> batch)
    {
        SortByOrder(batch);
        foreach (var component in batch)
        {
            if (component.Stage != Stage.New || !component.Owner.ActiveInTree)
                continue;
            component.Stage = Stage.Created;
            Call(component, Hook.Created);
        }

        foreach (var component in batch)
        {
            // A disabled component is created all the same, but not shown; New here means that its
            // object was inactive in the first pass.
            if (component.IsShown || !component.Enabled || component.Stage is Stage.New or >= Stage.Dying)
                continue;
            if (!component.Owner.ActiveInTree)
                continue;
            component.IsShown = true;
            Call(component, Hook.Shown);
            // Its own Shown hook may have switched it off again, and then it must not get frames.
            if (!component.IsShown)
                continue;
            if (component.Stage == Stage.Created)
                _starting.Add(component);
            else
                Join(component);
        }

        Return(batch);
    }

    /// <summary>
    /// Equal orders keep their place, because OrderBy is stable: orders 0, 5, 0 become first 0,
    /// last 0, 5. A batch already in order, such as 0, 0, 5, is left as it is without allocating.
    /// </summary>
    static void SortByOrder(List<Component> batch)
    {
        var sorted = true;
        for (var i = 1; i < batch.Count && sorted; i++)
            sorted = batch[i - 1].Order <= batch[i].Order;
        if (sorted)
            return;
        var ordered = batch.OrderBy(static c => c.Order).ToArray();
        batch.Clear();
        batch.AddRange(ordered);
    }

    /// <summary>
    /// Clearing IsShown first makes a second call from within the Hidden hook do nothing.
    /// </summary>
    internal void Sleep(Component component)
    {
        if (!component.IsShown)
            return;
        component.IsShown = false;
        Leave(component);
        Call(component, Hook.Hidden);
    }

    /// <summary>Hides a tree: its routines are cut off first, then each component hears of it.</summary>
    internal void Sleep(SceneObject root)
    {
        var batch = Rent();
        root.CollectAll(batch);
        foreach (var component in batch)
            World.Current.Routines.CutOff(component);
        foreach (var component in batch)
            Sleep(component);
        Return(batch);
    }

    /// <summary>
    /// Only ends the components; the Hidden hook and leaving the visit lists are the work of Sleep.
    /// </summary>
    internal void Destroy(SceneObject root)
    {
        var batch = Rent();
        root.CollectAll(batch);
        foreach (var component in batch)
            End(component);
        Return(batch);
    }

    internal void Remove(Component component)
    {
        if (component.Stage >= Stage.Dying)
            return;
        // Routines stop before the hooks run, and the owner forgets the component last, after
        // Hidden and Destroyed.
        World.Current.Routines.CutOff(component);
        Sleep(component);
        End(component);
        component.Owner.Forget(component);
    }

    void End(Component component)
    {
        if (component.Stage >= Stage.Dying)
            return;
        // A component that was never created gets no Destroyed hook. Dying, set while the hook
        // runs, turns away a second End from inside it.
        var wasCreated = component.Stage != Stage.New;
        component.Stage = Stage.Dying;
        if (wasCreated)
            Call(component, Hook.Destroyed);
        component.Stage = Stage.Destroyed;
    }

    internal void DestroyLater(SceneObject item) => _doomed.Add(item);

    internal void DestroyDoomed()
    {
        // Count is read anew each time, so objects doomed during this loop are destroyed in it
        // too.
        for (var i = 0; i < _doomed.Count; i++)
            _doomed[i].DestroyNow();
        _doomed.Clear();
    }

    /// <summary>Start hooks, also of what they bring into being, before any frame is given out.</summary>
    internal void StartWaiting()
    {
        for (var i = 0; i < _starting.Count; i++)
        {
            var component = _starting[i];
            // Sleep leaves entries in the list, so hidden ones are passed over here. One shown,
            // hidden and shown again stands in it twice: the first entry starts it, the second
            // finds Stage.Started and is skipped.
            if (!component.IsShown || component.Stage != Stage.Created)
                continue;
            component.Stage = Stage.Started;
            Call(component, Hook.Started);
            if (component.IsShown)
                Join(component);
        }

        _starting.Clear();
    }

    internal void Frames()
    {
        var visit = _frames.Begin();
        // The bound is taken once, so entries beyond it are not visited in this round; empty
        // places are skipped.
        for (var i = 0; i < visit; i++)
        {
            if (_frames[i] is not { } item)
                continue;
            try
            {
                item.EachFrame();
            }
            catch (Exception fault)
            {
                log.Exception(fault, $"a frame of {item} failed");
            }
        }

        _frames.End();
    }

    internal void Animate(double seconds)
    {
        var visit = _animated.Begin();
        for (var i = 0; i < visit; i++)
        {
            if (_animated[i] is not { } item)
                continue;
            try
            {
                item.Animate(seconds);
            }
            catch (Exception fault)
            {
                log.Exception(fault, $"the animation of {item} failed");
            }
        }

        _animated.End();
    }

    internal void LateFrames()
    {
        var visit = _late.Begin();
        for (var i = 0; i < visit; i++)
        {
            if (_late[i] is not { } item)
                continue;
            try
            {
                item.LateFrame();
            }
            catch (Exception fault)
            {
                log.Exception(fault, $"the late step of {item} failed");
            }
        }

        _late.End();
    }

    /// <summary>What one layout does, others may go by; a frame in which nothing changed ends after one look.</summary>
    internal void Arrange()
    {
        // If the first pass changes something and the second nothing, the loop ends after two;
        // layouts that keep changing stop after eight.
        for (var pass = 0; pass < LayoutPasses && ArrangeOnce(); pass++) { }
    }

    /// <summary>Objects join from the top of the tree down, so the last come first here.</summary>
    bool ArrangeOnce()
    {
        var hasWorked = false;
        for (var i = _arranged.Begin() - 1; i >= 0; i--)
        {
            if (_arranged[i] is not { } item)
                continue;
            try
            {
                // The call stands on the right of "|=", so it is made even when an earlier layout
                // has already worked.
                hasWorked |= item.Arrange();
            }
            catch (Exception fault)
            {
                log.Exception(fault, $"the layout of {item} failed");
            }
        }

        _arranged.End();
        return hasWorked;
    }

    /// <summary>
    /// The tests are independent: a component with several of these interfaces joins several lists,
    /// and Leave has to mirror them.
    /// </summary>
    void Join(Component component)
    {
        if (component is IFrame frame)
            _frames.Add(frame);
        if (component is IAnimated animated)
            _animated.Add(animated);
        if (component is ILateFrame late)
            _late.Add(late);
        if (component is IArranged arranged)
            _arranged.Add(arranged);
    }

    void Leave(Component component)
    {
        if (component is IFrame frame)
            _frames.Remove(frame);
        if (component is IAnimated animated)
            _animated.Remove(animated);
        if (component is ILateFrame late)
            _late.Remove(late);
        if (component is IArranged arranged)
            _arranged.Remove(arranged);
    }

    /// <summary>
    /// A fault is logged and goes no further, so the rest of the batch still gets its hooks. The
    /// stage is already set by then, so a failed Created or Started is not tried again.
    /// </summary>
    void Call(Component component, Hook hook)
    {
        try
        {
            switch (hook)
            {
                case Hook.Created:
                    component.Created();
                    break;
                case Hook.Shown:
                    component.Shown();
                    break;
                case Hook.Started:
                    component.Started();
                    break;
                case Hook.Hidden:
                    component.Hidden();
                    break;
                case Hook.Destroyed:
                    component.Destroyed();
                    break;
            }
        }
        catch (Exception fault)
        {
            log.Exception(fault, $"{hook} of {component} failed");
        }
    }

    List<Component> Rent() => _spare.Count > 0 ? _spare.Pop() : [];

    /// <summary>
    /// Clearing drops the references, so a spare list keeps no component alive; the caller must not
    /// use the batch afterwards.
    /// </summary>
    void Return(List<Component> batch)
    {
        batch.Clear();
        _spare.Push(batch);
    }
}

/// <summary>Says at which object the building of a scene or template stopped, and why.</summary>
public sealed class BuildException(string path, Exception cause)
    : Exception($"can't build '{path}': {cause.GetType().Name}: {cause.Message}", cause)
{
    public string Path { get; } = path;
}
