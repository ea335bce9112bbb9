namespace Skirmish.Lobby;

/// <summary>What players are ranked by.</summary>
public enum eRankType { MMR, Mvp, BR, Achievement, Escape, Pve }

/// <summary>An entry in a ranking.</summary>
/// <param name="Para">The value by which the players are ranked.</param>
public sealed record RankData(
    string Uid, string Nickname, uint PortraitId, uint PicFrameId, uint VipLvl, string CorpsName, bool IsMonthCardUser, uint Para)
{
    public bool IsSelf => Uid == SelfPlayerInfo.Instance.UserId;
}
