using SkiaSharp;
using SlotModule;

/// <summary>
/// A board on which some of the things are opened round by round. When a round ends, the others show what they would
/// have been.
/// </summary>
public sealed class ChoiceControl : PickBoard
{
    readonly List<int> _alreadyResult = [],
        _alreadySelect = [];

    public required ClickGameParameter _parameter { get; init; }

    /// <summary>The player may pick, from things that are all covered or once more in the same round.</summary>
    public readonly SlotModule_BonusResponseEvent _OnStart = new(),
        _OnStartInSameRound = new();

    /// <summary>With what was found, when it has been seen.</summary>
    public readonly IntEvent _OnResult = new();

    /// <summary>The pick has only led somewhere else, and that may come now.</summary>
    public readonly SlotModule_BonusResponseEvent _OnNext = new();

    /// <summary>So long is the thing seen that has led to the next choice.</summary>
    public float _delayNextTime = 1.2f;

    SlotModule_BonusResponse _response = new();

    /// <summary>With the place of a thing whose find has no greeting of its own.</summary>
    public readonly IntEvent _OnDoRandEffect = new();

    static ClickSelectBonusGameData Picks => BonusGameNewProxy.Instance.GetBonusGameData<ClickSelectBonusGameData>();

    /// <summary>The things, in the order of their places.</summary>
    public IEnumerable<ChoiceObject> ListChoiceObject => Items.Select(static item => item.Owner.Get<ChoiceObject>()!);

    protected override void Created()
    {
        base.Created();
        foreach (var item in ListChoiceObject)
            item._OnClick.To(Pick);
        SetAllIndex();
        _OnDoRandEffect.To(place =>
        {
            if (!IsExit(Picks.data[Picks.nowGameIndex].result))
                CreateBonGetReward(place);
        });
    }

    /// <summary>The thing itself says that it was pressed.</summary>
    protected override void Press(int place) => Items[place].Owner.Get<ChoiceObject>()!.ClickButton();

    /// <summary>Tells each thing where it stands.</summary>
    public void SetAllIndex()
    {
        foreach (var (place, item) in ListChoiceObject.Index())
        {
            item.Index = place;
            item.Init();
        }
    }

    public void Init(SlotModule_BonusResponse response) => _OnStart.Raise(response);

    public void InitInSameRound(SlotModule_BonusResponse response) => _OnStartInSameRound.Raise(response);

    public void SetResponse(SlotModule_BonusResponse response) => _response = response;

    public void DoNext() => _OnNext.Raise(_response);

    /// <summary>Draws the eye to all things that may be picked.</summary>
    public void CreateBonusItem()
    {
        ClearEffectItem();
        if (_parameter.EffectName.Length > 0)
            foreach (var place in Closed)
                PlayEffect(_parameter.EffectName, place);
        SetAllIndex();
    }

    public void ClearEffectItem()
    {
        foreach (var item in ListChoiceObject)
            item.Despawn();
    }

    /// <summary>Plays an effect on a thing until that is picked.</summary>
    public Effect PlayEffect(string effect, int index)
    {
        var (item, isInside) = (Items[index].Owner, _parameter.ItemObject[index].UseContainer);
        var played = EffectPool.Instance.GetEffect(effect, item, isInside ? item : Owner);
        item.Get<ChoiceObject>()!._aniEffect.Play(played);
        return played;
    }

    /// <summary>The pick that is being shown is the last of its round.</summary>
    public bool GetIsNeedShowOther() =>
        _parameter.Rule is { ForceOpenOtherChoice: true, PerRoundTimes: var picks } && Picks.nowGameIndex % picks + 1 == picks;

    public bool GetNextIsSameRound() => (Picks.nowGameIndex + 1) % _parameter.Rule.PerRoundTimes != 0;

    public void SelectResult(int index) => Run(Select(index));

    /// <summary>The thing was opened in this round.</summary>
    public bool CheckAlreadyOpen(int index) => _alreadySelect.Contains(index);

    /// <summary>All things lie covered again.</summary>
    public void BeginRound()
    {
        ResetAlreadyResult();
        ResetAlreadySelect();
        ClearEffectItem();
        ResetAnimator();
        Cover(_parameter.ItemObject[0].Sprite);
        SetSprite();
    }

    /// <summary>Gives each thing the look that it has before it is picked.</summary>
    public void SetSprite()
    {
        foreach (var (item, thing) in ListChoiceObject.Zip(_parameter.ItemObject))
            item.SetSprite(thing.Sprite);
    }

    public void ResetAnimator()
    {
        foreach (var item in ListChoiceObject)
            item.ResetResult();
    }

    /// <summary>Forgets what was found in the round, and where.</summary>
    public void ResetAlreadyResult() => _alreadyResult.Clear();

    public void ResetAlreadySelect() => _alreadySelect.Clear();

    /// <summary>What the player has opened in this round before he came back.</summary>
    public void Restore(int index, int result)
    {
        Remember(index, result);
        Run(Reveal(index, result, atOnce: true));
    }

    /// <summary>The other things learn that one was picked. At the end of a round they show what they would have been.</summary>
    /// <param name="isOver">The game ends within the round.</param>
    public IEnumerator<Wait> CheckGameRule(int index, bool isOver = false)
    {
        NotSelectShow(index);
        if (isOver || GetIsNeedShowOther())
            yield return Wait.For(ShowOtherResult());
    }

    public void NotSelectShow(int index)
    {
        foreach (var other in ListChoiceObject.Where(other => other.Index != index))
            other.NotSelectShow();
    }

    public IEnumerator<Wait> ShowOtherResult() => RevealRest(GetRandomSequence());

    /// <summary>Only one of them does, unless the way out was found.</summary>
    public void ShowRandomOtherResult()
    {
        if (Closed is { Length: > 0 } closed && Picks.nowGameIndex < Picks.data.Length && !IsExit(Picks.data[Picks.nowGameIndex].result))
            Run(Reveal(World.Chance.Pick(closed), GetRandomSequence()[0], isLeftOver: true));
    }

    /// <summary>Picks one of the things that are still covered.</summary>
    public void AutoSelect()
    {
        if (Items.Length == 0)
            Debug.LogError("[WARRING] ListChoiceObject count is 0");
        else
            PickByChance();
    }

    protected override void LeaveToChance() => AutoSelect();

    /// <summary>Presses any of them, whether it lies open or not.</summary>
    public void DoRandSelectResult() => World.Chance.Pick(ListChoiceObject.ToArray()).ClickButton();

    /// <summary>What lies under the things that were not picked, in any order.</summary>
    public int[] GetRandomSequence()
    {
        List<int> pool = [.. _parameter.ItemResultCount];
        foreach (var result in _alreadyResult)
            pool.Remove(result);
        int[] sequence = [.. pool];
        World.Chance.Shuffle<int>(sequence);
        return sequence;
    }

    /// <summary>A thing with a prize is greeted by one effect or another.</summary>
    public void CreateBonGetReward(int selectIndex = 0)
    {
        var chance = World.Chance.Range(0, 100);
        if (_parameter.ItemIdentity.Length > 0)
            GetEffectItem(
                Array.Find(_parameter.EffectKindObj, kind => (chance -= kind.Rate) < 0).EffectName ?? "",
                selectIndex,
                Picks.data[Picks.nowGameIndex].win
            );
        SetAllIndex();
    }

    /// <summary>Plays an effect on a thing, which says what that has won; an empty name is none.</summary>
    public void GetEffectItem(string effName, int index, double win)
    {
        if (effName.Length == 0)
            return;
        var effect = PlayPrizeEffect(effName, index);
        if (effect.Get<ChoiceObjectEffect>() is { } score)
        {
            score.Init();
            score.SetScore(win);
        }

        Items[index].Owner.Get<ChoiceObject>()!.SetNumberColor(effect.Owner);
    }

    public Effect PlayPrizeEffect(string effectName, int selectIndex)
    {
        var effect = EffectPool.Instance.GetEffect(effectName, Items[selectIndex].Owner, Owner);
        effect.Play();
        return effect;
    }

    bool IsExit(int result) => _parameter.GetItemIdentity(result)?.Reflection.Type == ReflectionType.Exit;

    void Remember(int index, int result)
    {
        _alreadyResult.Add(result);
        _alreadySelect.Add(index);
    }

    protected override IEnumerator<Wait> Turn(SceneObject item, int result, bool atOnce, bool isLeftOver)
    {
        if (isLeftOver)
            item.Get<ChoiceObject>()!.ShowOtherResult();
        return base.Turn(item, result, atOnce, isLeftOver);
    }

    IEnumerator<Wait> Select(int index)
    {
        if (_parameter.ItemIdentity.Length == 0)
        {
            _OnResult.Raise(index);
            yield return Wait.Seconds(_delayNextTime);
            DoNext();
            yield break;
        }

        if (Picks.nowGameIndex >= Picks.data.Length)
            yield break; // nobody knows what lies there
        var pick = Picks.data[Picks.nowGameIndex];
        Remember(index, pick.result);
        var item = Items[index].Owner.Get<ChoiceObject>()!;
        item.Despawn();
        yield return Wait.For(Reveal(index, pick.result));
        var found = _parameter.GetItemIdentity(pick.result);
        if (found is { ItemEffectName: { Length: > 0 } greeting })
            GetEffectItem(greeting, index, pick.win);
        else
            _OnDoRandEffect.Raise(index);
        if (found?.Reflection.Type == ReflectionType.Exit)
            item.GetNothing(pick.result);
        else if (found?.Reflection.Type == ReflectionType.WinPrize)
            item.GetPrize(pick.result);

        _OnResult.Raise(pick.result);
    }
}

/// <summary>A thing on such a board: what happens there when it was picked, or when another one was.</summary>
public sealed class ChoiceObject : Component
{
    /// <summary>The thing knows its place.</summary>
    public readonly SceneEvent _OnInit = new();

    /// <summary>With its place, when it is pressed.</summary>
    public readonly IntEvent _OnClick = new();

    /// <summary>With what was found in it.</summary>
    public readonly IntEvent _OnGetNothing = new(),
        _OnGetPrize = new();

    /// <summary>Another one was picked; and it shows what it would have been.</summary>
    public readonly SceneEvent _OnNotSelectShow = new(),
        _OnAnswer = new();

    /// <summary>With the look that it has before it is picked.</summary>
    public readonly SpriteEvent _OnSprite = new();

    /// <summary>What draws the eye to it for as long as it may be picked.</summary>
    public readonly CellEffects _aniEffect = new();

    public int Index { get; set; }

    /// <summary>The colours of what it pays, from the top of the digits to their foot.</summary>
    public (SKColor Upper, SKColor Lower)? _numSelectColor;

    /// <summary>All that shows what was found; by itself, the thing does.</summary>
    public Image[] _resultImage
    {
        get => field ??= [Get<Image>()!];
        init;
    }

    protected override void Created() => _OnSprite.To(this, static (item, sprite) => item.ChangeImage(sprite));

    public void Init() => _OnInit.Raise();

    public void SetSprite(Sprite? sprite) => _OnSprite.Raise(sprite);

    public void ChangeImage(Sprite? sprite)
    {
        foreach (var image in _resultImage)
            image.Sprite = sprite;
    }

    public void Despawn() => _aniEffect.EndAll();

    public void ClickButton() => _OnClick.Raise(Index);

    /// <summary>The thing stands as it did before it was picked.</summary>
    public void ResetResult() => Run(Motions.Swing(0).Over(Owner, 0));

    public void SetNumberColor(SceneObject obj)
    {
        if (_numSelectColor is { } colors && obj.Find<Label>(hiddenToo: true) is { } label)
            label.Style = label.Style with { Color = colors.Upper, LowerColor = colors.Lower };
    }

    public void GetPrize(int result) => _OnGetPrize.Raise(result);

    public void GetNothing(int result) => _OnGetNothing.Raise(result);

    public void NotSelectShow() => _OnNotSelectShow.Raise();

    public void ShowOtherResult() => _OnAnswer.Raise();
}

/// <summary>The effect of a prize, with its amount.</summary>
public sealed class ChoiceObjectEffect : Component
{
    static readonly Controller Rising = Effects.Once(
        new Clip(1.4f)
            .Move("Score", Motions.Pop(0.2f), length: 0.35f)
            .Move("Score", Motions.Slide(0, 0, 0, 50), 0.35f)
            .Move("Score", Motions.Fade(1, 0), 1)
            .Move("Light", Motions.Fade(0.9f, 0), length: 0.8f)
            .At<Burst>(0, static things => things.Emit(30))
    );

    public readonly DoubleEvent _OnScore = new();

    /// <summary>Nothing is known of what it pays.</summary>
    public readonly SceneEvent _OnInit = new();

    public static void Add(SceneObject pool, string name, BurstStyle things) => Effects.Add(pool, name, item =>
        {
            item.Add(new Burst(things));
            item.Glow("Light", 300, 220, Palette.Of(0xFFB040));
            var score = item.Child("Score").At(0, 0, 300, 70).Write("", Styles.Title.Sized(50));
            var prize = item.Add(new ChoiceObjectEffect());
            prize._OnInit.To(score, static label => label.Text = "");
            // What a pool pays is written when it has been emptied.
            prize._OnScore.To(score, static (label, value) => label.Text = value > 0 ? $"{value:N0}" : "");
            item.PlayOnce(new AnimationEffect(), Rising);
        });

    public void Init() => _OnInit.Raise();

    public void SetScore(double score) => _OnScore.Raise(score);
}

/// <summary>The list of prizes beside the board, by the bet.</summary>
public sealed class BoardControl : Component
{
    public required ClickGameParameter _parameter { get; init; }

    /// <summary>One for each thing that can be found: what it brings, and what a whole set of it brings.</summary>
    public required DoubleEvent[] _OnBoardScore { get; init; }

    public required DoubleEvent[] _OnBoardScoreFinish { get; init; }

    /// <summary>One for each thing that can be found, too: it was found.</summary>
    public required SceneEvent[] _OnBoardScorePlay { get; init; }

    /// <summary>The bet of the spin that has brought the game.</summary>
    static double Bet => GameProxy.Instance.SlotModule_Response?.Bet ?? 0;

    public void SetScoreBoardInit()
    {
        foreach (var (item, told) in _parameter.ItemIdentity.Zip(_OnBoardScore))
            told.Raise(Bet * item.Reflection.Value);
    }

    public void SetScoreBoardInitFinish()
    {
        foreach (var (item, told) in _parameter.ItemIdentity.Zip(_OnBoardScoreFinish))
            told.Raise(Bet * item.Reflection.Value2);
    }

    /// <summary>What has no place on the board moves nothing there.</summary>
    public void AnimatorPlay(int result) => _OnBoardScorePlay.ElementAtOrDefault(result)?.Raise();
}
