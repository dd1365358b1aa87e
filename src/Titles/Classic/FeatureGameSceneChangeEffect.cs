using SlotModule;

/// <summary>Leads from an older machine to the games that a spin has brought, and says on the way what it has won so far; and then back.</summary>
public sealed class FeatureGameSceneChangeEffect : FeatureGameFinish
{
    /// <summary>What earlier windows of the spin have won counts, too.</summary>
    public bool _AddTotalWin = true;

    public readonly DoubleEvent _Text = new();

    public readonly SceneEvent _OnEffectStop = new();

    /// <summary>Waits until the player has read it.</summary>
    public ScatterFeatureGamePlayer? _ScatterFeatureGamePlayer { get; init; }

    /// <param name="banner">Names the games.</param>
    public static FeatureGameSceneChangeEffect Build(SceneObject game, HighScoreEffect banner, FeatureGamePlayer features)
    {
        var effect = game.Add(
            new FeatureGameSceneChangeEffect { HighScoreEffect = banner, _ScatterFeatureGamePlayer = features as ScatterFeatureGamePlayer }
        );
        var words = banner.Owner.Child("So far").At(0, -146, 700, 50).Write("", Styles.Title.Sized(32));
        effect._Text.To(words, static (label, win) => label.Text = win > 0 ? $"{Refusals.Text("slot.win")} {win:N0}" : "");
        effect._OnEffectStop.To(words, static label => label.Text = "");
        features._OnFeatureGameEffect.To(effect, static (e, _) => e.ShowEntryScore());
        banner.OnEnd.To(effect, static e => e.LoadViceGame());
        return effect;
    }

    public void ShowEntryScore()
    {
        var spin = GameProxy.Instance.ShownResponse!;
        _Text.Raise(spin.CurrentScore + (_AddTotalWin ? spin.TotalScore : 0));
    }

    public void LoadViceGame()
    {
        _OnEffectStop.Raise();
        _ScatterFeatureGamePlayer?.PassTheFreeGameEffect();
    }
}
