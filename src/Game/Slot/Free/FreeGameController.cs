namespace SlotModule;

/// <summary>Plays the free games that are owed, one after the other.</summary>
public sealed class FreeGameController : Component
{
    readonly RoutineSlot _step;

    public FreeGameController() => _step = new RoutineSlot(this);

    /// <summary>Before the first game.</summary>
    public float _addTimesDuration = 1.2f;

    /// <summary>Between two games.</summary>
    public float PauseTime = 0.5f;

    public readonly SceneEvent _OnSpin = new();

    /// <summary>The last game has been played and paid.</summary>
    public readonly SceneEvent _OnFinish = new();

    public void Initialize() => _step.Replace(Play(_addTimesDuration));

    public void Next() => _step.Replace(Play(PauseTime));

    IEnumerator<Wait> Play(float pause)
    {
        var game = GameProxy.Instance;
        if (game.FreeGameTotalCount == 0)
        {
            WindowManager.Instance.Alert(Refusals.Text("NetworkReboot"), static () => CallerProxy.Instance.Analysis("/"));
            yield break;
        }

        yield return Wait.Seconds(pause);
        if (game.FreeGameCurrentCount > 0)
        {
            game.FreeGameCurrentCount--;
            _OnSpin.Raise();
        }
        else
        {
            _OnFinish.Raise();
        }
    }
}
