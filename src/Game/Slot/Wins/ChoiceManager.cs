namespace SlotModule;


/// <summary>
/// Lets the player uncover the special symbol of a feature. The server has drawn it before; whichever item is picked
/// shows it, and the others show what it might have been.
/// </summary>
public sealed class ChoiceManager : MonoSingleton<ChoiceManager>
{
    /// <summary>One record for all machines: a feature is played to its end before another machine is entered.</summary>
    const string Saved = "ChoiceSymbol";

    public required ChoiceItem[] _choiceItems { get; init; }

    public required IReadOnlyDictionary<SlotModule_SymbolRank, SlotModule_SymbolIdentity> Identities { get; init; }

    /// <summary>All that an item can show.</summary>
    public required SlotModule_SymbolRank[] _symbolTable { get; init; }

    public readonly SceneEvent _OnShow = new();

    /// <summary>The special symbol is known, by a choice.</summary>
    public readonly SlotModule_SymbolRankEvent _GotSpecialSymbolRankEvent = new();

    /// <summary>It is known from before: the feature goes on where it was left.</summary>
    public readonly SlotModule_SymbolRankEvent _OnReturn = new();

    public readonly SpriteEvent _OnSymbol = new();

    /// <summary>The choice is over, and the feature can begin.</summary>
    public readonly SceneEvent _OnEnd = new();

    bool _isOpen;

    public SlotModule_SymbolRank ChoiceSymbol => (SlotModule_SymbolRank)PlayerPrefsUtility.LoadData<int>(Saved);

    /// <summary>Takes the special symbol from the data of the spin that brought the feature.</summary>
    public void SetSpObj(Dictionary<string, object?> spinData)
    {
        var scripts = spinData.Map("reel").Maps("script");
        if (scripts is not [var script, ..] || script.Map("sp") is not { } special) return;
        int.TryParse(special.Text("obj"), out var number);
        PlayerPrefsUtility.SaveData((int)ReelTool.TransFormToSymbolRank(number), Saved);
    }

    /// <summary>Lets the player choose before the first game of a feature, and only then.</summary>
    public void CheckTotalTimes(Dictionary<string, object?> reply)
    {
        if (reply.Int("fgTotalTimes") == reply.Int("fgRemainder"))
        {
            Initialized();
            return;
        }

        _OnSymbol.Raise(Identities.GetValueOrDefault(ChoiceSymbol)?.Sprite);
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
        if (!_isOpen) return;
        _isOpen = false;
        var special = ChoiceSymbol;
        _OnSymbol.Raise(Identities.GetValueOrDefault(special)?.Sprite);
        _GotSpecialSymbolRankEvent.Raise(special);
        var others = GetRandomSequence(special);
        var next = 0;
        for (var i = 0; i < _choiceItems.Length; i++)
        {
            var rank = i == index ? special : next < others.Length ? others[next++] : SlotModule_SymbolRank.None;
            _choiceItems[i].ChoiceAni(Identities.GetValueOrDefault(rank)?.Sprite, isChosen: i == index);
        }
    }

    public void End() => _OnEnd.Raise();

    SlotModule_SymbolRank[] GetRandomSequence(SlotModule_SymbolRank without)
    {
        var others = Array.FindAll(_symbolTable, rank => rank != without);
        World.Chance.Shuffle(others.AsSpan());
        return others;
    }
}

/// <summary>One of the covered things from which the player picks.</summary>
public sealed class ChoiceItem : Component
{
    internal const string Chosen = "Chosen", Missed = "Missed";

    public required Image Face { get; init; }

    /// <summary>Uncovers it.</summary>
    public void ChoiceAni(Sprite? symbol, bool isChosen)
    {
        Face.Sprite = symbol;
        Get<StateMachine>()!.Trigger(isChosen ? Chosen : Missed);
    }
}
