namespace Skirmish.Battle;

// What guides may ask about the player, as their authors write it.

/// <summary>Each of them.</summary>
public class CondAllMeta : ConditionMeta { public ConditionRes[] Res = []; }

/// <summary>At least one of them.</summary>
public class CondAnyMeta : ConditionMeta { public ConditionRes[] Res = []; }

[Flags]
public enum CheckFlag { None, NotExist = 1, Unfinish = 2, Finish = 4, Got = 8 }

/// <summary>How far the player is with a task of an activity.</summary>
public class CondActivityStateMeta : ConditionMeta
{
    public uint GroupId;
    public uint ActId;
    public CheckFlag Flag;
}

/// <summary>How far he is with one of today's tasks; 0 is any of them.</summary>
public class CondTaskStateMeta : ConditionMeta
{
    public uint TaskId;
    public CheckFlag Flag;
}

/// <summary>A fighter has a next level, and the player can pay for it. 0 is anyone of his.</summary>
public class CondCanRoleLevelUpMeta : ConditionMeta { public uint RoleId; }

/// <summary>The player has this fighter, if only for a while.</summary>
public class CondRoleStateMeta : ConditionMeta { public uint RoleId; }

[Flags]
public enum CrystalStateMask { None, HasCrystal = 1, HasFreeSlot = 2, HasFreeCrystal = 4, CarriesNone = 8 }

/// <summary>All of it holds for the player's charms and his first page of them.</summary>
public class CondCrystalStateMeta : ConditionMeta { public CrystalStateMask Mask; }

/// <summary>A node can be seen.</summary>
public class CondFindGoMeta : ConditionMeta { [NodePath] public string GoPath = ""; }

/// <summary>The player is somewhere: in the hall, in a battle, on one of the hall's pages.</summary>
public class CondGameStateMeta : ConditionMeta
{
    public string StateName = "";

    /// <summary>Only in battles of this kind.</summary>
    public GameMode Mode;
}

/// <summary>What the player has of something, compared with a number.</summary>
public class CondPlayerAttrValueMeta : ConditionMeta
{
    public PlayerAttrType Attr;
    public ComparisonOperator Opt;
    public int Val;
}
