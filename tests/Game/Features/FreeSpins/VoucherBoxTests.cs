using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class VoucherBoxTests
{
    [Fact]
    public void Developers_see_vouchers_of_all_kinds()
    {
        using var stage = new Stage();
        FreeSpinBoxRequest request = null!;
        stage.Show(scene =>
        {
            scene.Add(new PlayerProxy());
            scene.Add(new FreeSpinBoxProxy());
            request = scene.Add(new FreeSpinBoxRequest { RpcRequester = null! });
        });
        var page = -1;
        request._OnEnd.Add(opened => page = opened);
        request.SetFakeData();
        request.SetFakeData();
        var box = FreeSpinBoxProxy.Instance.FreeSpinPlayInfoDic;
        Assert.Equal((0, 10, 4), (page, box.Count, box.Select(FreeSpinBoxItem.TypeOf).Distinct().Count()));
        Assert.All(box, static voucher => Assert.Equal(20, voucher.total));
    }
}
