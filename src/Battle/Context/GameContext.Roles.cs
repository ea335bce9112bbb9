namespace Skirmish.Battle;

/// <content>Which roles, skills and scores a battle allows.</content>
public partial class GameContext
{
    // Remembered, because every skill that lies about is asked for each time somebody comes near it.
    public readonly HashSet<uint> ValidSkillSet = [];
    public readonly HashSet<uint> InvalidSkillSet = [];

    public bool CheckRoleValid(uint roleId)
    {
        if (Options.ForbidRoleList.Contains(roleId))
            return false;

        if (Options.FreeRoleList.Contains(roleId))
            return true;

        return CreateInfo.ValidRoles.Contains(roleId) && (Options.RoleList.Count == 0 || Options.RoleList.Contains(roleId));
    }

    public bool CheckSkillValid(uint skillResId)
    {
        if (ValidSkillSet.Contains(skillResId))
            return true;

        if (InvalidSkillSet.Contains(skillResId))
            return false;

        var valid = ResMetaManager<SkillRes>.Instance.GetRes(skillResId) is { } res && BelongsToValidRole(res);
        (valid ? ValidSkillSet : InvalidSkillSet).Add(skillResId);
        return valid;
    }

    /// <summary>Whether the player's mode score counts now.</summary>
    public virtual bool CheckModeScoreValid(BattlePlayer player) =>
        player.CtrlEntity is not { } entity || !entity.Abnormity.Check(EntityAbnormityType.ForbidInteraction);

    /// <summary>The id of a role's skill begins with the role; other skills belong to everyone.</summary>
    private bool BelongsToValidRole(SkillRes res) =>
        res.BaseId is < 100 or > 99999 || CreateInfo.ValidRoles.Count == 0 || CreateInfo.ValidRoles.Contains(res.BaseId / 100);
}
