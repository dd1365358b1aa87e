using Zelk.Sheets;

namespace SlotModule;

/// <summary>Counts what the lines pay into a window of one symbol. A window of a family keeps its lines.</summary>
public class ZELKCheckAllWordOrMix : SpinStep
{
    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (response.KindOfKindResult is { IsWon: true, KindID: < SlotFamily.First })
            response.CountLinesIntoWindow(keepsLines: false);
        return null;
    }

    /// <summary>All is done then.</summary>
    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;
}

/// <summary>Chooses the symbol that speaks for a whole window, and the sound.</summary>
public class ZELKKindOfKindChangeResponse : SpinStep
{
    /// <summary>In a window of this kind wild symbols speak for themselves, and in all others the symbol for which they stand.</summary>
    const int Wild = 1;

    public SlotModule_SymbolRank _wildRank = SlotModule_SymbolRank.WildAll;

    /// <summary>For one symbol, and for a family.</summary>
    public AudioClip? _AllWord,
        _AllMix;

    public readonly SlotModule_SymbolRankEvent _OnRank = new();

    public readonly AudioClipEvent _OnClip = new();

    /// <summary>The symbol that fills the window speaks for it; a wild one only for itself.</summary>
    public void _OnAllWord(SlotModule_SlotsResponse response)
    {
        _OnRank.Raise(RanksOf(response, response.KindOfKindResult.KindID == Wild)[0]);
        if (_AllWord is not null)
            _OnClip.Raise(_AllWord);
    }

    /// <summary>Any of the family does.</summary>
    public void _OnAllMix(SlotModule_SlotsResponse response)
    {
        _OnRank.Raise(World.Chance.Pick(RanksOf(response, isWild: false)));
        if (_AllMix is not null)
            _OnClip.Raise(_AllMix);
    }

    /// <summary>A response in which nothing is to be changed counts as done.</summary>
    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) =>
        response.KindOfKindResult.KindID is > 0 and <= AllHandle.Weapons ? _OnPass : _OnStop;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (response.KindOfKindResult is { IsWon: true, KindID: var kind })
        {
            if (kind < SlotFamily.First)
                _OnAllWord(response);
            else if (kind <= AllHandle.Weapons)
                _OnAllMix(response);
        }

        return null;
    }

    /// <summary>Each of the window's symbols once, in their order.</summary>
    SlotModule_SymbolRank[] RanksOf(SlotModule_SlotsResponse response, bool isWild)
    {
        SlotModule_SymbolRank[] ranks = [.. response.WindowSymbolAndAttachementRanks.Select(static cell => cell.Rank).Distinct()];
        return !isWild && Array.FindAll(ranks, rank => rank != _wildRank) is { Length: > 0 } others ? others : ranks;
    }
}

/// <summary>
/// Says which show a window gets that is won as a whole: that of one symbol, of the title's figures, or of their
/// weapons.
/// </summary>
public abstract class WholeWindowHandle : SpinStep
{
    public const int LastNormal = 12,
        Characters = SlotFamily.First,
        Weapons = SlotFamily.First + 1;

    public required WholeWindowPlayer KindOfKindPayResultPlayer { get; init; }

    /// <summary>The window was won as a whole, or it was not.</summary>
    public readonly SlotModule_SlotsResponseEvent _Allword = new(),
        _Normal = new();

    public virtual void CheckAll(SlotModule_SlotsResponse response) =>
        (response.KindOfKindResult.IsWon ? _Allword : _Normal).Raise(response);

    /// <summary>Says how the symbols move.</summary>
    public abstract void SetKindOfKind(SlotModule_SlotsResponse response);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (response.KindOfKindResult.IsWon)
            SetKindOfKind(response);
        CheckAll(response);
        return null;
    }
}

/// <summary>Lets the symbols move so often, and tells each of the three kinds by itself.</summary>
public class AllHandle : WholeWindowHandle
{
    /// <summary>So many times the symbols move, where <see cref="AllMix"/> is asked.</summary>
    public int _OnAllNormalNum = 6,
        _OnAllCharacterNum = 4,
        _OnAllＷeaponNum = 4;

    public readonly SceneEvent _OnAllNormal = new(),
        _OnAllCharacter = new(),
        _OnAllＷeapon = new();

    static int KindID => GameProxy.Instance.ShownResponse?.KindOfKindResult.KindID ?? 0;

    /// <summary>For a window of one symbol only.</summary>
    public void AllNormal()
    {
        if (KindID is > 0 and <= LastNormal)
            Tell(5, _OnAllNormal);
    }

    /// <summary>For any of the three.</summary>
    public void AllMix()
    {
        switch (KindID)
        {
            case > 0 and <= LastNormal:
                Tell(_OnAllNormalNum, _OnAllNormal);
                break;
            case Characters:
                Tell(_OnAllCharacterNum, _OnAllCharacter);
                break;
            case Weapons:
                Tell(_OnAllＷeaponNum, _OnAllＷeapon);
                break;
        }
    }

    public override void SetKindOfKind(SlotModule_SlotsResponse response) => AllMix();

    void Tell(int times, SceneEvent told)
    {
        KindOfKindPayResultPlayer.PlayEffectTime = times;
        told.Raise();
    }
}

/// <summary>Another sound for each winning line, drawn by chance. The last line never has the last of them.</summary>
public class RandomLineAudios : Component
{
    public required AudioSource AudioSource { get; init; }

    public required AudioClip[] LineAudioClip { get; init; }

    public int LineCount { get; private set; }

    /// <summary>For the scene alone.</summary>
    public double Doubleget { get; set; }

    public void RandomLineAudiosPlay()
    {
        AudioSource.Stop();
        // The first is heard together with the win's own sound.
        if (GameProxy.Instance.ShownResponse is { LinePayResults.Length: > 0 and var lines })
            AudioSource.PlayOnce(
                LineAudioClip[World.Chance.Range(0, LineCount == lines - 1 ? LineAudioClip.Length - 1 : LineAudioClip.Length)],
                volume: 0.5f
            );
        LineCount++;
    }

    public void ReSetLine() => LineCount = 0;
}

/// <summary>Calls for a feature, together with the machine's fanfare: higher the more symbols have brought it.</summary>
public class WaterPlayEffectAudio : Component
{
    public required AudioSource Audio { get; init; }

    /// <summary>For any number; and for three, four and five.</summary>
    public required AudioClip[] AudioClip { get; init; }

    public void PlayAudio(int index)
    {
        if (GameProxy.Instance.ShownResponse?.FeatureGameResult is [var first, ..] && first.Position.Length is >= 3 and <= 5 and var count)
            Audio.PlayOnce(AudioClip[count - 2], volume: 0.5f);
        Audio.PlayOnce(AudioClip[0]);
    }

    /// <summary>What calls for no feature is silent.</summary>
    public void PlayAudio() { }
}

/// <summary>How a win is greeted that is worth so many bets.</summary>
public readonly record struct ZELK_BigWinEvent(string Name, int Times, DoubleEvent Event);

/// <summary>Greets a win by how many bets it is worth; a window of one symbol has a sound of its own.</summary>
public class ZELKScoreAudioPlayer : Component
{
    public required AudioClip _allWord { get; init; }

    public required AudioSource _allWordSource { get; init; }

    /// <summary>From the smallest to the largest.</summary>
    public required ZELK_BigWinEvent[] _BigWin { get; init; }

    public void Play(double score)
    {
        if (GameProxy.Instance.ShownResponse is { KindOfKindResult: { IsWon: true, KindID: < SlotFamily.First } })
            _allWordSource.PlayOnce(_allWord);
        else
            CheckScoreTime(score);
    }

    /// <summary>By the amount alone: the largest that it reaches.</summary>
    public void CheckScoreTime(double score)
    {
        var bet = GameProxy.Instance.ShownResponse?.Bet ?? 0;
        var reached = bet > 0 ? Array.FindLastIndex(_BigWin, level => level.Times <= score / bet) : -1;
        if (reached >= 0)
            _BigWin[reached].Event.Raise(score);
    }
}

/// <summary>Closes the free games: all that they have won stays in the bar while it is counted once more.</summary>
public class ScoreGameFinish : FeatureGameFinish
{
    /// <summary>With what was won until now.</summary>
    public readonly DoubleEvent _SetScoreZero = new();

    /// <summary>With what the player gets, when all that he could stake has been played for.</summary>
    public readonly DoubleEvent _OnPlayerChip = new();

    protected static double TotalScore => GameProxy.Instance.FeatureGameWin;

    public override void Play()
    {
        SetScoreZero();
        base.Play();
    }

    public virtual void SetScoreZero() => _SetScoreZero.Raise(TotalScore);

    public void DoubleGameFinish() => _OnPlayerChip.Raise(TotalScore);
}

/// <summary>Joins what titles have in common whose windows can be won by families of symbols.</summary>
static class FullScreen
{
    /// <param name="allWord">Null, like the next one, where the title chooses what is heard.</param>
    public static void Join(SlotParts parts, WholeWindowHandle handle, AudioClip? allWord = null, AudioClip? allMix = null) =>
        Join<ZELKCheckAllWordOrMix, ZELKKindOfKindChangeResponse>(parts, handle, allWord, allMix);

    /// <summary>For titles that have names of their own for the first two steps.</summary>
    public static void Join<TCheck, TChange>(SlotParts parts, WholeWindowHandle handle, AudioClip? allWord, AudioClip? allMix)
        where TCheck : ZELKCheckAllWordOrMix, new()
        where TChange : ZELKKindOfKindChangeResponse, new()
    {
        var (item, chain) = (handle.Owner, parts.Chain);
        chain.Get<PayTableProducer>().LinePayAndKindOfKindPay = false;
        var change = item.Add(new TChange { _AllWord = allWord, _AllMix = allMix });
        // The handle comes first: it may ask for the lines, which are then counted into the window.
        foreach (var step in (SpinStep[])[handle, item.Add(new TCheck()), change])
            chain.Before<WholeWindowPlayer>(step);
        var (whole, banner) = (handle.KindOfKindPayResultPlayer, chain.Get<KindOfKindEffectControl>());
        whole.KindOfKindTable = parts
            .Sheet.Families.Index()
            .ToDictionary(static family => SlotFamily.First + family.Index, static family => family.Item.Words);
        change._OnRank.To(banner, static (b, rank) => b.Rank = rank);
        change._OnClip.To(whole, static (w, clip) => w.KindOfKindClip = clip);
    }

    /// <summary>The moving symbols are heard: each turn by this sound, and the first also by the length of the longest line.</summary>
    public static void JoinTurns(SlotParts parts, AudioClip turn)
    {
        var (whole, calls) = (parts.Chain.Get<KindOfKindPayResultPlayer>(), parts.Theme.Sounds.Scatters);
        (whole.HasOwnSound, whole.Quickening) = (true, 0.4f);
        whole._KindOfKindType = KindOfKindType.LineType | KindOfKindType.BaseAudio;
        (whole._BaseTypeAudio, whole._lineTypeAudioPlayOnce) = (turn, true);
        whole._LineTypeAudios =
        [
            .. calls.Index().Select(static call => new CommonWinPlayer.WinCountAudioClipPair(call.Index + 1, call.Item)),
        ];
    }

    /// <summary>Wins are shown by their lines alone, one after the other.</summary>
    public static LineOnlyPayResultsPlayer DrawLines(SlotParts parts, SceneObject item)
    {
        var lines = item.Add(
            new LineOnlyPayResultsPlayer
            {
                Show = parts.Window.Show,
                Lines = parts.Window.Lines,
                ShowLineTime = 0.22f,
                DelayTime = 0.7f,
                LongestTime = 1.6f,
            }
        );
        parts.Chain.Replace<LinePayResultsPlayer>(lines);
        return lines;
    }

    /// <summary>Each line is heard in its turn.</summary>
    public static void JoinLines(SlotParts parts, RandomLineAudios audios)
    {
        var lines = DrawLines(parts, audios.Owner);
        lines._OnStart.To(audios, static (a, _) => a.ReSetLine());
        lines._OnPlayLineAudio.To(audios, static (a, _) => a.RandomLineAudiosPlay());
    }

    /// <summary>Greets wins that have no show of their own, each level by the title's sound of its name, and what brings games.</summary>
    public static void JoinVoices(SlotParts parts, ZELKScoreAudioPlayer score, WaterPlayEffectAudio call)
    {
        foreach (var level in score._BigWin)
            level.Event.To(score._allWordSource, (s, _) => s.PlayOnce(parts.Theme.Sounds.Own[level.Name]));
        parts.Score._OnNormalScore.To(score, static (p, won) => p.Play(won));
        parts.Features._OnFeatureID.To(call, static (c, id) => c.PlayAudio(id));
    }

    public static void JoinFinish(SlotParts parts, ScoreGameFinish finish)
    {
        parts.Finish = finish;
        finish._SetScoreZero.To(parts.Bridge.DoubleCounterPlay);
    }
}
