/*
 * Checks SceneLoad, which fetches a scene and reports its progress, and SceneLoader, which adds,
 * replaces and unloads scenes. The constructor shows "Old" with a SceneLoad in it and registers
 * "New", whose preparation blocks until _fetched is completed. A test thus decides when "New" is
 * there, and steps the stage to see what follows. Handlers write into _told, so its order is the
 * order of events.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class SceneLoadTests : IDisposable
{
    const int Megabyte = 1 << 20;

    readonly Stage _stage = new();
    readonly TaskCompletionSource _fetched = new();
    readonly List<string> _told = [];
    /// <summary>
    /// Null until the preparation of "New" has begun, so a test must step the stage until it is
    /// set.
    /// </summary>
    Preparation _preparation = null!;
    SceneLoad _load = null!;

    public SceneLoadTests()
    {
        _stage.Show(scene => _load = scene.Add(new SceneLoad()), "Old");
        _stage.World.Scenes.Add(
            "New",
            static _ => { },
            preparation =>
            {
                _preparation = preparation;
                preparation.TotalBytes = 5 * Megabyte;
                // The test goes on stepping frames while this blocks, so the preparation has to
                // run beside them.
                _fetched.Task.Wait();
            }
        );
        _stage.World.Scenes.Add("Other", static _ => { });
        _load._OnFinishLoad.To(() => _told.Add("ready"));
        _load._OnDownloadMaxSize.To(size => _told.Add($"of {size}"));
    }

    string Active => _stage.World.Scenes.ActiveName;

    public void Dispose()
    {
        // Lets a preparation that still waits come to its end before the stage goes. A test may
        // have completed the task already, and then SetResult would throw.
        _fetched.TrySetResult();
        _stage.Dispose();
    }

    [Fact]
    public void A_scene_comes_when_it_is_there_and_the_bar_follows_at_its_own_pace()
    {
        var (share, size, isDownload) = (0f, 0L, false);
        _load._OnLoadProgreass.To(value =>
        {
            // The bar never falls and grows by at most 0.4 / 60, about 0.0067, at a time; the last
            // term allows for rounding.
            Assert.InRange(value, share, share + 0.4f / 60 + 0.0001f);
            share = value;
        });
        _load._OnDownloadCurrentSize.To(value => size = value);
        _load._OnIsNewBundleDownload.To(value => isDownload = value);
        _load.StartSceneLoad("New");
        Assert.True(_stage.RunUntil(() => _preparation is { TotalBytes: > 0 }));
        (_preparation.LoadedBytes, _preparation.Progress) = (2 * Megabyte, 0.4f);
        // At one such step a frame, 0.4 is reached after 60 frames; the other 60 show that the bar
        // stops there.
        for (var frame = 0; frame < 120; frame++)
            _stage.Step();
        // Sizes are told in megabytes: 2 * 2^20 loaded bytes arrive as 2.
        Assert.Equal(("Old", 0.4f, 2, true), (Active, share, size, isDownload));
        _fetched.SetResult();
        Assert.True(_stage.RunUntil(() => Active == "New"));
        Assert.Equal(["of 5", "ready"], _told);
    }

    [Fact]
    public void A_scene_that_is_only_made_ready_waits_to_be_let_in_and_gives_way_to_another()
    {
        _fetched.SetResult();
        _load.allowSceneActivation = false;
        _load.StartSceneLoad("New");
        Assert.True(_stage.RunUntil(() => _told.Contains("ready")));
        _stage.Run(1);
        Assert.Equal("Old", Active);
        _load.AllowSceneActivation();
        // No frame runs between letting "New" in and asking for "Other", and the later request
        // must win.
        _load.StartSceneLoad("Other");
        _stage.Run(1);
        Assert.Equal("Other", Active);
    }

    [Fact]
    public void Scenes_come_beside_others_or_in_their_place_and_wait_where_they_are_told_to()
    {
        _fetched.SetResult();
        SceneLoader loader = null!;
        var scenes = _stage.World.Scenes;
        scenes.Add("Told", scene =>
        {
            var starter = scene.Add(new SceneStarter());
            starter._OnStart.To(() => _told.Add("start"));
            starter._OnDestroy.To(() => _told.Add("end"));
        });
        _stage.Show(scene => loader = scene.Add(new SceneLoader()), "First");
        loader._OnSceneLoaded.To((scene, mode) => _told.Add($"{scene} {mode}"));
        loader._OnSceneUnloaded.To(scene => _told.Add($"no {scene}"));
        loader.AttachScene("Told");
        _stage.Run(0.1);
        // The name is matched without regard to case: "told" unloads "Told".
        loader.UnloadScene("told");
        Assert.Equal(["Told Added", "start", "end", "no Told"], _told);

        (loader._Async, loader._allowSceneActivation) = (true, false);
        loader._LoadSceneUI.To(_told.Add);
        // Whoever lets a scene in that is still to come has it let in when it does.
        loader.AllowSceneActicationTrue();
        loader.LoadScene("Other");
        _stage.Run(0.2);
        // Four entries were there before, so index 4 is the first since then: the name passed on
        // by _LoadSceneUI.
        Assert.Equal(("Other", "Other"), (Active, _told[4]));
        // The former loader belonged to the scene that was replaced, so the present scene gets a
        // new one.
        loader = scenes.On[0].Root.Add(new SceneLoader { _Async = true, _allowSceneActivation = false });
        loader.LoadScene("Told");
        _stage.Run(0.2);
        Assert.Equal("Other", Active);
        loader.AllowSceneActicationTrue();
        _stage.Run(0.1);
        Assert.Equal("Told", Active);
        // Load takes a position in Names, not a name.
        scenes.On[0].Root.Add(new LoadScene()).Load(scenes.Names.ToList().IndexOf("Told"));
        _stage.Run(0.1);
        Assert.Equal("Told", Active);
        scenes.On[0].Root.Add(new SceneLoader { Mode = LoadMode.Added }).LoadScene("Other");
        _stage.Run(0.1);
        Assert.Equal(["Told", "Other"], scenes.On.Select(static scene => scene.Name));
    }

    [Fact]
    public void Nobody_waits_for_ever_for_a_scene_that_can_t_come()
    {
        _stage.World.Scenes.Add("ExitRoom", static _ => { });
        SceneLoader loader = null!;
        _stage.Show(scene =>
        {
            scene.Add(new SystemProxy());
            scene.Add(new CallerProxy());
            loader = scene.Add(new SceneLoader { _Async = true });
        });
        loader.LoadScene("Nowhere");
        _stage.Run(0.2);
        Assert.Equal("ExitRoom", Active);
    }

    /// <summary>
    /// Half of 1001 is 500.5, which is cut to 500; 100 percent must give the full 1001.
    /// </summary>
    [Theory, InlineData(1001, 50, 500), InlineData(1001, 100, 1001)]
    public void Whoever_knows_the_size_tells_how_much_is_there(long size, long percent, long bytes)
    {
        var told = new List<long>();
        _load._OnBundleMaxSizeSet.To(told.Add);
        _load._OnBundleCurrentSizeSizeSet.To(told.Add);
        _load.maxBundleSize = size;
        _load.SetBundleSize(percent);
        Assert.Equal([size, bytes], told);
    }

    [Fact]
    public void An_empty_name_means_the_scene_before()
    {
        _load.SceneName = "Other";
        _load.StartSceneLoad("");
        _stage.Run(0.1);
        Assert.Equal("Other", Active);
    }
}
