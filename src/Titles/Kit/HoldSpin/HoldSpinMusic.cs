namespace SlotModule;

/// <summary>Music that comes and goes softly, by its key.</summary>
public class HoldSpinMusic : Component
{
    public record CustomizedAudio(string Key, AudioSource AudioSource, float MaxVolume = 1);

    /// <summary>Music that comes is as loud as it may be as soon as so little lacks.</summary>
    const float Near = 0.2f;

    readonly RoutineSlot _start,
        _pause;
    AudioSource? _coming,
        _going;

    public HoldSpinMusic() => (_start, _pause) = (new RoutineSlot(this), new RoutineSlot(this));

    public CustomizedAudio[] _CustomizedAudios { get; set; } = [];

    /// <summary>Before it begins to go.</summary>
    public float _PauseWaitForSec;

    /// <summary>What the volume gains or loses in each frame.</summary>
    public float _IncreaseSpeed,
        _DecreaseSpeed;

    /// <summary>The title's own record.</summary>
    public virtual CustomizedAudio Of(string key, AudioSource source) => new(key, source);

    /// <summary>The sound goes on where it was paused.</summary>
    public void StartCustomizedAudio(string key)
    {
        if (Find(key) is not { AudioSource: var source } audio)
            return;
        if (source == _going)
            _pause.Stop();
        source.Resume();
        if (!source.IsPlaying)
        {
            source.Volume = 0;
            source.Play();
        }

        _coming = source;
        _start.Replace(Fade(source, audio.MaxVolume, _IncreaseSpeed));
    }

    /// <summary>One at a time: what is going already goes to its end.</summary>
    public void PauseCustomizedAudio(string key)
    {
        if (_pause.IsRunning || Find(key) is not { AudioSource: var source })
            return;
        if (source == _coming)
            _start.Stop();
        _going = source;
        _pause.Start(Fade(source, 0, -_DecreaseSpeed, _PauseWaitForSec));
    }

    /// <summary>What is just going stays as loud as it is.</summary>
    public void StopPauseCoroutine() => _pause.Stop();

    public void QuickPauseCustomizedAudio(string key)
    {
        if (Find(key) is not { AudioSource: var source })
            return;
        source.Volume = 0;
        source.Pause();
    }

    CustomizedAudio? Find(string key) => Array.Find(_CustomizedAudios, audio => audio.Key == key);

    static IEnumerator<Wait> Fade(AudioSource source, float end, float step, float delay = 0)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        while (step > 0 ? source.Volume < end - Math.Max(Near, step) : source.Volume > end - step)
        {
            source.Volume += step;
            yield return Wait.Frame;
        }

        source.Volume = end;
        if (end == 0)
            source.Pause();
    }
}
