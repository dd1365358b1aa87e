using SkiaSharp;
using Layer = System.Collections.Generic.Dictionary<string, object?>;

namespace SlotModule;

/// <summary>One lantern, and what it carries.</summary>
public sealed class Elsavor_LanternItem : Component
{
    /// <summary>How one comes that is set on the water, and how one goes that rises above the window.</summary>
    public const string New = "New",
        Away = "Away";

    /// <summary>The layer of the ways by which it comes and goes.</summary>
    public const int Ways = 1;

    const float RiseTime = 0.6f;

    static readonly Motion Up = Motions.Slide(0, -SlotTheme.Cell.Y);

    /// <summary>A lantern swings in the evening wind; lit, it is about to rise.</summary>
    static readonly Controller Floating = new Controller()
        .State("Float", new Clip(3.2f, loops: true).Move("Art", Motions.Swing(4)).Move("Art", Motions.Slide(0, 0, 0, 5, Eases.Hump)))
        .State(
            "Lit",
            new Clip(0.5f, loops: true)
                .Move("Art", Motions.Pulse(0.16f))
                .Move("Glow", Motions.Fade(0.4f, 1), length: 0.25f)
                .Move("Glow", Motions.Fade(1, 0.4f), 0.25f, 0.25f)
        )
        .Layer("Ways")
        .State("There")
        .State("Init", new Clip(0.3f).Move(Motions.Fade(0, 1)))
        .State("Up", new Clip(RiseTime).Move(Up))
        .State(New, new Clip(RiseTime).Move(Motions.Slide(0, -70)))
        .State(
            Away,
            new Clip(RiseTime).Move(Up).Move(Motions.Fade(1, 0)).At<Elsavor_LanternItem>(RiseTime, static lantern => lantern.Despawn())
        )
        .On("Init", to: "Init")
        .On("Up", to: "Up")
        .On(Away, to: Away)
        .AtEnd("Init", "There")
        .AtEnd("Up", "There")
        .AtEnd(New, "There");

    /// <summary>The cell that it floats over, row by row.</summary>
    public int Index { get; set; }

    public double Score { get; private set; }

    public int FgTimes { get; private set; }

    public readonly DoubleEvent _OnScore = new();

    public readonly IntEvent _OnFgTimes = new();

    public required StateMachine LanternAnimator { get; init; }

    public Action? DespawnAction { get; set; }

    public static Elsavor_LanternItem Build(SceneObject item)
    {
        item.Size = new Vector2(78, 96);
        var glow = item.Child("Glow").At(0, 0, 170, 180).Draw(Look.Light);
        (glow.IsLight, glow.Color, glow.Alpha) = (true, Palette.Of(0xFFA23A), 0.4f);
        var art = item.Child("Art").Fill();
        var picture = art.Draw(ElsavorSymbols.Float(false));
        var amount = art.Child("Amount")
            .At(0, -2, 62, 30)
            .Write("", Styles.Golden.Sized(24) with { Color = SKColors.White, LowerColor = Palette.Of(0xFFF0B0) });
        var games = art.Child("Games").At(0, -22, 60, 16).Write("", Styles.Text.Sized(12)).Speak("elsavor.games");
        games.Owner.Active = false;
        var animator = item.Add(new StateMachine { Controller = Floating });
        var lantern = item.Add(new Elsavor_LanternItem { LanternAnimator = animator });
        lantern._OnScore.To(amount, static (label, score) => label.Text = ShortAmount.Of(score));
        lantern._OnFgTimes.To(amount, static (label, times) => label.Text = $"{times}");
        lantern._OnFgTimes.To(games.Owner, static (g, _) => g.Active = true);
        lantern._OnFgTimes.To(picture, static (image, _) => image.Sprite = ElsavorSymbols.Float(true));
        lantern._OnScore.To(games.Owner, static (g, _) => g.Active = false);
        lantern._OnScore.To(picture, static (image, _) => image.Sprite = ElsavorSymbols.Float(false));
        return lantern;
    }

    public void SetScore(double score)
    {
        (Score, FgTimes) = (score, 0);
        _OnScore.Raise(score);
    }

    public void SetFgTimes(int times)
    {
        (Score, FgTimes) = (0, times);
        _OnFgTimes.Raise(times);
    }

    public void Despawn() => DespawnAction?.Invoke();
}

/// <summary>Lets the lanterns rise a row with each spin, and draws those of another bet when the player chooses it.</summary>
public sealed class Elsavor_LanternController : Component
{
    /// <summary>In the upper left of its cell, so that the symbol can still be told.</summary>
    static readonly Vector2 Corner = new(-36, 24);

    const string Saved = "Cell";

    /// <summary>Longer than any way, and as many whole swings, so that all hang as before.</summary>
    const double LongAfter = 96;

    readonly List<Elsavor_LanternItem> _lanternItems = [];

    /// <summary>What a lantern is told that lay there before, and one that rises a row.</summary>
    public string _lanternInit = "Init",
        _lanternUp = "Up";

    /// <summary>Under this name the scene's pool has them.</summary>
    public string _lanternItemName = "Lantern";

    /// <summary>As large as the reels.</summary>
    public required SceneObject Root { get; init; }

    /// <summary>Some rise; and the player is in a hurry.</summary>
    public readonly SceneEvent _OnLanternUp = new(),
        _OnSpinSkip = new();

    /// <summary>With the window from which the player has left for other games.</summary>
    public readonly SlotModule_SymbolAndAttachementRanksEvent _OnSymbolInitiated = new();

    static int Reels => SlotsMachine.Instance.SlotModule_WindowColumnCount;

    static int Rows => SlotsMachine.Instance.SlotModule_WindowRowCount;

    /// <summary>Draws what floats on a bet's window, as the server has it or this device.</summary>
    public void InitLanternItems(Layer layer)
    {
        var kept = layer.ContainsKey("sp") ? layer.Map("sp") ?? [] : layer;
        var isServers = kept.ContainsKey("cellsFgTimes") || kept.ContainsKey("cellsScore");
        Float(kept.List<int>(isServers ? "cellsFgTimes" : "cells_fg_times"), kept.List<double>(isServers ? "cellsScore" : "cells_score"));
    }

    public Elsavor_LanternItem CreateLantern(int index)
    {
        var lantern = GameObjectPool
            .Instance.GetGameObject(_lanternItemName, Vector3.Zero, Quaternion.Identity, Root)!
            .Get<Elsavor_LanternItem>()!;
        lantern.Index = index;
        lantern.Owner.LocalScale = Vector3.One;
        lantern.Owner.AnchoredPosition = PlaceOf(index);
        lantern.DespawnAction = () =>
        {
            _lanternItems.Remove(lantern);
            lantern.Owner.Despawn();
        };
        _lanternItems.Add(lantern);
        return lantern;
    }

    /// <summary>A spin begins: all rise a row, and new ones are set on the water.</summary>
    public void SetSpinLanternItems(SlotModule_SlotsResponse response)
    {
        if (response.DllIndex > 0)
            return;
        foreach (var lantern in _lanternItems)
        {
            lantern.Index -= Reels;
            lantern.Owner.AnchoredPosition = PlaceOf(lantern.Index);
            lantern.LanternAnimator.Trigger(lantern.Index < 0 ? Elsavor_LanternItem.Away : _lanternUp);
            lantern.LanternAnimator.Advance(0);
        }

        Float(response.sp.List<int>("cells_fg_times"), response.sp.List<double>("cells_score"), (Rows - 1) * Reels, isNew: true);
        if (_lanternItems.Count > 0)
            _OnLanternUp.Raise();
        if (GameProxy.Instance.IsInMainGame)
            PlayerPrefsUtility.SaveDictionary(response.sp, Saved);
        if (SlotsMachine.Instance.Skip)
            _OnSpinSkip.Raise();
    }

    /// <summary>All that rise have arrived.</summary>
    public void SkipLanternUp()
    {
        foreach (var lantern in _lanternItems.ToArray())
        {
            // Whatever it has been told begins with the first step, and is over with the second.
            lantern.LanternAnimator.Advance(LongAfter);
            lantern.LanternAnimator.Advance(LongAfter);
        }
    }

    /// <summary>The player is back at the machine: what lay there when he left.</summary>
    public void SetFeatureGameBack(SlotModule_SlotsResponse response)
    {
        if (response.SCRIPT_DATA_ST is [var first, ..])
            _OnSymbolInitiated.Raise(ReelTool.TransFormToSymbolRankAttachmentRank(first.symbol));
    }

    /// <summary>Hides the one over a cell, which is counted reel by reel, or shows it again.</summary>
    public void CloseWinLantern(int index) => Find(index)?.Owner.LocalScale = Vector3.Zero;

    public void OpenWinLanterns(int index) => Find(index)?.Owner.LocalScale = Vector3.One;

    /// <summary>The one over a cell, which is counted reel by reel.</summary>
    public Elsavor_LanternItem? Find(int position) => FindAll(position).FirstOrDefault();

    /// <summary>The lanterns over a cell: one may carry an amount and another one games.</summary>
    public IEnumerable<Elsavor_LanternItem> FindAll(int position) =>
        _lanternItems.Where(lantern => lantern.Index >= 0 && lantern.Index % Reels * Rows + lantern.Index / Reels == position);

    /// <summary>A lantern is on its way, and rises no more with the others.</summary>
    public void LetGo(Elsavor_LanternItem lantern) => _lanternItems.Remove(lantern);

    /// <summary>While lines are shown, their symbols can be seen whole.</summary>
    public void CloseAllWinLanterns()
    {
        foreach (var cell in (GameProxy.Instance.ShownResponse?.LinePayResults ?? []).SelectMany(static line => line.Position).Distinct())
        foreach (var lantern in FindAll(cell))
            lantern.Owner.LocalScale = Vector3.Zero;
    }

    public void OpenAllWinLanterns()
    {
        foreach (var lantern in _lanternItems)
            lantern.Owner.LocalScale = Vector3.One;
    }

    public void DespawnLanterns()
    {
        foreach (var lantern in _lanternItems.ToArray())
            lantern.Despawn();
    }

    /// <param name="first">The cells before this one are left as they are.</param>
    /// <param name="isNew">They are just being set on the water.</param>
    void Float(int[] times, double[] scores, int first = 0, bool isNew = false)
    {
        foreach (var (cell, games) in times.Index().Skip(first))
            if (games > 0)
                Add(cell, lantern => lantern.SetFgTimes(games));
        foreach (var (cell, score) in scores.Index().Skip(first))
            if (score > 0)
                Add(cell, lantern => lantern.SetScore(score));

        void Add(int cell, Action<Elsavor_LanternItem> carry)
        {
            var lantern = CreateLantern(cell);
            carry(lantern);
            if (isNew)
                lantern.LanternAnimator.Play(Elsavor_LanternItem.New, layer: Elsavor_LanternItem.Ways);
            else
                lantern.LanternAnimator.Trigger(_lanternInit);
            lantern.LanternAnimator.Advance(0);
        }
    }

    public Vector2 PlaceOf(int index)
    {
        var (column, row) = ((index + Reels * Rows) % Reels, (int)Math.Floor(index / (float)Reels));
        return new Vector2((column - (Reels - 1) / 2f) * (Root.Size.X + 4) / Reels, ((Rows - 1) / 2f - row) * SlotTheme.Cell.Y) + Corner;
    }
}

/// <summary>A lantern over each cell, which shows what was caught there: to whoever is back from the games that it has brought.</summary>
public sealed class Elsavor_LanternPrizeController : Component
{
    /// <summary>Row by row.</summary>
    public required Elsavor_LanternItem[] _items { get; init; }

    /// <summary>The lanterns that still float there.</summary>
    public required Elsavor_LanternController Lanterns { get; init; }

    public void Hide()
    {
        foreach (var item in _items)
            item.Owner.Active = false;
    }

    public void SetLanternPrize(SlotModule_SlotsResponse response)
    {
        Hide();
        var (times, scores) = (response.sp.List<int>("cells_fg_times"), response.sp.List<double>("cells_score"));
        foreach (var (cell, item) in _items.Index())
        {
            var (games, score) = (times.ElementAtOrDefault(cell), Math.Floor(scores.ElementAtOrDefault(cell)));
            if (games <= 0 && score <= 0 || Lanterns.Find(ReelTool.Transportation(cell)) is not null)
                continue;
            (item.Owner.AnchoredPosition, item.Owner.Active) = (Lanterns.PlaceOf(cell), true);
            if (games > 0)
                item.SetFgTimes(games);
            if (score > 0)
                item.SetScore(score);
        }
    }
}

/// <summary>Where a swan has reached lanterns they are lit, pay one after the other, and fly away.</summary>
public sealed class Elsavor_LanternPrizePayResultPlayer : PrizeStep
{
    /// <summary>After each lantern that has paid, and once more after all of them.</summary>
    public float _effectDelayTime = 0.016f;

    public required Elsavor_LanternController Lanterns { get; init; }

    public required WinShow Show { get; init; }

    /// <inheritdoc cref="SpinStep._OnStart"/>
    public SlotModule_SlotsResponseEvent _OnPlay => _OnStart;

    /// <summary>The lanterns of a result are lit, if there are any.</summary>
    public readonly SceneEvent _OnFireEffect = new();

    /// <summary>With an amount that is paid, and with the free games.</summary>
    public readonly DoubleEvent _OnWinPrize = new();

    public readonly IntEvent _OnFGTimes = new();

    /// <summary>With the cell of a lantern that is about to pay, and of one that has paid.</summary>
    public readonly IntEvent _OnBeforeWinEffect = new(),
        _OnAfterWinEffect = new();

    /// <summary>All lanterns have paid.</summary>
    public readonly SceneEvent _OnAfterEffect = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.FeatureGameResult.Length > 0 ? Pay(response) : null;

    IEnumerator<Wait> Pay(SlotModule_SlotsResponse response)
    {
        foreach (var result in response.FeatureGameResult)
        {
            Show.Add(result.Position);
            if (result.Prize > 0)
                _OnPlayerPrize.Raise(result.Prize);
            Elsavor_LanternItem[] caught = result.LineSymbolRanks is [SlotModule_SymbolRank.ScatterA, ..]
                ? []
                : [.. result.Position.Order().SelectMany(Lanterns.FindAll)];
            foreach (var lantern in caught)
                lantern.LanternAnimator.Play("Lit");
            _OnFireEffect.Raise();
            if (caught.Length > 0)
                yield return Pause(0.8, atLeast: 0.3);
            foreach (var lantern in caught.Where(static lantern => lantern.Score > 0))
            {
                var cell = Release(lantern);
                _OnWinPrize.Raise(lantern.Score);
                yield return Pause(_effectDelayTime, atLeast: 0.1);
                _OnAfterWinEffect.Raise(cell);
            }

            // Those that carry games rise together.
            foreach (var lantern in caught.Where(static lantern => lantern.FgTimes > 0))
                Release(lantern);
            if (result.PlayTimes > 0)
                _OnFGTimes.Raise(result.PlayTimes);
            if (result.Prize > 0)
                Show.ShowPrize(result.Position, result.Prize);
            yield return Pause(0.7, Moment);
            Show.Clear();
        }

        _OnAfterEffect.Raise();
        yield return Pause(_effectDelayTime);
        response.CurrentScore += response.FeatureGameResult.Sum(static result => result.Prize);
    }

    /// <returns>The cell that it leaves.</returns>
    int Release(Elsavor_LanternItem lantern)
    {
        var cell = ReelTool.Transportation(lantern.Index);
        _OnBeforeWinEffect.Raise(cell);
        Run(FlyAway(lantern));
        return cell;
    }

    IEnumerator<Wait> FlyAway(Elsavor_LanternItem lantern)
    {
        Lanterns.LetGo(lantern);
        Motion away = Motions.Slide(0, 0, 0, 560, Eases.In),
            larger = Motions.Scale(1, 1.5f),
            fade = Motions.Fade(1, 0);
        Motion all = (pose, share) =>
        {
            away(pose, share);
            larger(pose, share);
            fade(pose, share * share);
        };
        yield return Wait.For(all.Over(lantern.Owner, Machine.Skip ? 0.7 : 1.4));
        lantern.Despawn();
    }
}

/// <summary>Tells a reel that a lantern is about to be reached on it.</summary>
public sealed class Elsavor_LanternScatterHint : Component
{
    readonly List<int> _pos = [];

    public readonly SceneEvent _OnHint = new();

    public void SetResponse(SlotModule_SlotsResponse response)
    {
        _pos.Clear();
        _pos.AddRange(
            response.SCRIPT_DATA_ST.SelectMany(static script => script.prize.featureGame).SelectMany(static feature => feature.pos)
        );
    }

    public void CheckReelScatterHint(int index)
    {
        if (_pos.Exists(place => place % SlotsMachine.Instance.SlotModule_WindowColumnCount == index))
            _OnHint.Raise();
    }
}

/// <summary>One symbol fills the window: all lanterns of the lake rise at once before it is paid.</summary>
public sealed class Elsavor_AllPlateEffectPlayer : SpinStep
{
    readonly Hold _sky = new();

    /// <summary>So long the full window is looked at, when all of it has been paid.</summary>
    public float _delayTime = 3;

    /// <summary>The sky says enough: other wins keep silent.</summary>
    public bool _UnnecessaryAudio = true;

    /// <inheritdoc cref="SpinStep._OnStart"/>
    public SlotModule_SlotsResponseEvent _OnPlay => _OnStart;

    public readonly SlotModule_SlotsResponseEvent _OnAllPlateStop = new(),
        _OnAllPlatePass = new();

    /// <summary>With what is heard of a win.</summary>
    public readonly AudioClipEvent _OnWinPlayer = new();

    public void EndWait() => _sky.Release();

    /// <summary>All cells are paid.</summary>
    public void AllPlatePlay(SlotModule_SlotsResponse response)
    {
        if (Array.TrueForAll(response.Scheme, static word => (word & Scheme.Score) != 0) && CheckKindOfKind(response))
            Run(Look(response));
        else
            _OnAllPlatePass.Raise(response);
    }

    public void AudioPlay(AudioClip clip)
    {
        if (!_UnnecessaryAudio || GameProxy.Instance.ShownResponse is not { } response || !CheckKindOfKind(response))
            _OnWinPlayer.Raise(clip);
    }

    IEnumerator<Wait> Look(SlotModule_SlotsResponse response)
    {
        yield return Wait.Seconds(_delayTime);
        _OnAllPlateStop.Raise(response);
    }

    /// <summary>All but the wild ones are the same.</summary>
    public static bool CheckKindOfKind(SlotModule_SlotsResponse response)
    {
        if (response.SCRIPT_DATA_ST is not [.., var last])
            return false;
        var others = Array.FindAll(ReelTool.TransFormToSymbolRank(last.symbol), static rank => rank != SlotModule_SymbolRank.WildAll);
        return others.Length > 1 && Array.TrueForAll(others, rank => rank == others[0]);
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (!CheckKindOfKind(response))
            return null;
        _sky.Close(waits: true);
        return Release();
    }

    IEnumerator<Wait> Release()
    {
        yield return _sky.Passed;
    }
}
