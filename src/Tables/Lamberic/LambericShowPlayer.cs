namespace BetGameModule;

/// <summary>Shows a round: the first run, and the one that may follow it.</summary>
public sealed class LambericShowPlayer : ShowStep<LambericShowPlayer>
{
    /// <summary>So many lamps are worth a word.</summary>
    const int Many = 10;

    public readonly SceneEvent _OnStart = new(),
        _OnRandom = new(),
        _OnTrain = new(),
        _OnFullStar = new();
    public readonly LambericGameResponseBoolEvent _OnWheel = new();
    public readonly LambericGameResponseEvent _OnStop = new();

    /// <summary>For the scene to note. A round is shown as soon as it is known.</summary>
    public bool CanPlayShow { get; set; }

    /// <summary>The run has ended. It says so itself.</summary>
    public bool NormalProcess { get; set; }

    public bool SpProcess { get; set; }

    public void Play(LambericGameResponse response) => Show.Replace(Round(response));

    IEnumerator<Wait> Round(LambericGameResponse response)
    {
        _OnStart.Raise();
        NormalProcess = false;
        _OnWheel.Raise(response, false);
        yield return Wait.Until(() => NormalProcess);
        if (response.HasSpecialRun)
        {
            SpProcess = false;
            _OnWheel.Raise(response, true);
            yield return Wait.Until(() => SpProcess);
            switch (response._ResultData.special_type)
            {
                case 2 or 4 or 5:
                    _OnTrain.Raise();
                    break;
                case 6:
                    _OnFullStar.Raise();
                    break;
                case 1 or 3 when response._ResultData.free_lamp_count >= Many:
                    _OnRandom.Raise();
                    break;
            }
        }

        Show.Stop();
        _OnStop.Raise(response);
    }
}
