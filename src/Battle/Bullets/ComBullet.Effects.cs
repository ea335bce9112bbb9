namespace Skirmish.Battle;

/// <content>What a bullet shows and sounds.</content>
public partial class ComBullet
{
    protected void ShowHitEffect(Entity hitEnt) => throw new NotSupportedException("ComBullet.ShowHitEffect");
    protected void ShowHitBlockEffect(SimCollider collider) => throw new NotSupportedException("ComBullet.ShowHitBlockEffect");
    protected void ShowDestroyEffect(long scale) => throw new NotSupportedException("ComBullet.ShowDestroyEffect");
}
