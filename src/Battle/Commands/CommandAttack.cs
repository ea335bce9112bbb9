namespace Skirmish.Battle;

/// <summary>Presses, aims or releases the fire button.</summary>
[CommandType(Msg.SEQTYPE.Attack)]
public sealed class CommandAttack : PlayerCommand
{
    public const uint AnglePart = 10000;
    public const uint AxisPart = 10000;

    public bool Active;

    /// <summary>Its length is at most 1.</summary>
    public Vector2d Direction;

    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.Attack;

    public override void Pack(Msg.SeqData data)
    {
        var axis = FrameCommandHelper.PackDirAxis(Direction, AnglePart, AxisPart);
        data.Attack = new() { Value = (int)(2 * axis + (Active ? 1u : 0)) };
    }

    public override void Unpack(Msg.SeqData msg)
    {
        var value = (uint)(msg.Attack?.Value ?? 0);
        Active = (value & 1) != 0;
        Direction = FrameCommandHelper.UnpackDirAxis(value / 2, AnglePart, AxisPart);
    }

    protected override bool CanExec(BattlePlayer player) => player.RoleEntity != null;

    protected override void Exec(BattlePlayer player)
    {
        player.WeaponDir = Direction;
        player.IsUsingWeapon = Active;
    }
}
