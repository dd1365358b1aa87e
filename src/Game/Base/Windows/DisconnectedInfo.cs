/// <summary>A spin that was cut off.</summary>
public sealed class DisconnectedInfo;

public class DisconnectedInfoEvent : SceneEvent<DisconnectedInfo>;
