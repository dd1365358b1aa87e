/*
 * Checks that AssetFiles reads text from its own folder only, and that a failed load gives a null
 * text and exactly one logged error.
 */
namespace Zelk.Engine.Tests;

public sealed class AssetTests
{
    [Theory]
    [InlineData("texts/es.json", "¡Hola!")]
    [InlineData("texts/none.json", null)]
    [InlineData("../secret.txt", null)]
    [InlineData("", null)]
    public void An_asset_is_found_below_its_folder_alone(string address, string? text)
    {
        var folder = Directory.CreateTempSubdirectory("zelk").FullName;
        try
        {
            Directory.CreateDirectory(Path.Combine(folder, "assets/texts"));
            // The file starts with a byte order mark, which must not appear in the text.
            File.WriteAllText(Path.Combine(folder, "assets/texts/es.json"), "\uFEFF¡Hola!");
            // This file does exist beside the folder, so "../secret.txt" fails for leading outside
            // and not for want of a file.
            File.WriteAllText(Path.Combine(folder, "secret.txt"), "x");
            using var stage = new Stage();
            var assets = new AssetFiles(Path.Combine(folder, "assets"), stage.World.MainThread, stage.World.Log);

            AssetLoad? done = null;
            assets.Load(address, load => done = load);
            // The stage has to run until the answer is there.
            Assert.True(stage.RunUntil(() => done is not null));
            Assert.Equal(text, done!.Text);
            Assert.Equal(text is null ? [$"There is no asset '{address}'"] : [], stage.Errors);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
