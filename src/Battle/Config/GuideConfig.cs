namespace Skirmish.Battle;

/// <summary>Settings for the battles of the tutorial.</summary>
public class GuideConfig
{
    /// <summary>The player's role, the roles of two team mates, and those of three enemies.</summary>
    [ResId(typeof(EntityRes))] public uint[] PlayerRoles = [101, 110, 111, 103, 113, 109];
    public int FriendAiLevel = 10;
    [ResId(typeof(BuffRes))] public uint SelfBuff = 7;
    public int EnemyAiLevel = 3;

    /// <summary>Also used in a beginner's first online battles.</summary>
    [ResId(typeof(BuffRes))] public uint EnemyBuff = 29;

    /// <summary>Map of the second battle.</summary>
    [ResId(typeof(MapConfig))] public uint FailMapId = 20002;
}
