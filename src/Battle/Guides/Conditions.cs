namespace Skirmish.Battle;

// Conditions about the state of the player. Guides refer to them by name.

/// <summary>True if all conditions are true.</summary>
public class CondAllMeta : ConditionMeta { public ConditionRes[] Res = []; }

/// <summary>True if at least one condition is true.</summary>
public class CondAnyMeta : ConditionMeta { public ConditionRes[] Res = []; }

[Flags]
public enum CheckFlag { None, NotExist = 1, Unfinish = 2, Finish = 4, Got = 8 }

/// <summary>The player's progress in a task of an activity.</summary>
public class CondActivityStateMeta : ConditionMeta
{
    public uint GroupId;
    public uint ActId;
    public CheckFlag Flag;
}

/// <summary>The player's progress in one of today's tasks. 0 for any of them.</summary>
public class CondTaskStateMeta : ConditionMeta
{
    public uint TaskId;
    public CheckFlag Flag;
}

/// <summary>The role has a next level, and the player can pay for it. 0 for any of the player's roles.</summary>
public class CondCanRoleLevelUpMeta : ConditionMeta { public uint RoleId; }

/// <summary>The player has this role, at least for a limited time.</summary>
public class CondRoleStateMeta : ConditionMeta { public uint RoleId; }

[Flags]
public enum CrystalStateMask { None, HasCrystal = 1, HasFreeSlot = 2, HasFreeCrystal = 4, CarriesNone = 8 }

/// <summary>All flags must be true for the player's crystals and the first crystal page.</summary>
public class CondCrystalStateMeta : ConditionMeta { public CrystalStateMask Mask; }

/// <summary>The node is visible.</summary>
public class CondFindGoMeta : ConditionMeta { [NodePath] public string GoPath = ""; }

/// <summary>The player is in this state: in the hall, in a battle, or on a page of the hall.</summary>
public class CondGameStateMeta : ConditionMeta
{
    public string StateName = "";

    /// <summary>Only in battles of this mode.</summary>
    public GameMode Mode;
}

/// <summary>Compares one of the player's values with a number.</summary>
public class CondPlayerAttrValueMeta : ConditionMeta
{
    public PlayerAttrType Attr;
    public ComparisonOperator Opt;
    public int Val;
}
