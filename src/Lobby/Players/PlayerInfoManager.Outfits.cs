namespace Skirmish.Lobby;

/// <content>What everybody wears. No card tells it, but whoever met somebody in a battle has seen it.</content>
public sealed partial class PlayerInfoManager
{
    private readonly Dictionary<(string Player, uint Role), uint> _outfits = [];

    /// <summary>The number of his outfit within the role: 0 for the plain one, and for whoever was never met.</summary>
    public uint GetOutfit(string userId, uint role) => userId == SelfPlayerInfo.Instance.UserId
        ? SkinDataMgr.Instance.GetUseSkinByRoleId(role)?.SkinIdx ?? 0
        : _outfits.GetValueOrDefault((userId, role));

    /// <summary>Somebody goes into a battle with the player, and may play these.</summary>
    public void Meet(string userId, IEnumerable<Msg.RoleData> roles)
    {
        foreach (var role in roles)
            _outfits[(userId, role.Id)] = SkinIds.NumberOf(role.SkinId);
    }
}
