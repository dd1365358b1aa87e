namespace Zelk.Engine;

/// <summary>A piece of animation: movements of objects by name, and calls at certain moments. Shared by all that play it.</summary>
public sealed class Clip(float length, bool loops = false, string name = "")
{
    internal readonly List<Track> Tracks = [];

    /// <summary>In the order of their moments.</summary>
    internal readonly List<Cue> Cues = [];

    internal readonly record struct Track(string Target, float Start, float Length, Motion Motion)
    {
        /// <summary>Before its start a movement holds its beginning, and after its length its end.</summary>
        public float ShareAt(double time) => Length <= 0 ? (time < Start ? 0 : 1) : (float)Math.Clamp((time - Start) / Length, 0, 1);
    }

    internal readonly record struct Cue(float At, Action<SceneObject> Call);

    public string Name { get; } = name;

    public float Length { get; } = length;

    public bool Loops { get; } = loops && length > 0;

    /// <summary>Moves the animated object itself, over the clip's whole length or a part of it.</summary>
    public Clip Move(Motion motion, float start = 0, float? length = null) => Move("", motion, start, length);

    /// <summary>Moves the object of that name below the animated one.</summary>
    public Clip Move(string target, Motion motion, float start = 0, float? length = null)
    {
        Tracks.Add(new Track(target, start, length ?? Length - start, motion));
        return this;
    }

    /// <summary>Calls at a moment, with the animated object.</summary>
    public Clip At(float moment, Action<SceneObject> call)
    {
        var place = Cues.FindIndex(c => c.At > moment);
        Cues.Insert(place < 0 ? Cues.Count : place, new Cue(moment, call));
        return this;
    }

    /// <summary>
    /// Calls a component of the animated object, or of one below it, at a moment: <c>At&lt;AudioSource>(0.2f, static s => s.Play())</c>.
    /// </summary>
    public Clip At<T>(float moment, Action<T> call)
        where T : Component => At(moment, item =>
        {
            if ((item.Get<T>() ?? item.Find<T>()) is { } component)
                call(component);
            else
                World.Current.Log.Error($"A clip calls a {typeof(T).Name}, but there is none at {item}");
        });

    /// <summary>Sends the animated object a message at a moment.</summary>
    public Clip At(float moment, string message, string? text = null) => At(moment, item => item.Send(message, text));
}
