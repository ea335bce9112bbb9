namespace Skirmish.Client;

/// <summary>Shows the charms unlocked by a new league rank, once per rank.</summary>
public sealed class NewCharmsGreeting : HallGreeting
{
    private const string ToldOf = "charms_of_step";

    public override Place Turn => Place.NewCharms;

    public override void Show()
    {
        if (DanDataMgr.Instance.GetSelfDanData() is not { } step || step.DanLv <= AccountProfile.GetProfileUint(ToldOf, 1))
            return;
        AccountProfile.SetProfileUint(ToldOf, step.DanLv);
        AccountProfile.Save();
        if (step.UnlockRunes.Any())
            UIHallUnlockRune.ShowPopup();
    }
}
