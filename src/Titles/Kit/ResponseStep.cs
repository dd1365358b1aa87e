namespace SlotModule;

/// <summary>Changes a response on its way through the chain, and hands it on at once.</summary>
public sealed class ResponseStep(Action<SlotModule_SlotsResponse> change) : SpinStep
{
    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        change(response);
        return null;
    }
}

/// <summary>A place in the chain for what somebody else shows there.</summary>
/// <param name="show">Nothing where the response can go on at once.</param>
public sealed class RoutineStep(Func<SlotModule_SlotsResponse, IEnumerator<Wait>?> show) : SpinStep
{
    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) => show(response);
}
