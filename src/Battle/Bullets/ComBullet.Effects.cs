namespace Skirmish.Battle;

/// <content>Visual effects and sounds. Those of other camps are only shown where the viewer can see.</content>
public partial class ComBullet
{
    private const float Volume = 0.3f;

    /// <summary>Shows the hit effect on the entity. Without an effect, no sound is played either.</summary>
    public void ShowHitEffect(Entity hitEnt)
    {
        if (BulletMeta.HitEffect.Length == 0)
            return;

        var effect = new EffectCall(BulletMeta.HitEffect, Entity.SkinId, BulletMeta.HeTime) { By = Entity, On = hitEnt };
        var transform = Entity.Transform2D;
        if (BulletMeta.HeDir == HitEffectDir.Bullet)
        {
            // In the view, height is added to the y axis.
            effect = effect with { Dir = transform.Direction + new Vector2d(0, transform.HeightPos) };
        }
        else
        {
            var (dir, pos) = GetImpact(hitEnt.Transform2D.Pos);
            effect = effect with { Dir = dir, Pos = pos - hitEnt.Transform2D.Pos, Height = transform.HeightPos };
        }

        BattleHost.View.Effect(effect);
        PlaySound(BulletMeta.HitAudio, hitEnt.Transform2D.Pos);
    }

    /// <summary>Shows the effect where the bullet was stopped.</summary>
    protected void ShowHitBlockEffect(SimCollider collider)
    {
        var hasTerrainEffect = BulletMeta.HitTerrainEffect.Length > 0;
        var path = hasTerrainEffect ? BulletMeta.HitTerrainEffect : BulletMeta.HitEffect;
        if (path.Length > 0)
        {
            var (dir, pos) = GetImpact(collider.Pos);
            BattleHost.View.Effect(new EffectCall(path, Entity.SkinId, hasTerrainEffect ? BulletMeta.HteTime : BulletMeta.HeTime)
            {
                By = Entity,
                Pos = pos,
                Height = Entity.Transform2D.HeightPos,
                Dir = dir,
                Clip = true,
            });
        }

        PlaySound(BulletMeta.HitAudio, Entity.Transform2D.Pos);
    }

    protected void ShowDestroyEffect(long scale)
    {
        if (BulletMeta.DestroyEffect.Length > 0)
        {
            BattleHost.View.Effect(new EffectCall(BulletMeta.DestroyEffect, Entity.SkinId, BulletMeta.DeTime)
            {
                By = Entity,
                Pos = Entity.Transform2D.Pos,
                Height = Entity.Transform2D.HeightPos,
                Scale = scale,
                Dir = BulletMeta.DeDir == DestroyEffectDir.Bullet ? Entity.Transform2D.Direction : Vector2d.Zero,
            });
        }

        PlaySound(BulletMeta.DestroyAudio, Entity.Transform2D.Pos);
    }

    /// <summary>Direction and position of an impact. The position is the bullet's center, or its edge towards the collider.</summary>
    private (Vector2d Dir, Vector2d Pos) GetImpact(Vector2d hitPos)
    {
        var transform = Entity.Transform2D;
        if (BulletMeta.HeDir == HitEffectDir.Bullet)
            return (transform.Direction, transform.Pos);

        var dir = transform.Pos - hitPos;
        var distance = dir.Normalize();
        return (dir, hitPos + dir.FixMul(distance - transform.Scale / 2));
    }

    private void PlaySound(string path, Vector2d pos)
    {
        if (path.Length > 0)
            BattleHost.View.Sound(new SoundCall(path, Entity.SkinId) { By = Entity, Pos = pos, Volume = Volume });
    }
}
