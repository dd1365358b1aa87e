/*
 * Checks the pools that lend scene objects by template name and take them back for further use. A
 * Pool component names a template and knows how to build its items; GameObjectPool serves the
 * scene, and PrefabObjectPool the templates of one view. A returned object is switched off, at
 * once or after a delay, and the next request for its name gets the same object again.
 */
using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class PoolTests : IDisposable
{
    readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// The width serves as a mark: the tests read it from an item to tell which of several
    /// templates built it.
    /// </summary>
    static void Template(SceneObject root, string name, float width) =>
        root.Child(name).Add(new Pool { Template = name, Build = item => item.Size = new Vector2(width, 10) });

    [Fact]
    public void Objects_are_found_by_name_put_in_their_place_and_used_again()
    {
        SceneObject parent = null!,
            place = null!;
        _stage.Show(scene =>
        {
            parent = scene.Child("Parent").At(100, 0);
            place = scene.Child("Place").At(-50, 20);
            place.Angle = 90;
            Template(scene, "lamp", 1);
            // Has the same name as the one before; the lamp of width 1 shows that the first is
            // used.
            Template(scene, "lamp", 2);
            var hidden = scene.Child("Hidden");
            hidden.Active = false;
            Template(hidden, "dot", 3);
            // The template below the inactive object is made known through this sub pool, and
            // "dot" can then be lent although its template is hidden.
            hidden.Add(new GameObjectSubPool { SubPools = [hidden] });
            scene.Add(new GameObjectPool());
        });
        var pool = GameObjectPool.Instance;
        Assert.True(pool.IsInit);
        // Position and rotation given as values are relative to the parent: the lamp is at (5, 6,
        // 0) within it, although the parent stands at 100.
        var lamp = pool.GetGameObject("lamp", new Vector3(5, 6, 0), Quaternion.Identity, parent)!;
        Assert.Equal((1, new Vector3(5, 6, 0), parent), (lamp.Size.X, lamp.LocalPosition, lamp.Parent));
        // Given an object as the place, the pool takes over its position and angle in the world,
        // whatever the parent's own position is.
        var dot = pool.GetGameObject("dot", place, parent)!;
        Assert.Equal(3, dot.Size.X);
        Assert.True(Vector3.Distance(place.Position, dot.Position) < 0.01f);
        Assert.Equal(90, dot.Angle, 0.01f);

        // The delay is two seconds: after 1.9 the lamp is still there, after 2.1 it is gone.
        pool.DesGameObject(lamp, 2);
        _stage.Run(1.9);
        Assert.True(lamp.ActiveInTree);
        _stage.Run(0.2);
        Assert.False(lamp.ActiveInTree);
        Assert.Same(lamp, pool.GetGameObject("lamp", place, parent));
        Assert.Empty(_stage.Errors);
        // Names are compared with their case. An unknown one gives null and a logged error; the
        // check before makes sure that the error comes from this call.
        Assert.Null(pool.GetGameObject("Lamp", place, parent));
        Assert.Equal(["GameObject Lamp not found"], _stage.Errors);
    }

    [Fact]
    public void A_view_has_templates_of_its_own()
    {
        PrefabObjectPool own = null!;
        var place = _stage.Show(scene =>
        {
            // Both the scene and the view have a "card"; the width of 2 proves that the view's own
            // is taken.
            Template(scene, "card", 1);
            var view = scene.Child("View");
            Template(view, "card", 2);
            view.Child("Glow")
                .Add(
                    new Pool
                    {
                        Template = "glow",
                        Build = static item =>
                            item.Add(new StateMachine { Controller = new Controller() }).Owner.Add(new AnimationEffect()),
                    }
                );
            own = view.Add(new PrefabObjectPool());
        });
        var card = own.GetGameObject("card", place, place)!;
        Assert.Equal(2, card.Size.X);
        card.Add(new PoolItemDespawn()).Despawn();
        Assert.Same(card, own.GetGameObject("card", Vector3.Zero, Quaternion.Identity, place));
        // isEffect decides which of the two kinds of request is served. While it is off GetEffect
        // throws, even for a template that exists; once it is on, GetGameObject gives null for the
        // card. An unknown effect throws in either case.
        Assert.Throws<KeyNotFoundException>(() => own.GetEffect("glow", place, place));
        own.isEffect = true;
        Assert.Null(own.GetGameObject("card", place, place));
        Assert.IsType<AnimationEffect>(own.GetEffect("glow", place, place));
        var glow = own.GetEffect("glow", new Vector3(5, 6, 0), Quaternion.Identity, place).Owner;
        Assert.Equal(new Vector3(5, 6, 0), glow.LocalPosition);
        // A delay of 0 works at once, without a step of the stage.
        own.DesGameObject(glow, 0);
        Assert.False(glow.Active);
        Assert.Throws<KeyNotFoundException>(() => own.GetEffect("gloom", place, place));
    }

    /// <summary>A late return must not take an object from its next user.</summary>
    [Fact]
    public void A_return_that_was_overtaken_does_nothing()
    {
        var root = _stage.Show(static scene =>
        {
            Template(scene, "coin", 1);
            scene.Add(new GameObjectPool());
        });
        var coin = GameObjectPool.Instance.GetGameObject("coin", root, root)!;
        // Sets a return for one second later, then returns the coin at once. It is lent again
        // before the second is over, and after two seconds must still be active.
        coin.Despawn(1);
        coin.Despawn();
        Assert.Same(coin, GameObjectPool.Instance.GetGameObject("coin", root, root));
        _stage.Run(2);
        Assert.True(coin.ActiveInTree);
    }
}
