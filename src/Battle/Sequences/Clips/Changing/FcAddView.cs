namespace Skirmish.Battle;

/// <summary>Lets a camp see the cells around a place.</summary>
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

        Place();
        _field = Context.Map.GetViewField(entity.CampId);
        _field.AddItem(_source);
    }

    public override void OnUpdate(int timeMs)
    {
        if (Meta.Dyn && _field != null)
            Place();
    }

    public override void OnStop()
    {
        _field?.RemoveItem(_source);
        _field = null;
    }

    private void Place()
    {
        var pos = Meta.Pos.GetVec(Param);
        _source.X = FixedMath.FixRoundToInt(pos.x);
        _source.Y = FixedMath.FixRoundToInt(pos.y);
        _source.Radius = FixedMath.FixRoundToInt(Meta.Radius.GetLength(Param));
    }
}

public class FcAddViewMeta
{
    /// <summary>Whose camp it is.</summary>
    public FsParamIndex CampEnt;
    public FsVecParam Pos = new();

    /// <summary>The place and the radius may change while the clip lasts.</summary>
    public bool Dyn;
    public FsLengthParam Radius = new();
}
