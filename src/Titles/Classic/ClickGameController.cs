using SlotModule;

/// <summary>
/// Brackets a bonus game of an older machine: counts what it wins, wishes good luck until then, and closes it when all
/// has been seen.
/// </summary>
public sealed class ClickGameController : Component
{
    /// <summary>The game begins; later, the player may choose once more.</summary>
    public readonly SlotModule_BonusResponseEvent _OnNext = new();

    /// <summary>The board is there, whether the player may choose or not.</summary>
    public readonly SlotModule_BonusResponseEvent _OnStartPlay = new();

    /// <summary>With all that the game has won, which was paid long ago.</summary>
    public readonly SlotModule_BonusResponseEvent _OnFinish = new();

    /// <summary>How often the game was taken up.</summary>
    int _PlayTime;

    SlotModule_BonusResponse _response = new();

    /// <summary>Says what has been won, and wishes good luck until then.</summary>
    public Label? _chipPoolFrameText { get; init; }

    public required DoubleCounter Total { get; init; }

    public static ClickGameController Build(BonusParts parts, Vector2 place)
    {
        var (scene, game) = (parts.Scene, parts.Machine.Owner);
        var text = scene.Child("Total").At(place.X, place.Y, 220, 64).Write("", Styles.Golden.Sized(48));
        text.Owner.Child("Coins").Add(new Burst(BurstStyles.Coins));
        var controller = game.Add(new ClickGameController { _chipPoolFrameText = text, Total = text.Counted(0.6f) });
        parts.Rounds._OnInit.To(controller, static (c, response) => c.Initialize(response));

        var (finish, source) = (
            game.Add(new BonusGameFinish { _duration = 0.5f }),
            game.Child("Finish").Add(new AudioSource { Group = HouseSounds.SoundGroup })
        );
        controller._OnFinish.To(finish, static (f, response) => f.Play(response.TotalScore));
        finish._OnAudio.To(source, s => s.PlayOnce(parts.Theme.Sounds.Win));
        finish._OnPlayEffect.To(
            (_, _) =>
            {
                controller.Total.Play(parts.Rounds.Won);
                finish.Stop();
            }
        );
        finish._OnFinish.To(parts.Finish);
        parts.OnSeen.To(() =>
        {
            BonusGameProxy.Instance.SetSeen(parts.Sheet.Id);
            PlayerProxy.Instance.ShowPurse();
        });
        return controller;
    }

    protected override void Created()
    {
        if (_chipPoolFrameText is { } text)
            WishLuck(Total, text);
    }

    /// <summary>Lets a counter say so instead of 0.</summary>
    public static void WishLuck(DoubleCounter counter, Label text) => counter._OnValue.To(text, static (label, value) =>
        {
            if (value <= 0)
                label.Text = Wording.Of("slot.luck");
        });

    /// <summary>Whoever comes back has won something already.</summary>
    public void Initialize(SlotModule_BonusResponse response)
    {
        _response = response;
        Total.Value = response.TotalScore;
        StartPlay();
        Play(response);
    }

    public void StartPlay() => _OnStartPlay.Raise(_response);

    /// <summary>The first time the game begins, and after that it is over.</summary>
    public void Play(SlotModule_BonusResponse response)
    {
        if (_PlayTime++ == 0)
            Play2(response);
        else
            PlayEnd(response);
    }

    /// <summary>The player may choose once more.</summary>
    public void Play2(SlotModule_BonusResponse response) => _OnNext.Raise(response);

    /// <summary>The player has seen the whole game.</summary>
    public void PlayEnd(SlotModule_BonusResponse response)
    {
        Owner
            .Add(new GameInformControlDataManager { GameId = SlotsMachine.Instance.GameId })
            .AddScoreToLastRecord(GameProxy.Instance.FeatureGameWin + response.TotalScore);
        _OnFinish.Raise(response);
    }
}

/// <summary>With all that was won, and with the kind of scene that is left: 0 for a bonus game, 1 for any other.</summary>
public sealed class PlaySceneChangeEffect : SceneEvent<double, int>;

/// <summary>Ends a bonus game with a sound, and a moment later with all that it has won.</summary>
public sealed class BonusGameFinish : Component
{
    public float _duration = 1;

    public readonly SceneEvent _OnAudio = new();

    /// <summary>Whoever hears it calls <see cref="Stop"/> when the player may leave.</summary>
    public readonly PlaySceneChangeEffect _OnPlayEffect = new();

    public readonly SceneEvent _OnFinish = new();

    readonly Hold _stop = new();

    /// <summary>The player may leave.</summary>
    public bool IsStop => _stop.IsOver;

    public void Play(double win) => Run(Close(win));

    public void Stop() => _stop.Release();

    IEnumerator<Wait> Close(double win)
    {
        _stop.Close(waits: true);
        _OnAudio.Raise();
        // Free games know the bonus games that they may bring, and are none.
        var kind = GameProxy.Game != SlotType.FreeGame && (BonusGameProxy.IsExist() || BonusGameNewProxy.IsExist()) ? 0 : 1;
        yield return Wait.Seconds(_duration);
        _OnPlayEffect.Raise(win, kind);
        yield return _stop.Passed;
        _OnFinish.Raise();
    }
}
