namespace Skirmish.Battle;

/// <content>Roles, skills and scores that are valid in this battle.</content>
public partial class GameContext
{
    // Results are cached, because they are needed each time a player is near a skill item.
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

    /// <summary>True if the player can currently score for the mode.</summary>
    public virtual bool CheckModeScoreValid(BattlePlayer player) =>
        player.CtrlEntity is not { } entity || !entity.Abnormity.Check(EntityAbnormityType.ForbidInteraction);

    /// <summary>Skill ids start with the id of their role. Other skills belong to all roles.</summary>
    private bool BelongsToValidRole(SkillRes res) =>
        res.BaseId is < 100 or > 99999 || CreateInfo.ValidRoles.Count == 0 || CreateInfo.ValidRoles.Contains(res.BaseId / 100);
}
