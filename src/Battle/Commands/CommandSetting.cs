namespace Skirmish.Battle;

/// <summary>Changes settings that the battle knows.</summary>
[CommandType(Msg.SEQTYPE.Set)]
public sealed class CommandSetting : FrameCommand
{
    public readonly List<KeyValuePair<Msg.SETTYPE, int>> SettingList = [];

    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.Set;
    public override void Exec(GameContext logic) => throw new NotSupportedException("CommandSetting.Exec");
    public override void Pack(Msg.SeqData data) => throw new NotSupportedException("CommandSetting.Pack");
    public override void Unpack(Msg.SeqData msg) => throw new NotSupportedException("CommandSetting.Unpack");
}
