namespace Skirmish.Battle;

/// <summary>Changes player settings that affect the battle.</summary>
[CommandType(Msg.SEQTYPE.Set)]
public sealed class CommandSetting : PlayerCommand
{
    public readonly List<KeyValuePair<Msg.SETTYPE, int>> SettingList = [];

    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.Set;

    public override void Pack(Msg.SeqData data)
    {
        data.Set = new();
        foreach (var (type, value) in SettingList)
            data.Set.Data.Add(new Msg.CSDTSetData { Type = type, Value1 = value });
    }

    public override void Unpack(Msg.SeqData msg)
    {
        SettingList.Clear();
        foreach (var setting in msg.Set?.Data ?? [])
            SettingList.Add(new(setting.Type, setting.Value1));
    }

    protected override bool CanExec(BattlePlayer player) => player.RoleEntity != null;
    protected override void Exec(BattlePlayer player) => player.ChangeSetting(SettingList);
}
