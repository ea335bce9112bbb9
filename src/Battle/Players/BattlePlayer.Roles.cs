namespace Skirmish.Battle;

/// <content>Which role the player has and may take.</content>
public partial class BattlePlayer
{
    // Their order, and how a removal changes it, decides what a random number picks.
    private static readonly FastList<uint> Candidates = [];

    public List<Msg.RoleData> ValidRoles { get; } = [];

    /// <summary>0 for none.</summary>
    public uint RoleId { get; private set; }
    public uint LastValidRoleId { get; private set; }

    /// <summary>When the present stretch of human control of the role began.</summary>
    public int CurRoleStartFrame { get; private set; }
    public int LastChangeRoleTimeMs { get; private set; }

    /// <summary>Whether the player may choose now.</summary>
    public bool CanChooseRole() => Context.Options.RoleChooseType switch
    {
        RoleChooseType.ChooseAtHome => IsRoleGone || IsRestedAtHome(RoleEntity!),
        RoleChooseType.ChooseOnStart => RoleEntity == null,
        RoleChooseType.ChooseOnDeath => IsRoleGone,
        RoleChooseType.ChooseAtHomeWhenLocked => RoleEntity == null || Context.Map.GetBornPoint(CampId) is { Locked: true },
        _ => false,
    };

    /// <summary>Whether the team leaves the role free.</summary>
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

    /// <summary>Does not ask whether the player may; 0 takes the role away.</summary>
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

    /// <summary>Another valid role that the team leaves free; any valid one for a player without a role.</summary>
    public void RandomChangeValidRole()
    {
        Candidates.Clear();
        foreach (var role in ValidRoles)
            Candidates.Add(role.Id);

        if (!ChangeToCandidate() && RoleId == 0 && ValidRoles.Count > 0)
            ChangeRole(ValidRoles[Context.Random.NextInt(ValidRoles.Count)].Id);
    }

    /// <summary>The same, but a role that a bot can play if there is one.</summary>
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

    /// <summary>One of these roles, whether or not the player has it.</summary>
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

    private bool IsRoleGone => RoleEntity == null || RoleEntity.Unit?.UnitState == UnitState.DieEnd;

    /// <summary>At home, and no skill was used since the last revival.</summary>
    private bool IsRestedAtHome(Entity role) =>
        Context.Map.IsInSelfBornPoint(role)
        && (role.Skill is not { } skills || role.Unit?.LastReviveFrame >= skills.LastSkillCdFrame);

    /// <summary>False when the team, or the player itself, has them all.</summary>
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
                LeaveToPeople();
        }

        if (Candidates.Count == 0)
            return false;

        ChangeRole(Candidates[Context.Random.NextInt(Candidates.Count)]);
        return true;
    }

    /// <summary>Whoever still chooses finds his own roles free, as long as there are others for the computer.</summary>
    private void LeaveToPeople()
    {
        var count = 0;
        foreach (var roleId in Candidates)
            count += IsWanted(roleId) ? 0 : 1;
        for (var i = Candidates.Count - 1; i >= 0 && count > 0; i--)
        {
            if (IsWanted(Candidates[i]))
                Candidates.FastRemoveAt(i);
        }

        bool IsWanted(uint roleId) => Team.PlayerList.Exists(
            mate => mate is { IsComputer: false, RoleId: 0 } && mate.CanChooseRole() && mate.GetValidRole(roleId) != null);
    }

    private void BuildValidRoles(BattlePlayerData data)
    {
        var options = Context.Options;
        var allowed = options.RoleListType == RoleListType.All
            ? Context.CreateInfo.ValidRoles.Select(FindOwn)
            : data.ValidRoles;
        ValidRoles.AddRange(allowed.Where(role => options.Allows(role.Id)));

        foreach (var roleId in options.FreeRoleList)
        {
            if (GetValidRole(roleId) == null)
                ValidRoles.Add(FindOwn(roleId));
        }

        Msg.RoleData FindOwn(uint roleId) => data.ValidRoles.Find(role => role.Id == roleId) ?? new() { Id = roleId };
    }
}
