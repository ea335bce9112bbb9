namespace Skirmish.Battle;

[Resource("Metas/BuffRes", ".json", false, ResStorageType.Resources)]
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

    /// <summary>One entry a level.</summary>
    public BuffLevelInfo[] Acts = [new()];

    /// <summary>Levels count from 1; the nearest one stands in for a level that is missing.</summary>
    public BuffLevelInfo GetLevel(int lvl) => Acts[Math.Clamp(lvl - 1, 0, Acts.Length - 1)];

    public string GetLocalizadName() => Texts.Get($"Buff_{ResId}_Name");
    public string GetLocalizadDesc() => Texts.Get($"Buff_{ResId}_Desc");
}
