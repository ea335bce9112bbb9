namespace Skirmish.Client;

/// <summary>
/// Upgrades a fighter for glow (a currency), and shows the new level. Also shows the player's own new level, if the upgrade has raised it.
/// </summary>
public static class RoleUpgrade
{
    public static void Request(RoleData role)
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
