/*
 * Draws a weapon's target area whenever UpdateWeapon of the base class passes a nonzero aim, and
 * hides it for a zero aim. A unit found by FindAimedTarget takes precedence over the stick's
 * position and also decides the colour.
 */
namespace Skirmish.Client;

/// <summary>Marks the target position of a weapon, or the unit that it would hit.</summary>
public sealed class PosWeaponIndicator : WeaponIndicator
{
    /// <summary>Parent of everything that the indicator shows.</summary>
    public SceneNode Root;
    [Optional] public SceneNode? RadiusNode;
    [Optional] public SceneNode? TargetNode;
    [Optional] public CampColorizer? Col;

    protected override void OnUpdateWeapon()
    {
        var weapon = _weapon!;
        Follow(weapon);
        Root.SetActive(_axis != Vector2.Zero);
        if (_axis == Vector2.Zero)
            return;

        if (RadiusNode)
            RadiusNode.LocalScale = AimUnits.FlatScale(Math.Max(0.2f, weapon.Distance));
        if (!TargetNode)
            return;

        var target = weapon.FindAimedTarget(new(_axis));
        // Both cases are offsets from this node, which Follow has just moved. An axis of length
        // 0.5 and a distance of 8 mark a point 4 units away.
        var offset = target == null
            ? _axis * weapon.Distance
            : (target.GetCurrentDisplayPos() - SceneNode.Position).Flat;
        if (Col)
            Col.CampId = (target ?? weapon.Entity).CampId;
        TargetNode.SetActive(true);
        TargetNode.Position = SceneNode.Position + SceneUtility.LogicToScenePos(offset);
        TargetNode.LocalAngle = offset.Angle();
        TargetNode.LocalScale = new(Math.Max(0.2f, weapon.Width));
    }
}
