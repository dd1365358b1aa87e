/*
 * Checks Browser.IsInstalled against a temporary folder in which empty files stand for programs
 * and applications/mimeinfo.cache names who opens which links. The rows show that neither a taker
 * for https without a program nor xdg-open without such a taker is enough, while x-www-browser or
 * a chosen program makes up for the missing taker.
 */
namespace Zelk.Engine.Tests;

public sealed class BrowserTests
{
    [Theory]
    [InlineData("", "x-scheme-handler/https=web.desktop;", null, false)]
    [InlineData("xdg-open", "x-scheme-handler/mailto=post.desktop;", null, false)]
    [InlineData("xdg-open", "x-scheme-handler/https=web.desktop;", null, true)]
    [InlineData("xdg-open x-www-browser", "", null, true)]
    [InlineData("xdg-open", "", "lynx", true)]
    public void Links_need_somebody_who_takes_them_and_somebody_who_shows_them(
        string programs,
        string opens,
        string? chosen,
        bool isInstalled
    )
    {
        var folder = Directory.CreateTempSubdirectory("browser").FullName;
        foreach (var program in programs.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            File.WriteAllText(Path.Combine(folder, program), "");
        File.WriteAllText(
            Path.Combine(Directory.CreateDirectory(Path.Combine(folder, "applications")).FullName, "mimeinfo.cache"),
            $"[MIME Cache]\n{opens}\n"
        );
        // The first data folder does not exist and must simply be passed over.
        Assert.Equal(isInstalled, Browser.IsInstalled([folder], ["/nowhere", folder], chosen));
        Directory.Delete(folder, recursive: true);
    }
}
