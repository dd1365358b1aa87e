/// <summary>Takes away objects that are there for another kind of build.</summary>
public sealed class DebugToolCtrl : Component
{
    public enum DefineType
    {
        TOOL,
        NEWSTORE,
        Not_STANDALONE_WIN,
        STANDALONE_WIN,
        NEWSTORE_OR_STANDALONE_WIN,
    }

    public DefineType _DefineType;

    protected override void Created() => Owner.Active = _DefineType == DefineType.Not_STANDALONE_WIN;
}
