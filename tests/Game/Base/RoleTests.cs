/*
 * Compares the interfaces declared in the source text of Roles.cs with those that the subclasses
 * of MonoSingletonBase implement, and fails with the names that no such class has.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using SlotModule;

public sealed partial class RoleTests
{
    const string List = "../../../src/Game/Base/Singletons/Roles.cs";

    /// <summary>Whoever asks for one that nobody plays hears nothing, and goes on without.</summary>
    [Fact]
    public void EachRoleIsPlayed()
    {
        var roles = Roles().Matches(File.ReadAllText(Path.Combine(Path.GetDirectoryName(Here())!, List)));
        // Each type only stands for its assembly; managers in an assembly that is not named here
        // are not found.
        var managers = ((Type[])[typeof(PlayerProxy), typeof(SceneFeatures), typeof(Titles)])
            .SelectMany(static known => known.Assembly.GetTypes())
            .Where(static type => type.IsSubclassOf(typeof(MonoSingletonBase)));
        var played = managers.SelectMany(static manager => manager.GetInterfaces()).Select(static role => role.Name);
        Assert.Empty(roles.Select(static role => role.Value).Except(played));
    }

    /// <summary>
    /// The compiler fills in this source file's path, so List is resolved from the source folder
    /// and not from where the tests run.
    /// </summary>
    static string Here([CallerFilePath] string file = "") => file;

    /// <summary>
    /// Takes only the name after the keyword, and only from lines that begin with it, so an
    /// indented interface is passed over.
    /// </summary>
    [GeneratedRegex(@"(?<=^public interface )\w+", RegexOptions.Multiline)]
    private static partial Regex Roles();
}
