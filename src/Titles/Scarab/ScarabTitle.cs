using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the desert has: shells that are turned over in the sand, and a fallen star that multiplies the free games.
/// </summary>
sealed class ScarabTitle : SlotTitle
{
    /// <summary>Where the star stays that the player has picked up.</summary>
    static readonly Vector2 Kept = new(-566, 190);

    public override SlotSheet Sheet => ScarabSheet.Sheet;

    protected override SlotTheme MakeTheme() => new ScarabTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(ScarabDesert.Picture(false), width, height, 0.62f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-70, -70, 150, 150), 75, ScarabSymbols.Teal.WithAlpha(130), 30);
        canvas.Thing(12, -4, 1.22f, 0, ScarabSymbols.Ink, ScarabSymbols.Roller);
    }

    public override void BuildBonus(BonusParts parts, int number) => ScarabBoard.Build(parts);

    public override void Build(SlotParts parts)
    {
        ScarabDesert.AddBeetle(parts.Scene.FindObject("Backdrop")!);
        if (parts.FreeGames is not { } games)
            return;
        var kept = parts.Scene.Child("Star").At(Kept.X, Kept.Y, 120, 120);
        kept.Draw(ScarabBoard.Star);
        var times = kept.Child("Times").Fill().Write("", Styles.Title.Sized(44));
        kept.Active = false;

        var pick = parts.Scene.Child("Pick").Fill().Add(new ScoreTimesSelectPlayer { _scoreTimes = ScarabSheet.StarTimes, _endDelay = 1 });
        ScarabBoard.BuildStars(pick, parts.Theme.Sounds);
        pick._OnScoreTimes.To(text =>
        {
            // Whoever comes back to games that nothing multiplies has no star.
            if (int.Parse(text) < 2)
                return;
            (times.Text, kept.Active) = ($"×{text}", true);
            pick.Run(Motions.Pop().Over(kept, 0.5));
        });
        parts.Reconnect.LastRollEvent.To(pick, static (p, before) =>
        {
            // The star was picked before the first game, also where that one comes once more.
            var lastRoll = ReconnectProxy.Instance.ShownAgain ?? before;
            if (lastRoll.Text("randType") == "fg")
                p.ReconnectScoreExit(lastRoll);
        });
        games.IsSpinBeforeStop = true;
        games._OnSpinBefore.To(pick, (p, _) =>
        {
            var game = GameProxy.Instance;
            if (kept.Active || game.FreeGameCurrentCount < game.FreeGameTotalCount || ToldTimes() < 2)
                games.StopSpinBefore();
            else
                p.Play();
        });
        pick._OnPlay.To(pick, static p => p.SetScoreTimes(ToldTimes()));
        pick._OnStop.To(games, static g => g.StopSpinBefore());
        // A star that was not told of before the games is known by their wins.
        parts
            .Chain.Get<PayTableProducer>()
            ._OnPass.To(pick, (p, response) =>
            {
                if (!kept.Active && response.GetCurSCRIPT_DATA_ST().multi is > 1 and var found)
                    p._OnScoreTimes.Raise($"{found}");
            });

        // The spin that has brought the games says it in its own word, or as what multiplies it.
        static int ToldTimes()
        {
            var spin = GameProxy.Instance.SlotModule_Response!.SCRIPT_DATA_ST[0];
            return spin.sp.Int("free_times", spin.multi);
        }
    }
}
