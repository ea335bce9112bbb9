namespace Skirmish.Lobby;

/// <content>
/// The outfits of other players. They are not part of a player's data. They are only known from battles in which both players took part.
/// </content>
public sealed partial class PlayerInfoManager
{
    private const string LastBattleKey = "_outfits";

    private readonly Dictionary<(string Player, uint Role), uint> _outfits = [];

    /// <summary>
    /// The number of the outfit within the role. 0 for the default outfit, and for players who were never in the same battle.
    /// </summary>
    public uint GetOutfit(string userId, uint role)
    {
        if (userId == SelfPlayerInfo.Instance.UserId)
            return SkinDataMgr.Instance.GetUseSkinByRoleId(role)?.SkinIdx ?? 0;
        if (_outfits.Count == 0)
            LoadLastBattle();
        return _outfits.GetValueOrDefault((userId, role));
    }

    /// <summary>
    /// Stores the outfits of the players in a battle: for each player, those of the roles that they may play. They are also saved, because
    /// the battle's result may arrive after a restart of the game.
    /// </summary>
    public void StoreOutfits(IEnumerable<(string UserId, IEnumerable<Msg.RoleData> Roles)> players)
    {
        var saved = new List<string>();
        foreach (var (userId, roles) in players)
        {
            foreach (var role in roles)
            {
                _outfits[(userId, role.Id)] = SkinIds.NumberOf(role.SkinId);
                saved.Add($"{Uri.EscapeDataString(userId)}:{role.Id}:{SkinIds.NumberOf(role.SkinId)}");
            }
        }
        AccountProfile.SetProfileString(LastBattleKey, string.Join(' ', saved));
        AccountProfile.Save();
    }

    private void LoadLastBattle()
    {
        foreach (var entry in AccountProfile.GetProfileString(LastBattleKey, "").Split(' '))
        {
            if (entry.Split(':') is [var userId, var role, var outfit]
                && uint.TryParse(role, out var id) && uint.TryParse(outfit, out var number))
                _outfits[(Uri.UnescapeDataString(userId), id)] = number;
        }
    }
}
