namespace Skirmish.Client;

/// <summary>A part of the effect points to the side that the buff guards.</summary>
public sealed class BemSetDir : BuffEffectModifier
{
    public SceneNode CtrlTra = null!;

    protected override void OnInitialize()
    {
        Buff.RefreshCallback += Refresh;
        Refresh();
    }

    protected override void OnUninitialize() => Buff.RefreshCallback -= Refresh;

    private void Refresh()
    {
        foreach (var action in Buff.ActionList)
        {
            if (action is BaDirBeAttackModify guard)
                CtrlTra.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, FixedMath.FixToFloat(guard.DirAngle));
        }
    }
}
