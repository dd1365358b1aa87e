/// <summary>A tip for those who wait, and never the same twice in a row.</summary>
public sealed class LoadingTipProxy : Component
{
    static int _curIndex = -1;

    public string[] _loadingTipParameter = ["tip01", "tip02", "tip03", "tip04"];

    public readonly StringEvent _OnTipEvent = new();

    protected override void Started() => changeTip();

    public void changeTip() => _OnTipEvent.Raise(GetMultiLanguageRand());

    string GetMultiLanguageRand()
    {
        if (_loadingTipParameter.Length == 0) return "";
        var index = World.Chance.Range(0, _loadingTipParameter.Length);
        _curIndex = index == _curIndex ? (index + 1) % _loadingTipParameter.Length : index;
        return Refusals.Text(_loadingTipParameter[_curIndex]);
    }
}
