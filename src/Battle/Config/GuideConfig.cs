namespace Skirmish.Battle;

/// <summary>The battles of the tutorial.</summary>
public class GuideConfig
{
    /// <summary>The player's role, two of its friends, three of its enemies.</summary>
    [ResId(typeof(EntityRes))] public uint[] PlayerRoles = [101, 110, 111, 103, 113, 109];
    public int FriendAiLevel = 10;
    [ResId(typeof(BuffRes))] public uint SelfBuff = 7;
    public int EnemyAiLevel = 3;

    /// <summary>Also in a beginner's first battles of the server.</summary>
    [ResId(typeof(BuffRes))] public uint EnemyBuff = 29;
    [ResId(typeof(MapConfig))] public uint FailMapId = 20002;
}
