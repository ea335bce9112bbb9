namespace Skirmish.Lobby;

/// <content>Which items the player has not looked at yet.</content>
public sealed partial class BagDataMgr
{
    private const string FirstLogin = "___first_login_np_";

    /// <summary>Raised when the player has looked at a new item.</summary>
    public readonly Signal ShowDataChgDlg = new();

    public static bool IsGoodsShowed(GoodsData goods) => AccountProfile.GetProfileInt(KeyOf(goods), 0) == 1;

    public void SetGoodsShowed(GoodsData goods)
    {
        if (IsGoodsShowed(goods))
            return;
        AccountProfile.SetProfileInt(KeyOf(goods), 1);
        AccountProfile.Save();
        ShowDataChgDlg.Raise();
    }

    public bool HasUnshownGoods(eBagShowType stype) =>
        GetShowData(stype).Exists(goods => !IsGoodsShowed(goods));

    private static string KeyOf(GoodsData goods) => $"__gs_{(int)goods.Type}_{goods.Id}";

    // At the first login on this machine, the items that the player already has do not count as new.
    private void MarkInitialGoods()
    {
        if (AccountProfile.GetProfileInt(FirstLogin, 1) == 0)
            return;
        AccountProfile.SetProfileInt(FirstLogin, 0);
        foreach (var goods in GetShowData(eBagShowType.All))
            AccountProfile.SetProfileInt(KeyOf(goods), 1);
        AccountProfile.Save();
    }
}
