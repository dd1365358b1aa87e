namespace SlotModule;

/// <summary>A symbol that may be the special one: what an item does that shows it, chosen or not.</summary>
public readonly record struct ChoiceSymbolData(SlotModule_SymbolRank Rank, string Choice, string NoChoice, Sprite? Image);

/// <summary>All that an item can show.</summary>
public sealed record ChoiceManagerParameter(params ChoiceSymbolData[] ChoiceSymbolData)
{
    /// <summary>An empty one where the symbol is not among them.</summary>
    public ChoiceSymbolData GetChoice(SlotModule_SymbolRank rank) =>
        Array.Find(ChoiceSymbolData, choice => choice.Rank == rank) is { Choice: not null } known ? known : new(default, "", "", null);
}

/// <summary>
/// Lets the player uncover the special symbol of a feature. The server has drawn it before; whichever item is picked
/// shows it, and the others show what it might have been.
/// </summary>
public class ChoiceManager : MonoSingleton<ChoiceManager>
{
    /// <summary>One record for all machines: a feature is played to its end before another machine is entered.</summary>
    const string Saved = "ChoiceSymbol";

    public required ChoiceItem[] _choiceItems { get; init; }

    public required ChoiceManagerParameter _parameter { get; init; }

    /// <summary>All symbols that the items may show.</summary>
    public SlotModule_SymbolRank[] _symbolTable
    {
        get => field ?? [.. _parameter.ChoiceSymbolData.Select(static choice => choice.Rank)];
        init;
    }

    public readonly SceneEvent _OnShow = new();

    /// <summary>The special symbol is known, by a choice.</summary>
    public readonly SlotModule_SymbolRankEvent _GotSpecialSymbolRankEvent = new();

    /// <summary>The symbol is known from before: the feature goes on where it was left.</summary>
    public readonly SlotModule_SymbolRankEvent _OnReturn = new();

    public readonly SpriteEvent _OnSymbol = new();

    /// <summary>The choice is over, and the feature can begin.</summary>
    public readonly SceneEvent _OnEnd = new();

    bool _isOpen;

    public SlotModule_SymbolRank ChoiceSymbol => (SlotModule_SymbolRank)PlayerPrefsUtility.LoadData<int>(Saved);

    /// <summary>Takes the special symbol from the data of the spin that brought the feature, as <see cref="RandEngineProxy.OnGameRawData"/> has it.</summary>
    public void SetSpObj(string rawData)
    {
        if (JsonText.ReadMap(rawData).Map("reel").Maps("script") is [var script, ..] && script.Map("sp") is { } special)
            SetSpObj(int.TryParse(special.Text("obj"), out var number) ? ReelTool.TransFormToSymbolRank(number) : 0);
    }

    public void SetSpObj(SlotModule_SymbolRank special) => PlayerPrefsUtility.SaveData((int)special, Saved);

    /// <summary>Lets the player choose before the first game of a feature, and only then.</summary>
    public void CheckTotalTimes(Dictionary<string, object?> reply) => CheckTotalTimes(reply.Int("fgTotalTimes"), reply.Int("fgRemainder"));

    public void CheckTotalTimes(int total, int left)
    {
        if (total == left)
        {
            Initialized();
            return;
        }

        _OnSymbol.Raise(_parameter.GetChoice(ChoiceSymbol).Image);
        _OnReturn.Raise(ChoiceSymbol);
    }

    public void Initialized()
    {
        _isOpen = true;
        _OnShow.Raise();
    }

    /// <summary>Picks for a player who does not.</summary>
    public void TimeStopChoiceItem() => ChoiceItem(World.Chance.Range(0, _choiceItems.Length));

    public void ChoiceItem(int index)
    {
        if (!_isOpen)
            return;
        _isOpen = false;
        var special = _parameter.GetChoice(ChoiceSymbol);
        _choiceItems[index].ChoiceAni(special.Choice is { Length: > 0 } chosen ? chosen : SymbolChoice.Chosen, true, special.Image);
        _OnSymbol.Raise(special.Image);
        _GotSpecialSymbolRankEvent.Raise(ChoiceSymbol);
        var others = new Queue<SlotModule_SymbolRank>(GetRandomSequence(ChoiceSymbol));
        foreach (var item in _choiceItems.Where((_, place) => place != index))
        {
            var other = _parameter.GetChoice(others.TryDequeue(out var rank) ? rank : SlotModule_SymbolRank.None);
            item.ChoiceAni(other.NoChoice is { Length: > 0 } missed ? missed : SymbolChoice.Missed, false, other.Image);
        }
    }

    public void End() => _OnEnd.Raise();

    /// <summary>All but one, in any order; that is the last one where the symbol is not among them.</summary>
    public SlotModule_SymbolRank[] GetRandomSequence(SlotModule_SymbolRank without)
    {
        var symbols = _symbolTable;
        var left = Array.IndexOf(symbols, without) is >= 0 and var found ? found : symbols.Length - 1;
        SlotModule_SymbolRank[] others = [.. symbols.Where((_, place) => place != left)];
        World.Chance.Shuffle(others.AsSpan());
        return others;
    }
}

/// <summary>One of the covered things from which the player picks.</summary>
public class ChoiceItem : Component
{
    /// <summary>What is seen of it as long as nobody has picked.</summary>
    public required Image Cover { get; init; }

    /// <summary>What the effects become children of that uncover it.</summary>
    public SceneObject? _effectRoot { get; init; }

    public int _itemIndex { get; init; }

    /// <summary>The thing is about to be uncovered.</summary>
    public readonly SceneEvent _OnStart = new();

    /// <summary>The thing is pressed: with its place among the others.</summary>
    public readonly IntEvent _OnClick = new();

    /// <summary>The thing is uncovered, and that is to be heard.</summary>
    public readonly SceneEvent _OnAudio = new();

    public SceneObject Rect => Owner;

    /// <summary>What has come to light.</summary>
    public Sprite? Face { get; private set; }

    public void ItemClick() => _OnClick.Raise(_itemIndex);

    /// <summary>Uncovers it.</summary>
    /// <param name="name">Of the effect that does that.</param>
    /// <param name="show">The player has picked it: when it has been seen, the choice is over.</param>
    public void ChoiceAni(string name, bool show, Sprite? symbol)
    {
        _OnStart.Raise();
        Face = symbol;
        var effect = EffectPool.Instance.GetEffect(name, Rect, _effectRoot ?? Rect);
        effect.Get<SymbolPicture>()?.Show(symbol);
        effect.Owner.FindObject(nameof(Cover))?.Get<Image>()?.Sprite = Cover.Sprite;
        if (show)
            effect.OnStop.Add(static () => ChoiceManager.Instance.End());
        Play(effect);
        if (IsHeard(show))
            _OnAudio.Raise();
    }

    protected virtual void Play(Effect effect) => effect.Play();

    protected virtual bool IsHeard(bool isPicked) => true;
}

/// <summary>Lets the player uncover the symbol of a feature to which he may return.</summary>
public sealed class SlotModule_ChoiceManager : ChoiceManager;

/// <summary>Only the one that is picked is heard.</summary>
public sealed class SlotModule_ChoiceItem : ChoiceItem
{
    protected override void Play(Effect effect) => EffectPool.Instance.PlayEffect(effect, 0, 0);

    protected override bool IsHeard(bool isPicked) => isPicked;
}
