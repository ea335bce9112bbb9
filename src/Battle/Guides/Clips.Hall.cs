namespace Skirmish.Battle;

// Steps between two battles.

/// <summary>Goes to the hall, or to one of its pages.</summary>
public class GcEnterHallMeta : GuideClipMeta
{
    public string StateName = "";

    /// <summary>Suppresses the popups that open automatically on the hall's main page.</summary>
    public bool ClosePopup;
}

/// <summary>Waits until the player is in the hall and has a name.</summary>
public class GcWaitEnterHallMeta : GuideClipMeta { public bool EnterEmptyState; }

public class GcWaitLeaveHallMeta : GuideClipMeta;

/// <summary>Waits until the player has a crystal.</summary>
public class GcWaitCrystalCanCarryMeta : GuideClipMeta;
