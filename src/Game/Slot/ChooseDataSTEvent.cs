/// <summary>
/// Hands the ChooseResult of a bonus round to its listeners.
/// </summary>
public class ChooseDataSTEvent : SceneEvent<ChooseResult>;
