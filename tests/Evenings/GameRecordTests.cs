/*
 * Checks the pages where a player reads his past games, then a few entry points that developers
 * use by hand. A fish stay is logged directly at the server and read through the header's menu,
 * while Lucky Time rows are put into the page itself after its own request is done. The last part
 * stays in the same evening and tries the unlock notice, the new name and the picture upload.
 */
using SkiaSharp;
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class GameRecordTests
{
    [Fact]
    public void A_player_reads_what_he_has_fished_and_what_lucky_times_have_brought()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        var uid = PlayerProxy.Instance.Id;
        evening.Server.House.Do(turn =>
        {
            var table = turn.House.Of<FishTables>().At((FishGame)Games.Find("2001")!, 1, 3);
            // Leaves with 9,100 of the 10,000 that he bought, having bet 4,200: 9,100 - 10,000 +
            // 4,200 gives the +3,300 expected below.
            FishLog.Note(
                turn,
                table,
                uid,
                new FishStay
                {
                    Shots = 42,
                    Bet = 4_200,
                    Bought = 10_000,
                    Spec = FishWeapons.Bomb,
                },
                9_100
            );
            // Who has only sat there has no story to tell.
            FishLog.Note(turn, table, uid, new FishStay { Bought = 10_000 }, 10_000);
        });
        evening.Stage.World.Scenes.FindAll<HeaderDoors>()[0].Face.Click();
        evening.Press("My last games");
        evening.Press("Machines and tables");
        evening.Stage.SavePicture("out/record-machines.png");
        // The last label is taken, as the word may stand in more than one place.
        evening.Press(evening.Stage.World.Scenes.FindAll<Engine.Label>().Last(static label => label.Text == "Fish").Owner.Position);
        evening.WaitFor("+3,300");
        // Single also proves that the stay without shots was left out; a second record would fail
        // here.
        Assert.Equal(42, Assert.Single(PlayerProxy.Instance.FishGameRecordDatas).TotalFire);
        evening.Stage.Run(0.5);
        evening.Stage.SavePicture("out/record-fish.png");
        evening.Press("Lucky Time");
        evening.WaitFor("No Lucky Time has paid you yet.");
        var record = evening.Stage.World.Scenes.FindAll<ProfileLuckyTimeRecord>()[0];
        // The page's own answer must be in before rows are set by hand, so that it can't come in
        // between.
        evening.WaitFor("the answer", () => record.IsGetAPIDone);
        // Amounts come in either of two arguments: 40 in the second of them reads "+40 XP", 2 in
        // the first "+2 💎".
        record.SetLuckyGameRecordValue("Telquisa", LuckyTimePrizes.BigWinTime, "2", "", "1700000000", true);
        record.SetLuckyGameRecordValue("Telquisa", LuckyTimePrizes.LevelUpTime, "", "40", "1700000000", false);
        record.SetLuckyGameRecordValue("Telquisa", LuckyTimePrizes.LevelUpTime, "2", "", "1700000000", true);
        record.OpenLuckyTimeRecord.Raise();
        evening.WaitFor("+40 XP");
        Assert.True(evening.Sees("+2 💎"));
        evening.Stage.Run(0.5);
        evening.Stage.SavePicture("out/record-lucky.png");
        Assert.Empty(evening.Stage.Errors);

        // What developers try from here.
        var scenes = evening.Stage.World.Scenes;
        scenes.FindAll<PlayerProfilePanel>()[0].TestGameUnlock();
        evening.WaitFor("New game unlocked!");
        // Searches hidden objects too, so the part is found even while it isn't shown.
        var (update, face) = (
            scenes.Find("Dialog profile.title")!.FindAll<ProfileInfoUpdateRequest>(hiddenToo: true)[0],
            PlayerProxy.Instance.Pic
        );
        update.CheckMessage("a125");
        evening.WaitFor("Your name was changed.");
        update.testPic = new Engine.Texture(300, 200);
        // Two colours make two different pictures. Moving face on each time makes the second wait
        // ask for the second upload, not for the first.
        foreach (var color in (SKColor[])[SKColors.Red, SKColors.Blue])
        {
            update.testPic.Fill(color);
            update.TestUploadPic();
            evening.WaitFor("the new picture", () => PlayerProxy.Instance.Pic != face);
            face = PlayerProxy.Instance.Pic;
        }
    }
}
