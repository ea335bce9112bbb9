/*
 * Resizes, places and recolours the effect of an aura on each presentation update.
 */
namespace Skirmish.Client;

/// <summary>The area of an aura.</summary>
public sealed class AurasVisual(IAuras auras) : AttachedVisual(auras.Entity, auras.AurasEffect, auras.SkinId)
{
    /// <summary>
    /// Under DynRoot, a fixed aura does not move with its owner.
    /// </summary>
    protected override SceneNode? Parent => auras.FixedPos == null ? base.Parent : GameStuff.DynRoot;
    protected override bool IsShown => auras.IsShown && (auras.VisableForEnemy || Owner.CampId == GameStuff.HostCamp);

    public override void UpdatePresentation()
    {
        // Twice the radius, so a radius of 3 gives a scale of 6.
        Node!.LocalScale = new(2 * FixedMath.FixToFloat(auras.Radius));
        Node.LocalPosition = auras.FixedPos is { } position ? SceneUtility.LogicToScenePos(position) : new(auras.Offset.ToVector2(), 0);
        Node.ShowCamp(Owner.CampId);
    }
}
