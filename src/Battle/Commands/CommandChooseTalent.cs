namespace Skirmish.Battle;

[CommandType(Msg.SEQTYPE.SelectGift)]
public sealed class CommandChooseTalent : PlayerCommand
{
    public int Level;
    public int Option;

    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.SelectGift;
    public override void Pack(Msg.SeqData data) => data.SelectGift = new() { Level = (uint)Level, Index = Option };

    public override void Unpack(Msg.SeqData msg) =>
        (Level, Option) = ((int)(msg.SelectGift?.Level ?? 0), msg.SelectGift?.Index ?? 0);

    protected override void Exec(BattlePlayer player) => player.RoleEntity?.Talent?.SetChoice(Level, Option);
}
