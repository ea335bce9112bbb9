/*
 * Reloads what the selected entity currently holds, either at once or through the normal reload,
 * depending on the settings.
 */
namespace Skirmish.Battle;

/// <summary>Reloads the current weapon of an entity.</summary>
[ResMeta(typeof(FnResetMagazineClipMeta))]
public sealed class FnResetMagazineClip : Function<FnResetMagazineClipMeta>
{
    protected override bool Exec(FnResetMagazineClipMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.Ent, executor, target) is not { } entity)
            return false;

        // This is null without weapon control or a current weapon. Both calls below then do
        // nothing, and the result stays true.
        var weapon = entity.WeaponCtrl?.CurrentWeapon;
        if (meta.Immediately)
            weapon?.ReloadClipImmediately();
        else
            weapon?.ReloadClip();

        return true;
    }
}

public class FnResetMagazineClipMeta
{
    public EntitySelection Ent = EntitySelection.Target;

    /// <summary>Skips the reload time.</summary>
    public bool Immediately = true;
}
