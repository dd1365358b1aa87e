/// <summary>Says how often the wheels of a cost can be turned freely.</summary>
public sealed class LuckyWheelFreeSpinPanel : Component
{
    int _type = -1;

    public readonly IntEvent _OnType = new(),
        _OnRemaind = new();

    public void SetType(int type)
    {
        _type = type;
        _OnType.Raise(type);
        _OnRemaind.Raise(LuckyWheelManager.Instance.FreeTurns(type));
    }

    public void ResetType() => SetType(_type);
}
