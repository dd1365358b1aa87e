/// <summary>A tip for those who wait, and never the same twice in a row. It stays over the change of scene.</summary>
public sealed class LoadingTipProxy : Component
{
    /// <summary>The tip that is shown; -1 before the first.</summary>
    sealed class Tips
    {
        public int Index = -1;
    }

    static int _curIndex
    {
        get => World.Of<Tips>().Index;
        set => World.Of<Tips>().Index = value;
    }

    public MultiLanguageParameter? _loadingTipParameter = GameTexts.Tips;

    public readonly StringEvent _OnTipEvent = new();

    protected override void Started()
    {
        if (_curIndex < 0)
            changeTip();
        else
            _OnTipEvent.Raise(Tip(_curIndex));
    }

    public void changeTip() => _OnTipEvent.Raise(GetMultiLanguageRand());

    public string GetMultiLanguageRand()
    {
        var count = _loadingTipParameter?.Table.Count ?? 0;
        if (count == 0)
            return "";
        var index = World.Chance.Range(0, count);
        _curIndex = index == _curIndex ? (index + 1) % count : index;
        return Tip(_curIndex);
    }

    public string GetMultiLanguageData(string key) =>
        _loadingTipParameter?.GetValue(LanguageDec.Language(SystemProxy.Instance.Service.LanguageCode), key).Replace("\\n", "\n") ?? "";

    string Tip(int index) => GetMultiLanguageData(_loadingTipParameter?.Table.Keys.ElementAtOrDefault(index) ?? "");
}
