/*
 * Checks reminders both on a device that can show notices and without one, where a missed reminder
 * is told at the next start. The first test puts a recording device into the static
 * LocalPushProxy.Service. The second runs two stages one after the other over the same folder, so
 * that what is kept at the pause is found some hours later.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class ReminderTests : IDisposable
{
    /// <summary>
    /// The service is static and outlives the test, so the recording device would otherwise stay in
    /// place for whatever runs next.
    /// </summary>
    public void Dispose() => LocalPushProxy.Service = new LateNotices();

    [Fact]
    public void A_device_with_notices_gets_them_by_numbers_and_they_are_withdrawn_from_the_last()
    {
        var device = new NoticeDevice();
        LocalPushProxy.Service = device;
        using var stage = new Stage();
        var reminders = new LocalPushProxy { NotificationId = 3 };
        stage.Show(scene =>
        {
            scene.Add(new SystemProxy());
            scene.Add(reminders);
        });
        stage.Step();
        // A delay of 0 tells the device nothing and uses up no number, so the reminder of 86,400 s
        // (1 day) gets number 3 and that of 259,200 s (3 days) gets 4.
        reminders.Push("Leave1day", 0);
        reminders.Push("Leave1day", 86_400);
        reminders.Push("Leave3day", 259_200);
        reminders.CancelPush();
        reminders.CancelPush();
        Assert.Equal(["3 in 1 d: QUARVEL SLOTS #ffff4444", "4 in 3 d: QUARVEL SLOTS #ffff4444", "not 4", "not 3"], device.Told);
    }

    sealed class NoticeDevice : INoticeService
    {
        public List<string> Told { get; } = [];

        public string Missed => "";

        public int Send(int id, TimeSpan delay, string message, NoticeLook look)
        {
            Told.Add($"{id} in {delay.Days} d: {look.Title} {look.Color}");
            return id;
        }

        public void Cancel(int id) => Told.Add($"not {id}");
    }

    /// <summary>Hours away, and what the player reads when he is back.</summary>
    [Theory]
    [InlineData(1, true, "")]
    [InlineData(25, true, "push01")]
    [InlineData(8 * 24, true, "push03")]
    [InlineData(8 * 24, false, "")]
    public void Who_comes_back_reads_the_last_reminder_that_he_has_missed(double hours, bool isPush, string key)
    {
        var folder = Directory.CreateTempSubdirectory("reminder").FullName;
        var heard = new List<string>();
        using (var stage = new Stage(folder) { Utc = new(2026, 1, 5, 20, 0, 0, TimeSpan.Zero) })
        {
            Show(stage);
            PlayerProxy.Instance.isPush = isPush ? 1 : 0;
            stage.World.Notices.Paused.Raise();
        }

        using (var stage = new Stage(folder) { Utc = new DateTimeOffset(2026, 1, 5, 20, 0, 0, TimeSpan.Zero).AddHours(hours) })
        {
            // The second start has to stay silent: after 25 hours heard holds push01 once, and
            // after 192 hours only push03, though the one-day reminder was missed as well.
            for (var start = 0; start < 2; start++)
                Show(stage);
            Assert.Equal(key.Length > 0 ? [SystemProxy.Instance.GetMultiLanguageData(key)] : [], heard);
            Assert.Empty(stage.Errors);
        }

        void Show(Stage stage)
        {
            stage.Show(scene =>
            {
                scene.Add(new SharedInformationProxy());
                var system = scene.Add(new SystemProxy());
                scene.Add(new PlayerProxy());
                var reminders = scene.Add(new LocalPushProxy());
                system._OnPush.To(reminders, static (r, kind, seconds) => r.Push(kind, seconds));
                reminders.OnMissed.To(heard.Add);
            });
            stage.Step();
        }
    }
}
