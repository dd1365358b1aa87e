/// <summary>Starts the same animation on many things of a scene at once.</summary>
public sealed class SceneAttachController : MonoSingleton<SceneAttachController>
{
    public required StateMachine[] _animator { get; init; }

    public readonly SceneEvent _OnInit = new();

    public void StartControl(string trigger)
    {
        _OnInit.Raise();
        _animator.TriggerAll(trigger);
    }
}

/// <summary>Lets anything ask for that.</summary>
public sealed class SceneAttachObject : Component
{
    public void DoScenePlay(string trigger)
    {
        if (SceneAttachController.IsExist())
            SceneAttachController.Instance.StartControl(trigger);
    }
}

/// <summary>What the clips of a thing call at their moments: its sound, what follows elsewhere, and its end.</summary>
public sealed class AnimationController : Component
{
    public AudioClip? _audioClip;

    public readonly StringEvent _nextAnimation = new();

    public readonly AudioClipEvent _audioClipEvent = new();

    /// <summary>The effect stays when its clip is over.</summary>
    public bool Loop { get; set; }

    public string AnimationName { get; set; } = "";

    public void NextAnimation() => _nextAnimation.Raise(AnimationName);

    public void PlaySoundEvent()
    {
        if (_audioClip is not null)
            _audioClipEvent.Raise(_audioClip);
    }

    public void GameObjectDisable()
    {
        if (!Loop)
            Owner.Active = false;
    }
}
