/*
 * Checks, on a stage that is disposed after the test, that a second kept singleton neither
 * replaces the first nor dies, and that exactly one error tells of it; the shared object name
 * "Keeper" has to survive too.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class SpareSingletonTests : IDisposable
{
    readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    sealed class Keeper : MonoDontDestroyOnLoad<Keeper>;

    [Fact]
    public void One_that_only_stays_keeps_its_name_and_a_second_one_says_so_and_lives_on()
    {
        Keeper second = null!;
        _stage.Show(static o => o.Child("Keeper").Add(new Keeper()), "One");
        _stage.Show(o => second = o.Child("Keeper").Add(new Keeper()), "Two");
        Assert.Equal("Keeper", Keeper.Instance.Owner.Name);
        Assert.NotSame(second, Keeper.Instance);
        Assert.True(Keeper.IsExist());
        Assert.True(second.Exists());
        Assert.Single(_stage.Errors);
    }
}
