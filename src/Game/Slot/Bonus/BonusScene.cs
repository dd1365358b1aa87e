using Zelk.Sheets;

namespace SlotModule;

/// <summary>Builds the scene of a bonus game that is not played on the machine.</summary>
public static class BonusScene
{
    /// <param name="own">Builds what is seen, and joins it to the rounds.</param>
    public static void Build(SceneObject scene, SlotSheet sheet, SlotTheme theme, Action<BonusParts> own)
    {
        var side = SideScene.Build(scene, sheet, theme);
        Effects.Build(scene, SlotTheme.Cell, root => WinEffects.Add(root, SlotTheme.Cell));
        var rounds = side.Game.Add(new BonusGameChooseDataController { Backend = side.Backend });
        var (score, highScore) = (side.Game.Add(new BonusGameScorePlayer()), HighScoreEffect.Build(scene));
        var parts = new BonusParts
        {
            Scene = scene, Managers = side.Managers, Theme = theme, Sheet = sheet, Rounds = rounds, Backend = side.Backend, Reconnect = side.Reconnect, HighScore = highScore,
            Finish = () =>
            {
                side.Platform.SetPlayerCredit();
                highScore.Play(rounds.Bonus.TotalScore, new BigWinEvent("free.total", 0, 2));
            },
        };
        SlotAudio.BuildSide(scene, side.Managers, theme.Sounds, highScore);
        own(parts);
        highScore.OnEnd.To(score, s => s.Play(rounds.Bonus));
        score._OnStop.To(_ => side.Leave());
        side.Entry.OnGameEntry.To(lastRoll =>
        {
            side.Reconnect.GoOnBesideTheMachine(lastRoll);
            rounds.Initialize(lastRoll.Number("bet"), Math.Max(0, lastRoll.Map("bg_script").Number("total_win")));
        });
    }
}
