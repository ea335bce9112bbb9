namespace Skirmish.Battle;

/// <summary>The record of a buff.</summary>
[Resource("Metas/BuffRes", ".json", false, ResStorageType.Resources)]
public class BuffRes : ICheckedRecord
{
    public uint ResId;
    [AssetPath("Icons/BuffIcon", "svg")] public uint IconId;
    public string Name = "";
    public string Desc = "";
    public BuffEffectRes[] Effects = [];
    public string FloatText = "";
    public string Audio = "";
    public BuffType BuffType;
    public BuffFlag Flag;
    public eBuffRecordFlag RecordFlag;

    /// <summary>Can be rejected, and removed by cleansing effects.</summary>
    public bool Removable = true;

    /// <summary>Time between two effects of the actions. 0 for buffs without periodic effects.</summary>
    [Range(0, int.MaxValue)] public int EffectIntervalMs;

    /// <summary>Functions that run when the level would rise above the maximum. They replace the buff, which is removed.</summary>
    public FunctionRes[] FullLvlFn = [];

    /// <summary>One entry per level.</summary>
    public BuffLevelInfo[] Acts = [new()];

    /// <summary>Levels start at 1 and are clamped to the existing ones.</summary>
    public BuffLevelInfo GetLevel(int lvl) => Acts[Math.Clamp(lvl - 1, 0, Acts.Length - 1)];

    public string GetLocalizadName() => Texts.Get($"Buff_{ResId}_Name");
    public string GetLocalizadDesc() => Texts.Get($"Buff_{ResId}_Desc");

    public IEnumerable<string> FindProblems()
    {
        if (Acts is [])
            yield return "a buff needs at least one level";

        var actions = Acts.SelectMany(level => level.Res).ToList();
        if (Removable && actions.Exists(action => action.Type == typeof(BaForbidBuff)))
            yield return "a removable buff with BaForbidBuff would remove itself";

        if (EffectIntervalMs == 0 && actions.Find(action => action.Meta is HpBuffActionMeta { RealTime: false }) is { } idle)
            yield return $"{idle.Type!.Name} does nothing without an EffectIntervalMs or RealTime";
    }
}
