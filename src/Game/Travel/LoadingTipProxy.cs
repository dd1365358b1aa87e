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
        TextFilter.Lines(_loadingTipParameter?.GetValue(LanguageDec.Language(SystemProxy.Instance.Service.LanguageCode), key));

    /// <summary>What is told of reels has another tip in its place for those who are on their way to a game without any.</summary>
    string Tip(int index)
    {
        var key = _loadingTipParameter?.Table.Keys.ElementAtOrDefault(index) ?? "";
        return SceneCheck.OfRound(key) is var other && other != key && Wording.Of(other) is { Length: > 0 } text
            ? text
            : GetMultiLanguageData(key);
    }
}
