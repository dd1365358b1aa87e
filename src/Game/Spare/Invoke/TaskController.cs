/// <summary>Plays its steps one after the other, each after its own delay.</summary>
public sealed class TaskController : Component
{
    public Task[] _Tasks = [];

    readonly RoutineSlot _run;

    public TaskController() => _run = new RoutineSlot(this);

    public bool IsRunning => _run.IsRunning;

    public void StartTasks() => _run.Start(RunAll(_Tasks));

    public void StopTasks() => _run.Stop();

    static IEnumerator<Wait> RunAll(Task[] tasks)
    {
        foreach (var task in tasks)
            yield return Wait.For(task.DoTask());
    }

    /// <summary>A step of a timed sequence.</summary>
    public sealed class Task
    {
        public float _BeginDelay;
        public readonly SceneEvent _OnBegin = new();

        public IEnumerator<Wait> DoTask() => Wait.Seconds(_BeginDelay).Then(_OnBegin.Raise);
    }
}
