namespace Skirmish.Battle;

/// <summary>Creates a grave where a player dies.</summary>
public class GraveManager : GameContextModule
{
    private readonly PoolObjectHandleList<Entity> _graves = [];
    private readonly EntityCreateInfo _createInfo = new();

    public bool DisableGrave { get; set; }

    public void CreateGrave(Vector2d pos, long angle, uint skinId)
    {
        _createInfo.ResId = GameConfig.Instance.GraveResId;
        _createInfo.SkinId = skinId;
        _createInfo.Pos = pos;
        _createInfo.Angle = angle;
        _graves.Trim();
        _graves.Add(Context.EntityMgr.CreateEntity(_createInfo));
    }

    /// <summary>The first grave within the radius. Null if there is none.</summary>
    public virtual Entity? QueryGrave(Vector2d center, long radius)
    {
        _graves.Trim();
        foreach (var grave in _graves)
        {
            if (grave!.Transform2D.Pos.SqrDistance(center) < FixedMath.FixSquare(radius))
                return grave;
        }

        return null;
    }

    protected override void OnInitialize() => Context.PlayerMgr.PlayerDeathCallback += OnPlayerDeath;

    protected override void OnUninitialize()
    {
        Context.PlayerMgr.PlayerDeathCallback -= OnPlayerDeath;
        foreach (var grave in _graves)
            grave?.DestroySelf();

        _graves.Clear();
    }

    private void OnPlayerDeath(BattlePlayerDeathInfo info)
    {
        if (DisableGrave || info.DeathPlayer.CtrlEntity is not { } entity)
            return;

        var transform = entity.Transform2D;
        if (Context.Map.GetTerrainMask(transform.Pos).HasGround())
            CreateGrave(transform.Pos, transform.Angle, info.DeathPlayer.GraveSkinId);
    }
}
