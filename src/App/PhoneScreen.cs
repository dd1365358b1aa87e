using Zelk.PlayServer;

namespace Zelk.App;

/// <summary>Stands in for the player's phone. A message is gone with its window, but what it brings can be taken along.</summary>
static class PhoneScreen
{
    public static void Show(PhoneMessage message) =>
        WindowManager.Instance.Confirm(
            message.Text,
            null,
            Wording.Of("phone.copy"),
            null,
            next2: () => PlayerProfileInfoPanel.Copy(message.Code),
            leadsOn: true
        );
}
