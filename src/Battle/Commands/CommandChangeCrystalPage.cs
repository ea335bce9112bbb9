namespace Skirmish.Battle;

/// <summary>Chooses a rune page for a role.</summary>
[CommandType(Msg.SEQTYPE.SetCrystalPage)]
public sealed class CommandChangeCrystalPage : FrameCommand
{
    public uint RoleId;
    public uint PageId;

    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.SetCrystalPage;
    public override void Exec(GameContext logic) => throw new NotSupportedException("CommandChangeCrystalPage.Exec");
    public override void Pack(Msg.SeqData data) => throw new NotSupportedException("CommandChangeCrystalPage.Pack");
    public override void Unpack(Msg.SeqData msg) => throw new NotSupportedException("CommandChangeCrystalPage.Unpack");
}
