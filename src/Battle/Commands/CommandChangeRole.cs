namespace Skirmish.Battle;

/// <summary>Changes the player's role.</summary>
[CommandType(Msg.SEQTYPE.ChangeRole)]
public sealed class CommandChangeRole : PlayerCommand
{
    /// <summary>0 for a random role.</summary>
    public uint RoleId;

    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.ChangeRole;
    public override void Pack(Msg.SeqData data) => data.ChangeRole = new() { RoleId = RoleId };
    public override void Unpack(Msg.SeqData msg) => RoleId = msg.ChangeRole?.RoleId ?? 0;

    protected override void Exec(BattlePlayer player)
    {
        if (RoleId != 0 && RoleId == player.RoleId || !player.CanChooseRole())
            return;

        if (RoleId == 0)
            player.RandomChangeValidRole();
        else if (!player.CanChooseRole(RoleId))
            BattleHost.View.RoleRefused(player);
        else if (player.GetValidRole(RoleId) != null)
            player.ChangeRole(RoleId);
    }
}
