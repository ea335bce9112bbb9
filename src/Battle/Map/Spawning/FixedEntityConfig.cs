namespace Skirmish.Battle;

/// <summary>An entity that is on the map from the start.</summary>
public class FixedEntityConfig
{
    [ResId(typeof(EntityRes))] public uint ResId;
    public uint CampId;
    public uint MapEntId;
    [MapPlace] public Vector2d Pos;
    [FixedRad] public long Rot;
    public EntityDynMeta DynMetas = new();
}
