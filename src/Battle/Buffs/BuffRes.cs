namespace Skirmish.Battle;

public class BuffRes
{
    public uint ResId;
    public uint IconId;
    public string Name = "";
    public string Desc = "";
    public BuffEffectRes[] Effects = [];
    public string FloatText = "";
    public string Audio = "";
    public BuffType BuffType;
    public BuffFlag Flag;
    public eBuffRecordFlag RecordFlag;
    public bool Removable = true;
    public int EffectIntervalMs;
    public FunctionRes[] FullLvlFn = [];
    public BuffLevelInfo[] Acts = [];

    public string GetLocalizadName() => Texts.Get($"Buff_{ResId}_Name");
}
