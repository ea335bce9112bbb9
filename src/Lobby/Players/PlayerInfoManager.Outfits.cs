namespace Skirmish.Lobby;

/// <content>
/// The outfits of other players. They are not part of a player's data. They are only known from battles in which both players took part.
/// </content>
public sealed partial class PlayerInfoManager
{
    private readonly Dictionary<(string Player, uint Role), uint> _outfits = [];

    /// <summary>
    /// The number of the outfit within the role. 0 for the default outfit, and for players who were never in the same battle.
    /// </summary>
    public uint GetOutfit(string userId, uint role) => userId == SelfPlayerInfo.Instance.UserId
        ? SkinDataMgr.Instance.GetUseSkinByRoleId(role)?.SkinIdx ?? 0
        : _outfits.GetValueOrDefault((userId, role));

    /// <summary>Stores the outfits of a player who takes part in the same battle, for each role that they may play.</summary>
    public void StoreOutfits(string userId, IEnumerable<Msg.RoleData> roles)
    {
        foreach (var role in roles)
            _outfits[(userId, role.Id)] = SkinIds.NumberOf(role.SkinId);
    }
}
