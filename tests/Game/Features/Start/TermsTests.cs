/*
 * Listens to the ends of a RulePrivacyPolicy, each under a short name, and compares the order in
 * which they are told. The panel is put into the scene of a running Evening because it takes that
 * scene's RpcRequester to send the consent. LoginType and IsCreateAccount decide which end belongs
 * to a login.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>To whom the terms hand the player back.</summary>
public sealed class TermsTests
{
    [Fact]
    public void Each_way_in_goes_on_by_itself_with_the_terms_agreed_to_or_refused()
    {
        using var evening = new Evening();
        evening.WaitFor("Play now");
        var told = "";
        var scene = evening.Stage.World.Scenes.On[^1].Root;
        var terms = scene.Child("Terms").Add(new RulePrivacyPolicy { _RpcRequester = scene.Find<RpcRequester>(hiddenToo: true)! });
        (string Name, SceneEvent Event)[] ends =
        [
            ("agreed", terms._OnAgreeClickClick),
            ("closed", terms._OnCancelBasic),
            ("read", terms._OnCheckDataConfirm),
            ("put away", terms._OnCheckDataCancel),
            ("create", terms._OnZelkCreateConfirm),
            ("not create", terms._OnZelkCreateCancel),
            ("own", terms._OnZelkLoginConfirm),
            ("not own", terms._OnZelkLoginCancel),
            ("guest", terms._OnPlayNowLoginConfirm),
            ("not guest", terms._OnPlayNowLoginCancel),
            ("fast", terms._OnFastLoginConfirm),
            ("not fast", terms._OnFastLoginCancel),
            ("network", terms._OnFBLoginConfirm),
            ("not network", terms._OnFBLoginCancel),
            ("maker", terms._OnAppleLoginConfirm),
            ("not maker", terms._OnAppleLoginCancel),
            ("phone", terms._OnTelLoginConfirm),
            ("not phone", terms._OnTelLoginCancel),
        ];
        foreach (var (name, end) in ends)
            end.To(() => told += $"{name}, ");

        // A new account goes to create whatever its type, so zelk gives create when new and own
        // otherwise. An empty way marks a type without an end of its own: for line only agreed and
        // closed are told.
        foreach (
            var (type, isNew, way) in (ReadOnlySpan<(string, bool, string)>)
                [
                    ("zelk", true, "create"),
                    ("tel", true, "create"),
                    ("zelk", false, "own"),
                    ("playnow", false, "guest"),
                    ("fb", false, "network"),
                    ("apple", false, "maker"),
                    ("tel", false, "phone"),
                    ("line", false, ""),
                    ("fastlogin", false, "fast"),
                ]
        )
        {
            SharedInformationProxy.Instance.LoginType = type;
            (terms.IsCreateAccount, told) = (isNew, "");
            terms.ButtonAgreeClick();
            // A new account's consent goes out with the account.
            Assert.Equal(isNew, told.Length > 0);
            evening.WaitFor("the consent", () => told.Length > 0);
            // Closing after agreeing tells the refusing end as well, so one round shows both: for
            // zelk agreed, own, not own, closed.
            terms.ButtonCloseClick();
            Assert.Equal(way.Length > 0 ? $"agreed, {way}, not {way}, closed, " : "agreed, closed, ", told);
        }

        told = "";
        // Opened this way the terms are only read: the same two buttons now tell read and put
        // away, and no login goes on, though LoginType still names one.
        terms.OpenPanelDirectly();
        terms.ButtonAgreeClick();
        terms.OpenPanelDirectly();
        terms.ButtonCloseClick();
        Assert.Equal("read, put away, closed, ", told);
    }
}
