namespace Skirmish.Battle;

// Steps between two battles.

/// <summary>To the hall, or a place in it.</summary>
public class GcEnterHallMeta : GuideClipMeta
{
    public string StateName = "";

    /// <summary>Nothing opens by itself there.</summary>
    public bool ClosePopup;
}

/// <summary>Until the player is in the hall and has a name.</summary>
public class GcWaitEnterHallMeta : GuideClipMeta { public bool EnterEmptyState; }

public class GcWaitLeaveHallMeta : GuideClipMeta;

/// <summary>Until the player has a charm.</summary>
public class GcWaitCrystalCanCarryMeta : GuideClipMeta;
