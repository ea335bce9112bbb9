namespace Skirmish.Client;

/// <summary>Shows the charms unlocked by a new league rank, once per rank.</summary>
public sealed class NewCharmsAutoPopup : AutoPopup
{
    private const string LastShownKey = "charms_of_step";

    public override PopupOrder Order => PopupOrder.NewCharms;

    public override void Show()
    {
        if (DanDataMgr.Instance.GetSelfDanData() is not { } dan || dan.DanLv <= AccountProfile.GetProfileUint(LastShownKey, 1))
            return;
        AccountProfile.SetProfileUint(LastShownKey, dan.DanLv);
        AccountProfile.Save();
        if (dan.UnlockRunes.Any())
            UIHallUnlockRune.ShowPopup();
    }
}
