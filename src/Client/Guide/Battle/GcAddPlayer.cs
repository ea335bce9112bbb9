/*
 * Adds computer players to the running battle, one for each item in the settings, and then gives
 * each its role; without a battle it does nothing.
 */
namespace Skirmish.Client;

public sealed class GcAddPlayer : GuideAction<GcAddPlayerMeta>
{
    protected override void Act()
    {
        if (GameStuff.GameContext is not { } battle)
            return;
        for (var i = 0; i < Meta.Players.Length; i++)
            battle.PlayerMgr.CreatePlayer(CreatePlayerData(Meta.Players[i], i, battle))?.ChangeRole(Meta.Players[i].RoleId);
    }

    /// <summary>
    /// ID is one above the current number of players, so with 3 in the list the new one gets 4.
    /// BuffId 0 means no extra buff.
    /// </summary>
    private static BattlePlayerData CreatePlayerData(GcAddPlayerItem item, int index, GameContext battle) => new()
    {
        UserName = ResMetaManager<EntityRes>.Instance.GetRes(item.RoleId)?.LocalizedName ?? Texts.Get("Computer"),
        ID = (uint)battle.PlayerMgr.PlayerList.Count + 1,
        CampId = item.Camp,
        UserId = $"Computer{index}",
        IsComputer = true,
        AiLvl = (int)item.Ability,
        ValidRoles = [new() { Id = item.RoleId }],
        ExtraBuffs = item.BuffId == 0 ? [] : [item.BuffId],
    };
}
