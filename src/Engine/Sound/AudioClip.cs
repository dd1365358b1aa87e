using System.Buffers.Binary;
using System.Collections.Concurrent;

namespace Zelk.Engine;

/// <summary>What a clip is made of, for each ear.</summary>
/// <param name="Following"><inheritdoc cref="AudioClip.Following"/></param>
readonly record struct Samples(float[] Left, float[] Right, Func<AudioClip>? Following = null);

/// <summary>A sound, alike in both ears or not. One that is made by code is made when it is first needed, away from the game's thread.</summary>
public sealed class AudioClip
{
    public const int Rate = 44100;

    /// <summary>From the lobby through a hall to a machine, and back the same way.</summary>
    const int Visit = 4;

    /// <summary>Makes clips one after the other, and leaves the processor to whoever is in a hurry.</summary>
    static readonly Lazy<BlockingCollection<AudioClip>> Workshop = new(static () =>
    {
        var orders = new BlockingCollection<AudioClip>();
        new Thread(() => Work(orders))
        {
            IsBackground = true,
            Priority = ThreadPriority.BelowNormal,
            Name = "Sounds",
        }.Start();
        return orders;
    });

    /// <summary>What takes room and can be made again.</summary>
    static readonly List<WeakReference<AudioClip>> Made = [];

    static int _scenes;

    readonly Func<Samples>? _make;
    Lazy<Samples> _samples;

    /// <summary>The scene in which it was last wanted.</summary>
    int _wanted = _scenes;

    /// <param name="name">For finding it again.</param>
    /// <param name="length">In seconds.</param>
    /// <param name="make">Fills the samples, -1 to 1.</param>
    public AudioClip(string name, float length, Action<float[]> make)
        : this(name, length, count =>
        {
            var samples = new float[count];
            make(samples);
            return new(samples, samples);
        }) { }

    /// <param name="make">Makes as many samples as it is told for the left ear, and for the right.</param>
    internal AudioClip(string name, float length, Func<int, Samples> make)
    {
        Name = name;
        Length = length;
        _make = () =>
        {
            lock (Made)
                Made.Add(new(this));
            return make((int)(length * Rate));
        };
        _samples = new(_make);
    }

    AudioClip(string name, float[] samples)
    {
        Name = name;
        Length = (float)samples.Length / Rate;
        _samples = new(new Samples(samples, samples));
    }

    /// <summary>Off where nobody listens, as in most tests and on a machine without a sound device: no sound is made then.</summary>
    public static bool ArePrepared { get; internal set; } = true;

    public string Name { get; }

    public float Length { get; }

    /// <summary>What a voice that loops plays after this, in place of a repetition. It is made meanwhile, and as long as this.</summary>
    public Func<AudioClip>? Following => _samples.Value.Following;

    /// <summary>For the left ear.</summary>
    public float[] Samples => _samples.Value.Left;

    /// <summary>For the right ear; the same as for the left where nothing is told apart.</summary>
    public float[] Right => _samples.Value.Right;

    /// <summary>Asking for the samples takes no time.</summary>
    public bool IsMade => _samples.IsValueCreated;

    /// <summary>Makes the sound ahead of its first use.</summary>
    public AudioClip Prepare()
    {
        // Nobody will hear it.
        if (World.IsRehearsed)
            return this;
        Want();
        if (ArePrepared && !_samples.IsValueCreated)
            Workshop.Value.Add(this);
        return this;
    }

    /// <summary>Makes sounds side by side before they are first heard.</summary>
    public static void Prepare(IEnumerable<AudioClip> clips)
    {
        if (ArePrepared)
            Parallel.ForEach(clips, static clip =>
            {
                clip.Want();
                _ = clip.Samples;
            });
    }

    /// <summary>
    /// When a scene ends: what the last ones have not wanted is made anew when somebody comes back. The lobby's music is
    /// still there after a visit to one machine.
    /// </summary>
    public static void ForgetUnused()
    {
        lock (Made)
            Made.RemoveAll(static made => !made.TryGetTarget(out var clip) || clip.Forget());
        _scenes++;
    }

    internal void Want() => _wanted = _scenes;

    /// <summary>Reads uncompressed WAV of 8 or 16 bits; null for anything else.</summary>
    public static AudioClip? FromWav(string name, ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length < 12 || !bytes[..4].SequenceEqual("RIFF"u8) || !bytes[8..12].SequenceEqual("WAVE"u8))
            return null;
        int channels = 0,
            rate = 0,
            bits = 0;
        for (var at = 12; at + 8 <= bytes.Length; )
        {
            var size = BinaryPrimitives.ReadInt32LittleEndian(bytes[(at + 4)..]);
            if (size < 0)
                return null;
            var part = bytes.Slice(at + 8, Math.Min(size, bytes.Length - at - 8));
            if (bytes.Slice(at, 4).SequenceEqual("fmt "u8) && part.Length >= 16)
            {
                if (BinaryPrimitives.ReadInt16LittleEndian(part) != 1)
                    return null;
                channels = BinaryPrimitives.ReadInt16LittleEndian(part[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(part[4..]);
                bits = BinaryPrimitives.ReadInt16LittleEndian(part[14..]);
            }
            else if (bytes.Slice(at, 4).SequenceEqual("data"u8))
            {
                return channels is 1 or 2 && rate > 0 && bits is 8 or 16 ? new AudioClip(name, Convert(part, channels, rate, bits)) : null;
            }

            at += 8 + size + (size & 1);
        }

        return null;
    }

    static float[] Convert(ReadOnlySpan<byte> data, int channels, int rate, int bits)
    {
        var frame = channels * bits / 8;
        var frames = data.Length / frame;
        var samples = new float[(int)((long)frames * Rate / rate)];
        for (var i = 0; i < samples.Length; i++)
        {
            var from = data[((int)((long)i * rate / Rate) * frame)..];
            for (var channel = 0; channel < channels; channel++)
                samples[i] +=
                    (bits == 8 ? (from[channel] - 128) / 128f : BinaryPrimitives.ReadInt16LittleEndian(from[(channel * 2)..]) / 32768f)
                    / channels;
        }

        return samples;
    }

    bool Forget()
    {
        if (_scenes - _wanted < Visit)
            return false;
        _samples = new(_make!);
        return true;
    }

    static void Work(BlockingCollection<AudioClip> orders)
    {
        foreach (var clip in orders.GetConsumingEnumerable())
            _ = clip.Samples;
    }
}
