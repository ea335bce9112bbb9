namespace Skirmish.Battle;

/// <summary>Selects a crystal page for a role.</summary>
[CommandType(Msg.SEQTYPE.SetCrystalPage)]
public sealed class CommandChangeCrystalPage : PlayerCommand
{
    public uint RoleId;
    public uint PageId;

    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.SetCrystalPage;
    public override void Pack(Msg.SeqData data) => data.SetCrystalPage = new() { RoleId = RoleId, Page = PageId };

    public override void Unpack(Msg.SeqData msg) =>
        (RoleId, PageId) = (msg.SetCrystalPage?.RoleId ?? 0, msg.SetCrystalPage?.Page ?? 0);

    protected override void Exec(BattlePlayer player) => player.ChangeCrystalPage(RoleId, PageId);
}
