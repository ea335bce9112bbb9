namespace Skirmish.Lobby;

/// <summary>A clan: the player's own, or one from a list.</summary>
public sealed class CorpsInfo
{
    public string Id { get; }
    public string Name { get; internal set; }
    public string Desc { get; internal set; }

    /// <summary>The packed <see cref="CorpsLogo"/>.</summary>
    public uint LogoId { get; internal set; }
    public uint Lvl { get; internal set; }

    /// <summary>Contribution towards the next level.</summary>
    public uint Contribution { get; internal set; }

    /// <summary>The captain's user ID.</summary>
    public string Captain { get; internal set; } = "";
    public uint MemberCnt { get; internal set; }

    /// <summary>Minimum level of new members.</summary>
    public uint JoinLvlLimit { get; internal set; }

    /// <summary>Points assigned to each attribute.</summary>
    public uint[] Attrs { get; internal set; }

    /// <summary>Who may replace the captain after a long absence.</summary>
    public Msg.CORPSCAPTAINREPLACE_TYPE ReplaceState { get; internal set; }

    /// <summary>Contribution that the next level requires; 0 at the highest level.</summary>
    public uint NextLvlContribution => Tables.GetCorpsLevel(Lvl + 1)?.Contribute ?? 0;
    public uint MaxMemberCnt => Level?.MemberCount ?? 0;
    public uint MaxViceCaptainCnt => Level?.ViceCaptain ?? 0;
    public uint DayMaxContribution => Level?.DayContribute ?? 0;
    public uint AttrPointsCnt => Level?.Attr ?? 0;
    public bool MemberFull => MemberCnt >= MaxMemberCnt;
    public uint UnusedPointsCnt => (uint)Math.Max(0, AttrPointsCnt - Attrs.Sum(points => (long)points));

    private Msg.CorpsUpgradeData? Level => Tables.GetCorpsLevel(Lvl);

    internal CorpsInfo(Msg.CSDTBaseCorps data)
    {
        (Id, Name, Desc, LogoId, Lvl) = (data.Id, data.Name, data.Desc, data.Logo, data.Level);
        (Captain, MemberCnt, JoinLvlLimit, Attrs) = (data.Captain, data.MemberCount, data.LevelLimit, [.. data.AttrList]);
    }

    internal CorpsInfo(Msg.CSDTCorps data)
    {
        (Id, Name, Desc, LogoId, Lvl, Contribution) = (data.Id, data.Name, data.Desc, data.Logo, data.Level, data.Contribute);
        (MemberCnt, JoinLvlLimit, Attrs) = ((uint)data.Members.Count, data.LevelLimit, [.. data.AttrList]);
        ReplaceState = data.CaptainStatus;
    }
}
