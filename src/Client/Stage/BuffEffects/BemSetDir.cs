namespace Skirmish.Client;

/// <summary>Rotates a part of the effect to the direction that the buff protects.</summary>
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
