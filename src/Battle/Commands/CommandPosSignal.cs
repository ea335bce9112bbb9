namespace Skirmish.Battle;

/// <summary>Marks a position on the map for the team.</summary>
[CommandType(Msg.SEQTYPE.MiniMapSignal)]
public sealed class CommandPosSignal : PlayerCommand
{
    /// <summary>In whole map units.</summary>
    public int X;
    public int Y;

    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.MiniMapSignal;
    public override void Pack(Msg.SeqData data) => data.MiniMapSignal = new() { X = (uint)X, Y = (uint)Y };
    public override void Unpack(Msg.SeqData msg) => (X, Y) = ((int)(msg.MiniMapSignal?.X ?? 0), (int)(msg.MiniMapSignal?.Y ?? 0));
    protected override bool CanExec(BattlePlayer player) => player.CtrlEntity != null;

    protected override void Exec(BattlePlayer player)
    {
        // Do not show old signals while the client catches up with a running battle.
        if (!player.Context.FrameSynchr.IsSpeedUpMode)
            BattleHost.View.PosSignal(player, X, Y);
    }
}
