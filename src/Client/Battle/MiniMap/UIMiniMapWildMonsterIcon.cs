namespace Skirmish.Client;

/// <summary>
/// The spawn point of wild monsters. Shown while a monster is alive, or if the followed player's side has not seen that it died.
/// </summary>
public sealed class UIMiniMapWildMonsterIcon : UIMiniMapEntityIcon
{
    /// <summary>
    /// True if a boss spawns here. The icon disappears when the boss dies, even if the followed player's side does not see it.
    /// </summary>
    public bool Boss;

    private ComSpawner? _spawner;

    /// <summary>Always returns true, because the spawn point stays on the map.</summary>
    public override bool Refresh()
    {
        if (_spawner != null && Entity is { Transform2D.Grid: { } cell })
            SceneNode.SetActive(AppearsAlive(_spawner, cell));
        return true;
    }

    protected override void OnInitEntity(Entity entity)
    {
        _spawner = entity.GetComponent<ComSpawner>();
        Place(entity);
    }

    protected override void OnUninitEntity() => _spawner = null;

    private bool AppearsAlive(ComSpawner spawner, MapGrid cell)
    {
        if (spawner.LastSpawnEntity is { Unit: null or { IsAlive: true } })
            return true;

        var lastSeen = cell.Map.GetViewField(GameStuff.LockCamp).GetInvisibleFrame(cell.X, cell.Y);
        if (lastSeen == int.MaxValue || spawner.SpawnedBatchCount == 0 || Boss)
            return false;

        // The spawn timer starts when the dead monster is removed, shortly after its death.
        var removalFrame = GameStuff.CurrentFrame - spawner.CurSpawnTimeMs / GameStuff.MsPerFrame;
        return lastSeen < removalFrame;
    }
}
