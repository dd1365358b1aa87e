/*
 * Follows pooled effects from being taken, through play and end, to their return and reuse, and
 * checks the components that start them. Scene sets up a Pool for each named recipe and then the
 * EffectPool, so it has to run before Take, which asks EffectPool.Instance. Listeners write words
 * into _heard, and AssertHeard compares them in order and empties the list, so an assertion covers
 * what happened since the one before. Time moves only through Run and Step, which is why an empty
 * AssertHeard right after a call shows that nothing was told immediately.
 */
using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class EffectTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _heard = [];

    public void Dispose() => _stage.Dispose();

    SceneObject Scene(params (string Name, Recipe Build)[] effects) =>
        _stage.Show(scene =>
        {
            foreach (var (name, build) in effects)
                scene.Child(name).Add(new Pool { Template = name, Build = build });
            scene.Add(new EffectPool());
        });

    /// <summary>
    /// The cast demands that the recipe of this name adds an effect of type T; another type makes
    /// the test fail with an InvalidCastException.
    /// </summary>
    static T Take<T>(string name, SceneObject? parent = null)
        where T : Effect => (T)EffectPool.Instance.GetEffect(name, Vector3.Zero, Quaternion.Identity, parent);

    void AssertHeard(params string[] expected)
    {
        Assert.Equal(expected, _heard);
        _heard.Clear();
    }

    /// <summary>
    /// The state Play lasts the given seconds, takes its speed from the parameter Boost and carries
    /// an EffectState, then leads to Over. The optional wire action gets the effect while the copy
    /// is being built, which is where a listener that should outlive a despawn is attached.
    /// </summary>
    static Recipe Burst(float seconds, Action<AnimationEffect>? wire = null) =>
        item =>
        {
            item.Add(
                new StateMachine
                {
                    Controller = new Controller()
                        .State("Play", new Clip(seconds), "Boost", static () => new EffectState())
                        .State("Over")
                        .AtEnd(from: "Play", to: "Over"),
                }
            );
            wire?.Invoke(item.Add(new AnimationEffect { _ReturnRect = true }));
        };

    [Fact]
    public void An_effect_waits_for_play_tells_its_two_ends_once_and_forgets_its_listeners()
    {
        // This listener is set with To during building and is heard again after reuse. Those
        // attached below with Add are gone once the effect has been despawned.
        Scene(("Burst", Burst(0.5f, effect => effect.OnPlay.To(() => _heard.Add("stored")))));
        var effect = Take<AnimationEffect>("Burst");
        effect.OnPlay.Add(() => _heard.Add("play"));
        effect.OnStopEffect.Add(_ => _heard.Add("stop"));
        effect.Owner.LocalScale = new Vector3(3);
        _stage.Run(1);
        AssertHeard();

        // At a Boost of 2 the half second clip needs 0.25 seconds. The effect is therefore still
        // playing after 0.2 and over after 0.3, and the End that follows must not tell the stop a
        // second time.
        effect.Boost = 2;
        effect.Play();
        AssertHeard();
        _stage.Run(0.2);
        AssertHeard("stored", "play");
        _stage.Run(0.1);
        effect.End();
        AssertHeard("stop");

        // The pool hands back the same object, so what the last user left on it has to be undone:
        // the status is None again and the scale of 3 is back to 1.
        effect.Despawn();
        var again = Take<AnimationEffect>("Burst");
        Assert.Same(effect, again);
        Assert.Equal((EffectStatus.None, Vector3.One), (again.Status, again.Owner.LocalScale));
        again.Boost = 1;
        again.Play();
        _stage.Step();
        AssertHeard("stored");
        // Despawn does not put the object away at once here. It is still active after 0.4 seconds
        // and inactive after 0.6, with the 0.5 given to PlayEffect in between. Nothing is heard
        // meanwhile, because the stop listener was forgotten with the first despawn.
        EffectPool.Instance.PlayEffect(again, 0.5f, 3);
        again.Despawn();
        _stage.Run(0.4);
        Assert.True(again.Owner.Active);
        _stage.Run(0.2);
        Assert.False(again.Owner.Active);
        AssertHeard();
    }

    /// <summary>
    /// The place is hidden halfway through a one second clip, and a frame passes both while it is
    /// hidden and after it is shown. By then the ornament has left the place and is free in the
    /// pool, so the next Take returns the same object instead of a second copy.
    /// </summary>
    [Fact]
    public void An_ornament_that_was_hidden_does_not_begin_anew_when_its_place_is_seen_again()
    {
        var place = Scene(("Burst", static item => item.PlayOnce(new AnimationEffect { IsOrnament = true }, Effects.Once(new Clip(1)))))
            .Child("Place");
        var effect = Take<AnimationEffect>("Burst", place);
        effect.Play();
        _stage.Run(0.5);
        place.Active = false;
        _stage.Step();
        place.Active = true;
        _stage.Step();
        Assert.Empty(place.Children);
        Assert.Same(effect, Take<AnimationEffect>("Burst", place));
    }

    [Fact]
    public void What_was_hurried_has_its_own_pace_again_the_next_time()
    {
        Scene(("Burst", static item => item.PlayOnce(new AnimationEffect(), Effects.Once(new Clip(1)))));
        // The elements are evaluated from left to right, and the hurried run has to come first,
        // since the second one checks that no haste is left over. Half a second is too short for
        // the one second clip unless it was hurried.
        Assert.Equal([true, false], new[] { IsOverSoon(isHurried: true), IsOverSoon(isHurried: false) });

        bool IsOverSoon(bool isHurried)
        {
            var effect = Take<AnimationEffect>("Burst");
            effect.Play();
            if (isHurried)
                effect.Hurry();
            _stage.Run(0.5);
            return !effect.Owner.Active;
        }
    }

    /// <summary>
    /// Fly has no clip and no way out, so the tests themselves decide when a coin moves on or is
    /// despawned.
    /// </summary>
    static void Coin(SceneObject item)
    {
        item.Add(new StateMachine { Controller = new Controller().State("Fly", static () => new EffectState()) });
        item.Add(new DynamicEffect());
    }

    /// <summary>
    /// The scene's middle is at 640, so the coin travels from 540 to 740 and is near 640 after half
    /// a second. Its number is told at the first NextEventStart, not at the second, and once more
    /// through OnDoubleDespawn when it is despawned.
    /// </summary>
    [Fact]
    public void A_coin_carries_its_number_and_hands_it_over_once()
    {
        var scene = Scene(("Coin", Coin));
        var coin = Take<DynamicEffect>("Coin", scene);
        coin.Owner.AnchoredPosition = new Vector2(-100, 0);
        coin.SetEndPosition(scene.Child("Purse").At(100, 0));
        coin._OnMoveStop.To(() => _heard.Add("there"));
        coin.OnDouble.Add(value => _heard.Add($"{value}"));
        coin.OnDoubleDespawn.Add(value => _heard.Add($"despawn {value}"));
        coin.PlayMove(7.5);
        _stage.Run(0.5);
        Assert.Equal(640, coin.Owner.Position.X, 2f);
        AssertHeard();
        _stage.Run(1);
        Assert.Equal(740, coin.Owner.Position.X, 0.001f);
        coin.NextEventStart();
        coin.NextEventStart();
        coin.Despawn();
        AssertHeard("there", "7.5", "despawn 7.5");

        // One that has its number already only sets out.
        coin = Take<DynamicEffect>("Coin", scene);
        // PlayMove without a number keeps the 3 given to Play. It is heard once, through OnFloat,
        // so the OnDouble listener of the first flight no longer answers.
        coin.Play(3);
        coin.PlayMove();
        coin.OnFloat.Add(value => _heard.Add($"{value}"));
        coin.NextEventStart();
        AssertHeard("3");
    }

    /// <summary>
    /// The player stands 50 to the right of the middle, so its coins report 690. The first coin is
    /// despawned and taken by somebody else before DespawnAllEffect runs. The player must have let
    /// go of it by then, or the stranger's coin would be stopped too and a third position heard.
    /// </summary>
    [Fact]
    public void A_player_ends_all_its_effects_and_none_that_others_took_since()
    {
        var scene = Scene(("Coin", Coin));
        var player = scene.Child("Player").At(50, 0).Add(new DynamicEffectPlayer { EffectName = "Coin" });
        player._OnEffectStop.To(effect => _heard.Add($"{effect.Owner.Position.X}"));
        player._OnEffectDespawn.To(value => _heard.Add($"gone {value}"));
        for (var value = 1; value <= 3; value++)
            player.Play(value);
        _stage.Step();
        // The player names no parent, so its coins are looked for below the object that holds the
        // Coin pool.
        var first = (DynamicEffect)scene.FindObject("Coin")!.FindAll<DynamicEffect>()[0];
        first.Despawn();
        AssertHeard("gone 1");

        var reused = Take<DynamicEffect>("Coin", scene);
        Assert.Same(first, reused);
        reused.Play(9);
        _stage.Step();
        player.DespawnAllEffect();
        AssertHeard("690", "690");
        Assert.Equal(EffectStatus.Play, reused.Status);
    }

    /// <summary>
    /// Two pools share the name Dot, and the one that comes first in the scene answers. Star lies
    /// below an inactive object and is found nevertheless, with the help of the GameObjectSubPool.
    /// </summary>
    [Fact]
    public void Templates_are_found_by_name_and_their_copies_put_where_they_are_wanted()
    {
        SceneObject hidden = null!;
        var scene = _stage.Show(s =>
        {
            s.Child("A").Add(new Pool { Template = "Dot", Build = static item => item.Add(new Label { Text = "first" }) });
            s.Child("B").Add(new Pool { Template = "Dot", Build = static item => item.Add(new Label { Text = "second" }) });
            hidden = s.Child("Hidden");
            hidden.Active = false;
            hidden.Child("C").Add(new Pool { Template = "Star", Build = static _ => { } });
            hidden.Add(new GameObjectSubPool { SubPools = [hidden] });
            s.Add(new GameObjectPool());
        });
        var place = scene.Child("Place").At(200, 100);
        var parent = scene.Child("Parent").At(-50, -50);
        // The copy takes its position from place, although it is given a different parent that
        // stands elsewhere.
        var dot = GameObjectPool.Instance.GetGameObject("Dot", place, parent)!;
        Assert.Equal((place.Position, "first"), (dot.Position, dot.Get<Label>()!.Text));
        Assert.Equal(
            new Vector3(5, 6, 0),
            GameObjectPool.Instance.GetGameObject("Dot", new Vector3(5, 6, 0), Quaternion.Identity, null)!.Position
        );
        Assert.NotNull(GameObjectPool.Instance.GetGameObject("Star", place, parent));
        Assert.Empty(_stage.Errors);
        // Names are compared with regard to case. An unknown one yields null and one logged error
        // rather than an exception.
        Assert.Null(GameObjectPool.Instance.GetGameObject("dot", place, parent));
        Assert.Equal("GameObject dot not found", Assert.Single(_stage.Errors));
    }

    /// <summary>
    /// The result is picked by FeatureGameResultIndex, here the second entry, so the default one
    /// before it must not matter. Number 1 leads to the free game, 2 to the bonus game and 5 to
    /// neither, which raises _OnPass. The free game's stop event follows within Play itself, as no
    /// frame is run. xUnit gathers the trailing strings into told.
    /// </summary>
    [Theory]
    [InlineData(1, "free", "free stop")]
    [InlineData(2, "bonus")]
    [InlineData(5, "pass")]
    public void A_spin_leads_into_the_feature_game_it_brought(int feature, params string[] told)
    {
        PlayEffectObject player = null!;
        _stage.Show(scene =>
        {
            scene.Add(
                new SlotModule.GameProxy
                {
                    GameId = "",
                    SlotModule_Response = new()
                    {
                        FeatureGameResult = [default, new() { FeatureID = feature }],
                        FeatureGameResultIndex = 1,
                    },
                }
            );
            player = scene.Add(new PlayEffectObject());
            player.OnPlayFreeGameTrans.To(() => _heard.Add("free"));
            player._StopFreeGameEffect.To(() => _heard.Add("free stop"));
            player.OnPlayBonusGameTrans.To(() => _heard.Add("bonus"));
            player._OnPass.To(() => _heard.Add("pass"));
        });
        player.Play();
        AssertHeard(told);
    }

    /// <summary>
    /// Looks up the pairs AnimationEffect2 with EffectState2 up to 16 by reflection, outside any
    /// namespace. A class that is missing or renamed becomes null here and makes its case fail when
    /// the test creates the instance. A further number needs a higher bound in the loop.
    /// </summary>
    public static TheoryData<Type, Type> Numbered()
    {
        var pairs = new TheoryData<Type, Type>();
        for (var i = 2; i <= 16; i++)
            pairs.Add(typeof(Effect).Assembly.GetType($"AnimationEffect{i}")!, typeof(Effect).Assembly.GetType($"EffectState{i}")!);
        return pairs;
    }

    /// <summary>
    /// The unnumbered AnimationEffect sits on the same object and must stay at None, which shows
    /// that a state wakes the effect of its own number. The clip lasts 0.1 seconds, so 0.2 are
    /// enough to reach Stop.
    /// </summary>
    [Theory]
    [MemberData(nameof(Numbered))]
    public void Each_numbered_effect_follows_the_state_of_its_number(Type effectType, Type stateType)
    {
        var effect = (Effect)Activator.CreateInstance(effectType)!;
        var other = new AnimationEffect();
        _stage.Show(scene =>
        {
            scene.Add(
                new StateMachine
                {
                    Controller = new Controller()
                        .State("On", new Clip(0.1f), () => (StateBehaviour)Activator.CreateInstance(stateType)!)
                        .State("Off")
                        .AtEnd(from: "On", to: "Off"),
                }
            );
            scene.Add(effect);
            scene.Add(other);
        });
        Assert.Equal((EffectStatus.Play, EffectStatus.None), (effect.Status, other.Status));
        _stage.Run(0.2);
        Assert.Equal(EffectStatus.Stop, effect.Status);
    }

    /// <summary>
    /// Open neither ends nor carries an EffectState, so time alone does not finish this effect.
    /// Only the call to AnimationEnd lets the player raise its stop event, within the next 0.1
    /// seconds.
    /// </summary>
    [Fact]
    public void A_way_into_a_game_is_over_when_its_effect_says_so()
    {
        var scene = Scene(("Doors", static item =>
            {
                item.Add(new StateMachine { Controller = new Controller().State("Open") });
                item.Add(new AnimationEffect());
            }));
        var player = scene.Child("Player").Add(new PlayEffectObject { _EffectRoot = scene.Child("Root") });
        player._StopBonusGameEffect.To(() => _heard.Add("there"));
        player.PlayEffectName("Doors");
        _stage.Run(0.2);
        AssertHeard();
        player._EffectRoot!.Children[0].Get<AnimationEffect>()!.AnimationEnd();
        _stage.Run(0.1);
        AssertHeard("there");
    }
}
