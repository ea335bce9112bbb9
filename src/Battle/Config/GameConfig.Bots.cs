namespace Skirmish.Battle;

/// <content>Strength of bots.</content>
public partial class GameConfig
{
    public AIPlayerConfig AIPlayerConfig = new();

    /// <summary>Rating points per bot level.</summary>
    public int MmrToAiLvl = 150;
    public long AiLvlToHpAttr = 500;
    public long AiLvlToAtkAttr = 500;
    public long AiLvlToDefAttr = 500;
    /// <summary>Not used. <see cref="AiManager"/> has a fixed interval.</summary>
    public int AiLvlRefreshItvlMs = 5000;

    /// <summary>Roles that a bot can change to.</summary>
    [ResId(typeof(EntityRes))] public uint[] AiProperRoles = [];

    /// <summary>Items that a bot looks for when its health is low.</summary>
    [ResId(typeof(EntityRes))] public uint[] AiHpEntResId = [];
}
