/*
 * Runs pooled effects on a simulated stage and checks what they report and when. Each test
 * describes its pools by recipes, shows a scene, takes or plays an effect, and then moves time
 * forward with Run or Step. Handlers write into the shared _heard list, and AssertHeard compares
 * and empties it, so the order of the time steps and the assertions matters.
 */
using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class SpareEffectTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _heard = [];

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// Gives each recipe a child object with its own Pool, whose Template is the name that
    /// GetEffect is later asked for. The EffectPool is added after them.
    /// </summary>
    SceneObject Scene(params (string Name, Recipe Build)[] effects) =>
        _stage.Show(scene =>
        {
            foreach (var (name, build) in effects)
                scene.Child(name).Add(new Pool { Template = name, Build = build });
            scene.Add(new EffectPool());
        });

    /// <summary>
    /// The cast fails unless the recipe of that name built a T.
    /// </summary>
    static T Take<T>(string name, SceneObject? parent = null)
        where T : Effect => (T)EffectPool.Instance.GetEffect(name, Vector3.Zero, Quaternion.Identity, parent);

    void AssertHeard(params string[] expected)
    {
        // Clearing after the comparison means that the next call sees just what was told in
        // between; with no arguments it asserts silence.
        Assert.Equal(expected, _heard);
        _heard.Clear();
    }

    [Fact]
    public void A_sound_effect_lasts_as_long_as_its_sound_also_the_second_time()
    {
        void Build(SceneObject item)
        {
            item.Add(new AudioSource { Clip = new AudioClip("ding", 0.3f, static _ => { }) });
            item.Add(new AudioEffect());
        }

        Scene(("Ding", Build));
        for (var use = 0; use < 2; use++)
        {
            var effect = Take<AudioEffect>("Ding");
            // These handlers are added anew in each round. Had those of the first round survived
            // Despawn, the second would hear "play" twice, so the test also shows that handlers
            // attached with Add end with the use.
            effect.OnPlay.Add(() => _heard.Add("play"));
            effect.OnStop.Add(() => _heard.Add("stop"));
            _stage.Run(0.1);
            AssertHeard();
            effect.Play();
            // The clip lasts 0.3 seconds. At 0.2 after Play only the start has been told, and at
            // 0.4 the stop has followed.
            _stage.Run(0.2);
            AssertHeard("play");
            _stage.Run(0.2);
            AssertHeard("stop");
            effect.Despawn();
        }
    }

    [Fact]
    public void A_score_flies_from_its_player_to_the_target()
    {
        void Build(SceneObject item)
        {
            item.Add(new Label());
            var effect = item.Add(new ScoreEffect { _Duration = 1 });
            effect._OnTarget.To(value => _heard.Add($"target {value}"));
            effect.OnStop.To(() => _heard.Add("stop"));
        }

        var scene = Scene(("Score", Build));
        var target = scene.Child("Counter").At(300, 200);
        var player = scene.Child("Reels").At(-100, 0).Add(new ScoreEffectPlayer { _Target = target, _EffectName = "Score" });
        player.Play(12.5f);
        // The flying score is a child of the target, yet it starts at the player's position.
        var score = target.Children[0];
        Assert.Equal((player.Owner.Position, "12.5"), (score.Position, score.Get<Label>()!.Text));
        _stage.Run(0.5);
        // Halfway through the duration of 1 the score is midway between -100 and 300, which is
        // 100. Position carries an offset of 640 that At doesn't, and the tolerance of 5 allows
        // for the length of a frame.
        Assert.Equal(100, score.Position.X - 640, 5f);
        _stage.Run(0.6);
        Assert.Equal(target.Position, score.Position);
        AssertHeard("target 12.5", "stop");
        // The stop heard above came from the end of the flight; asking for one by hand is refused.
        Assert.Throws<NotSupportedException>(score.Get<ScoreEffect>()!.Stop);
    }

    /// <summary>
    /// There are two groups, so type 7 is brought down to index 1 and type -1 up to index 0. The
    /// sign also picks the overload: float for the negative type, double for the other, with the
    /// same steps expected from both.
    /// </summary>
    [Theory]
    [InlineData(7, 1)]
    [InlineData(-1, 0)]
    public void A_group_counts_up_to_its_value_in_steps(int type, int played)
    {
        DynamicEffectGroupPlayer player = null!;
        SceneObject root = null!;
        _stage.Show(scene =>
        {
            scene.Child("Pool").Add(new Pool { Template = "Start", Build = static _ => { } });
            scene.Add(new GameObjectPool());
            root = scene.Child("Root");
            EffectGroupType Group(string loop) =>
                new()
                {
                    startEffectName = "Start",
                    loopEffectName = loop,
                    loopCount = 4,
                    startToLoopDuration = 0.5f,
                    loopToLoopDuration = 0.1f,
                    loopToStopDuration = 0.2f,
                };
            player = scene.Add(
                new DynamicEffectGroupPlayer
                {
                    _EffectRoot = root,
                    _EffectGroup = [Group("0"), Group("1")],
                    EffectType = type,
                }
            );
            // _Start passes on the loop effect's name, which is why the groups name their loops
            // "0" and "1": what is heard shows which group was played.
            player._Start.To(name => _heard.Add(name));
            player._DoubleLoopPlay.To((_, value) => _heard.Add($"{value}"));
            player._floatLoopPlay.To((_, value) => _heard.Add($"{value}"));
            player._Stop.To(() => _heard.Add($"stop {root.Children.Count}"));
        });
        if (type < 0)
            player.PlayEffectGroup(root, 1000f);
        else
            player.PlayEffectGroup(root, 1000d);
        Assert.Equal((played, 1), (player.EffectType, root.Children.Count));
        _stage.Run(0.45);
        AssertHeard($"{played}");
        // Loops begin at 0.5 seconds and follow every 0.1, so the four of them fall at 0.5, 0.6,
        // 0.7 and 0.8, all before 0.95. The last one tells the full value.
        _stage.Run(0.5);
        AssertHeard("950", "975", "984", "1000");
        // The stop falls between 0.95 and 1.1 seconds, and by then the root has been emptied.
        _stage.Run(0.15);
        AssertHeard("stop 0");
    }

    [Fact]
    public void The_phases_of_a_keyed_effect_begin_and_end_apart()
    {
        // Two phases share the key "A". Just the first of them is expected to answer, as "+A" is
        // heard once and together with the guest attached to entry 0.
        var effect = new AnimationEffectEvent { effectEventStatus = [new() { key = "A" }, new() { key = "B" }, new() { key = "A" }] };
        foreach (var phase in effect.effectEventStatus)
        {
            phase.OnPlay.To(_ => _heard.Add($"+{phase.key}"));
            phase.OnStopEffect.To(_ => _heard.Add($"-{phase.key}"));
        }

        // A fresh behaviour is made for each state. The key "missing" matches no phase, so
        // entering that state tells nothing.
        Func<StateBehaviour> Key(string key) => () => new StateMachineEffectState(key);
        _stage.Show(scene =>
            scene
                .Child("Pool")
                .Add(
                    new Pool
                    {
                        Template = "Keyed",
                        Build = item =>
                        {
                            item.Add(
                                new StateMachine
                                {
                                    Controller = new Controller()
                                        .State("A", new Clip(0.2f), Key("A"))
                                        .State("End", Key("missing"))
                                        .AtEnd(from: "A", to: "End")
                                        .Layer("Over")
                                        .State("B", new Clip(0.4f), Key("B"))
                                        .State("End")
                                        .AtEnd(from: "B", to: "End")
                                        .Parameter("Boost"),
                                }
                            );
                            item.Add(effect);
                        },
                    }
                )
                .Spawn()
        );
        // The machine is not to begin its states before Play, so a step here stays silent.
        _stage.Step();
        AssertHeard();
        effect.effectEventStatus[0].OnPlay.Add(_ => _heard.Add("guest"));
        effect.Boost = 1.5f;
        Assert.Equal(1.5f, effect.Boost);
        effect.Play();
        // Both layers start together. The clips last 0.2 and 0.4 seconds, so A ends before B and
        // both are over by 0.5.
        _stage.Run(0.5);
        AssertHeard("+A", "guest", "+B", "-A", "-B");
        effect.Begin("A");
        // Despawn drops the guest, which was attached with Add, but keeps the handlers attached
        // with To. The End after it tells nothing, and the second Begin is heard without the
        // guest.
        effect.Despawn();
        effect.End("A");
        effect.Begin("A");
        AssertHeard("+A", "guest", "+A");

        _stage.World.Scenes.FindAll<Pool>()[0].Spawn();
        effect.Play();
        effect.Stop();
        Assert.False(effect.Animator.Enabled);
        // With a delay set, Despawn hides the owner only after 0.5 seconds: still active at 0.4,
        // gone at 0.6.
        effect.DelaySecend = 0.5f;
        effect.Despawn();
        _stage.Run(0.4);
        Assert.True(effect.Owner.Active);
        _stage.Run(0.2);
        Assert.False(effect.Owner.Active);
    }
}
