namespace Skirmish.Battle;

/// <content>How strong computer players are.</content>
public partial class GameConfig
{
    public AIPlayerConfig AIPlayerConfig = new();

    /// <summary>Match rating for each level.</summary>
    public int MmrToAiLvl = 150;
    public long AiLvlToHpAttr = 500;
    public long AiLvlToAtkAttr = 500;
    public long AiLvlToDefAttr = 500;
    public int AiLvlRefreshItvlMs = 5000;

    /// <summary>Roles that a bot may change to.</summary>
    [ResId(typeof(EntityRes))] public uint[] AiProperRoles = [];

    /// <summary>Items that a wounded bot looks for.</summary>
    [ResId(typeof(EntityRes))] public uint[] AiHpEntResId = [];
}
