/// <summary>Tells developers how high the column would like to be, and how high it is.</summary>
public sealed class UISizeModify : Component
{
    public required SceneObject ModifyReferenceRest1 { get; init; }

    protected override void Started() => Init();

    public void Init() =>
        Debug.Log(
            $"{ModifyReferenceRest1.Name} {DynamicScrollElement.GetPreferredSize(ModifyReferenceRest1).Y} {ModifyReferenceRest1.Size.Y}"
        );
}
