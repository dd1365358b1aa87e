/// <summary>A tip for those who wait, and never the same twice in a row. It stays over the change of scene.</summary>
public sealed class LoadingTipProxy : Component
{
    static int _curIndex = -1;

    public required LoadingControl _loadingControl { get; init; }

    public string[] _loadingTipParameter = ["tip01", "tip02", "tip03", "tip04"];

    public readonly StringEvent _OnTipEvent = new();

    protected override void Started()
    {
        if (_curIndex < 0) changeTip();
        else Tell();
    }

    public void changeTip()
    {
        if (_loadingTipParameter.Length == 0) return;
        var index = World.Chance.Range(0, _loadingTipParameter.Length);
        _curIndex = index == _curIndex ? (index + 1) % _loadingTipParameter.Length : index;
        Tell();
    }

    /// <summary>Free games are worth more than a tip.</summary>
    void Tell() => _OnTipEvent.Raise(Refusals.Text(_loadingControl.LoadingType == LoadingType.FreeGames ? "loadingFree" : _loadingTipParameter[_curIndex]));
}
