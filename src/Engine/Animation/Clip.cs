namespace Zelk.Engine;

/// <summary>A piece of animation: movements of objects by name, and calls at certain moments. Shared by all that play it.</summary>
public sealed class Clip(float length, bool loops = false, string name = "")
{
    readonly List<Track> _tracks = [];
    readonly List<Cue> _cues = [];

    internal readonly record struct Track(string Target, float Start, float Length, Motion Motion);

    readonly record struct Cue(float At, Action<SceneObject> Call);

    public string Name { get; } = name;

    public float Length { get; } = length;

    public bool Loops { get; } = loops;

    /// <summary>Moves the animated object itself, over the clip's whole length or a part of it.</summary>
    public Clip Move(Motion motion, float start = 0, float? length = null) => Move("", motion, start, length);

    /// <summary>Moves the object of that name below the animated one.</summary>
    public Clip Move(string target, Motion motion, float start = 0, float? length = null)
    {
        _tracks.Add(new Track(target, start, length ?? Length - start, motion));
        return this;
    }

    /// <summary>Calls at a moment, with the animated object.</summary>
    public Clip At(float moment, Action<SceneObject> call)
    {
        _cues.Add(new Cue(moment, call));
        return this;
    }

    /// <summary>Sends the object a message at a moment.</summary>
    public Clip At(float moment, string message, string? text = null) => At(moment, item => item.Send(message, text));

    internal Pose?[] Bind(SceneObject owner) => [.. _tracks.Select(track =>
        track.Target.Length == 0 ? new Pose(owner) : owner.FindObject(track.Target) is { } item ? new Pose(item) : null)];

    internal void Apply(Pose?[] poses, float time)
    {
        for (var i = 0; i < _tracks.Count; i++)
        {
            var track = _tracks[i];
            if (poses[i] is not { Item.IsDestroyed: false } pose) continue;
            track.Motion(pose, track.Length <= 0 ? 1 : Math.Clamp((time - track.Start) / track.Length, 0, 1));
        }
    }

    /// <summary>Calls what lies after <paramref name="from"/> and not after <paramref name="to"/>; false when one of them ended the play.</summary>
    internal bool Tell(SceneObject owner, float from, float to, Func<bool> goesOn)
    {
        for (var i = 0; i < _cues.Count; i++)
        {
            var cue = _cues[i];
            if (cue.At <= from || cue.At > to) continue;
            cue.Call(owner);
            if (!goesOn()) return false;
        }

        return true;
    }
}
