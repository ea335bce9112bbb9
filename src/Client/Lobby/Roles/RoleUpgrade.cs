namespace Skirmish.Client;

/// <summary>Glow takes a fighter to his next level. What that brings is shown, and then the player's own new level, if he has one.</summary>
public static class RoleUpgrade
{
    public static void Ask(RoleData role)
    {
        if (!role.CanUpgrade || !Payment.IsCovered(role.LvUpConsume))
            return;
        var level = RuneDataMgr.Instance.GenLv;
        RoleDataMgr.Instance.ReqRoleUpgrade(role.ID, rsp =>
        {
            if (rsp == null)
                return;
            UIPopupRoleUpgrade.Show(rsp.RoleId, rsp.Level - 1, rsp.Level, rsp.AddExp);
            if (RuneDataMgr.Instance.NeedShowLevelUp)
                UIHallRuneUpgrade.ShowRuneGenLvUpgrade(level);
        });
    }
}
