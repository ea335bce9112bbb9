namespace Skirmish.Battle;

/// <summary>Reveals the cells around a position to a team.</summary>
[ResMeta(typeof(FcAddViewMeta))]
public sealed class FcAddView : FunctionClip<FcAddView, FcAddViewMeta>
{
    private readonly CampViewFieldItem _source = new();
    private CampViewField? _field;

    public override void OnStart()
    {
        _field = null;
        if (Meta.CampEnt.GetEntity(Param) is not { } entity)
            return;

        UpdateSource();
        _field = Context.Map.GetViewField(entity.CampId);
        _field.AddItem(_source);
    }

    public override void OnUpdate(int timeMs)
    {
        if (Meta.Dyn && _field != null)
            UpdateSource();
    }

    public override void OnStop()
    {
        _field?.RemoveItem(_source);
        _field = null;
    }

    private void UpdateSource()
    {
        var pos = Meta.Pos.GetVec(Param);
        _source.X = FixedMath.FixRoundToInt(pos.x);
        _source.Y = FixedMath.FixRoundToInt(pos.y);
        _source.Radius = FixedMath.FixRoundToInt(Meta.Radius.GetLength(Param));
    }
}

public class FcAddViewMeta
{
    /// <summary>An entity of the team.</summary>
    public FsParamIndex CampEnt;
    public FsVecParam Pos = new();

    /// <summary>The position and the radius are updated while the clip runs.</summary>
    public bool Dyn;
    public FsLengthParam Radius = new();
}
