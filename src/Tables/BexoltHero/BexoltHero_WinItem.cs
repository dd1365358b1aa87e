namespace BetGameModule;

/// <summary>What a kind of win is called.</summary>
public readonly record struct BexoltHeroWinInfo(int _type, string _showText);

/// <summary>What has come, large: a beast in its metal with what it pays, or the name of what the goat master has done.</summary>
public sealed class BexoltHero_WinItem : Component
{
    public readonly SceneEvent _OnInit = new();
    public readonly SpriteEvent _OnSprite = new();
    public readonly IntEvent _OnPaysTable = new();
    public readonly StringEvent _OnWinText = new();

    public BexoltHeroWinInfo[] _winInfos { get; init; } = [];

    /// <summary>Beasts without their metal, which the animation gives them.</summary>
    public Sprite[] _Object { get; init; } = [];

    StateMachine? animator => Get<StateMachine>();

    public void SetView(int color, int obj)
    {
        _OnInit.Raise();
        animator?.Set("Type", obj);
        Draw(color - 1);
    }

    public void SetView(int color, int obj, int pays)
    {
        _OnInit.Raise();
        animator?.Set("Color", color);
        Draw(obj - 1);
        _OnPaysTable.Raise(pays);
    }

    public void SetSpecialView(int specailType, int winType)
    {
        _OnInit.Raise();
        animator?.Set("Type", specailType);
        if (winType < _Object.Length)
            Draw(winType);
        else if (Array.Find(_winInfos, info => info._type == winType)._showText is { } text)
            _OnWinText.Raise(text);
    }

    void Draw(int picture)
    {
        if (_Object.ElementAtOrDefault(picture) is { } sprite)
            _OnSprite.Raise(sprite);
    }
}

/// <summary>Bells tell what has come: one for the bet beside the game, one for the metal, one for the beast.</summary>
public sealed class BexoltHero_AudioPlayer : MonoSingleton<BexoltHero_AudioPlayer>
{
    public AudioClip[] _PlayerAudio = [],
        _ColorAudios = [],
        _TypeAudios = [],
        _WinTypeAudios = [];
    public float _playerDelay = 0.45f,
        _ColorDelay = 0.4f,
        _WinDelay = 0.8f;
    public readonly SceneEvent _WinStopEvent = new();

    readonly RoutineSlot _words;

    public BexoltHero_AudioPlayer() => _words = new RoutineSlot(this);

    public required AudioSource audioSource { get; init; }

    public void PlayWinAudio(int inner, int color, int obj) =>
        _words.Replace(Say((_PlayerAudio, inner, _playerDelay), (_ColorAudios, color - 1, _ColorDelay), (_TypeAudios, obj - 1, _WinDelay)));

    public void PlayWinAudio(int inner, int winType) =>
        _words.Replace(Say((_PlayerAudio, inner, _playerDelay), (_WinTypeAudios, winType, _WinDelay)));

    public void StopCoro() => _words.Stop();

    IEnumerator<Wait> Say(params (AudioClip[] Clips, int Number, float Delay)[] words)
    {
        foreach (var (clips, number, delay) in words)
        {
            if (clips.ElementAtOrDefault(number) is { } clip)
                audioSource.PlayOnce(clip);
            yield return Wait.Seconds(delay);
        }

        _WinStopEvent.Raise();
    }
}
