/// <summary>
/// Congratulates on a new level and shows what it brings, without keeping anybody from the next spin. Whoever looks at a window
/// meanwhile sees afterwards how far he has come.
/// </summary>
public sealed class LevelUpEffect : PanelProxy
{
    const float Seconds = 3.6f;

    /// <summary>Between the strip with the player and the reels, which go on turning.</summary>
    const float Above = 266;

    static readonly (string Emoji, string Name)[] Kinds = [("🪙", "chip"), ("🥇", "gold"), ("💎", "diamond")];

    static readonly Controller Passing = new Controller().State(
        "Pass",
        new Clip(Seconds)
            .Move("Card", Motions.Pop(0.2f), length: 0.35f)
            .Move("Card", Motions.Fade(1, 0), Seconds - 0.4f)
            .At(0.1f, static item => item.Find<Burst>()?.Emit(36))
            .At(0.6f, static item => item.Find<Burst>()?.Emit(24))
    );

    public readonly IntEvent _OnLevel = new();

    public readonly StringEvent _OnReward = new();

    /// <summary>What has come with the levels that are still to be shown.</summary>
    readonly Dictionary<string, long> _brought = [];
    readonly RoutineSlot _show;
    int _level;

    LevelUpEffect() => _show = new RoutineSlot(this);

    /// <summary>Cannons are fired by a press that lasts.</summary>
    public override bool IsInTheWay => false;

    public static void Build(SceneObject scene, ServerPlatformBackend platform)
    {
        var (effect, vip) = (Build(scene, "level.up", "⭐"), Build(scene, "level.vip", "👑"));
        // At a machine a press sends it away at once.
        foreach (var card in (LevelUpEffect[])[effect, vip])
        {
            card.Owner.Get<Group>()!.Touchable = true;
            card.Owner.FindObject("Card")!.Add(new Button()).OnClick.To(card, static c => c.OK());
        }

        (platform.LevelUpEffecObject, platform.VipLevelUpEffecObject) = (effect.Owner, vip.Owner);
    }

    /// <summary>For games whose replies say nothing of levels.</summary>
    /// <param name="y">Where the card covers nothing that one waits for.</param>
    public static void Build(SceneObject scene, ActionAllDataBaseProxy notices, float y = Above)
    {
        var (effect, vip) = (Build(scene, "level.up", "⭐", y), Build(scene, "level.vip", "👑", y));
        notices.OnExperience.To(effect, (e, data) =>
        {
            var player = PlayerProxy.Instance;
            // Of a level that was reached while there was no line, nobody has heard what it brought.
            var reward = data.Map("lvUpgrade") ?? (data.Int("lv") > player.Level ? [] : null);
            (player.maxExp, player.Level, player.Exp) = (data.Int("lvNextExp"), data.Int("lv"), data.Int("lvExp"));
            if (reward is not null)
                e.Play(player.Level, JsonText.Write(reward));
            if (data.Map("viplvUpgrade") is not null)
                vip.Play(data.Int("vip"), "{}");
        });
    }

    public void Play(int level, string reward)
    {
        _level = level;
        var brought = JsonText.ReadMap(reward) ?? [];
        foreach (var (_, name) in Kinds)
            _brought[name] = _brought.GetValueOrDefault(name) + Math.Max(0, brought.Long(name));
        if (PanelStatus == PanelStatus.Close)
            Wait();
    }

    /// <summary>The player has seen it.</summary>
    public void OK()
    {
        _show.Stop();
        Leave();
    }

    void Show()
    {
        Owner.Active = true;
        _OnLevel.Raise(_level);
        _OnReward.Raise(
            string.Join("   ", Kinds.Where(kind => _brought[kind.Name] > 0).Select(kind => $"{kind.Emoji} +{_brought[kind.Name]:N0}"))
        );
        _brought.Clear();
        _show.Start(Pass());
    }

    IEnumerator<Wait> Pass()
    {
        yield return Zelk.Engine.Wait.Seconds(Seconds);
        Leave();
    }

    void Leave()
    {
        Owner.Active = false;
        if (_brought.Count > 0)
            Wait();
    }

    protected override void Hidden() => End();

    public static LevelUpEffect Build(SceneObject scene, string title, string emoji, float y = Above)
    {
        var item = scene.Child(title).Fill();
        item.Add(new Group { Layer = 30, Touchable = false });
        var card = item.Child("Card").At(0, y, 476, 48);
        card.Draw(Look.Panel(Palette.Night));
        card.Child("Sparks").At(-206, 0).Add(new Burst(BurstStyles.Sparks));
        card.Emoji(emoji, -206, 0, 56, shadow: true);
        var level = card.Child("Level").At(-206, -2, 50, 30).Write("", Styles.Golden.Sized(22));
        card.Child("Title").At(-84, 0, 180, 40).Write("", Styles.Golden.Sized(25)).Speak(title);
        var reward = card.Child("Reward").At(116, 0, 210, 34).Write("", Styles.Text.Sized(19));
        item.Add(new StateMachine { Controller = Passing });
        item.Add(
            new AudioSource
            {
                Group = HouseSounds.SoundGroup,
                Clip = HouseSounds.LevelUp.Prepare(),
                Leads = true,
                FollowsKey = true,
                PlaysWhenShown = true,
            }
        );
        item.Active = false;
        var effect = item.Add(new LevelUpEffect());
        effect._OnLevel.To(level, static (label, value) => label.Text = $"{value}");
        effect._OnReward.To(reward, static (label, text) => label.Text = text);
        effect.OnOpenPanel.To(effect, static e => e.Show());
        return effect;
    }
}
