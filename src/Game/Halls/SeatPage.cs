/// <summary>A place in a hall, over which coins fly up when much was won there.</summary>
public abstract class WinPlace : Component
{
    public SceneObject? _bigWinEffectRoot;
    public string _bigWinEffect = "";

    Effect? _effect;

    /// <summary>Lets the coins go, unless some still fly.</summary>
    public void PlayBigWinCoinEffect()
    {
        if (_effect is not null)
            return;
        var effect = _effect = EffectPool.Instance.GetEffect(_bigWinEffect, Owner, _bigWinEffectRoot);
        effect.OnStop.Add(() =>
        {
            _effect = null;
            WinSeen();
        });
        WinBegins(effect);
        effect.Play();
    }

    /// <summary>Takes the coins away: another place is shown, or the win is over.</summary>
    public void CheckEffect()
    {
        _effect?.Owner.Despawn();
        _effect = null;
    }

    /// <summary>The coins are there, and are about to fly.</summary>
    protected virtual void WinBegins(Effect effect) { }

    /// <summary>The coins have flown: the place is shown without them from now on.</summary>
    protected virtual void WinSeen() { }
}

/// <summary>What the tiles of all halls have: whether the place can be held, and the coins of a great win there.</summary>
public abstract class SeatTile : WinPlace
{
    public enum eCanBeHold
    {
        eBeHold,
        eNotBeHold,
    }

    /// <summary>What a tile shows of whether its place can be held.</summary>
    public sealed class CanBeHoldTypeEvent
    {
        public eCanBeHold Status = eCanBeHold.eNotBeHold;
        public readonly SceneEvent OnLayout = new();
    }

    public CanBeHoldTypeEvent[] _OnStateEvents = [];

    public CanBeHoldTypeEvent _OnCurrentStatus { get; private set; } = new();

    /// <summary>One that the tile has no look for leaves it as it is.</summary>
    public eCanBeHold Status
    {
        get => _OnCurrentStatus.Status;
        set => _OnCurrentStatus = Array.Find(_OnStateEvents, e => e.Status == value) ?? _OnCurrentStatus;
    }

    /// <param name="canBeHold">"Y" for a place that can be held.</param>
    protected void ShowCanBeHold(string canBeHold)
    {
        Status = canBeHold == "Y" ? eCanBeHold.eBeHold : eCanBeHold.eNotBeHold;
        _OnCurrentStatus.OnLayout.Raise();
    }

    /// <summary>Marks a place that can't be held.</summary>
    public void MarkWith(SceneObject never)
    {
        _OnStateEvents = [new() { Status = eCanBeHold.eBeHold }, new() { Status = eCanBeHold.eNotBeHold }];
        _OnStateEvents[0].OnLayout.To(never, static n => n.Active = false);
        _OnStateEvents[1].OnLayout.To(never, static n => n.Active = true);
    }
}

/// <summary>What a hall shows of one of its places.</summary>
public abstract class SeatTile<T> : SeatTile
{
    public abstract void SetMachineInfo(T machine);
}

/// <summary>One page of a hall. It is brought to wherever it is needed.</summary>
public abstract class SeatPage : Component
{
    /// <summary>The page that it shows; -1 for none.</summary>
    public int MachinePages { get; set; } = -1;

    /// <summary>Lies in the middle of the place that it was brought to.</summary>
    public void SetPositionZero()
    {
        Owner.AnchoredPosition = Vector2.Zero;
        ResetScale();
    }

    public void ResetScale() => Owner.LocalScale = Vector3.One;
}

/// <summary>One page of tiles.</summary>
public class SeatPage<T> : SeatPage
{
    SeatTile<T>[] _machines = [];

    /// <summary>Its tiles, in their order.</summary>
    public SeatTile<T>[] Machines
    {
        get
        {
            if (_machines.Length == 0)
                GetMachines();
            return _machines;
        }
    }

    /// <summary>Finds the tiles that hang on it.</summary>
    public void GetMachines() => _machines = [.. Owner.Children.Select(static child => child.Get<SeatTile<T>>()).OfType<SeatTile<T>>()];

    public void SetMachineDatas(ReadOnlySpan<T> slice)
    {
        for (var i = 0; i < Machines.Length; i++)
        {
            Machines[i].Owner.Active = i < slice.Length;
            if (i < slice.Length)
                Machines[i].SetMachineInfo(slice[i]);
        }
    }
}

public static class SeatPages
{
    /// <summary>The tiles of a page come one after the other. They are named after what they are, and numbered.</summary>
    /// <param name="step">The seconds between two of them.</param>
    public static Controller Arriving(string name, int count, float step) =>
        new Controller()
            .State(
                "Come",
                Enumerable
                    .Range(0, count)
                    .Aggregate(new Clip(0.6f), (clip, i) =>
                        clip.Move($"{name} {i}", Motions.Pop(0.7f), start: i * step, length: 0.3f)
                            .Move($"{name} {i}", Motions.Fade(0, 1), start: i * step, length: 0.15f)
                    )
            )
            .State("Here")
            .AtEnd(from: "Come", to: "Here");
}
