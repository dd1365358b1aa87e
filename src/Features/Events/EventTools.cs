/// <summary>For developers: the lobby's events as they look without a word of the server.</summary>
static class EventTools
{
    public static void Build(ScenePlaces places)
    {
        // The page is added only while the developer tools are on. It gets Fill as a delegate, so
        // the switches and buttons are made when the page calls it, not here.
        if (DeveloperTools.AreOn)
            places.Scene.Child("Event tools").Add(new ToolPage { Title = "tools.events", Fill = Fill });
    }

    static void Fill(SceneObject page)
    {
        var (vip, quest, notices) = (VipOnePieceProxy.Instance, QuestSystemProxy.Instance, MarqueeProxy.Instance);
        // The flag is set between the two calls, so whatever CallDetail reads of it is already the
        // new value.
        Switch("tools.vipTest", 110, vip._IsTestResult, isOn =>
        {
            vip.TestCallDetailFinish();
            vip._IsTestResult = isOn;
            vip.CallDetail();
        });
        Switch("tools.questTest", 50, quest._TestMode, isOn => quest._TestMode = isOn);
        Press("tools.urgent", Tone.Red, -250, notices.TestMessageCode);
        Press("tools.own", Tone.Blue, 0, notices.TestSelf);
        Press("tools.bigWin", Tone.Gold, 250, BigWinNoticeProxy.TestMessageCode);
        Press("tools.calendar", Tone.Green, -125, DailyLessonProxy.Instance.TestGetDailyLessonList, -120);
        Press("tools.questBox", Tone.Violet, 125, OpenQuestBox, -120);

        void Switch(string key, float y, bool isOn, Action<bool> set)
        {
            page.Child(key).At(-60, y, 480, 40).Write("", Styles.Left.Sized(20)).Speak(key);
            page.Switch(260, y, isOn).OnChange.To(set);
        }

        // Buttons are 234 wide and stand 250 apart, which leaves 16 between them. The second row,
        // 70 lower and shifted by 125, keeps the same 16 above it at a height of 54.
        void Press(string key, Tone tone, float x, Action press, float y = -50) =>
            page.Button(key, tone, x, y, 234, 54, 18).OnClick.To(press);
    }

    static void OpenQuestBox()
    {
        // Its window comes over the tools.
        Dialog.LeadOn();
        // The quest data already held is raised again, without a new request. Listeners hear it
        // before the boxes are looked for and play their effect.
        QuestSystemProxy.Instance._OnQuestDataEvent.Raise(QuestSystemProxy.Instance.QuestMainData);
        foreach (var quest in World.Current.Scenes.FindAll<QuestCollectReward>())
            quest.OpenBoxEffect();
    }
}
