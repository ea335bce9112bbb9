namespace Skirmish.Battle;

// Steps that start and end battles, and set up their players.

public class GcLoadBattleMeta : GuideClipMeta
{
    /// <summary>20001 for the battle of the player alone, 20002 for three against three.</summary>
    [ResId(typeof(MapConfig))] public uint Id;
    public bool Pause;
}

public class GcLeaveBattleMeta : GuideClipMeta { public bool EnterEmptyState; }

public class GcAddPlayerItem
{
    public uint Camp;
    [ResId(typeof(EntityRes))] public uint RoleId;
    public uint Ability = 10;
    [ResId(typeof(BuffRes))] public uint BuffId;
}

public class GcAddPlayerMeta : GuideClipMeta
{
    public GcAddPlayerItem[] Players = [];

    public override void Warmup()
    {
        foreach (var player in Players)
            Warmupper.WarmupEntity(player.RoleId, 0);
    }
}

public class GcRoleChooseMeta : GuideClipMeta
{
    [ResId(typeof(EntityRes))] public uint RoleId;

    public override void Warmup() => Warmupper.WarmupEntity(RoleId, 0);
}

/// <summary>Enables or disables the choice of a role.</summary>
public class GcRoleChooseCtrlMeta : GuideClipMeta { public bool Enable = true; }

public class GcSetBornPointGroupMeta : GuideClipMeta { public uint GroupId = 1; }

public class GcSpawnerCtrlMeta : GuideClipMeta
{
    public uint SpawnId;
    public bool Enable;
}

public class GcAiCtrlMeta : GuideClipMeta
{
    public uint MapEntId;
    public bool Enable;
}

public class GcGamePauseMeta : GuideClipMeta;

public class GcGameResumeMeta : GuideClipMeta;

/// <summary>Records an event in the usage statistics.</summary>
public class GcReportEventMeta : GuideClipMeta { public uint EventId; }
