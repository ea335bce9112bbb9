namespace Skirmish.Battle;

/// <content>The player's role, and the roles that they can choose.</content>
public partial class BattlePlayer
{
    // Random choices depend on the order of this list, so it must be the same on all clients.
    private static readonly FastList<uint> Candidates = [];

    public List<Msg.RoleData> ValidRoles { get; } = [];

    /// <summary>0 for none.</summary>
    public uint RoleId { get; private set; }
    public uint LastValidRoleId { get; private set; }

    /// <summary>The frame in which a human last took control of the current role.</summary>
    public int CurRoleStartFrame { get; private set; }
    public int LastChangeRoleTimeMs { get; private set; }

    /// <summary>Checks whether the player may choose a role now.</summary>
    public bool CanChooseRole() => Context.Options.RoleChooseType switch
    {
        RoleChooseType.ChooseAtHome => IsRoleDeadOrMissing || IsUnusedAtSpawn(RoleEntity!),
        RoleChooseType.ChooseOnStart => RoleEntity == null,
        RoleChooseType.ChooseOnDeath => IsRoleDeadOrMissing,
        RoleChooseType.ChooseAtHomeWhenLocked => RoleEntity == null || Context.Map.GetBornPoint(CampId) is { Locked: true },
        _ => false,
    };

    /// <summary>Checks whether the role is still available in the player's team.</summary>
    public bool CanChooseRole(uint roleId) =>
        Context.CanChooseSameRole || !Team.PlayerList.Exists(player => player.RoleId == roleId);

    public Msg.RoleData? GetValidRole(uint roleId)
    {
        foreach (var role in ValidRoles)
        {
            if (role.Id == roleId)
                return role;
        }

        return null;
    }

    /// <summary>Sets the role without checking whether the player may choose it. 0 removes the role.</summary>
    public void ChangeRole(uint roleId)
    {
        if (roleId == RoleId)
            return;

        LastChangeRoleTimeMs = (int)Context.FrameSynchr.CurrentTimeMs;
        if (IsCtrling)
            RecordEndUseRole();

        RoleId = roleId;
        if (roleId != 0)
            LastValidRoleId = roleId;

        if (IsCtrling)
            RecordBeginUseRole();

        CheckEntity();
    }

    /// <summary>
    /// Changes to another valid role that is available in the team. If there is none, a player without a role gets any valid one.
    /// </summary>
    public void RandomChangeValidRole()
    {
        Candidates.Clear();
        foreach (var role in ValidRoles)
            Candidates.Add(role.Id);

        if (!ChangeToCandidate() && RoleId == 0 && ValidRoles.Count > 0)
            ChangeRole(ValidRoles[Context.Random.NextInt(ValidRoles.Count)].Id);
    }

    /// <summary>Like <see cref="RandomChangeValidRole"/>, but prefers roles that bots can play.</summary>
    public void AiRandomChangeValidRole()
    {
        var properRoles = GameConfig.Instance.AiProperRoles;
        Candidates.Clear();
        foreach (var role in ValidRoles)
        {
            if (properRoles.Length == 0 || properRoles.Contains(role.Id))
                Candidates.Add(role.Id);
        }

        if (!ChangeToCandidate())
            RandomChangeValidRole();
    }

    /// <summary>Changes to a random one of the given roles, even if the player does not own it.</summary>
    public void RandomChangeRole(uint[] includes)
    {
        Candidates.Clear();
        foreach (var roleId in includes)
        {
            if (Context.CreateInfo.ValidRoles.Contains(roleId))
                Candidates.Add(roleId);
        }

        if (!ChangeToCandidate() && RoleId == 0 && includes.Length > 0)
            ChangeRole(includes[Context.Random.NextInt(includes.Length)]);
    }

    public void RecordBeginUseRole() => CurRoleStartFrame = CurrentFrame;

    public void RecordEndUseRole()
    {
        if (RoleId == 0)
            return;

        var frames = CurrentFrame - CurRoleStartFrame;
        Stat.GetRoleStat(RoleId, true)!.UseFrame += frames;
        Context.Statistics.GetRoleStat(CampId, RoleId, true)!.UseFrame += frames;
    }

    private bool IsRoleDeadOrMissing => RoleEntity == null || RoleEntity.Unit?.UnitState == UnitState.DieEnd;

    /// <summary>The role entity is at its spawn point, and has not used a skill since the last revival.</summary>
    private bool IsUnusedAtSpawn(Entity role) =>
        Context.Map.IsInSelfBornPoint(role)
        && (role.Skill is not { } skills || role.Unit?.LastReviveFrame >= skills.LastSkillCdFrame);

    /// <summary>Returns false if none of the candidates is available.</summary>
    private bool ChangeToCandidate()
    {
        if (Context.CanChooseSameRole)
        {
            Candidates.FastRemove(RoleId);
        }
        else
        {
            foreach (var player in Team.PlayerList)
                Candidates.FastRemove(player.RoleId);
            if (IsComputer)
                ExcludeRolesForTeammates();
        }

        if (Candidates.Count == 0)
            return false;

        ChangeRole(Candidates[Context.Random.NextInt(Candidates.Count)]);
        return true;
    }

    /// <summary>Removes the roles that human teammates may still want to choose, unless no others are left for the bot.</summary>
    private void ExcludeRolesForTeammates()
    {
        var count = 0;
        foreach (var roleId in Candidates)
            count += MayTeammateChoose(roleId) ? 0 : 1;
        for (var i = Candidates.Count - 1; i >= 0 && count > 0; i--)
        {
            if (MayTeammateChoose(Candidates[i]))
                Candidates.FastRemoveAt(i);
        }

        bool MayTeammateChoose(uint roleId) => Team.PlayerList.Exists(
            mate => mate is { IsComputer: false, RoleId: 0 } && mate.CanChooseRole() && mate.GetValidRole(roleId) != null);
    }

    private void BuildValidRoles(BattlePlayerData data)
    {
        var options = Context.Options;
        var allowed = options.RoleListType == RoleListType.All
            ? Context.CreateInfo.ValidRoles.Select(GetRoleData)
            : data.ValidRoles;
        ValidRoles.AddRange(allowed.Where(role => options.Allows(role.Id)));

        foreach (var roleId in options.FreeRoleList)
        {
            if (GetValidRole(roleId) == null)
                ValidRoles.Add(GetRoleData(roleId));
        }

        Msg.RoleData GetRoleData(uint roleId) => data.ValidRoles.Find(role => role.Id == roleId) ?? new() { Id = roleId };
    }
}
