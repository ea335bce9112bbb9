namespace Skirmish.Battle;

/// <content>The player's scores, titles and role statistics.</content>
public partial class BattlePlayer
{
    /// <summary>Called with the player and the actual change.</summary>
    public Action<BattlePlayer, int>? ModeScoreChangeCallback;

    private readonly Dictionary<uint, int> _titleDic = [];

    public long Score { get; set; }
    public int ModeScore => Stat.ModeScore;

    /// <summary>0 if the mode does not count the score at the moment.</summary>
    public int ValidModeScore => ModeScore != 0 && Context.CheckModeScoreValid(this) ? ModeScore : 0;

    /// <summary>The score never falls below 0.</summary>
    public void ChangeModeScore(int delta)
    {
        delta = Math.Max(delta, -ModeScore);
        if (delta == 0)
            return;

        Stat.ModeScore += delta;
        ModeScoreChangeCallback.Raise(this, delta);
        Context.PlayerMgr.PlayerModeScoreChangeCallback.Raise(this, delta);
    }

    public void ClearTitleData() => _titleDic.Clear();
    public void AddTitleData(uint titleId, int dataValue) => _titleDic[titleId] = dataValue;
    public Dictionary<uint, int> GetTitleData() => _titleDic;

    /// <summary>Sorted by role id.</summary>
    public List<Msg.CSDTRoleStat> CollectRoleStats()
    {
        var roles = new SortedDictionary<uint, Msg.CSDTRoleStat>();
        if (Context.RoleStatatisticType == RoleStatatisticType.AllRole)
        {
            foreach (var stat in Stat.RoleStats.Values)
                stat.Report(roles, Context.FrameSynchr.MsPerFrame);
        }

        AddCurrentRole(roles);
        return [.. roles.Values];
    }

    /// <summary>
    /// Adds what the counters do not include yet: the time since the player took control of the current role, and its talents.
    /// </summary>
    public void AddCurrentRole(SortedDictionary<uint, Msg.CSDTRoleStat> roles)
    {
        var talent = RoleEntity?.Talent;
        if (RoleId == 0 || !IsCtrling && talent == null)
            return;

        var role = PlayerRoleStat.GetRecord(roles, RoleId);
        if (IsCtrling)
            role.UseTime += (uint)(Context.FrameSynchr.MsSince(CurRoleStartFrame) / 1000);

        if (talent != null)
        {
            role.Talents.Clear();
            role.Talents.Add(talent.Choice.Take(talent.ChoosedLvl).Select(choice => (uint)choice.OptIdx));
        }
    }
}
