/*
 * Serves two JSON pages: the gate, which gives a client the house's addresses, status, texts and
 * accepted versions, and the country taken from this machine's region settings. Gate joins the
 * house's settings with its address; Country answers with an empty text unless the region has a
 * two-letter code other than Nowhere.
 */
using System.Globalization;

namespace Zelk.PlayServer;

static class Lists
{
    public const string GatePath = "/gate.json",
        CountryPath = "/country";

    /// <summary>What a machine without a country calls it.</summary>
    const string Nowhere = "IV";

    [Page(GatePath)]
    static Page Gate(Call call)
    {
        var (address, gate) = (call.House.Address, call.House.Gate);
        // One object serves as the default path and for every listed version, so all of them get
        // the same addresses. The property names go out as they are written.
        var ends = new
        {
            plantformUrl = address,
            communityServer = address,
            paymentRedirectProxy = address + WebStore.Path,
            publicityImage = true,
        };
        // Empty settings have a meaning here: no festival takes the one that the calendar gives
        // for now, no update address leaves updateUrl without entries, and no versions turn
        // versionCheck off.
        return Page.OfJson(
            new
            {
                prod = new
                {
                    server = new
                    {
                        title = "Zelk Slots",
                        hex = "#E8B84A",
                        gate.Status,
                        gate.WhiteList,
                        festival = gate.Festival.Length > 0 ? gate.Festival : HouseNews.FestivalOf(Seasons.ClockAt(call.Now)),
                        maintainUrl = "",
                        fbLoginUrl = SignInPage.AddressOf(call.House),
                        fbLoginRedirectUrl = SignInPage.ReturnOf(call.House),
                        // What is no Windows goes by the name of a phone.
                        updateUrl = new[] { "pc", "android" }
                            .Where(_ => gate.UpdateUrl.Length > 0)
                            .ToDictionary(static name => name, _ => gate.UpdateUrl),
                        defaultMarqueeMsg = Sheets.Texts.In("server.marquee", call.Query.Text("lang")),
                        languagePack = Sheets.Texts.Languages.ToDictionary(
                            static language => language,
                            static language => new { maintainInfo = Sheets.Texts.In("a162", language) }
                        ),
                        versionCheck = gate.Versions.Length > 0,
                        version = new { a = gate.Versions.ToDictionary(static version => version, _ => ends) },
                        defaultPath = ends,
                    },
                    websiteUrl = address + PrintedPage.Folder + "about",
                },
            }
        );
    }

    /// <summary>In place of a public look-up: where this machine is. One that does not know leaves it open.</summary>
    [Page(CountryPath)]
    static Page Country(Call call) =>
        Page.OfJson(
            new
            {
                country = RegionInfo.CurrentRegion.TwoLetterISORegionName is { Length: 2 } region and not Nowhere ? region : "",
                ip = "127.0.0.1",
            }
        );
}
